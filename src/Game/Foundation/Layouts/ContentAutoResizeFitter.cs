using System.Numerics;

namespace Tavolix.Foundation;

/// <summary>
/// Lays the rectangles below it out one after the other and takes the size that holds them: a row of badges, a column of
/// texts. Texts take the room they need, everything else keeps its length; across the line all get the same size.
/// </summary>
public abstract class ContentAutoResizeFitter(bool isRow) : Layout
{
    /// <summary>Gap between neighbours.</summary>
    public float Spacing { get; set; }
    public (float Left, float Right, float Top, float Bottom) Padding { get; set; }
    /// <summary>The last one stands first.</summary>
    public bool ReverseArrangement { get; set; }

    protected override void Arrange()
    {
        var items = new List<UiRect>();
        foreach (var child in Node.Children)
            if (child.IsActive && child.HasRect) items.Add(FitText(child));
        if (items.Count == 0) return;
        if (ReverseArrangement) items.Reverse();

        var inner = isRow
            ? new Vector2(items.Sum(item => item.Width) + Spacing * (items.Count - 1), items.Max(item => item.Height))
            : new Vector2(items.Max(item => item.Width), items.Sum(item => item.Height) + Spacing * (items.Count - 1));
        Node.Rect.Size = inner + new Vector2(Padding.Left + Padding.Right, Padding.Top + Padding.Bottom);

        var corner = new Vector2(Padding.Left, -Padding.Top);
        foreach (var item in items)
        {
            var size = isRow ? new Vector2(item.Width, inner.Y) : new Vector2(inner.X, item.Height);
            item.AnchorMin = item.AnchorMax = Vector2.UnitY;
            item.Size = size;
            item.Offset = corner + size * (item.Pivot - Vector2.UnitY);
            corner += isRow ? new Vector2(size.X + Spacing, 0) : new Vector2(0, -size.Y - Spacing);
        }
    }

    UiRect FitText(Node child)
    {
        if (child.Get<Label>() is { } label)
        {
            if (isRow) child.Rect.Width = label.PreferredWidth;
            else child.Rect.Height = label.PreferredHeight;
        }
        return child.Rect;
    }
}

public sealed class HorizontalAutoResizeFitter() : ContentAutoResizeFitter(isRow: true);

public sealed class VerticalAutoResizeFitter() : ContentAutoResizeFitter(isRow: false);
