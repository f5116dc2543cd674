using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>Paints a body of one size, with its upper left corner at the origin.</summary>
sealed class PaintedBody(ShapeStyle style, SKSize size) : IDisposable
{
    const float Deeper = 0.8f;

    readonly Trace body = style.Form.Follow(size);
    readonly Trace? raised = style.Depth > 0 ? style.Form.Follow(new SKSize(size.Width, Math.Max(size.Height - style.Depth, 1))) : null;

    SKPath Face => (raised ?? body).Path;

    /// <summary>The painted area, with the shadow and overhanging parts.</summary>
    public SKRect Bounds
    {
        get
        {
            float reach = style.Outline.Alpha > 0 ? style.OutlineWidth / 2 : 0;
            var bounds = SKRect.Inflate(body.Bounds, reach + 1, reach + 1);
            if (style.Shadow.Alpha > 0) bounds.Bottom += style.ShadowDrop;
            return bounds;
        }
    }

    public void Draw(SKCanvas canvas)
    {
        if (style.Shadow.Alpha > 0) DrawShadow(canvas);
        if (body.Behind is not null) DrawBehind(canvas, body.Behind);
        if (style.Depth > 0) canvas.DrawPath(body.Path, Brush.Fill(Deepened(style.Bottom)));
        DrawFace(canvas);
        if (style.Rim.Alpha > 0) DrawRim(canvas);
        if (style.Shine.Alpha > 0) canvas.DrawPath(body.Shine, Brush.Stroke(style.Shine, style.ShineWidth));
        if (style.Outline.Alpha > 0) canvas.DrawPath(body.Path, Brush.Stroke(style.Outline, style.OutlineWidth));
    }

    public void Dispose()
    {
        body.Dispose();
        raised?.Dispose();
    }

    void DrawFace(SKCanvas canvas)
    {
        using var column = DrawColumn((int)MathF.Ceiling(size.Height * canvas.TotalMatrix.ScaleY));
        using var colors = SKShader.CreateImage(column, SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, SKSamplingOptions.Default,
            SKMatrix.CreateScale(1, size.Height / column.Height));
        canvas.DrawPath(Face, Brush.Fill(SKColors.White, colors));
    }

    // One column, stretched over the face, is ten times as fast as a gradient worked out for every pixel: a large panel must not hold up
    // the frame it opens in.
    SKImage DrawColumn(int height)
    {
        using var pixels = SKData.Create(height * sizeof(uint));
        var rows = MemoryMarshal.Cast<byte, SKPMColor>(pixels.Span);
        var (top, bottom) = (style.Top, style.Bottom);
        for (int y = 0; y < height; y++)
        {
            float down = (y + 0.5f) / height;
            rows[y] = SKPMColor.PreMultiply(new SKColor(
                Mix(top.Red, bottom.Red), Mix(top.Green, bottom.Green), Mix(top.Blue, bottom.Blue), Mix(top.Alpha, bottom.Alpha)));

            byte Mix(byte from, byte to) => (byte)(float.Lerp(from, to, down) + 0.5f);
        }
        return SKImage.FromPixels(new SKImageInfo(1, height), pixels, sizeof(uint));
    }

    void DrawShadow(SKCanvas canvas)
    {
        canvas.Translate(0, style.ShadowDrop);
        canvas.DrawPath(body.Path, Brush.Stroke(style.Shadow, style.Outline.Alpha > 0 ? style.OutlineWidth : 0, SKPaintStyle.StrokeAndFill));
        canvas.Translate(0, -style.ShadowDrop);
    }

    void DrawBehind(SKCanvas canvas, SKPath path)
    {
        canvas.DrawPath(path, Brush.Fill(Deepened(style.Bottom)));
        if (style.Outline.Alpha > 0) canvas.DrawPath(path, Brush.Stroke(style.Outline, style.OutlineWidth));
    }

    static SKColor Deepened(SKColor color) =>
        new((byte)(color.Red * Deeper), (byte)(color.Green * Deeper), (byte)(color.Blue * Deeper), color.Alpha);

    // The stroke is centred on the edge and clipped to the inside. The outline is drawn later and covers the outer part of what is left.
    void DrawRim(SKCanvas canvas)
    {
        canvas.Save();
        canvas.ClipPath(Face, antialias: true);
        canvas.DrawPath(Face, Brush.Stroke(style.Rim, style.OutlineWidth + style.RimWidth * 2));
        canvas.Restore();
    }
}
