using SkiaSharp;

namespace Tavolix.UiKit;

/// <summary>
/// Rays of light in all directions, which reach beyond every edge of the window. They cover half of it, and one plain colour
/// costs a twentieth of what a picture or a gradient would.
/// </summary>
public sealed class Rays : Graphic
{
    const int Count = 10;
    /// <summary>Seconds a turn takes.</summary>
    const float Turn = 40;
    const float Reach = 3000;

    readonly SKPaint paint = new() { IsAntialias = true };
    SKPath path = null!;

    public Rays()
    {
        Color = new(0x26FFF3C9);
        BlocksPointer = false;
    }

    protected override void OnCreated()
    {
        using var rays = new SKPathBuilder();
        for (int i = 0; i < Count; i++)
        {
            rays.MoveTo(0, 0);
            rays.LineTo(OnRim(i * 2));
            rays.LineTo(OnRim(i * 2 + 1));
            rays.Close();
        }
        path = rays.Detach();
        Tween.Run(0f, 360f, Turn, degrees => Node.Angle = degrees, owner: this, loops: -1);

        SKPoint OnRim(int half)
        {
            var (sin, cos) = MathF.SinCos(half * MathF.PI / Count);
            return new SKPoint(cos * Reach, sin * Reach);
        }
    }

    protected override void OnDestroyed()
    {
        paint.Dispose();
        path.Dispose();
    }

    public override void Draw(Painter painter)
    {
        paint.Color = Color.WithAlpha((byte)(Color.Alpha * painter.Alpha));
        painter.Canvas.DrawPath(path, paint);
    }
}
