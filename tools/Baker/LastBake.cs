/*
 * Answers from the index and pages of the output folder what a new bake can reuse. PagesOf finds
 * whole pages by name alone, without opening them; Picture cuts a single picture out when its
 * group has changed. Without an index file both find nothing, and all is drawn.
 */
using SkiaSharp;

namespace Tavolix.Baker;

/// <summary>What stands from last time and can be kept: whole pages, or single pictures out of them.</summary>
sealed class LastBake
{
    readonly PictureIndex index;
    /// <summary>
    /// In the order of index.Pages, since an entry's Page number picks from both. A page is read at
    /// its first use, and parallel callers share that one read.
    /// </summary>
    readonly Lazy<SKImage>[] images;

    public LastBake(string output)
    {
        index = File.Exists(Path.Combine(output, PictureIndex.FileName)) ? PictureIndex.Read(output) : new([], []);
        images = [.. index.Pages.Select(page => new Lazy<SKImage>(() => PicturePage.Read(Path.Combine(output, page))))];
    }

    public IEnumerable<string> Pages => index.Pages;

    /// <summary>
    /// The entries still carry their old Page numbers; PictureBaker.Bake numbers them anew.
    /// </summary>
    public Page[] PagesOf(string stem) =>
    [
        .. index.Pictures.GroupBy(picture => index.Pages[picture.Value.Page])
            .Where(page => page.Key.StartsWith(stem, StringComparison.Ordinal))
            .Select(page => new Page(page.Key, page.ToDictionary())),
    ];

    public DrawnPicture? Picture(PictureSource source)
    {
        if (!index.Pictures.TryGetValue(source.Name, out var entry) || entry.Source != source.Version)
            return null;
        var pixels = new SKBitmap(PicturePage.Format(entry.Width, entry.Height));
        // X and Y lie inside the padding, so the bare picture is copied and Pack can pad it again.
        images[entry.Page].Value.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, entry.X, entry.Y);
        return new DrawnPicture(source, pixels, new SKPointI(entry.Left, entry.Top), new SKSize(entry.UnitWidth, entry.UnitHeight));
    }
}
