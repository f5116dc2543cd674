using R3;

namespace Tavolix.Shell;

public enum BuildType { Release, Test, Cheat, Admin }

/// <summary>
/// Starts, repeats, continues and leaves levels, and switches the screens. Its record of streaks and levels and its texts
/// stand in the files beside this one.
/// </summary>
public sealed partial class GameManager : Singleton<GameManager>
{
    const int LevelUnreadable = 2101;

    public static BuildType BuildType => LaunchOptions.Current.Developer ? BuildType.Cheat : BuildType.Release;
    public static bool ShowBanner => true;

    /// <summary>True from "Play" until the player goes back to the menu.</summary>
    public ReactiveValue<bool> InGame { get; } = new();
    /// <summary>True from the request for the loading curtain until the screens change behind it.</summary>
    public ReactiveValue<bool> IsLoading { get; } = new();

    /// <summary>No level runs or is on its way, the curtain is up, and no advert hides the home screen.</summary>
    public bool IsAtHome => !InGame && IsCurtainUp && GameWindows.Adverts is { Activities.Count: 0, IsInTransition: false };
    /// <summary>At home, with no window open above the screen or on its way there.</summary>
    public bool IsIdleAtHome => IsAtHome && IsNoWindowOpen;
    /// <summary>A level runs, and nothing lies over its board.</summary>
    public bool IsPlayingLevel => InGame && IsCurtainUp && IsNoWindowOpen && !GamePlayManager.Instance.LevelCompleted;

    bool IsCurtainUp => !IsLoading && !Activities.IsShown<ActivityLoading>();
    static bool IsNoWindowOpen => HomePopupController.Instance.Top is null && Modals is { Modals.Count: 0, IsInTransition: false }
        && !Activities.IsInTransition && !Activities.IsShown<ActivityShowReward>()
        && Server.Common.PopupManager.Instance?.HasPopupActive() != true;

    static ModalContainer Modals => GameWindows.Modals;
    static ActivityContainer Activities => GameWindows.Activities;
    static bool CanPlay =>
        PlayerResourceManager.Instance.IsEnoughResourceValue(CurrencyType.Life, 1) || PlayerResourceManager.Instance.HasInfiniteLife;

    protected override void OnFirstRun()
    {
        SetUserProperty();
        SettingDataSave.Instance.GetLanguage().ReactiveProperty.Subscribe(OnLanguageChanged).RegisterTo(Life);
        CheckResetWinStreakOnStartGame();
    }

    /// <summary>A level in the middle of which the game was closed counts as lost.</summary>
    void CheckResetWinStreakOnStartGame()
    {
        if (PlayedLevel.Value == Level.Value) ResetStreak();
    }

    /// <param name="onHasLife">Runs before the level starts, and only when it can.</param>
    public Task TryPlayGame(Func<Task>? onHasLife = null) => TryPlay(onHasLife, PlayGameSuccess);

    /// <summary>The same after a level that was given up: what that cost is shown first.</summary>
    public Task TryReplayGame(Func<Task>? onHasLife = null) => TryPlay(onHasLife, () =>
        VurIdaManager.Instance.NeedShowProgress ? VurIdaManager.Instance.ShowLoseProgress(PlayGameSuccess) : PlayGameSuccess());

    async Task TryPlay(Func<Task>? onHasLife, Func<Task> play)
    {
        if (IsLoading) return;
        if (!CanPlay)
        {
            await Modals.PushAsync<ModalFillHeart>();
            return;
        }
        if (onHasLife is not null) await onHasLife();
        await play();
    }

    /// <summary>Starts the level, or first opens the window in which boosters are chosen for it.</summary>
    public async Task PlayGameSuccess()
    {
        if (DefaultGlobalConfig.Instance.CanUseWinStreak()) await Modals.PushAsync<ModalStartGame>();
        else PlayGame();
    }

    public void PlayGame()
    {
        if (IsLoading) return;
        InGame.Value = true;
        ShowScreenLoading().Forget();
        SetUserProperty();
    }

    public void LoadNextLevel() => PlayGame();

    public async Task BackToMenu()
    {
        InGame.Value = false;
        await ShowScreenLoading();
        GamePlayManager.Instance.CleanLevel();
        UIMainMenuTab.ActiveMainMenuTab?.Invoke();
    }

    public Task ShowMiniShop() => Modals.PushAsync<ModalShop>();

    /// <summary>Lowers the curtain, which calls <see cref="DoneLoading"/> once nothing is to be seen behind it.</summary>
    public async Task ShowScreenLoading()
    {
        // Set from the request on: a second click must find the way taken while the curtain is still coming.
        if (IsLoading) return;
        IsLoading.Value = true;
        try
        {
            await Wait.While(Activities.IsShown<ActivityLoading>, Life);
            await Activities.ShowAsync(new ViewOptions(nameof(ActivityLoading), PoolingPolicy: PoolingPolicy.EnablePooling));
        }
        catch
        {
            IsLoading.Value = false;
            throw;
        }
    }

    /// <summary>Changes the screens behind the curtain.</summary>
    public async Task DoneLoading()
    {
        IsLoading.Value = false;
        if (InGame && StartLevel())
        {
            InGameAdsController.EventShowBanner?.Invoke();
            await OpenScreen<ScreenInGame>();
            Node.World.CollectGarbage();
        }
        else
        {
            await OpenScreen<ScreenHome>();
            EventOfferManager.Instance.DelayShowOffer().Forget();
        }
        await Wait.FrameEnd(Life);
    }

    /// <summary>
    /// Builds the level's board and takes a life for it. Without a board the player keeps the life, and the home screen is where
    /// to go on.
    /// </summary>
    public bool StartLevel()
    {
        InGame.Value = true;
        try { InGame.Value = GamePlayManager.Instance.InitLevel(); }
        catch (Exception failure)
        {
            Log.Error(failure, $"Level {Level.Value} could not be built");
            InGame.Value = false;
        }
        if (InGame) PlayerResourceManager.Instance.StakeLife();
        else
        {
            GamePlayManager.Instance.CleanLevel();
            Toast.Show(Kit.Text(LevelUnreadable), "alert", seconds: 6);
        }
        return InGame;
    }

    /// <summary>Opens a screen in place of the present one.</summary>
    public static Task OpenScreen<T>() where T : Screen =>
        GameWindows.Screens.OpenAsync(new ScreenOptions(typeof(T).Name) { Stack = false });
}
