/*
 * Offers to unlock the additional grill: Build fills the shared obstacle layout, and the presenter
 * gives ObstaclePresenter the terms, made from the default grill data and the state of the level.
 */
namespace Tavolix.UiLevel;

/// <summary>Opens a grill that an advert or coins unlock.</summary>
public sealed class ModalUnlockGrill : Modal<ModalUnlockGrillContext.UIPresenter>;

public static class ModalUnlockGrillContext
{
    /// <summary>
    /// Internal because the window for single slots shows the same title and reason.
    /// </summary>
    internal const int Title = 1066, Reason = 1067;

    [Template(nameof(ModalUnlockGrill))]
    static ModalUnlockGrill Build() => ObstacleLayout.Build<ModalUnlockGrill, UIPresenter>(Title, Reason, "chef", "key");

    public sealed class UIPresenter : ObstaclePresenter
    {
        /// <summary>
        /// The level is asked about the advert on each call, so the answer is as fresh as the
        /// terms.
        /// </summary>
        protected override RescueTerms GetTerms() => RescueTerms.UnlockGrill(
            DefaultGlobalConfig.Instance.AdditionalGrill.defaultAdditionalGrillData,
            Level.CheckAdditionalGrillAdsUnlock(), Level.AddAdditionalGrillAdsUnlockTime);
    }
}
