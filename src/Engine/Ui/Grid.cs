using System.Numerics;

namespace Tavolix.Engine;

/// <summary>Lays out cells of one size, row by row from the upper left.</summary>
public sealed class Grid : Layout
{
    readonly List<UiRect> items = [];

    public Vector2 Cell { get; set; } = new(100);
    public Vector2 Spacing { get; set; }
    public Edges Padding { get; set; }
    /// <summary>Cells in a row; 0 takes as many as the width holds.</summary>
    public int Columns { get; set; }
    /// <summary>The alignment of rows that do not fill the width, the last one included.</summary>
    public Align Along { get; set; } = Align.Middle;
    /// <summary>Whether it takes the height that its rows need.</summary>
    public bool Fits { get; set; }

    protected override void Arrange()
    {
        items.Clear();
        foreach (var child in Node.Children)
            if (child.IsActive && child.HasRect && child.Get<LayoutItem>() is not { IsIgnored: true }) items.Add(child.Rect);

        float width = Node.Rect.Width - Padding.Width;
        int columns = Columns > 0 ? Columns : Math.Max((int)((width + Spacing.X + 0.01f) / (Cell.X + Spacing.X)), 1);
        int rows = (items.Count + columns - 1) / columns;
        if (Fits) Node.Rect.Height = Padding.Height + rows * Cell.Y + Math.Max(rows - 1, 0) * Spacing.Y;

        for (int i = 0; i < items.Count; i++)
        {
            int row = i / columns, inRow = Math.Min(items.Count - row * columns, columns);
            float start = (width - inRow * Cell.X - (inRow - 1) * Spacing.X) * (int)Along / 2;
            items[i].Size = Cell;
            items[i].PlaceTopLeft(new Vector2(Padding.Left + start, Padding.Top) + new Vector2(i % columns, row) * (Cell + Spacing));
        }
    }
}
