using System.Numerics;

namespace Tavolix.Engine;

/// <summary>One colour over the whole window, also where that reaches beyond the canvas column.</summary>
public sealed class Flood : Graphic
{
    public override void Draw(Painter painter) => painter.Canvas.DrawColor(Color.Fade(painter.Alpha), SkiaSharp.SKBlendMode.SrcOver);
    public override bool Contains(Vector3 world) => true;
}
