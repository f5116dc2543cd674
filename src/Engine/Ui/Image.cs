using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>A picture that fills its rectangle.</summary>
public sealed class Image : Graphic
{
    public Picture? Picture { get; set; }
    /// <summary>Keeps the picture's proportions: it is fitted into the rectangle, not stretched over it.</summary>
    public bool KeepsAspect { get; set; } = true;

    public override void Draw(Painter painter)
    {
        if (Picture is null) return;
        var area = Node.Rect.Area;
        painter.Draw(Picture, KeepsAspect ? area.AspectFit(Picture.Size) : area, Color);
    }

    public Image NativeSize()
    {
        if (Picture is not null) Node.Rect.Size = new(Picture.Size.Width, Picture.Size.Height);
        return this;
    }
}
