/*
 * Supplies the layout and the terms for a level lost on a rider. The presenter only passes two
 * keys to RescueTerms.SkipShipper, and inherits from LoseByCharacterPresenter how the view is
 * filled, which includes replacing the clock set here.
 */
namespace Tavolix.UiLevel;

/// <summary>The last chance in a level that was lost on a rider.</summary>
public sealed class ModalLoseByShipper : Modal<ModalLoseByShipperContext.UIPresenter>;

public static class ModalLoseByShipperContext
{
    const int Title = 1072;

    [Template(nameof(ModalLoseByShipper))]
    static ModalLoseByShipper Build()
    {
        var window = Kit.Window<ModalLoseByShipper>();
        window.UIPresenter.View = RescueView.Build(window, Title, "shipper-dog", "sad", height: 860)
            .Offering(LoseByCharacterPresenter.Offer).Showing("clock");
        return window;
    }

    public sealed class UIPresenter : LoseByCharacterPresenter
    {
        protected override RescueTerms GetTerms() => RescueTerms.SkipShipper("SkipShipperOnLose", "revive_shipper");
    }
}
