using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>A drawn picture: a piece of an atlas page, which is loaded when its first picture is drawn.</summary>
public sealed class Picture
{
    /// <summary>The sampling that all pictures are drawn with. Small windows use a page that was halved beforehand.</summary>
    public static readonly SKSamplingOptions Sampling = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    readonly SKRect source, halfSource;

    internal Picture(string name, AtlasPage page, PictureEntry entry)
    {
        Name = name;
        Atlas = page;
        Size = new SKSize(entry.UnitWidth, entry.UnitHeight);
        source = SKRect.Create(entry.X, entry.Y, entry.Width, entry.Height);
        halfSource = new SKRect(source.Left / 2, source.Top / 2, source.Right / 2, source.Bottom / 2);
        Bounds = SKRect.Create(
            entry.Left / entry.Density, entry.Top / entry.Density, entry.Width / entry.Density, entry.Height / entry.Density);
    }

    public string Name { get; }

    /// <summary>The whole picture in units, with its transparent edges.</summary>
    public SKSize Size { get; }

    /// <summary>The non-transparent part, in units from the picture's top left corner.</summary>
    public SKRect Bounds { get; }

    public SKImage Page => Atlas.Image;

    /// <summary>The rectangle of that part on the page, in pixels. Read <see cref="Page"/> first.</summary>
    public SKRect Source => Atlas.IsHalf ? halfSource : source;

    internal AtlasPage Atlas { get; }

    /// <summary>Returns the destination of <see cref="Source"/> when the whole picture fills the target.</summary>
    public SKRect Fit(SKRect target)
    {
        float x = target.Width / Size.Width;
        float y = target.Height / Size.Height;
        return new SKRect(
            target.Left + Bounds.Left * x, target.Top + Bounds.Top * y,
            target.Left + Bounds.Right * x, target.Top + Bounds.Bottom * y);
    }

    public void Draw(SKCanvas canvas, SKRect target, SKPaint? paint = null) =>
        canvas.DrawImage(Page, Source, Fit(target), Sampling, paint);
}
