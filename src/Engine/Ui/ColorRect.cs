namespace Tavolix.Engine;

/// <summary>A rectangle of one colour. A transparent one shows nothing and still catches the pointer.</summary>
public sealed class ColorRect : Graphic
{
    public override void Draw(Painter painter) => painter.DrawRect(Node.Rect.Area, Color);
}
