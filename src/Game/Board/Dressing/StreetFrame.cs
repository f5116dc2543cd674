using System.Numerics;

namespace Tavolix.Board;

/// <summary>
/// Where the street lies in the window. It does not follow the board's zoom: whatever the level, the counter's edge keeps its
/// place, and customers stand above it in the same size.
/// </summary>
public static class StreetFrame
{
    /// <summary>How far below the window's top the counter's edge lies, in units of the canvas.</summary>
    public const float CounterTop = 356;

    static IScreen Screen => World.Current.Screen;

    /// <summary>Pixels in a unit of the canvas.</summary>
    public static float Unit => World.Current.Camera.PixelsPerCanvasUnit;
    /// <summary>Pixels from the top, to a whole one so that nothing shines through a joint.</summary>
    public static float Counter => MathF.Round(CounterTop * Unit);

    /// <summary>The middle of the counter's edge in the world, and how large a hundred units of the canvas are there.</summary>
    public static (Vector3 Place, float Scale) InWorld
    {
        get
        {
            var camera = World.Current.Camera;
            var middle = camera.ScreenToWorld(new Vector2(Screen.Width / 2f, Screen.Height - Counter));
            return (middle, 100 * Unit / camera.PixelsPerUnit);
        }
    }
}

/// <summary>Keeps its node on the middle of the counter's edge; below it, pictures have the size they have on the canvas.</summary>
[ScriptOrder(-50)]
public sealed class AtCounter : Component
{
    protected override void OnEnabled() => Follow();
    protected override void OnFrameEnd() => Follow();

    void Follow()
    {
        var (place, scale) = StreetFrame.InWorld;
        if (Node.Position != place) Node.Position = place;
        if (Node.LocalScale.X != scale) Node.LocalScale = new Vector3(scale);
    }
}

/// <summary>Keeps its node beside the window, just out of sight.</summary>
public sealed class OutsideWindow : Component
{
    const float Margin = 2.5f;

    protected override void OnEnabled() => Follow();
    protected override void OnFrameEnd() => Follow();

    void Follow()
    {
        var place = new Vector3(-World.Current.Screen.Width / StreetFrame.Unit / 200 - Margin, People.Height, 0);
        if (Node.LocalPosition != place) Node.LocalPosition = place;
    }
}
