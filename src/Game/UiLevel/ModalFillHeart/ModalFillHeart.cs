/*
 * Runs the lives window. Initialize binds the buttons, follows the life count and checks the time
 * on each frame, all until Open ends, and it publishes Close through Events.TryCloseModel. A
 * refill for coins does not close the window itself: ChangeTimeRemaining notices the full lives on
 * a later frame and does it. Close and CloseAndResume share forceCloseModal, so whichever comes
 * first wins, and only CloseAndResume can lift the level's pause.
 */
using R3;

namespace Tavolix.UiLevel;

/// <summary>Sells lives for coins or an advert, or asks the team. It closes by itself once lives are full.</summary>
public sealed class ModalFillHeart : Modal<ModalFillHeartContext.UIPresenter>;

public static partial class ModalFillHeartContext
{
    /// <summary>What a refill brings the player to, however many lives there is room for.</summary>
    const int Filled = 5;

    static PlayerResourceManager Purse => PlayerResourceManager.Instance;
    static DefaultGlobalConfig Tuning => DefaultGlobalConfig.Instance;

    public sealed class UIModel : IAModel;

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        const string Overdue = "--:--:--";

        /// <summary>
        /// The figure last written to the label: -1 stands for overdue, and int.MinValue after
        /// opening makes the first frame write.
        /// </summary>
        int shownSeconds;
        bool forceCloseModal;

        /// <summary>
        /// Counts up to 5 or to DefaultLife, whichever is lower: with a DefaultLife of 3 and 1 life
        /// left, 2 are missing. Zero or less means there is nothing to refill.
        /// </summary>
        static int MissingLives => Math.Min(Filled, Tuning.DefaultLife) - (int)MathF.Round(Purse.GetResourceValue(CurrencyType.Life));

        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            forceCloseModal = false;
            shownSeconds = int.MinValue;
            Window.IsSudden = true;     // it opens under a hand that wanted to play
            View.BtnFillCoin.IsInteractable = View.BtnFillAds.IsInteractable = !Purse.HasFullLife;
            View.TxtFillAllPrice.Text = $"{(int)Tuning.DefaultFullHeartCoin} <sprite=0>";
            View.BtnFillCoin.SetOnClickDestination(FillCoin).RegisterTo(Open);
            View.BtnFillAds.SetOnClickDestination(FillAds).RegisterTo(Open);
            View.BtnHelpTeam.Node.IsActive = PopupFreeLivesUI.CanOpen;
            View.BtnHelpTeam.Label().Text = PopupFreeLivesUI.Caption;
            View.BtnHelpTeam.SetOnClickDestination(HelpTeamAction).RegisterTo(Open);
            View.BtnClose.SetOnClickDestination(CloseAndResume).RegisterTo(Open);
            View.BtnClose2.SetOnClickDestination(CloseAndResume).RegisterTo(Open);
            Purse.GetResourceValue(CurrencyType.Life).ReactiveProperty.Subscribe(life => View.TxtCurrentHeart.Text = $"{(int)life}").RegisterTo(Open);
            Observable.EveryUpdate().Subscribe(_ => ChangeTimeRemaining()).RegisterTo(Open);
            Events.TryCloseModel = Close;
            // Withdrawn when the window closes, so that a later caller does not reach a presenter
            // that is gone.
            Open.Register(static () => Events.TryCloseModel = null);
        }

        void ChangeTimeRemaining()
        {
            if (Purse is { HasInfiniteLife: false, HasFullLife: true })
            {
                Close();
                return;
            }
            var left = Purse.TimeToNextLife;
            // Fractions are cut off, so 61.9 seconds give 61 and the label is rewritten only when
            // the whole second changes. A time already past gives -1, which shows the dashes.
            int seconds = left < TimeSpan.Zero ? -1 : (int)left.TotalSeconds;
            if (seconds == shownSeconds) return;
            shownSeconds = seconds;
            View.TxtTimeRemaining.Text = seconds < 0 ? Overdue : DataTimeHelper.TimeSpanToStringUI(left);
        }

        public void Close()
        {
            if (forceCloseModal) return;
            forceCloseModal = true;
            CloseAsync().Forget();
        }

        /// <summary>The level goes on unless other windows are still open.</summary>
        public async Task CloseAndResume()
        {
            // The callbacks of an advert can arrive when the window is already closing or closed,
            // and must then do nothing.
            if (forceCloseModal || Open.IsCancellationRequested) return;
            forceCloseModal = true;
            await CloseAsync();
            if (GameManager.Instance.InGame && GameWindows.Modals.Modals.Count == 0) GamePlayManager.Instance.PauseGame(false);
        }

        public void FillCoin()
        {
            // Returns before any coins are taken. The price is the same for one missing life as
            // for several.
            if (MissingLives <= 0) return;
            var price = new GameResource(CurrencyType.Money, Tuning.DefaultFullHeartCoin);
            if (Purse.IsEnoughResource(price))
            {
                Purse.ConsumeResource(price, "menu", "buy_life");
                FillAllHeart();
            }
            else if (GameManager.Instance.InGame) GameManager.Instance.ShowMiniShop().Forget();
            else UICurrency.ShowShopPage();
        }

        static void FillAllHeart() => Purse.AddResourceValue(CurrencyType.Life, MissingLives);

        public void FillAds() =>
            InGameAdsController.EventShowAdsReward?.Invoke("FillHeartAds", () => AddHeart().Forget(), null, () => CloseAndResume().Forget());

        public static void HelpTeamAction() => PopupFreeLivesUI.Open();

        /// <summary>
        /// If this life fills the count, closing is left to ChangeTimeRemaining. Otherwise, say
        /// from 2 to 3 of 5, the window closes here and the level may go on.
        /// </summary>
        Task AddHeart()
        {
            Purse.AddResourceValue(CurrencyType.Life, 1);
            return Purse.HasFullLife ? Task.CompletedTask : CloseAndResume();
        }
    }
}
