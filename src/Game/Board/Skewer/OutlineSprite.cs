/*
 * Stamps one picture twelve times around a small circle in a flat colour, so that only a rim shows
 * once the picture itself lies on top.
 */
using System.Numerics;
using SkiaSharp;

namespace Tavolix.Board;

/// <summary>A picture's shape in one colour, grown on all sides: drawn behind the picture, it is its outline.</summary>
public sealed class OutlineSprite : Graphic
{
    const int Directions = 12;

    static readonly Vector2[] ways =
        [.. Enumerable.Range(0, Directions).Select(i => new Vector2(MathF.Cos(i * MathF.Tau / Directions), MathF.Sin(i * MathF.Tau / Directions)))];

    SKColorFilter? filter;

    public Picture? Picture { get; set; }
    /// <summary>In world units.</summary>
    public float Width { get; set; } = 0.07f;

    public override void Draw(Painter painter)
    {
        if (Picture is null) return;
        // SrcIn keeps the picture's coverage and replaces its colour. The filter is built at the
        // first draw and reused; the paint's alpha carries the fade.
        filter ??= SKColorFilter.CreateBlendMode(Color.WithAlpha(255), SKBlendMode.SrcIn);
        var paint = painter.Paint(SKColors.White.WithAlpha(Color.Alpha));
        paint.ColorFilter = filter;
        var size = new Vector2(Picture.Size.Width, Picture.Size.Height) / Sprite.UnitsPerWorldUnit;
        // At the default width, way 0 shifts its copy by 0.07 along X, way 3 by 0.07 along Y.
        foreach (var way in ways)
            Picture.Draw(painter.Canvas, SKRect.Create(way.X * Width - size.X / 2, way.Y * Width - size.Y / 2, size.X, size.Y), paint);
    }

    protected override void OnDestroyed() => filter?.Dispose();
}
