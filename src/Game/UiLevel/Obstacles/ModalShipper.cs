/*
 * Offers to skip a waiting shipper, with the layout from ObstacleLayout and the behaviour from
 * SkipPresenter; only texts, pictures and terms are its own.
 */
namespace Tavolix.UiLevel;

/// <summary>Lets the waiting rider go without the order.</summary>
public sealed class ModalShipper : Modal<ModalShipperContext.UIPresenter>;

public static class ModalShipperContext
{
    const int Title = 1068, Reason = 1069;

    [Template(nameof(ModalShipper))]
    static ModalShipper Build() => ObstacleLayout.Build<ModalShipper, UIPresenter>(Title, Reason, "shipper-dog", "scooter");

    public sealed class UIPresenter : SkipPresenter
    {
        /// <summary>
        /// Both names are passed on as they stand, and they differ in capitals.
        /// </summary>
        protected override RescueTerms GetTerms() => RescueTerms.SkipShipper("skip_shipper", "Skip_Shipper");
    }
}
