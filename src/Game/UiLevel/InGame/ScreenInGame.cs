/*
 * Connects a running level to its screen. The model reads the clock from GamePlayManager and
 * remembers the whole second last handled; the presenter subscribes to the level's values and to
 * the game's Events and passes what arrives to the view. Initialize sets this up in order and then
 * loads the level's info, which an event can trigger again for a later level. Subscriptions and
 * event handlers are tied to Open, so they end with it.
 */
using System.Numerics;
using R3;

namespace Tavolix.UiLevel;

/// <summary>The screen of a level: its goal, its clock and the boosters.</summary>
public sealed class ScreenInGame : Screen<ScreenInGameContext.UIPresenter>;

public static partial class ScreenInGameContext
{
    public sealed class UIModel : IAModel
    {
        static GamePlayManager Level => GamePlayManager.Instance;

        public ReactiveValue<float> RemainingTime => Level.RemainingTime;
        /// <summary>Seconds for which the clock stays frozen.</summary>
        public ReactiveValue<float> RemainingAdditionalTime => Level.RemainingAdditionalTime;
        /// <summary>The whole seconds that the clock shows.</summary>
        public int RemainingTimeInt { get; set; }

        public Task Initialize(Args args)
        {
            // The cast cuts the fraction off: 59.9 seconds give 59.
            RemainingTimeInt = (int)RemainingTime;
            return Task.CompletedTask;
        }
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        const float LeastTime = 0.1f;
        const int LastSeconds = 10;

        static GamePlayManager Level => GamePlayManager.Instance;

        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.SettingBtn.SetOnClickDestination(OpenSettings).RegisterTo(Open);
            // Drawn here because UpdateTime skips a value whose whole second is the one already
            // remembered.
            View.DrawTime(Model.RemainingTimeInt);
            Model.RemainingTime.ReactiveProperty.Subscribe(UpdateTime).RegisterTo(Open);
            Model.RemainingAdditionalTime.ReactiveProperty.Subscribe(UpdateAdditionalTime).RegisterTo(Open);
            Level.SkewerCurrentResolveAmount.ReactiveProperty.Subscribe(UpdateSkewerAmount).RegisterTo(Open);
            Listen();
            LoadNewLevelInfo();
        }

        /// <summary>
        /// Entering by push and coming back by pop both set the level's music, since another screen
        /// may have changed it.
        /// </summary>
        public override Task WillPushEnter(Args args) => PlayMusic();
        public override Task WillPopEnter(Args args) => PlayMusic();

        static Task PlayMusic()
        {
            AudioManager.Instance.ChangeMusic(AudioKey.BgGamePlay, 1);
            return Task.CompletedTask;
        }

        public void LoadNewLevelInfo()
        {
            // The count starts at 0 of the new level's total, before the view draws the rest.
            UpdateSkewerAmount(0);
            View.LoadNewLevelInfo();
        }

        /// <summary>
        /// Without a current level the total is 0, which the view shows as an empty bar instead of
        /// dividing by it.
        /// </summary>
        public void UpdateSkewerAmount(int resolved) => View.ShowProgress(resolved, Level.CurrentLevel?.AllSkewerCount ?? 0);

        /// <summary>Comes every frame; the clock is drawn once a second.</summary>
        public void UpdateTime(float seconds)
        {
            // The cast alone turns 0.7 into 0; the test also keeps a value such as -1.5 from being
            // shown as -1.
            int whole = seconds < LeastTime ? 0 : (int)seconds;
            if (whole == Model.RemainingTimeInt) return;
            // Ticks only on a step of exactly one second, from 10 to 9 down to 1 to 0, so added or
            // skipped time stays silent. The remainder switches between two sounds: 9 plays index
            // 1, 8 plays index 0. The remembered second must be replaced after this test, not
            // before.
            if (whole < LastSeconds && whole == Model.RemainingTimeInt - 1)
                AudioManager.Instance.PlaySoundFxIndex(AudioKey.SfxClockTick, whole % 2, 0);
            Model.RemainingTimeInt = whole;
            View.DrawTime(whole);
        }

        /// <summary>
        /// The ordinary clock gives way while frozen seconds are left and returns at 0.
        /// </summary>
        public void UpdateAdditionalTime(float seconds) => View.TimeBar.IsActive = seconds <= 0;

