using System.Collections.Concurrent;
using System.Text;
using SkiaSharp;

namespace Tavolix.Baker;

/// <summary>Draws the pictures and packs them into pages, one set of pages for each group of folders.</summary>
sealed class PictureBaker(string art, string output)
{
    public const string Pages = "pages/";
    const int PageSize = 2048;

    // from this size a picture has a page of its own: an event's poster can then leave memory while its icon is in sight
    const int LargePixels = 200_000;

    // keeps neighbours apart when a page is drawn smaller
    const int Padding = 2;

    // the sides of a page are multiples of this, so that it can be halved three times without a remainder
    const int SideStep = 8;

    readonly LastBake last = new(output);
    readonly ConcurrentBag<string> drawn = [];

    /// <summary>Returns the names of the pictures that had to be drawn.</summary>
    public IReadOnlyCollection<string> Bake()
    {
        var plan = AtlasPlan.Read(art);
        string[] sources = Directory.Exists(art) ? Directory.GetFiles(art, "*.svg", SearchOption.AllDirectories) : [];
        var pages = sources.AsParallel()
            .Select(file => PictureSource.Open(art, file, plan))
            .GroupBy(source => source.Group)
            .SelectMany(group => BakeGroup(group.Key, [.. group.OrderBy(source => source.Name, StringComparer.Ordinal)]))
            .OrderBy(page => page.File, StringComparer.Ordinal)
            .ToArray();

        var index = new PictureIndex([.. pages.Select(page => page.File)], []);
        for (int i = 0; i < pages.Length; i++)
            foreach (var (name, entry) in pages[i].Pictures)
                index.Pictures.Add(name, entry with { Page = i });
        Files.Replace(Path.Combine(output, PictureIndex.FileName), stream => stream.Write(Encoding.UTF8.GetBytes(index.ToJson())));
        foreach (string gone in last.Pages.Except(index.Pages))
            File.Delete(Path.Combine(output, gone));
        return drawn;
    }

    Page[] BakeGroup(string group, PictureSource[] sources)
    {
        // the name holds a hash of all that the pages show, so pages of that name are up to date
        string stem = $"{Pages}{group}-{Files.Hash(sources.Select(source => source.Name + source.Version))}-";
        var kept = last.PagesOf(stem);
        return kept.Length > 0 ? kept : Pack(stem, [.. sources.AsParallel().AsOrdered().Select(source => last.Picture(source) ?? Draw(source))]);
    }

    DrawnPicture Draw(PictureSource source)
    {
        drawn.Add(source.Name);
        var picture = source.Draw();
        return Math.Max(picture.Pixels.Width, picture.Pixels.Height) + 2 * Padding <= PageSize
            ? picture
            : throw new ContentException(source.File, $"larger than a page of {PageSize} pixels: give it a lower density in {AtlasPlan.FileName}");
    }

    Page[] Pack(string stem, DrawnPicture[] pictures)
    {
        SKSizeI[] sizes = [.. pictures.Select(picture => picture.Pixels.Info.Size + new SKSizeI(2 * Padding, 2 * Padding))];
        var places = PageRoom.Lay(sizes, PageSize, LargePixels);
        var pages = pictures.Zip(places).GroupBy(laid => laid.Second.Page, laid => (Picture: laid.First, laid.Second.Place));
        return
        [
            .. pages.AsParallel().Select(laid =>
            {
                string file = $"{stem}{laid.Key}.page";
                int width = laid.Max(one => one.Place.X + one.Picture.Pixels.Width) + 2 * Padding;
                int height = laid.Max(one => one.Place.Y + one.Picture.Pixels.Height) + 2 * Padding;
                using var page = new SKBitmap(PicturePage.Format(TextureSize.AtLeast(width, SideStep), TextureSize.AtLeast(height, SideStep)));
                foreach (var (picture, place) in laid)
                    CopyWithEdges(picture.Pixels, page, place);
                Files.Replace(Path.Combine(output, file), stream => PicturePage.Write(stream, page));
                return new Page(file, laid.ToDictionary(one => one.Picture.Source.Name, one => Entry(one.Picture, one.Place)));
            }),
        ];
    }

    static PictureEntry Entry(DrawnPicture picture, SKPointI place) => new(
        0, place.X + Padding, place.Y + Padding, picture.Pixels.Width, picture.Pixels.Height, picture.Offset.X, picture.Offset.Y,
        picture.Source.Density, picture.Size.Width, picture.Size.Height, picture.Source.Version);

    /// <summary>Repeats the outermost pixels into the padding: a picture that fills its box keeps a full edge when it is scaled.</summary>
    static void CopyWithEdges(SKBitmap picture, SKBitmap page, SKPointI place)
    {
        var from = Pixels(picture);
        var to = Pixels(page);
        for (int y = 0; y < picture.Height + 2 * Padding; y++)
        {
            var row = from.Slice(Math.Clamp(y - Padding, 0, picture.Height - 1) * picture.Width, picture.Width);
            var target = to.Slice((place.Y + y) * page.Width + place.X, picture.Width + 2 * Padding);
            target[..Padding].Fill(row[0]);
            row.CopyTo(target[Padding..]);
            target[^Padding..].Fill(row[^1]);
        }
    }

    static unsafe Span<uint> Pixels(SKBitmap bitmap) => new((void*)bitmap.GetPixels(), bitmap.Width * bitmap.Height);
}

sealed record Page(string File, IReadOnlyDictionary<string, PictureEntry> Pictures);
