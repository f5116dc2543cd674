/*
 * Draws its node's area through one ShapePainter, which keeps the painted picture between frames.
 */
namespace Tavolix.Engine;

/// <summary>A painted body that fills its node's rectangle.</summary>
public sealed class Shape : Graphic
{
    readonly ShapePainter body = new();

    public ShapePainter Body => body;
    /// <summary>
    /// Setting an unequal style drops the picture, so the next visible draw repaints.
    /// </summary>
    public ShapeStyle Style { get => body.Style; set => body.Style = value; }

    public override void Draw(Painter painter) => body.Draw(painter.Canvas, Node.Rect.Area, painter.Alpha * Alpha);

    protected override void OnDestroyed() => body.Dispose();
}
