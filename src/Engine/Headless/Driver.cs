using System.Numerics;

namespace Tavolix.Engine;

/// <summary>Plays a world by hand: turns frames and moves the pointer, in game time and as fast as the machine allows.</summary>
public sealed class Driver
{
    public const float FrameSeconds = 1 / 60f;

    readonly World world;

    public Driver(World world) => (this.world, world.Thread.IsDriven) = (world, true);

    public World World => world;
    /// <summary>The game time of a frame, in seconds.</summary>
    public float Step { get; set; } = FrameSeconds;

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
            world.Thread.WaitForTracked(Patience);
            Clock?.Passed += TimeSpan.FromSeconds(Step);
            BeforeFrame?.Invoke();
            world.Tick(Step);
            AfterFrame?.Invoke();
        }
    }

    public void Seconds(double seconds) => Frames((int)Math.Ceiling(seconds / Step));

    /// <summary>Turns frames until the condition holds; says whether it came true in time.</summary>
    public bool Until(Func<bool> condition, double atMostSeconds)
    {
        world.Enter();
        for (double left = atMostSeconds; !condition(); left -= Step)
        {
            if (left <= 0) return false;
            Frames();
        }
        return true;
    }

    /// <summary>Window pixels, y down, as the system reports them.</summary>
    public void Tap(float x, float y)
    {
        Press(x, y);
        Frames(2);
        Release(x, y);
    }

    public void Press(float x, float y)
    {
        world.Input.PointerPressed(x, y);
        Frames();
    }

    public void Release(float x, float y)
    {
        world.Input.PointerReleased(x, y);
        Frames();
    }

    public void Drag(Vector2 from, Vector2 to, int frames = 8)
    {
        Press(from.X, from.Y);
        for (int i = 1; i <= frames; i++)
        {
            var at = Vector2.Lerp(from, to, i / (float)frames);
            world.Input.PointerMoved(at.X, at.Y);
            Frames();
        }
        Release(to.X, to.Y);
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
