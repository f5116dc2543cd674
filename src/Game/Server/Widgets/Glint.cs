/*
 * Redraws a picture additively through a slanted clip that the unscaled clock moves, so no state
 * is kept between frames.
 */
using SkiaSharp;

namespace Tavolix.Server;

/// <summary>A slanted band of light that sweeps over a picture now and then. Within the band, the picture is added to itself.</summary>
public sealed class Glint : Graphic
{
    const float SweepSeconds = 0.9f, BandShare = 0.2f, Slant = 0.5f;

    public Picture? Picture { get; set; }
    public GlintMaterial? Material { get; set; }

    public override void Draw(Painter painter)
    {
        if (Picture is null || Material is null) return;
        // The sweep takes the first 0.9 seconds of each period: with Seconds at 3, a clock
        // remainder of 0.45 gives 0.5, and from 0.9 on nothing is drawn.
        float progress = (float)(Time.UnscaledNow % Material.Seconds) / SweepSeconds;
        if (progress >= 1) return;
        var area = Node.Rect.Area;
        float x = float.Lerp(-area.Width, area.Width, progress), half = area.Width * BandShare / 2;
        var paint = painter.Paint(SKColors.White.WithAlpha((byte)(255 * Material.Strength)));
        paint.BlendMode = SKBlendMode.Plus;
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.Skew(-Slant, 0);
        canvas.ClipRect(new(x - half, area.Top, x + half, area.Bottom), antialias: true);
        // Cancels the first skew, so the clip stays slanted while the picture is drawn upright.
        canvas.Skew(Slant, 0);
        Picture.Draw(canvas, area.AspectFit(Picture.Size), paint);
        canvas.Restore();
        paint.BlendMode = SKBlendMode.SrcOver;
    }
}
