namespace Tavolix.UiLevel;

/// <summary>The level's clock has run out. More time can be had for coins, for an advert, or with a bundle of the shop.</summary>
public sealed class ModalLose : Modal<ModalLoseContext.UIPresenter>;

public static partial class ModalLoseContext
{
    static DefaultGlobalConfig Tuning => DefaultGlobalConfig.Instance;

    public sealed class UIPresenter : LosePresenter
    {
        /// <summary>The layout fills it in.</summary>
        public BundleCarousel Bundles { get; set; } = null!;

        protected override RescueTerms GetTerms() => new(Tuning.ReviveCoin, Level.DeadCountRemain > 0, "Revive", "revive");

        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.ReasonTxt.Text = $"+{Tuning.ReviveTime}s";
            Bundles.Init(() => End(ContinueGame), Tuning.ReviveTime);
        }

        protected override void ContinueGame() => GoOn(addTime: true);
    }
}
