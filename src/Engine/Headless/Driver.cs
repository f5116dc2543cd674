using System.Numerics;

namespace Tavolix.Engine;

/// <summary>Plays a world by hand: turns frames and moves the pointer, in game time and as fast as the machine allows.</summary>
public sealed class Driver
{
    public const float FrameSeconds = 1 / 60f;

    readonly World world;
    /// <summary>How far the pointer's time has run ahead of the last frame.</summary>
    double ahead;

    public Driver(World world)
    {
        this.world = world;
        world.Thread.IsDriven = true;
    }

    public World World => world;
    /// <summary>The game time of the frames, in seconds: uneven ones take turns.</summary>
    public IReadOnlyList<float> FrameSteps { get; set; } = [FrameSeconds];
    /// <summary>The game time of the next frame.</summary>
    public float Step
    {
        get => FrameSteps[(int)(world.FrameCount % FrameSteps.Count)];
        set => FrameSteps = [value];
    }
    /// <summary>
    /// The time between two reports of the pointer. A mouse or a finger keeps its own pace, however long the frames are: so one frame may
    /// find a whole gesture, and another nothing new.
    /// </summary>
    public float PointerStep { get; set; } = FrameSeconds;

    /// <summary>
    /// How much real time a frame waits for requests and loads on other threads, which game time would otherwise outrun.
    /// A server that takes longer counts as silent, and its request times out in game time.
    /// </summary>
    public TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(10);

    /// <summary>A clock that runs on with the frames.</summary>
    public DeviceClock? Clock { get; set; }

    /// <summary>Raised around each frame, for measuring it.</summary>
    public event Action? BeforeFrame, AfterFrame;

    public void Frames(int count = 1)
    {
        for (int i = 0; i < count; i++)
        {
            float step = Step;
            world.Thread.WaitForTracked(Patience);
            Clock?.Passed += TimeSpan.FromSeconds(step);
            BeforeFrame?.Invoke();
            world.Tick(step);
            AfterFrame?.Invoke();
        }
    }

    public void Seconds(double seconds)
    {
        while (seconds > 0)
        {
            seconds -= Step;
            Frames();
        }
    }

    /// <summary>Turns frames until the condition holds; says whether it came true in time.</summary>
    public bool Until(Func<bool> condition, double atMostSeconds)
    {
        world.Enter();
        for (double left = atMostSeconds; !condition();)
        {
            if (left <= 0) return false;
            left -= Step;
            Frames();
        }
        return true;
    }

    /// <summary>Window pixels, y down, as the system reports them.</summary>
    public void Tap(float x, float y)
    {
        Press(x, y);
        Hold(2 * FrameSeconds);
        Release(x, y);
    }

    public void Press(float x, float y)
    {
        world.Input.PointerPressed(x, y);
        Hold(PointerStep);
    }

    /// <summary>Turns frames until the game has seen the release.</summary>
    public void Release(float x, float y)
    {
        world.Input.PointerReleased(x, y);
        do Frames();
        while (world.Input.IsHeld);
    }

    /// <param name="frames">How long it takes, in 60ths of a second.</param>
    public void Drag(Vector2 from, Vector2 to, int frames = 8)
    {
        Press(from.X, from.Y);
        float reports = Math.Max(1, MathF.Round(frames * FrameSeconds / PointerStep));
        for (int i = 1; i <= reports; i++)
        {
            var at = Vector2.Lerp(from, to, i / reports);
            world.Input.PointerMoved(at.X, at.Y);
            Hold(PointerStep);
        }
        Release(to.X, to.Y);
    }

    /// <summary>Lets the pointer's time pass, and turns the frames that fall into it.</summary>
    void Hold(double seconds)
    {
        ahead += seconds;
        while (ahead >= Step)
        {
            ahead -= Step;
            Frames();
        }
    }

    /// <summary>Where a point of the world lies in the window.</summary>
    public Vector2 PixelsOf(Vector3 point)
    {
        var pixels = world.Camera.WorldToScreen(point);
        return new Vector2(pixels.X, world.Screen.Height - pixels.Y);
    }

    public void Tap(Node node)
    {
        var at = PixelsOf(node.HasRect ? Middle(node.Rect) : node.Position);
        Tap(at.X, at.Y);
    }

    static Vector3 Middle(UiRect rect)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        return (corners[0] + corners[2]) / 2;
    }
}
