using SkiaSharp;

namespace Tavolix.Baker;

/// <summary>The free area of a page, as the largest rectangles that it holds. They overlap, so a place that is taken cuts several of them.</summary>
sealed class PageRoom(int size)
{
    List<SKRectI> free = [new(0, 0, size, size)];

    /// <summary>The page and the place of each rectangle, in the order given.</summary>
    /// <param name="aloneFrom">The area from which a rectangle shares its page with no other.</param>
    public static (int Page, SKPointI Place)[] Lay(IReadOnlyList<SKSizeI> sizes, int pageSize, int aloneFrom)
    {
        var places = new (int, SKPointI)[sizes.Count];
        var pages = new List<PageRoom>();
        foreach (int i in Enumerable.Range(0, sizes.Count).OrderByDescending(i => sizes[i].Width * sizes[i].Height))
        {
            int page = pages.FindIndex(one => one.HasRoom(sizes[i]));
            if (page < 0)
            {
                page = pages.Count;
                pages.Add(new PageRoom(pageSize));
            }
            places[i] = (page, pages[page].Take(sizes[i]));
            if (sizes[i].Width * sizes[i].Height >= aloneFrom) pages[page].free.Clear();
        }
        return places;
    }

    bool HasRoom(SKSizeI wanted) => free.Exists(room => Fits(wanted, room));

    /// <summary>As far up as possible, then as far left, so that the free room stays in one piece below.</summary>
    SKPointI Take(SKSizeI wanted)
    {
        var place = free.Where(room => Fits(wanted, room)).MinBy(room => (room.Top, room.Left)).Location;
        var taken = SKRectI.Create(place, wanted);
        var left = free.SelectMany(room => room.IntersectsWith(taken) ? Around(taken, room) : [room]).Distinct().ToArray();
        free = [.. left.Where(room => !left.Any(other => other != room && other.Contains(room)))];
        return place;
    }

    static bool Fits(SKSizeI wanted, SKRectI room) => wanted.Width <= room.Width && wanted.Height <= room.Height;

    static IEnumerable<SKRectI> Around(SKRectI taken, SKRectI room) => new[]
    {
        room with { Right = taken.Left },
        room with { Left = taken.Right },
        room with { Bottom = taken.Top },
        room with { Top = taken.Bottom },
    }.Where(rest => rest.Width > 0 && rest.Height > 0);
}
