using System.Globalization;
using R3;

namespace Tavolix.UiLevel;

/// <summary>Closes a won level. The player's level is the next one already.</summary>
public sealed class ModalWin : Modal<ModalWinContext.UIPresenter>;

public static partial class ModalWinContext
{
    const int FirstRatingLevel = 5, FramesBeforeRating = 10;
    const double PlainRewardDelay = 1000;

    static DefaultGlobalConfig Tuning => DefaultGlobalConfig.Instance;
    static int Level => GameManager.Instance.Level;
    static bool OffersAdvert => Level > Tuning.DefaultShowWinRewardAds;
    /// <summary>The first levels follow each other without the way home.</summary>
    static bool GoesStraightOn => Level < Tuning.DefaultBackToMenuLevel;
    static float PlainReward => Tuning.WinGameReward;
    static float ExtraReward => Tuning.WinGameReward * LevelGlobalConfig.Instance.ExtraRewardEndGame;

    /// <summary>Notes the coins of a win in the save, so that the next launch pays them if the game ends before the window's button.</summary>
    public static void OweReward() => DelayResourceDataSave.Instance.AddResource(CurrencyType.Money, PlainReward);

    public sealed class UIModel : IAModel;

    public sealed partial class UIView : IAView
    {
        public Task Initialize(Args args)
        {
            DefaultMoneyReward.Text = string.Create(CultureInfo.InvariantCulture, $"{PlainReward} <sprite=0>");
            // The line above names the offer.
            ExtraMoneyReward.Text = string.Create(CultureInfo.InvariantCulture, $"\n{ExtraReward} <sprite=0>");
            News.Show(Level);
            if (OffersAdvert) BtnNext.BottomLeft(40, 60);
            else BtnNext.Bottom(60);
            HideButtons();
            return Task.CompletedTask;
        }

        public async Task RunAnim(CancellationToken open)
        {
            HideButtons();
            // The buttons that lead on must appear even if the question fails.
            try { await ShowRatting(open); }
            catch (Exception failure) when (failure is not OperationCanceledException)
            {
                Log.Error(failure, "The player could not be asked for a rating");
            }
            BtnNextWithAds.Node.IsActive = OffersAdvert;
            await ShowNormalReward(open);
        }

        /// <summary>Asks for a rating, once for each player.</summary>
        public static async Task ShowRatting(CancellationToken open)
        {
            var profile = UserProfileDataSave.Instance;
            if (!Tuning.IsShowRatting || Level < FirstRatingLevel || profile.GameRated) return;
            for (int i = 0; i < FramesBeforeRating; i++) await Wait.Frame(open);
            await GameWindows.Modals.OpenAsync<ModalRateGame>();
            profile.GameRated = true;
            profile.SaveData();
        }

        /// <summary>Shows the plain button; a moment late where the advert button is offered.</summary>
        public async Task ShowNormalReward(CancellationToken open)
        {
            if (OffersAdvert)
            {
                try { await Wait.Ms(PlainRewardDelay, open); }
                catch (OperationCanceledException failure)
                {
                    Log.Warning($"ShowNormalReward: Caught exception during delay: {failure.Message}");
                    return;
                }
            }
            BtnNext.Node.IsActive = true;
        }

        public void SetButtonsInteractable(bool isInteractable) => BtnNext.IsInteractable = BtnNextWithAds.IsInteractable = isInteractable;

        void HideButtons() => BtnNext.Node.IsActive = BtnNextWithAds.Node.IsActive = false;
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        bool isClaimed;

        /// <summary>Whoever asked for an advert is spared the one on the way out.</summary>
        public bool IsShowAdsReward { get; private set; }

        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            isClaimed = IsShowAdsReward = false;
            View.SetButtonsInteractable(true);
            View.BtnNext.SetOnClickDestination(NextLevel).RegisterTo(Open);
            View.BtnNextWithAds.SetOnClickDestination(NextLevelWithAds).RegisterTo(Open);
        }

        public override Task WillPushEnter(Args args)
        {
            AudioManager.Instance.PlaySoundFx(AudioKey.SfxUIWinGame, 0);
            return Task.CompletedTask;
        }

        public override void DidPushEnter(Args args)
        {
            View.Cheers.Play();
            View.RunAnim(Open).Forget();
        }

        public async Task NextLevel()
        {
            if (Window.TryTakeAction()) await NormalClaim();
        }

        public Task NormalClaim() => Claim(PlainReward, "win_gameplay");

        public void NextLevelWithAds()
        {
            if (!Window.TryTakeAction()) return;
            IsShowAdsReward = true;
            InGameAdsController.EventShowAdsReward?.Invoke("WinGameAdsReward", WatchAdsSuccess, null, null);
        }

        /// <summary>Pays the multiplied reward in place of the plain one.</summary>
        public void WatchAdsSuccess() => Claim(ExtraReward, "win_gameplay_watch_ads").Forget();

        /// <summary>A level pays once, however late an advert's answer comes.</summary>
        async Task Claim(float reward, string claimType)
        {
            if (isClaimed) return;
            isClaimed = true;
            View.SetButtonsInteractable(false);
            DelayResourceDataSave.Instance.SubResource(CurrencyType.Money, PlainReward);
            MarkGettingReward(reward);
            UserDataManager.Instance.RepeatUploadOfThisLevel();
            InGameAnalyticController.EventTrackResourceEarn?.Invoke(ResourceType.Currency, "Money", "ingame", claimType, (int)reward);
            await PopModal();
        }

        /// <summary>Adds the coins to the balance. The counters are told first to leave them out until they have flown in.</summary>
        public static void MarkGettingReward(float value)
        {
            UICurrencyCoin.AddCoinFakeUnclaim(value);
            PlayerResourceManager.Instance.AddResourceValue(CurrencyType.Money, value);
        }

        public async Task PopModal()
        {
            if (GoesStraightOn)
            {
                ShowInter();
                await CloseAsync();
                GameManager.Instance.LoadNextLevel();
                return;
            }
            await CloseAllActivitysAndBackToMenuAsync();
            if (VurIdaManager.Instance.NeedShowProgress) await VurIdaManager.Instance.ShowWinProgress(CloseAllModalsAndBackToMenuAsync);
            else await CloseAllModalsAndBackToMenuAsync();
        }

        public static Task CloseAllActivitysAndBackToMenuAsync() =>
            ActivityWinHalloweenContext.Events.OnHideActivityWinHalloween?.Invoke() ?? Task.CompletedTask;

        public async Task CloseAllModalsAndBackToMenuAsync()
        {
            ShowInter();
            await GameWindows.Modals.PopAllAsync();
            await GameManager.Instance.BackToMenu();
        }

        void ShowInter()
        {
            if (!IsShowAdsReward) InGameAdsController.EventShowAdsInter?.Invoke("WinGame", null, null, null, false);
        }
    }
}
