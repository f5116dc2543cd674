using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>Paints one body. It keeps the paths of the size it last had, so moving and fading cost nothing but the drawing.</summary>
public sealed class ShapePainter : IDisposable
{
    const float Deeper = 0.8f;

    Trace? trace, face;
    SKShader? gradient;
    SKSize size;

    public ShapePainter() { }
    public ShapePainter(ShapeStyle style) => Style = style;

    public ShapeStyle Style
    {
        get;
        set
        {
            if (field != value) Dispose();
            field = value;
        }
    } = new();

    public void Draw(SKCanvas canvas, SKRect rect, float alpha = 1)
    {
        if (rect.Width <= 0 || rect.Height <= 0 || alpha <= 0) return;
        var trace = Follow(rect.Size);
        var before = canvas.Save();
        canvas.Translate(rect.Left, rect.Top);
        if (alpha < 1)
        {
            var reach = Style.OutlineWidth + Style.ShadowDrop + rect.Height / 2;
            Brush.BeginFade(canvas, SKRect.Inflate(SKRect.Create(rect.Size), reach, reach), alpha);
        }
        if (Style.Shadow.Alpha > 0) DrawShadow(canvas, trace);
        if (trace.Behind != null) DrawBehind(canvas, trace.Behind);
        if (face != null) trace.Draw(canvas, Brush.Fill(Deepened(Style.Bottom)));
        (face ?? trace).Draw(canvas, Brush.Fill(gradient == null ? Style.Top : SKColors.White, gradient));
        if (Style.Rim.Alpha > 0) DrawRim(canvas, face ?? trace);
        if (Style.Shine.Alpha > 0) canvas.DrawPath(trace.Shine, Brush.Stroke(Style.Shine, Style.ShineWidth));
        if (Style.Outline.Alpha > 0) trace.Draw(canvas, Brush.Stroke(Style.Outline, Style.OutlineWidth));
        canvas.RestoreToCount(before);
    }

    public void Dispose()
    {
        trace?.Dispose();
        face?.Dispose();
        gradient?.Dispose();
        (trace, face, gradient) = (null, null, null);
    }

    Trace Follow(SKSize now)
    {
        if (trace != null && size == now) return trace;
        Dispose();
        size = now;
        if (Style.Top != Style.Bottom)
            gradient = SKShader.CreateLinearGradient(default, new(0, size.Height), [Style.Top, Style.Bottom], SKShaderTileMode.Clamp);
        if (Style.Depth > 0) face = Style.Form.Follow(new SKSize(size.Width, size.Height - Style.Depth));
        return trace = Style.Form.Follow(size);
    }

    void DrawShadow(SKCanvas canvas, Trace trace)
    {
        canvas.Translate(0, Style.ShadowDrop);
        trace.Draw(canvas, Brush.Stroke(Style.Shadow, Style.Outline.Alpha > 0 ? Style.OutlineWidth : 0, SKPaintStyle.StrokeAndFill));
        canvas.Translate(0, -Style.ShadowDrop);
    }

    void DrawBehind(SKCanvas canvas, SKPath path)
    {
        canvas.DrawPath(path, Brush.Fill(Deepened(Style.Bottom)));
        if (Style.Outline.Alpha > 0) canvas.DrawPath(path, Brush.Stroke(Style.Outline, Style.OutlineWidth));
    }

    static SKColor Deepened(SKColor color) =>
        new((byte)(color.Red * Deeper), (byte)(color.Green * Deeper), (byte)(color.Blue * Deeper), color.Alpha);

    // Twice as wide and cut at the edge; the outline then covers its half.
    void DrawRim(SKCanvas canvas, Trace trace)
    {
        canvas.Save();
        if (trace.Round != null) canvas.ClipRoundRect(trace.Round, antialias: true);
        else canvas.ClipPath(trace.Path, antialias: true);
        trace.Draw(canvas, Brush.Stroke(Style.Rim, Style.OutlineWidth + Style.RimWidth * 2));
        canvas.Restore();
    }
}
