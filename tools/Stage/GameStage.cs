using Tavolix.Board;
using Tavolix.Engine;
using Tavolix.Foundation;
using Tavolix.PlayerState;
using Tavolix.Servers;
using Tavolix.Shell;
using Tavolix.UiFramework;

namespace Tavolix.Stage;

/// <summary>The whole game without a window, as scripts, pictures and tests play it. Its clocks run with its frames.</summary>
class GameStage(Options options)
    : Sandbox(options with
    {
        Screen = options.Screen ?? new StageScreen(options.Width, options.Height),
        Content = options.Content ?? ContentFolder.Find(),
    })
{
    /// <summary>The longest that a step waits for the game, in game time.</summary>
    public const double Limit = 30;

    BuiltInServers? builtIn;

    public Options Options => options;
    /// <inheritdoc cref="Options.Disconnected"/>
    public bool IsDisconnected { get; private set; } = options.Disconnected;
    /// <summary>The game's servers do not answer, though the device believes that it is connected.</summary>
    public bool AreServersDown { get; set; }

    /// <summary>
    /// Where the game's servers listen, or null when there are none. Servers that run inside the stage go by <see cref="Sandbox.Clock"/>.
    /// </summary>
    Task<string?> ServerAddress()
    {
        if (options.Server is not null || !options.BuiltInServers) return Task.FromResult(options.Server);
        builtIn ??= new(new ServerOptions(Path.Combine(Folder, "servers"))
        {
            Clock = Clock, OnFailure = failure => Note(LogLevel.Error, $"The built-in servers failed: {failure}"),
        });
        builtIn.Start();
#pragma warning disable RS0030 // They start on threads of their own, and the game's frames must not outrun them.
        builtIn.Address.Wait();
#pragma warning restore RS0030
        return builtIn.Address;
    }

    /// <summary>Starts the game as the program does, and runs until its main scene has come.</summary>
    /// <param name="prepare">Changes the player's save before anything looks at it.</param>
    public void Launch(Action? prepare = null)
    {
        World.Enter();
        if (options.Level is { } number) UserProfileDataSave.Instance.Level.Value = number;
        Start(prepare);
    }

    /// <summary>Gives the world its clock and its network, without starting the game.</summary>
    /// <returns>The address of the servers.</returns>
    public Task<string?> Connect()
    {
        var servers = ServerAddress();
        Hand.Clock = Clock;
        Http.Shared = new Http(new StageNetwork(this, servers));
        return servers;
    }

    void Start(Action? prepare = null)
    {
        var servers = Connect();
        prepare?.Invoke();
        if (Online) TrustClock();
        GameLaunch.Start(new LaunchOptions { Developer = options.Developer, ServerDemo = options.ServerDemo, ServerAddress = servers });
        var isConnected = Reachability.IsConnected;
        Reachability.IsConnected = () => !IsDisconnected && isConnected();
        if (options.LevelFile is { } file) FactoryManager.OnCreatLevelData += level => LevelFiles.Replace(level, file);
        Await(() => options.ServerDemo || World.Find<LoadingManager>() is not null, "The main scene does not come");
    }

    /// <summary>Runs on until the first screen is there.</summary>
    public void AwaitFirstScreen() => Await(() => options.ServerDemo || LoadingManager.Instance.IsLoadingComplete, "The first screen does not come");

    /// <summary>Launches at the level of the options and runs until the player can do something.</summary>
    public void StartGame()
    {
        Launch();
        AwaitFirstScreen();
        Settle();
    }

    /// <summary>Closes the game and starts it again on the same folder.</summary>
    public override void Restart()
    {
        base.Restart();
        Start();
        AwaitFirstScreen();
        Settle();
    }

    /// <summary>Connects or disconnects the device while the game runs.</summary>
    public void SetOnline(bool isOnline)
    {
        Online = isOnline;
        IsDisconnected = !isOnline;
        if (isOnline) TrustClock();
    }

    /// <summary>Lets time pass on all clocks, as if the game had been left open, and gives it a moment to notice.</summary>
    public void Skip(TimeSpan time)
    {
        Clock.Passed += time;
        Hand.Seconds(1.5);
    }

    /// <summary>Runs until windows have come and gone, and the curtain between the screens has risen.</summary>
    public void Settle()
    {
        const double Moment = 0.3;
        Hand.Seconds(Moment);
        if (IsAtRest()) return;
        Hand.Until(IsAtRest, Limit);
        Hand.Seconds(Moment);

        static bool IsAtRest() => !GameWindows.Screens.IsInTransition && !GameWindows.Modals.IsInTransition
            && GameWindows.Activities is { IsInTransition: false } activities && !activities.Activities.ContainsKey(nameof(ActivityLoading));
    }

    /// <summary>Turns frames until the condition holds, or fails with these words.</summary>
    public void Await(Func<bool> condition, string failure)
    {
        if (!Hand.Until(condition, Limit)) throw new StageException(failure);
    }

    public Sight See() => new(World);

    /// <summary>Runs the lines of a <see cref="Script"/> and returns what they printed.</summary>
    public string Play(string script)
    {
        var output = new StringWriter();
        new Script(this, output).Run(script);
        return output.ToString();
    }

    /// <summary>Draws the next frame.</summary>
    /// <param name="file">Where the picture is saved, if anywhere.</param>
    public void Shot(string? file)
    {
        using var picture = ((StageScreen)World.WholeScreen).Draw(Hand);
        if (file is not null) picture.Save(file);
    }

    protected override void OnClosed() => builtIn?.Dispose();

    // The stage's clock stands in for the time servers, without what the owner has turned it by.
    void TrustClock() => DateTimeManager.SyncWithServer(Clock.GetUtcNow().UtcDateTime - Clock.Turned);
}

/// <summary>The game did not do what a script or a shot asked for.</summary>
sealed class StageException(string message) : Exception(message);
