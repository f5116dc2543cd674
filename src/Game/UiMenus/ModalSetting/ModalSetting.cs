/*
 * Sets up the settings window at each Initialize: picks the controls for a level or for home, ties
 * three toggles to SettingDataSave and hooks up the buttons and the language list. The handlers
 * are registered to Open, so they last no longer than it does. Model.Begin comes last in the
 * set-up, and its counterpart Model.End runs in OnCloseModal. HideUI and ShowDeveloperPanel
 * therefore close through OnCloseModal instead of calling CloseAsync themselves, while replay and
 * leave first push a question on top.
 */
using R3;

namespace Tavolix.UiMenus;

/// <summary>The settings: sound and vibration, with language and cloud save at home. In a level it pauses, and offers replay and leave.</summary>
public sealed class ModalSetting : Modal<ModalSettingContext.UIPresenter>;

public static partial class ModalSettingContext
{
    public sealed class UIPresenter : StackPresenter<LevelPause, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.InGameBtnObj.IsActive = View.ResourceWrap.IsActive = GameManager.Instance.InGame;
            View.LanguageLine.IsActive = View.DataButtonObj.IsActive = !GameManager.Instance.InGame;
            // Needs both: at home with an empty list of buttons the wrap stays hidden, so no empty
            // frame is shown.
            View.SocialWrap.IsActive = !GameManager.Instance.InGame && View.SocialNetworkBtns.Count > 0;
            Bind(View.MusicToggleButton, SettingType.Music);
            Bind(View.SoundToggleButton, SettingType.Sound);
            Bind(View.VibrationToggleButton, SettingType.Vibration);
            View.CloseBtn.SetOnClickDestination(OnCloseModal).RegisterTo(Open);
            View.CloseBtn2.SetOnClickDestination(OnCloseModal).RegisterTo(Open);
            View.ContinueBtn.SetOnClickDestination(OnCloseModal).RegisterTo(Open);
            View.ReplayBtn.SetOnClickDestination(OnReplay).RegisterTo(Open);
            View.LeaveGameBtn.SetOnClickDestination(OnLeaveGame).RegisterTo(Open);
            View.SaveDataBtn.SetOnClickDestination(static () => CloudActions.AsyncSaveData().Forget()).RegisterTo(Open);
            View.SyncDataBtn.SetOnClickDestination(static () => CloudActions.SyncData().Forget()).RegisterTo(Open);
            View.HideUIBtn.SetOnClickDestination(HideUI).RegisterTo(Open);
            View.DeveloperBtn.SetOnClickDestination(ShowDeveloperPanel).RegisterTo(Open);
            BindLanguages();
            Model.Begin();
        }

        /// <summary>
        /// Needs no Open registration, because AddListener replaces the listener of the previous
        /// opening. It also detaches the listener while it sets the switch, so showing the saved
        /// value does not write it back.
        /// </summary>
        static void Bind(ReactiveToggleButton toggle, SettingType type) =>
            toggle.AddListener(SettingDataSave.Instance.GetSettingData(type).Value, SettingDataSave.Instance.SetSettingValue, type);

        void BindLanguages()
        {
            // Subscribing delivers the current language at once, so the label and the marks are
            // right before the player changes anything.
            SettingDataSave.Instance.GetLanguage().ReactiveProperty.Subscribe(ShowLanguage).RegisterTo(Open);
            View.LanguageBtn.SetOnClickDestination(View.ShowLanguagePopup).RegisterTo(Open);
            foreach (var button in View.LanguageCloseBtns) button.SetOnClickDestination(View.HideLanguagePopup).RegisterTo(Open);
        }

        void ShowLanguage(string chosen)
        {
            View.LanguageBtn.Label().Text = chosen;
            // Runs over the whole list, so the old mark goes off in the same pass that sets the
            // new one.
            foreach (var entry in View.Languages) entry.Mark.IsActive = entry.LanguageCode == chosen;
        }

        /// <summary>The level goes on while the window is still leaving.</summary>
        public Task OnCloseModal()
        {
            // Not awaited here, so that Model.End runs as soon as the closing has begun. The task
            // is handed back for callers that must wait until the window is gone.
            var closing = CloseAsync();
            Model.End();
            return closing;
        }

        Task HideUI()
        {
            CheatUI.OnToggleUIEvent?.Invoke(true);
            return OnCloseModal();
        }

        async Task ShowDeveloperPanel()
        {
            // Waits for the whole closing, so the developer window opens only after this one has
            // left.
            await OnCloseModal();
            await GameWindows.Modals.OpenAsync<ModalDeveloper>();
        }

        Task OnReplay() => Ask<ModalRetryGame>(null);
        Task OnLeaveGame() => Ask<ModalLeaveGame>(OnLeaveGameSuccess);

        static async Task OnLeaveGameSuccess()
        {
            // The windows are cleared before the game goes back to the menu, this one and the
            // question included.
            await GameWindows.Modals.PopAllAsync();
            await GameManager.Instance.BackToMenu();
        }

        /// <param name="confirmed">What follows the player's yes, where the window does not do it all.</param>
        Task Ask<T>(Func<Task>? confirmed) where T : Modal =>
            Window.TryTakeAction() ? GameWindows.Modals.PushAsync<T>(null, confirmed) : Task.CompletedTask;
    }
}
