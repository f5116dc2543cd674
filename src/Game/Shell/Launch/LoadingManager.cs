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

    // A manager that was made on demand, where single windows are shown, has no canvas and starts nothing.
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
        await GameWindows.Activities.ShowAsync<ActivityBlock>();
        await DoneFirstLoading();
        UpdateProgress(1);
        Node.World.Assets.UploadPictures(Life).Forget();
        var warmUp = View.WarmUpShaders();
        await WaitLoadingProgressCompleteAsync(Life);
        warmUp.Destroy();
        IsLoadingComplete = true;
        GamePlayManager.Instance.CurrentLevel?.Arrive();
        await View.Lift();
    }

    /// <summary>Loads the board's templates. Nothing can be played without them, so a failure offers a retry.</summary>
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

    void Describe(string english) => GameManager.Instance.GetLocalizeTxt(View.LoadDescriptionText, english);

    public void UpdateProgress(float targetProgress)
    {
        loadProgressMotion.Cancel();
        loadProgressMotion = Tween.Run(LoadProgress, targetProgress, targetProgress - LoadProgress, OnUpdateProgress, owner: this);
    }

    public void OnUpdateProgress(float progress)
    {
        LoadProgress.Value = progress;
        View.Show(progress, MidpointRounding.ToZero);
    }

    public bool IsLoadingProgressComplete() => LoadProgress >= Full;
    public ValueTask WaitLoadingProgressCompleteAsync(CancellationToken ct) => Wait.Until(IsLoadingProgressComplete, ct);
    public ValueTask WaitForLoadingCompleteAsync(CancellationToken ct) => Wait.Until(() => IsLoadingComplete, ct);

    /// <summary>Opens the first screen: for a new player a level straight away.</summary>
    public static async Task DoneFirstLoading()
    {
        var game = GameManager.Instance;
        if (PlayerResourceManager.Instance.IsEnoughResourceValue(CurrencyType.Life, 1) && IsPlayGameOnStart() && game.StartLevel())
        {
            await GameManager.OpenScreen<ScreenInGame>();
            InGameAdsController.EventShowBanner?.Invoke();
            await GamePlayManager.Instance.InitLevelComplete();
            AudioManager.Instance.PlayMusic(AudioKey.BgGamePlay);
            return;
        }
        await GameManager.OpenScreen<ScreenHome>();
        AudioManager.Instance.PlayMusic(AudioKey.BgMainMenu);
        ResourceDataSave.Instance.CheckTutOnLoad();
        ModalLevelSelectContext.Events.ShowLevelUpdateInfo?.Invoke();
    }

    public static bool IsPlayGameOnStart() =>
        DefaultGlobalConfig.Instance.PlayGameAtStart && UserProfileDataSave.Instance.Level < DefaultGlobalConfig.Instance.DefaultBackToMenuLevel;
}
