/*
 * Supplies the layout and the terms for a level lost on a guest. The presenter only passes two
 * keys to RescueTerms.SkipCustomer; filling the view and going on are inherited from
 * LoseByCharacterPresenter.
 */
namespace Tavolix.UiLevel;

/// <summary>The last chance in a level that was lost on a guest.</summary>
public sealed class ModalLoseByCustomer : Modal<ModalLoseByCustomerContext.UIPresenter>;

public static class ModalLoseByCustomerContext
{
    const int Title = 1073;

    [Template(nameof(ModalLoseByCustomer))]
    static ModalLoseByCustomer Build()
    {
        var window = Kit.Window<ModalLoseByCustomer>();
        // The clock is a first picture only, since the presenter's Initialize sets it anew.
        window.UIPresenter.View = RescueView.Build(window, Title, "fox", "sad", height: 860)
            .Offering(LoseByCharacterPresenter.Offer).Showing("clock");
        return window;
    }

    public sealed class UIPresenter : LoseByCharacterPresenter
    {
        protected override RescueTerms GetTerms() => RescueTerms.SkipCustomer("SkipCustomerOnLose", "revive_customer");
    }
}
