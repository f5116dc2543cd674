using System.Numerics;

namespace Tavolix.UiKit;

/// <summary>
/// Says where a piece stands in its parent, in units of the canvas, which is 1080 across. Distances run from the parent's
/// edges inwards to the piece's own edge. Pieces keep their pivot in the middle, so that they grow and turn about it.
/// </summary>
public static class Placement
{
    /// <summary>From the parent's middle to the piece's: right and up.</summary>
    public static T At<T>(this T it, float x, float y) where T : IAlive => it.Put(0.5f, 0.5f, x, y);

    public static T Top<T>(this T it, float y, float x = 0) where T : IAlive => it.Put(0.5f, 1, x, -y);
    public static T Bottom<T>(this T it, float y, float x = 0) where T : IAlive => it.Put(0.5f, 0, x, y);
    public static T Left<T>(this T it, float x, float y = 0) where T : IAlive => it.Put(0, 0.5f, x, y);
    public static T Right<T>(this T it, float x, float y = 0) where T : IAlive => it.Put(1, 0.5f, -x, y);
    public static T TopLeft<T>(this T it, float x, float y) where T : IAlive => it.Put(0, 1, x, -y);
    public static T TopRight<T>(this T it, float x, float y) where T : IAlive => it.Put(1, 1, -x, -y);
    public static T BottomLeft<T>(this T it, float x, float y) where T : IAlive => it.Put(0, 0, x, y);
    public static T BottomRight<T>(this T it, float x, float y) where T : IAlive => it.Put(1, 0, -x, y);

    /// <summary>Sets the size. The edge that the piece was placed by stays where it is.</summary>
    public static T Size<T>(this T it, float width, float height) where T : IAlive
    {
        var rect = it.Rect();
        var before = rect.Size;
        rect.Size = new(width, height);
        rect.Offset += (rect.Size - before) * (rect.Pivot - rect.AnchorMin);
        return it;
    }

    /// <summary>Takes the parent's whole room but for a margin, at any size the parent may get.</summary>
    public static T Fill<T>(this T it, float margin = 0) where T : IAlive => it.Fill(new Edges(margin));

    public static T Fill<T>(this T it, Edges margins) where T : IAlive
    {
        var rect = it.Rect();
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        (rect.OffsetMin, rect.OffsetMax) = (new(margins.Left, margins.Bottom), new(-margins.Right, -margins.Top));
        return it;
    }

    /// <summary>Takes a part of the parent's room, given in shares from its lower left corner.</summary>
    public static T Span<T>(this T it, float left, float bottom, float right, float top) where T : IAlive
    {
        var rect = it.Fill().Rect();
        (rect.AnchorMin, rect.AnchorMax) = (new(left, bottom), new(right, top));
        return it;
    }

    /// <summary>Takes the parent's width but for a margin; its place from top to bottom stays.</summary>
    public static T FillWidth<T>(this T it, float margin = 0) where T : IAlive
    {
        var rect = it.Rect();
        rect.AnchorMin = rect.AnchorMin with { X = 0 };
        rect.AnchorMax = rect.AnchorMax with { X = 1 };
        (rect.OffsetMin, rect.OffsetMax) = (rect.OffsetMin with { X = margin }, rect.OffsetMax with { X = -margin });
        return it;
    }

    /// <summary>A share of the room that its neighbours in a row or column leave.</summary>
    public static T Share<T>(this T it, float share = 1) where T : IAlive
    {
        it.Node().GetOrAdd<LayoutItem>().Share = share;
        return it;
    }

    public static T Turn<T>(this T it, float degrees) where T : IAlive
    {
        it.Node().Angle = degrees;
        return it;
    }

    public static T Named<T>(this T it, string name) where T : IAlive
    {
        it.Node().Name = name;
        return it;
    }

    /// <summary>Catches the pointer all over its rectangle, also where nothing is drawn.</summary>
    public static T Touchable<T>(this T it) where T : IAlive
    {
        it.Node().Add<ColorRect>().Color = default;
        return it;
    }

    /// <summary>Starts hidden.</summary>
    public static T Hidden<T>(this T it) where T : IAlive
    {
        it.Node().IsActive = false;
        return it;
    }

    static T Put<T>(this T it, float anchorX, float anchorY, float x, float y) where T : IAlive
    {
        var rect = it.Rect();
        var size = rect.Size;
        var anchor = new Vector2(anchorX, anchorY);
        rect.AnchorMin = rect.AnchorMax = anchor;
        rect.Size = size;
        rect.Offset = new Vector2(x, y) + size * (rect.Pivot - anchor);
        return it;
    }

    static UiRect Rect(this IAlive it) => it.Node().Rect;
    static Node Node(this IAlive it) => it as Node ?? ((Component)it).Node;
}
