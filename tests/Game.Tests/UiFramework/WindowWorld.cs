namespace Tavolix.UiFramework;

/// <summary>A world with the game's layers of windows, and the templates of the game and of these tests.</summary>
sealed class WindowWorld : IDisposable
{
    readonly EmptyWorld test = new(content: ContentFolder.Find());

    /// <param name="settings">Left out, the game's own hold.</param>
    public WindowWorld(WindowNavigatorSettings? settings = null)
    {
        Template.Register(typeof(Launcher).Assembly);
        Template.Register(typeof(WindowWorld).Assembly);
        new Node("launcher").Add(settings is null ? new Launcher() : new OtherLauncher(settings));
        new Node("clicks").Add<ActionExecuteRunner>();
        Run.Frames(2);
    }

    public Driver Run => test.Run;
    public List<string> Logged => test.Logged;
    public DeviceClock Clock => test.Clock;
    public ModalContainer Modals => ModalContainer.Find("Modals");
    public ScreenContainer Screens => ScreenContainer.Find("Screens");
    public ActivityContainer Activities => ActivityContainer.Find("Activities");

    /// <summary>Turns frames until the work is done, and fails as it failed.</summary>
    public void Finish(Task work)
    {
        Assert.True(Run.Until(() => work.IsCompleted, atMostSeconds: 10), "It never ends");
        if (work.Exception is { } failure) throw failure.InnerException!;
        Run.Frames(2);
    }

    public void Dispose() => test.Dispose();

    sealed class OtherLauncher(WindowNavigatorSettings settings) : WindowNavigatorLauncher
    {
        protected override WindowNavigatorSettings Settings => settings;
        protected override IReadOnlyList<WindowContainerConfig> Containers { get; } = [new("Modals", WindowContainerType.Modal)];
    }
}
