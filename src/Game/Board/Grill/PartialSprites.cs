using System.Numerics;
using SkiaSharp;

namespace Tavolix.Board;

/// <summary>A picture in the open world of which only a part shows.</summary>
public abstract class PartialSprite : Graphic
{
    public Picture Picture { get; set; } = null!;

    public sealed override void Draw(Painter painter)
    {
        var size = new Vector2(Picture.Size.Width, Picture.Size.Height) / Sprite.UnitsPerWorldUnit;
        DrawPart(painter, new SKRect(-size.X / 2, -size.Y / 2, size.X / 2, size.Y / 2), painter.Paint(Color));
    }

    protected abstract void DrawPart(Painter painter, SKRect target, SKPaint paint);
}

/// <summary>Fills from below.</summary>
public sealed class FilledSprite : PartialSprite
{
    public float FillAmount { get; set; }

    protected override void DrawPart(Painter painter, SKRect target, SKPaint paint) =>
        PartialPicture.DrawFilled(painter.Canvas, Picture, target, FillFrom.Bottom, FillAmount, paint);
}

/// <summary>A ring of which a slice is left out at its beginning or at its end, in degrees clockwise from the top.</summary>
public sealed class RingSprite : PartialSprite
{
    public float Arc1 { get; set; }
    public float Arc2 { get; set; }

    protected override void DrawPart(Painter painter, SKRect target, SKPaint paint) =>
        PartialPicture.DrawSlice(painter.Canvas, Picture, target, Arc1, 360 - Arc2, paint);
}
