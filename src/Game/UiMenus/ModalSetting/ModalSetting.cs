using R3;

namespace Tavolix.UiMenus;

/// <summary>Sounds and vibration; at home the language and the cloud save; and in a level, which rests meanwhile, the ways out of it.</summary>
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

        void Bind(Toggle toggle, SettingType type)
        {
            toggle.IsOn = SettingDataSave.Instance.GetSettingData(type).Value;
            toggle.Changed += Set;
            Open.Register(() => toggle.Changed -= Set);

            void Set(bool isOn) => SettingDataSave.Instance.SetSettingValue(type, isOn);
        }

        void BindLanguages()
        {
            SettingDataSave.Instance.GetLanguage().ReactiveProperty.Subscribe(ShowLanguage).RegisterTo(Open);
            View.LanguageBtn.SetOnClickDestination(() => ShowLanguagePopup(true)).RegisterTo(Open);
            foreach (var button in View.LanguageCloseBtns) button.SetOnClickDestination(() => ShowLanguagePopup(false)).RegisterTo(Open);
            foreach (var (name, button, _) in View.Languages) button.SetOnClickDestination(() => ChangeLanguage(name)).RegisterTo(Open);
        }

        void ShowLanguage(string chosen)
        {
            View.LanguageBtn.Label().Text = chosen;
            foreach (var (name, _, mark) in View.Languages) mark.IsActive = name == chosen;
        }

        void ShowLanguagePopup(bool isShown) => View.LanguagePopup.IsActive = isShown;

        void ChangeLanguage(string name)
        {
            ShowLanguagePopup(false);
            SettingDataSave.Instance.SetLanguage(name);
        }

        public async Task OnCloseModal()
        {
            await CloseAsync();
            Model.End();
        }

        Task HideUI()
        {
            CheatUI.OnToggleUIEvent?.Invoke(true);
            return OnCloseModal();
        }

        async Task ShowDeveloperPanel()
        {
            await OnCloseModal();
            await GameWindows.Modals.OpenAsync<ModalDeveloper>();
        }

        Task OnReplay() => Ask<ModalRetryGame>(() => GameWindows.Modals.PopAllAsync());

        Task OnLeaveGame() => Ask<ModalLeaveGame>(static async () =>
        {
            await GameWindows.Modals.PopAllAsync();
            await GameManager.Instance.BackToMenu();
        });

        Task Ask<T>(Func<Task> confirmed) where T : Modal =>
            Window.TryTakeAction() ? GameWindows.Modals.PushAsync<T>(null, confirmed) : Task.CompletedTask;
    }
}
