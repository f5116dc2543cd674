/*
 * Offers to unlock one particular grill, with the title, reason and pictures of the plain unlock
 * window. GetTerms looks the grill up by the slot id in the Model, and Initialize adds a second
 * line to each offer saying how much it opens.
 */
namespace Tavolix.UiLevel;

/// <summary>Opens a locked grill slot by slot with adverts, or all of it with coins.</summary>
public sealed class ModalUnlockSingleSlotGrill : Modal<ModalUnlockSingleSlotGrillContext.UIPresenter>;

public static class ModalUnlockSingleSlotGrillContext
{
    const int OneSlot = 329, AllSlots = 330;

    [Template(nameof(ModalUnlockSingleSlotGrill))]
    static ModalUnlockSingleSlotGrill Build() =>
        ObstacleLayout.Build<ModalUnlockSingleSlotGrill, UIPresenter>(ModalUnlockGrillContext.Title, ModalUnlockGrillContext.Reason, "chef", "key");

    public sealed class UIPresenter : ObstaclePresenter
    {
        /// <summary>
        /// Needs the Model, since its GrillSlotId picks the grill. An adValue of 0 gives terms
        /// without the advert.
        /// </summary>
        protected override RescueTerms GetTerms()
        {
            var grill = DefaultGlobalConfig.Instance.AdditionalGrill.GetAdditionalGrillData(Model.GrillSlotId);
            return RescueTerms.UnlockGrill(grill, grill.adValue > 0);
        }

        public override async Task Initialize(Args args)
        {
            // Has to come first: the lines below append to the button texts, and a text set
            // afterwards would wipe them out.
            await base.Initialize(args);
            View.PriceTxt.Text += $"<br>{Kit.Text(AllSlots)}";
            View.FreeTxt.Text += $"<br>{Kit.Text(OneSlot)}";
        }

        /// <summary>
        /// An advert that fails closes this window.
        /// </summary>
        protected override void OnAdsFail() => CloseModal();
    }
}
