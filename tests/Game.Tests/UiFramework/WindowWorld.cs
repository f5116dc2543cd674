namespace Tavolix.UiFramework;

/// <summary>A world with the game's layers of windows, and the templates of the game and of these tests.</summary>
sealed class WindowWorld : EmptyWorld
{
    /// <param name="settings">Left out, the game's own hold.</param>
    public WindowWorld(WindowNavigatorSettings? settings = null, IScreen? screen = null) : base(content: ContentFolder.Find(), screen: screen)
    {
        Template.Register(typeof(Launcher).Assembly);
        Template.Register(typeof(WindowWorld).Assembly);
        new Node("launcher").Add<WindowNavigatorLauncher>(settings is null ? new Launcher() : new OtherLauncher(settings));
        new Node("clicks").Add<ActionExecuteRunner>();
        Run.Frames(2);
    }

    public ModalContainer Modals => GameWindows.Modals;
    public ScreenContainer Screens => GameWindows.Screens;
    public ActivityContainer Activities => GameWindows.Activities;

    sealed class OtherLauncher(WindowNavigatorSettings settings) : WindowNavigatorLauncher
    {
        protected override WindowNavigatorSettings Settings => settings;
        protected override WindowContainerSettings WindowContainerSettings { get; } = new([new("Modals", WindowContainerType.Modal)]);
    }
}
