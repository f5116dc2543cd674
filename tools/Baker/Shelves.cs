using SkiaSharp;

namespace Tavolix.Baker;

/// <summary>
/// Lays rectangles onto pages in rows, the highest first, each into the first row that has room. Pictures of one folder
/// are much alike in height, so rows leave little unused.
/// </summary>
static class Shelves
{
    sealed class Row(int page, int top)
    {
        public int Page => page;
        public int Top => top;
        public int Filled { get; set; }
    }

    /// <summary>The page and the place of each rectangle, in the order given.</summary>
    public static (int Page, SKPointI Place)[] Lay(IReadOnlyList<SKSizeI> sizes, int pageSize)
    {
        var places = new (int, SKPointI)[sizes.Count];
        var rows = new List<Row>();
        var filled = new List<int>();
        foreach (var i in Enumerable.Range(0, sizes.Count).OrderByDescending(i => sizes[i].Height).ThenByDescending(i => sizes[i].Width))
        {
            var row = rows.Find(row => row.Filled + sizes[i].Width <= pageSize) ?? NewRow(sizes[i].Height);
            places[i] = (row.Page, new SKPointI(row.Filled, row.Top));
            row.Filled += sizes[i].Width;
        }
        return places;

        Row NewRow(int height)
        {
            var page = filled.FindIndex(top => top + height <= pageSize);
            if (page < 0)
            {
                page = filled.Count;
                filled.Add(0);
            }
            var row = new Row(page, filled[page]);
            filled[page] += height;
            rows.Add(row);
            return row;
        }
    }
}
