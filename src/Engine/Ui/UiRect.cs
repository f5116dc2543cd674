using System.Numerics;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// A node's rectangle in its parent's: <see cref="AnchorMin"/> and <see cref="AnchorMax"/> are shares of the parent's size
/// (0,0 = lower left), <see cref="Offset"/> is the way from the anchors to the <see cref="Pivot"/>, and
/// <see cref="SizeDelta"/> is added to the room between the anchors.
/// </summary>
public sealed class UiRect
{
    static readonly Vector2 middle = new(0.5f);
    readonly Node node;
    Vector2 anchorMin = middle, anchorMax = middle, pivot = middle, offset, sizeDelta = new(100);

    public Node Node => node;

    internal UiRect(Node node)
    {
        this.node = node;
        offset = new Vector2(node.LocalPosition.X, node.LocalPosition.Y);
    }

    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }
    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    public Vector2 Offset
    {
        get => offset;
        set
        {
            offset = value;
            node.PoseChanged();
        }
    }

    /// <summary>The size as it stands now, in the node's own units.</summary>
    public Vector2 Size
    {
        get => (anchorMax - anchorMin) * ParentSize + sizeDelta;
        set => SizeDelta = value - (anchorMax - anchorMin) * ParentSize;
    }

    public float Width { get => Size.X; set => Size = new Vector2(value, Size.Y); }
    public float Height { get => Size.Y; set => Size = new Vector2(Size.X, value); }

    /// <summary>Distance of the lower left corner from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => offset - sizeDelta * pivot;
        set
        {
            var max = OffsetMax;
            offset = value + (max - value) * pivot;
            SizeDelta = max - value;
        }
    }

    /// <summary>Distance of the upper right corner from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => offset + sizeDelta * (Vector2.One - pivot);
        set
        {
            var min = OffsetMin;
            offset = min + (value - min) * pivot;
            SizeDelta = value - min;
        }
    }

    /// <summary>The rectangle for drawing: origin at the pivot, y down.</summary>
    public SKRect Area
    {
        get
        {
            var size = Size;
            return SKRect.Create(-pivot.X * size.X, -(1 - pivot.Y) * size.Y, size.X, size.Y);
        }
    }

    internal bool DependsOnParentSize => anchorMin != anchorMax;
    Vector2 ParentSize => node.Parent is { HasRect: true } parent ? parent.Rect.Size : Vector2.Zero;

    /// <summary>Whether a point of the world lies inside.</summary>
    public bool Contains(Vector3 world)
    {
        var local = node.ToLocal(world);
        return Area.Contains(local.X, -local.Y);
    }

    /// <summary>Lower left, upper left, upper right, lower right, in the world.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var area = Area;
        corners[0] = node.ToWorld(new Vector3(area.Left, -area.Bottom, 0));
        corners[1] = node.ToWorld(new Vector3(area.Left, -area.Top, 0));
        corners[2] = node.ToWorld(new Vector3(area.Right, -area.Top, 0));
        corners[3] = node.ToWorld(new Vector3(area.Right, -area.Bottom, 0));
    }

    /// <summary>Places the upper left corner at an offset right of and below the parent's.</summary>
    public void PlaceTopLeft(Vector2 place)
    {
        var size = Size;
        AnchorMin = AnchorMax = Vector2.UnitY;
        Size = size;
        var at = new Vector2(place.X + pivot.X * size.X, -place.Y - (1 - pivot.Y) * size.Y);
        if (offset != at) Offset = at;
    }

    internal Vector2 PlaceInParent() => Anchor() + offset;
    internal void MoveTo(Vector2 place) => offset = place - Anchor();

    // The anchors' point that the pivot refers to, seen from the parent's own pivot.
    Vector2 Anchor()
    {
        if (node.Parent is not { HasRect: true } parent) return Vector2.Zero;
        var size = parent.Rect.Size;
        return (anchorMin + (anchorMax - anchorMin) * pivot - parent.Rect.pivot) * size;
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        node.SizeChanged();
    }
}
