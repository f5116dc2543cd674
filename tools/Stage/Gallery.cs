using System.Reflection;
using Tavolix.Engine;
using Tavolix.Server;
using Tavolix.Shell;
using Tavolix.UiFramework;
using Tavolix.UiLevel;
using Tavolix.UiMenus;

namespace Tavolix.Stage;

/// <summary>
/// Opens any window by its name in a running game, in the way of its type and with its sample: those of a level over a level,
/// all others at home.
/// </summary>
sealed class Gallery
{
    /// <summary>Here every feature is unlocked.</summary>
    const int HomeLevel = 100;

    static readonly Assembly game = typeof(GameLaunch).Assembly;
    static readonly Type[] kinds = [typeof(Modal), typeof(Screen), typeof(Activity), typeof(BasePopup), typeof(ServerPopup)];
    static readonly Dictionary<string, MethodInfo> samples = game.GetTypes()
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .SelectMany(method => method.GetCustomAttribute<SampleAttribute>()?.Templates ?? [], (method, name) => (name, method))
        .ToDictionary();

    readonly GameStage stage;
    readonly Template template;
    readonly MethodInfo? sample;

    static Gallery() => Template.Register(game);

    /// <summary>Starts the game on a stage that was made with <see cref="OptionsFor"/>.</summary>
    public Gallery(GameStage stage, string name)
    {
        this.stage = stage;
        template = Template.Find(name);
        sample = samples.GetValueOrDefault(name);
        stage.StartGame();
        if (IsOfLevel(template) && !GameManager.Instance.InGame) GameManager.Instance.PlayGame();
        stage.Settle();
        // Offers and news open by themselves in the first seconds.
        stage.Hand.Seconds(2);
        Clear();
    }

    Gallery(Gallery other, string name)
    {
        stage = other.stage;
        template = Template.Find(name);
        sample = samples.GetValueOrDefault(name);
    }

    /// <summary>Another window in the same running game. For those of a level, the caller starts one.</summary>
    public Gallery For(string name) => new(this, name);

    /// <summary>The names of all modals, screens, activities, popups and tab pages.</summary>
    public static IEnumerable<string> Windows => Template.All.Where(IsWindow).Select(template => template.Name).Order();

    public bool NeedsLevel => IsOfLevel(template);
    public bool IsScreen => template.Type!.IsAssignableTo(typeof(Screen));

    static ModalContainer Modals => GameWindows.Modals;
    static ScreenContainer Screens => GameWindows.Screens;
    static ActivityContainer Activities => GameWindows.Activities;
    static Server.Common.PopupManager ServerPopups => Server.Common.PopupManager.Ins;

    public static bool IsBlank(string name) => MarkOf(name).IsBlank;

    public static Options OptionsFor(string name, Options options) => options with
    {
        Level = options.Level ?? (IsOfLevel(Template.Find(name)) ? 1 : HomeLevel),
        Developer = options.Developer || MarkOf(name).IsForDevelopers,
    };

    static SampleAttribute MarkOf(string name) => samples.GetValueOrDefault(name)?.GetCustomAttribute<SampleAttribute>() ?? new();

    static bool IsWindow(Template template) => template.Type?.Assembly == game && kinds.Any(template.Type.IsAssignableTo);

    static bool IsOfLevel(Template template) => template.Type?.Namespace == typeof(ScreenInGame).Namespace;

    /// <summary>Opens the window and gives it time to come. Fails when it is not on the screen then.</summary>
    public Node Open()
    {
        stage.World.Enter();
        object? given = sample?.Invoke(null, BindingFlags.DoNotWrapExceptions, null, null, null);
        if (given is Task preparing) Run(preparing);
        if (sample is not null) stage.Hand.Until(() => !Modals.IsInTransition && !Activities.IsInTransition, GameStage.Limit);
        if (Find() is null || Page() is not null) Run(OpenByType(given as Args? ?? []));
        stage.Hand.Seconds(Math.Min(stage.Options.Seconds, MarkOf(template.Name).Seconds));
        return Find() is { } window && (IsBlank(template.Name) || stage.See().Shows(window)) ? window
            : throw new StageException($"{template.Name} is not on the screen; does it need a [Sample]? In sight:\n{stage.See()}");

        // A sample's task may last for as long as the window that it opens.
        void Run(Task work)
        {
            stage.Await(() => work.IsCompleted || Find() is not null, $"{template.Name} does not open");
            work.Forget();
        }
    }

    /// <summary>Closes the window and whatever else lies above the screen.</summary>
    public void Close()
    {
        Clear();
        if (Screens.Current is { } screen && screen.Node == Find()) stage.Finish(screen.CloseAsync());
    }

    /// <summary>Closes windows until none has opened by itself for a while.</summary>
    public void ClearUntilQuiet()
    {
        while (stage.Hand.Until(() => Modals.Current is not null || HomePopupController.Instance.Popups.Any(), 3)) Clear();
    }

    void Clear()
    {
        stage.Settle();
        foreach (var popup in HomePopupController.Instance.Popups.ToList()) popup.Get<BasePopup>()?.Close();
        ServerPopups.CloseAll();
        stage.Finish(Modals.PopAllAsync());
        foreach (var activity in Activities.Activities.Values.ToList())
            if (activity is not ActivityBlock || activity.Node == Find()) stage.Finish(activity.CloseAsync());
        // Closed popups are destroyed a little later.
        stage.Hand.Seconds(1);
    }

    UITab? Page() => stage.World.Find<UIMainMenuTab>()?.OpenTabUI.FirstOrDefault(page => page.Node.Name == template.Name);

    Node? Find() => Page()?.MainView.Node ?? HomePopupController.Instance.Popups.Concat(ServerPopups.popupLocation.Children.ToArray())
        .Concat(Modals.Modals.Concat<Window>(Screens.Screens).Concat(Activities.Activities.Values).Select(window => window.Node))
        .FirstOrDefault(node => node.Components.ToArray().Any(template.Type!.IsInstanceOfType));

    Task OpenByType(Args args)
    {
        var type = template.Type!;
        if (Page() is { } page) stage.World.Find<UIMainMenuTab>()!.OpenTab(page);
        else if (type.IsAssignableTo(typeof(Modal))) return Modals.OpenAsync(template.Name, args);
        else if (IsScreen) return Screens.OpenAsync(new ScreenOptions(template.Name) { Stack = false }, args);
        else if (type.IsAssignableTo(typeof(Activity))) return Activities.ShowAsync(template.Name, args);
        else if (type.IsAssignableTo(typeof(ServerPopup))) template.Create<ServerPopup>(ServerPopups.popupLocation).Open();
        else typeof(HomePopupController).GetMethod(nameof(HomePopupController.Open))!.MakeGenericMethod(type).Invoke(null, null);
        return Task.CompletedTask;
    }
}
