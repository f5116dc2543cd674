using System.Numerics;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// The orthographic camera. One world unit is 100 picture units; the interface's canvas is 1080 units across and
/// fitted into the window, so a window of any shape shows it whole and fills the rest with background.
/// </summary>
public sealed class Camera : Component
{
    public const float CanvasWidth = 1080, CanvasHeight = 1920;
    float halfHeight = CanvasHeight / 200;

    /// <summary>Half the height of the view, in world units.</summary>
    public float HalfHeight
    {
        get => halfHeight;
        set => halfHeight = Math.Max(value, 0.01f);
    }

    static IScreen Screen => World.Current.Screen;
    public float PixelsPerUnit => Screen.Height / (2 * halfHeight);
    public float PixelsPerCanvasUnit => PixelsPerUnitOf(Screen);
    internal static float PixelsPerUnitOf(IScreen screen) => Math.Min(screen.Width / CanvasWidth, screen.Height / CanvasHeight);

    /// <summary>Converts pixels, counted from the lower left corner like <see cref="Input.Position"/>, to a point of the world.</summary>
    public Vector3 ScreenToWorld(Vector2 pixels)
    {
        var eye = Node.Position;
        return new Vector3(
            eye.X + (pixels.X - Screen.Width / 2f) / PixelsPerUnit,
            eye.Y + (pixels.Y - Screen.Height / 2f) / PixelsPerUnit, 0);
    }

    public Vector2 WorldToScreen(Vector3 world)
    {
        var eye = Node.Position;
        return new Vector2(
            (world.X - eye.X) * PixelsPerUnit + Screen.Width / 2f,
            (world.Y - eye.Y) * PixelsPerUnit + Screen.Height / 2f);
    }

    /// <summary>The matrix from the world to pixels, y down.</summary>
    internal SKMatrix View
    {
        get
        {
            var eye = Node.Position;
            float scale = PixelsPerUnit;
            return new SKMatrix(scale, 0, Screen.Width / 2f - eye.X * scale, 0, -scale, Screen.Height / 2f + eye.Y * scale, 0, 0, 1);
        }
    }
}
