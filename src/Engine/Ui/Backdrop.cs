using System.Numerics;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// One plain colour. It may reach beyond its rectangle on all sides: a wide window shows more than the canvas's column, and
/// what dims the scene must dim all of it.
/// </summary>
public sealed class Backdrop : Graphic
{
    public float Reach { get; set; }

    SKRect Area => SKRect.Inflate(Node.Rect.Area, Reach, Reach);

    public override void Draw(Painter painter) => painter.DrawRect(Area, Color);

    public override bool Contains(Vector3 world)
    {
        var local = Node.ToLocal(world);
        return Area.Contains(local.X, -local.Y);
    }
}
