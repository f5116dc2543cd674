using SkiaSharp;

namespace Tavolix.Board;

/// <summary>
/// A strip of the street, as wide as the window. Heights are units of the canvas, down from the counter's edge.
/// </summary>
/// <param name="Top">The window's top unless set.</param>
/// <param name="Bottom">The window's bottom unless set.</param>
public readonly record struct Strip(Picture Picture, float? Top, float? Bottom, Fill Fill = Fill.SideBySide);

/// <summary>A single picture. Its middle is in canvas units, to the right and down from the middle of the counter's edge.</summary>
public readonly record struct Prop(Picture Picture, float X, float Y, float Scale = 1);

public enum Fill
{
    /// <summary>The picture is as high as the strip and repeats from left to right.</summary>
    SideBySide,
    /// <summary>The picture keeps its size and repeats in both directions.</summary>
    Tiles,
    /// <summary>One picture covers the whole strip.</summary>
    Stretched,
}

/// <summary>The still background of the board. It is painted once for a window's size and then shown as one picture.</summary>
public sealed class Scenery : Graphic
{
    SKImage? painted;
    SKPointI place;
    SKSizeI window;
    float paintedFrom;

    public Scenery() => BlocksPointer = false;

    public Strip[] Strips { get; set; } = [];
    /// <summary>In front of the strips.</summary>
    public Prop[] Props { get; set; } = [];
    /// <summary>From here down something else covers it, so it is left out.</summary>
    public float? CoveredFrom { get; set; }
    /// <summary>Whether the strips leave no gap. Then it is copied to the window, which is faster than blending.</summary>
    public bool IsOpaque { get; set; }

    public override void Draw(Painter painter)
    {
        var screen = World.Current.Screen;
        var size = new SKSizeI(screen.Width, screen.Height);
        if (painted is null || size != window || SourcePixels() != paintedFrom) Paint(size);
        var canvas = painter.Canvas;
        canvas.ResetMatrix();
        var paint = painter.Paint(Color);
        if (IsOpaque && paint.Color.Alpha == 255) paint.BlendMode = SKBlendMode.Src;
        canvas.DrawImage(painted, place.X, place.Y, SKSamplingOptions.Default, paint);
        paint.BlendMode = SKBlendMode.SrcOver;
    }

    protected override void OnDestroyed() => painted?.Dispose();

    void Paint(SKSizeI size)
    {
        painted?.Dispose();
        window = size;
        var whole = SKRectI.Empty;
        foreach (var strip in Strips) whole = whole.IsEmpty ? SKRectI.Ceiling(Area(strip)) : SKRectI.Union(whole, SKRectI.Ceiling(Area(strip)));
        whole.Intersect(new SKRectI(0, 0, size.Width, size.Height));
        if (CoveredFrom is { } covered) whole.Bottom = Math.Min(whole.Bottom, (int)(StreetFrame.Counter + covered * StreetFrame.Unit));
        place = whole.Location;

        using var surface = World.Current.Screen.NewSurface(whole.Width, whole.Height);
        surface.Canvas.Translate(-place.X, -place.Y);
        foreach (var strip in Strips) Paint(surface.Canvas, strip);
        surface.Canvas.Translate(size.Width / 2f, StreetFrame.Counter);
        surface.Canvas.Scale(StreetFrame.Unit);
        foreach (var (picture, x, y, scale) in Props)
        {
            float halfWidth = picture.Size.Width * scale / 2, halfHeight = picture.Size.Height * scale / 2;
            picture.Draw(surface.Canvas, new SKRect(x - halfWidth, y - halfHeight, x + halfWidth, y + halfHeight));
        }
        painted = surface.Snapshot();
        paintedFrom = SourcePixels();
    }

    /// <summary>The sum changes when sharper pictures arrive, some frames after the window was enlarged.</summary>
    float SourcePixels()
    {
        float sum = 0;
        foreach (var strip in Strips) sum += strip.Picture.Source.Width;
        foreach (var prop in Props) sum += prop.Picture.Source.Width;
        return sum;
    }

    SKRect Area(in Strip strip)
    {
        float counter = StreetFrame.Counter, unit = StreetFrame.Unit;
        return new SKRect(0, strip.Top is { } top ? counter + top * unit : 0,
            window.Width, strip.Bottom is { } bottom ? counter + bottom * unit : window.Height);
    }

    void Paint(SKCanvas canvas, in Strip strip)
    {
        var area = Area(strip);
        if (strip.Fill == Fill.Stretched)
        {
            strip.Picture.Draw(canvas, area);
            return;
        }
        canvas.Save();
        canvas.ClipRect(area);
        // One tile stands in the middle; whole pixels keep the joints closed.
        float unit = StreetFrame.Unit;
        float width = MathF.Round(strip.Picture.Size.Width * unit);
        float height = strip.Fill == Fill.Tiles ? MathF.Round(strip.Picture.Size.Height * unit) : area.Height;
        float first = MathF.Round((window.Width - width) / 2);
        while (first > 0) first -= width;
        for (float y = area.Top; y < area.Bottom - 0.5f; y += height)
            for (float x = first; x < area.Right; x += width)
                strip.Picture.Draw(canvas, SKRect.Create(x, y, width, height));
        canvas.Restore();
    }
}
