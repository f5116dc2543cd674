/*
 * Lays out the active children of a node along one axis, inside the padding. Arrange first sums
 * the fixed lengths and the shares, then may resize its own node, and last sizes and places each
 * item. Length, Breadth and Line turn x and y into along and across, so the same steps serve both
 * directions.
 */
using System.Numerics;

namespace Tavolix.Engine;

/// <summary>Puts the rectangles below it one after the other. Use <see cref="Row"/> or <see cref="Column"/>.</summary>
public abstract class LineLayout(bool isRow) : Layout
{
    readonly List<UiRect> items = [];

    public float Spacing { get; set; }
    public Edges Padding { get; set; }
    /// <summary>The alignment of the items along the line, when there is room left.</summary>
    public Align Along { get; set; } = Align.Middle;
    public Align Across { get; set; } = Align.Middle;
    /// <summary>Gives every item the whole breadth of the line.</summary>
    public bool Stretches { get; set; }
    /// <summary>Takes the length that its items need.</summary>
    public bool Fits { get; set; }

    protected override void Arrange()
    {
        float length = 0, shares = 0;
        items.Clear();
        foreach (var child in Node.Children)
        {
            if (!child.IsActive || !child.HasRect) continue;
            var wish = child.Get<LayoutItem>();
            if (wish is { IsIgnored: true }) continue;
            items.Add(child.Rect);
            // The present length of an item with a share is not counted, as it is overwritten
            // below.
            if (wish is { Share: > 0 }) shares += wish.Share;
            else length += Length(child.Rect.Size);
        }
        length += Spacing * Math.Max(items.Count - 1, 0);

        var size = Node.Rect.Size;
        // Shares divide a given length, so a single one turns Fits off.
        if (Fits && shares == 0)
        {
            size = isRow ? size with { X = length + Padding.Width } : size with { Y = length + Padding.Height };
            Node.Rect.Size = size;
        }
        var room = size - new Vector2(Padding.Width, Padding.Height);
        // Not below zero, so that overflowing items give no negative lengths. With 200 left,
        // shares of 1 and 3 get 50 and 150.
        float left = Math.Max(Length(room) - length, 0);
        // An Align of 1 puts half of the spare room in front, 2 all of it; an overlong line then
        // starts before the padding.
        float at = shares > 0 ? 0 : (Length(room) - length) * (int)Along / 2;
        foreach (var item in items)
        {
            if (shares > 0 && item.Node.Get<LayoutItem>() is { Share: > 0 } wish) item.Size = Line(left * wish.Share / shares, Breadth(item.Size));
            if (Stretches) item.Size = Line(Length(item.Size), Breadth(room));
            float across = (Breadth(room) - Breadth(item.Size)) * (int)Across / 2;
            item.PlaceTopLeft(new Vector2(Padding.Left, Padding.Top) + Line(at, across));
            at += Length(item.Size) + Spacing;
        }
    }

    float Length(Vector2 size) => isRow ? size.X : size.Y;
    float Breadth(Vector2 size) => isRow ? size.Y : size.X;
    Vector2 Line(float length, float breadth) => isRow ? new(length, breadth) : new(breadth, length);
}

public sealed class Row() : LineLayout(isRow: true);

public sealed class Column() : LineLayout(isRow: false);
