using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// Draws a sample of each usual kind of drawing, one kind a frame, so that its shader is compiled before a window needs it.
/// Put it behind something opaque while the player waits anyway.
/// </summary>
public sealed class ShaderWarmUp : Graphic
{
    enum Kind { Body, Picture, Text, Rectangle, Bar, TintedPicture }

    static readonly SKRect area = SKRect.Create(200, 200);

    // Fading and a round clip each make another shader. The rarest come last, since the wait may end first.
    readonly Queue<(Kind Kind, float Alpha, bool IsClipped)> steps = new(
        from isClipped in new[] { false, true }
        from kind in Enum.GetValues<Kind>()
        from alpha in new[] { 1, 0.5f }
        select (kind, alpha, isClipped));

    public ShaderWarmUp() => BlocksPointer = false;

    /// <summary>Any picture whose page is in memory.</summary>
    public required Picture Picture { get; init; }

    public override void Draw(Painter painter)
    {
        if (!steps.TryDequeue(out var step)) return;
        var canvas = painter.Canvas;
        canvas.Save();
        if (step.IsClipped) canvas.ClipRound(SKRect.Inflate(area, -20, -20), 60);
        Draw(painter, step.Kind, SKColors.White.Fade(step.Alpha));
        canvas.Restore();
    }

    void Draw(Painter painter, Kind kind, SKColor color)
    {
        switch (kind)
        {
            case Kind.Body: DrawBody(painter.Canvas, color.Alpha / 255f); break;
            case Kind.Picture: DrawPicture(painter, color); break;
            case Kind.TintedPicture: DrawPicture(painter, color.WithBlue(0)); break;
            case Kind.Rectangle: painter.DrawRect(area, color); break;
            case Kind.Text:
                using (var text = new TextBlock { Text = "Text" }) text.Draw(painter.Canvas, 20, 20);
                break;
            case Kind.Bar:
                painter.Canvas.ClipRound(new SKRect(25, 25, 175, 65), 20);
                DrawBody(painter.Canvas, color.Alpha / 255f);
                break;
        }
    }

    // A body at rest and one that moves are drawn by different shaders: the second sample is scaled, as in a movement.
    static void DrawBody(SKCanvas canvas, float alpha)
    {
        using var body = new ShapePainter();
        body.Draw(canvas, area, alpha);
        canvas.Scale(0.9f);
        body.Draw(canvas, area, alpha);
    }

    // Enlarged and reduced pictures have different shaders. Both samples reach across the clip's corner.
    void DrawPicture(Painter painter, SKColor tint)
    {
        foreach (float scale in (ReadOnlySpan<float>)[4, 0.3f])
            painter.Draw(Picture, SKRect.Create(Picture.Size.Width * scale, Picture.Size.Height * scale), tint);
    }
}
