namespace Tavolix.Shell;

/// <summary>The two scenes of the game: a short one that loads, and the one in which everything happens.</summary>
static class GameScenes
{
    public const string First = "FirstScene", Main = "UIScene";
    const float FirstPart = 0.3f;

    [Template(First)]
    static Node BuildFirst()
    {
        var scene = LoadingView.Canvas(0, FirstPart, out var view);
        scene.Add(new FakeLoading { View = view });
        return scene;
    }

    [Template(Main)]
    static Node BuildMain()
    {
        var scene = new Node(Main);

        // The player's state and the services; they come first, since the others use them when they start.
        Add<Services.SDK.Manager>();
        Add<PlayerResourceManager>();
        Add<GameConfig>();
        Add<QuestManager>();
        Add<DailyRewardManager>();
        Add<RewardManager>();
        Add<InGameIAPController>();
        Add<InGameAdsController>();
        Add<ProfileDataManager>();
        Add<SaveWatch>();
        Add<EffectNameManager>();
        Add<AudioManager>();
        Add<BoardSounds>();
        Add<VibrationManager>();
        Add<ActionExecuteRunner>();
        Add<DavovuzOradManager>();
        ServerServices.AddTo(scene);
        Add<GameBackendModule.GameBackendSetup>();
        Add<AuthManager>();
        Add<UserDataManager>();
        Add<RestoreOffer>();

        // The board and the managers that run a level.
        Template.Find("Board").Create(scene);

        // The layers of windows, and the managers that switch between them.
        Add<Launcher>();
        Add<GameManager>();
        CheatUI.Build(scene);
        var loading = Add<LoadingManager>();
        loading.CanvasFirstLoading = LoadingView.Canvas(FirstPart, 1, out var view);
        loading.CanvasFirstLoading.SetParent(scene);
        loading.View = view;
        return scene;

        T Add<T>() where T : Component, new() => new Node(typeof(T).Name, scene).Add<T>();
    }
}
