namespace Tavolix.Shell;

/// <summary>
/// Brings the player from the main scene's start to the first screen, behind a canvas that says how far it is. What needs the
/// network follows later, from the home screen on.
/// </summary>
public sealed partial class LoadingManager : Singleton<LoadingManager>
{
    const float Full = 0.99f;

    TweenHandle loadProgressMotion;

    /// <summary>Covers everything until the first screen stands.</summary>
    public Node? CanvasFirstLoading { get; set; }
    public LoadingView View { get; set; } = null!;

    /// <summary>What the bar shows, from 0 to 1.</summary>
    public ReactiveValue<float> LoadProgress { get; } = new();
    public bool IsLoadingComplete { get; private set; }

    // One that was made on demand has no canvas, and nobody to lead anywhere: single windows are being shown.
    protected override void OnFirstRun()
    {
        if (CanvasFirstLoading is not null) LoadProgressAsync().Forget();
    }

    public async Task LoadProgressAsync()
    {
        CanvasFirstLoading!.IsActive = true;
        await LoadBoardTemplates();
        Describe("Loading UI...");
        UpdateProgress(0.7f);
        await ActivityContainer.Find("Activities").ShowAsync("ActivityBlock");
        await DoneFirstLoading();
        UpdateProgress(1);
        await WaitLoadingProgressCompleteAsync(Life);
        IsLoadingComplete = true;
        GamePlayManager.Instance.CurrentLevel?.Arrive();
        await View.Lift();
    }

    /// <summary>Nothing can be played without them, so the player may try as often as it takes.</summary>
    async Task LoadBoardTemplates()
    {
        while (true)
        {
            Describe("Loading Assets...");
            UpdateProgress(0.2f);
            await FactoryManager.Instance.LoadAssetsAsync(Life);
            if (FactoryManager.Instance.IsAllAssetsLoaded()) return;
            Log.Error("Assets are not fully loaded. Cannot proceed with loading progress.");
            Describe("Assets not loaded. Please try again later.");
            await View.AskToRetry(Life);
        }
    }

    void Describe(string english) => GameManager.Instance.GetLocalizeTxt(View.TxtDescription, english);

    public void UpdateProgress(float targetProgress)
    {
        loadProgressMotion.Cancel();
        loadProgressMotion = Tween.Run(LoadProgress, targetProgress, targetProgress - LoadProgress, OnUpdateProgress, owner: this);
    }

    void OnUpdateProgress(float progress)
    {
        LoadProgress.Value = progress;
        View.Show(progress);
    }

    public ValueTask WaitLoadingProgressCompleteAsync(CancellationToken ct) => Wait.Until(() => LoadProgress >= Full, ct);
    public ValueTask WaitForLoadingCompleteAsync(CancellationToken ct) => Wait.Until(() => IsLoadingComplete, ct);

    /// <summary>Opens the first screen: for a new player a level straight away.</summary>
    public static async Task DoneFirstLoading()
    {
        var game = GameManager.Instance;
        if (PlayerResourceManager.Instance.IsEnoughResourceValue(CurrencyType.Life, 1) && IsPlayGameOnStart() && game.StartLevel())
        {
            await GameManager.OpenScreen("ScreenInGame");
            InGameAdsController.EventShowBanner?.Invoke();
            await GamePlayManager.Instance.InitLevelComplete();
            AudioManager.Instance.PlayMusic(AudioKey.BgGamePlay);
            return;
        }
        await GameManager.OpenScreen("ScreenHome");
        AudioManager.Instance.PlayMusic(AudioKey.BgMainMenu);
        ResourceDataSave.Instance.CheckTutOnLoad();
        ModalLevelSelectContext.Events.ShowLevelUpdateInfo?.Invoke();
    }

    public static bool IsPlayGameOnStart() =>
        DefaultGlobalConfig.Instance.PlayGameAtStart && UserProfileDataSave.Instance.Level < DefaultGlobalConfig.Instance.DefaultBackToMenuLevel;
}
