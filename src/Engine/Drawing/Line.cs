using System.Numerics;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>A line from point to point of the world, wherever its node stands. Its width is in the node's own units.</summary>
public sealed class Line : Graphic
{
    SKPoint[] drawn = [];

    public Line() => BlocksPointer = false;

    public Vector3[] Points { get; set; } = [];
    public float Width { get; set; } = 0.1f;

    public override void Draw(Painter painter)
    {
        if (drawn.Length != Points.Length) drawn = new SKPoint[Points.Length];
        for (int i = 0; i < drawn.Length; i++)
        {
            var point = Node.ToLocal(Points[i]);
            drawn[i] = new SKPoint(point.X, -point.Y);
        }
        painter.Canvas.DrawPoints(SKPointMode.Polygon, drawn, Brush.Stroke(Color.Fade(painter.Alpha), Width));
    }
}
