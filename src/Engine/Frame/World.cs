namespace Tavolix.Engine;

/// <summary>
/// One running game: its scene, clocks, input and output. <see cref="Tick"/> is a whole frame and the only place that says
/// what comes after what.
/// </summary>
public sealed partial class World : IDisposable
{
    readonly List<IAlive> doomed = [];
    readonly FrameStream streams;

    public World(WorldOptions options)
    {
        Enter();
        Logged += options.Logged;
        Seed = options.Seed;
        Screen = WholeScreen = options.Screen;
        Device = options.DeviceClock;
        Scaled = new Clock(Device.GetUtcNow());
        Unscaled = new Clock(Device.GetUtcNow());
        Waits = new WaitList(this);
        FrameEndWaits = new WaitList(this);
        streams = new FrameStream(this);
        Persistent = new Node("Persistent", this, null);
        Staging = new Node("Staging", this, null) { IsActive = false };
        DefaultParent = Scene = new Node("Scene", this, null);
        Camera = new Node("Camera", this, Persistent).Add<Camera>();
        Pointer = new PointerRouter(this);
        Assets = new AssetStore(options.ContentFolder, Screen);
        Preferences = new Preferences(options.DataFolder);
        DataFolder = options.DataFolder;
        Language = options.Language;
    }

    /// <summary>Hears what this world's code writes to the <see cref="Log"/>, also on its worker threads.</summary>
    public event Action<LogLevel, string>? Logged;
    internal Action<LogLevel, string>? LogListeners => Logged;

    /// <summary>The <see cref="WholeScreen"/> without the strip that is <see cref="ReservedBelow"/>.</summary>
    public IScreen Screen { get; private set; }
    public Input Input { get; } = new();
    public PointerRouter Pointer { get; }
    public AssetStore Assets { get; }
    public Preferences Preferences { get; }
    public string DataFolder { get; }
    /// <inheritdoc cref="WorldOptions.Language"/>
    public string Language { get; }
    /// <inheritdoc cref="WorldOptions.Seed"/>
    public int? Seed { get; }
    public Mixer Sound { get; } = new();
    public GameThread Thread { get; } = new();

    public Clock Scaled { get; }
    public Clock Unscaled { get; }
    public TimeProvider Device { get; }
    internal float TimeScale { get; set; } = 1;
    public long FrameCount { get; private set; }

    /// <summary>The root of the current scene; destroyed when another is loaded.</summary>
    public Node Scene { get; private set; }
    /// <summary>The root of objects that outlive scenes.</summary>
    public Node Persistent { get; }
    /// <summary>An inactive root under which templates are built, so that no hook runs on a half-built object.</summary>
    internal Node Staging { get; }
    internal Node DefaultParent { get; set; } = null!;

    /// <summary>Whether the world is being torn down: singletons are no longer created and waits end.</summary>
    public bool IsQuitting { get; private set; }

    internal ComponentLoop Loop { get; } = new();
    internal TweenRunner Tweens { get; } = new();
    internal WaitList Waits { get; }
    internal WaitList FrameEndWaits { get; }
    /// <summary>How many tasks wait for a frame, a time or a condition.</summary>
    public int PendingWaits => Waits.Count + FrameEndWaits.Count;

    /// <summary>Runs one frame.</summary>
    public void Tick(double seconds)
    {
        Enter();
        FrameCount++;
        Input.BeginFrame(Screen, seconds);          // 1 pointer and keys of this frame
        Pointer.Run();
        Unscaled.Advance(seconds);                  // 2 clocks
        Scaled.Advance(seconds * TimeScale);
        Loop.RunFirst();                            // 3 first runs of what is new
        Loop.RunFrame();                            // 4 every component's step
        RunTasks();                                 // 5 tasks whose wait has ended
        Tweens.Step(Scaled.Delta, Unscaled.Delta);  // 6 tweens
        Loop.RunFrameEnd();                         // 7 end of frame
        FrameEndWaits.Run();
        Arrange();                                  // 8 layout, then drawing
        Draw();
        RemoveDoomed();                             // 9 what was destroyed goes
        Preferences.Flush();
    }

    void RunTasks()
    {
        Thread.Run();
        Scaled.RingTimers();
        Unscaled.RingTimers();
        Waits.Run();
        streams.Run();
        Thread.Run();
    }

    internal void Destroy(IAlive it)
    {
        if (!it.IsDestroyed) doomed.Add(it);
    }

    void RemoveDoomed()
    {
        // Dying objects may doom others.
        for (int i = 0; i < doomed.Count; i++)
        {
            if (doomed[i] is Node node) node.DestroyNow();
            else if (doomed[i] is Component { IsDestroyed: false } component) component.Node.Detach(component);
        }
        doomed.Clear();
    }

    /// <summary>
    /// Starts a full collection, for a moment at which a curtain hides the pause: otherwise it would fall into play.
    /// Worlds that nobody watches have no need, and share their process with others.
    /// </summary>
    public void CollectGarbage()
    {
        if (Screen.DrawsEveryFrame) GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    /// <summary>Finds the first active component of a type: among persistent objects, then in the scene.</summary>
    public T? Find<T>() where T : class => Persistent.GetInChildren<T>() ?? Scene.GetInChildren<T>();

    /// <summary>
    /// Ends the game: raises <see cref="Quitting"/>, destroys all objects and writes the preferences. Replies that arrive after the
    /// last frame are dropped, since whoever waited for them is gone.
    /// </summary>
    public void Dispose()
    {
        if (IsQuitting) return;
        var entered = current;
        Enter();
        Quitting?.Invoke();
        IsQuitting = true;
        Scene.DestroyNow();
        Persistent.DestroyNow();
        Staging.DestroyNow();
        Preferences.Dispose();
        Assets.Dispose();
        Leave(entered);
    }
}

public sealed record WorldOptions(IScreen Screen, string ContentFolder, string DataFolder)
{
    public TimeProvider DeviceClock { get; init; } = new SystemClock();
    /// <summary>The device's language, such as "de" or "zh-Hant", or "" when it is unknown.</summary>
    public string Language { get; init; } = "";
    /// <summary>The seed of all random sources, for runs that repeat.</summary>
    public int? Seed { get; init; }
    /// <summary>A listener of <see cref="World.Logged"/> that also hears the world being made.</summary>
    public Action<LogLevel, string>? Logged { get; init; }
}