        /// <summary>
        /// Draws a time on request and leaves the remembered second alone, so UpdateTime neither
        /// ticks nor changes its count because of it.
        /// </summary>
        void UpdateRemainTimeView(float seconds) => View.DrawTime((int)seconds);

        void OpenSettings()
        {
            // The check guards the button only; ShowModalSetting opens the window without it.
            if (!Level.IsBlockUserAction) ShowModalSetting().Forget();
        }

        public Task ShowModalSetting() => GameWindows.Modals.PushAsync<ModalSetting>();

        /// <summary>A finger on the board must not press buttons as well.</summary>
        public void SetScreenInteractable(bool value)
        {
            View.MainView.IsInteractable = value;
            View.MainView.BlocksPointer = value;
        }

        public Node GetNewBoosterHolderPlace() => View.NewBoosterHoldedPlace;

        /// <summary>
        /// Does nothing if the bar has no button for the type. The flight is started and not waited
        /// for.
        /// </summary>
        public void GetBoosterOnTutorial(BoosterType type, Vector3 position) => View.SelectorOf(type)?.GetBoosterOnTutorial(position).Forget();

        void ShowBoosterHint(BoosterType type) => View.SelectorOf(type)?.ShowTutorialHand(View.BoosterHint);
        void HideBoosterHint() => View.BoosterHint.IsActive = false;

        /// <summary>
        /// Use looks the type up in the list it is given, so a booster from the level's start needs
        /// the other method.
        /// </summary>
        public void ShowBoosterSelected(BoosterType type) => View.Use(type, View.UseBoosterList);
        public void ShowExtraBoosterSelected(BoosterType type) => View.Use(type, View.UseExtraBoosterList);
        public void HideBoosterSelected() => View.HideBoosterSelected();

        /// <summary>The settings must not open meanwhile: the level goes on by itself when the clock has arrived.</summary>
        void RunClock(bool addTime)
        {
            View.BoosterSelectedBlock.IsActive = true;
            // Set before the show starts, so that the show finds the right value from its first
            // step. The block stays until HideBoosterSelected.
            View.UseRevive.AddTime = addTime;
            View.UseRevive.ShowBooster().Forget();
        }

        public Task CloseScreen() => GameWindows.Screens.PopAsync(true);

        /// <summary>
        /// Each handler added here needs its counterpart in StopListening, or Events would go on
        /// calling a closed screen. GetNewBoosterHoldedPlace and CloseScreen return something, and
        /// a plain call of a delegate with several handlers yields only the last one's result.
        /// </summary>
        void Listen()
        {
            Events.GetNewBoosterHoldedPlace += GetNewBoosterHolderPlace;
            Events.GetBoosterOnTutorial += GetBoosterOnTutorial;
            Events.ShowBoosterSelected += ShowBoosterSelected;
            Events.ShowBoosterHint += ShowBoosterHint;
            Events.HideBoosterHint += HideBoosterHint;
            Events.UpdateRemainTimeView += UpdateRemainTimeView;
            Events.ShowExtraBoosterSelected += ShowExtraBoosterSelected;
            Events.HideBoosterSelected += HideBoosterSelected;
            Events.CloseScreen += CloseScreen;
            Events.LoadNewLevelInfo += LoadNewLevelInfo;
            Events.RunClock += RunClock;
            Events.SetScreenInteractable += SetScreenInteractable;
            // Runs when Open is cancelled, the same moment at which the subscriptions made in
            // Initialize end.
            Open.Register(StopListening);
        }

        void StopListening()
        {
            Events.GetNewBoosterHoldedPlace -= GetNewBoosterHolderPlace;
            Events.GetBoosterOnTutorial -= GetBoosterOnTutorial;
            Events.ShowBoosterSelected -= ShowBoosterSelected;
            Events.ShowBoosterHint -= ShowBoosterHint;
            Events.HideBoosterHint -= HideBoosterHint;
            Events.UpdateRemainTimeView -= UpdateRemainTimeView;
            Events.ShowExtraBoosterSelected -= ShowExtraBoosterSelected;
            Events.HideBoosterSelected -= HideBoosterSelected;
            Events.CloseScreen -= CloseScreen;
            Events.LoadNewLevelInfo -= LoadNewLevelInfo;
            Events.RunClock -= RunClock;
            Events.SetScreenInteractable -= SetScreenInteractable;
        }
    }
}
