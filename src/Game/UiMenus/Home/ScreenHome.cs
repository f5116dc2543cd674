using R3;

namespace Tavolix.UiMenus;

/// <summary>Where the player is between two levels.</summary>
public sealed class ScreenHome : Screen<ScreenHomeContext.UIPresenter>;

public static partial class ScreenHomeContext
{
    const int LevelText = 13;

    public sealed class UIModel : IAModel;

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            LoadingManager.Instance.BackGroundLoadProgressAsync().Forget();
            View.BtnPlay.SetOnClickDestination(() => GameManager.Instance.TryPlayGame()).RegisterTo(Open);
            View.BtnSetting.SetOnClickDestination(static () => ModalContainer.Find("Modals").PushAsync(nameof(ModalSetting))).RegisterTo(Open);
            GameManager.Instance.Level.ReactiveProperty.Subscribe(ShowLevel).RegisterTo(Open);
            SettingDataSave.Instance.GetLanguage().ReactiveProperty.Skip(1).Subscribe(_ => ShowLevel(GameManager.Instance.Level)).RegisterTo(Open);
            Events.ShowModalShop += ShowShop;
            Open.Register(() => Events.ShowModalShop -= ShowShop);
            ModalLevelSelectContext.Events.ShowLevelUpdateInfo += ShowLevelUpdateInfo;
            Open.Register(() => ModalLevelSelectContext.Events.ShowLevelUpdateInfo -= ShowLevelUpdateInfo);
        }

        // The street behind the board cannot be seen from here, and need not be drawn.
        public override void DidPushEnter(Args args)
        {
            if (World.Current.Find<GameBackground>() is not { } street) return;
            street.Node.IsActive = false;
            Open.Register(() => street.Node.IsActive = true);
        }

        public override Task WillPushEnter(Args args) => PlayMusic();
        public override Task WillPopEnter(Args args) => PlayMusic();

        static Task PlayMusic()
        {
            AudioManager.Instance.ChangeMusic(AudioKey.BgMainMenu, 1);
            return Task.CompletedTask;
        }

        void ShowLevel(int level)
        {
            View.TxtLevel.Text = $"{GameManager.Instance.GetTextData(LevelText).textValue} {level}";
            var type = LevelGlobalConfig.Instance.GetLevelConfig(level).levelType;
            View.BtnLevelHard.IsActive = type == LevelType.Hard;
            View.BtnLevelSuperHard.IsActive = type == LevelType.SuperHard;
        }

        static void ShowShop() => ModalContainer.Find("Modals").PushAsync(nameof(ModalShop)).Forget();

        void ShowLevelUpdateInfo() => BringCoins().Forget();

        /// <summary>What the last level has won arrives.</summary>
        async Task BringCoins()
        {
            await Wait.Ms(500, Open);
            UICurrencyCoin.ClaimFakeCoin?.Invoke();
        }
    }
}
