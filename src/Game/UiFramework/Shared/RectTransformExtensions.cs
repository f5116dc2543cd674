using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tavolix.UiFramework;

public static class RectTransformExtensions
{
    /// <summary>Stretches a node exactly over its parent, or over a new one, unturned and unscaled.</summary>
    public static Node FillParent(this Node self, Node? parent = null)
    {
        var rect = self.SetParentRect(parent).Rect;
        rect.AnchorMin = Vector2.Zero;
        rect.AnchorMax = Vector2.One;
        rect.Pivot = new Vector2(0.5f);
        rect.Offset = Vector2.Zero;
        rect.SizeDelta = Vector2.Zero;
        return self;
    }

    /// <summary>Puts a node on the pivot of its parent, or of a new one, unturned and unscaled. Its size stays.</summary>
    public static Node SetParentRect(this Node self, Node? parent = null)
    {
        self.SetParent(parent ?? self.Parent, keepWorldPose: false);
        self.LocalPosition = Vector3.Zero;
        self.LocalRotation = Quaternion.Identity;
        self.LocalScale = Vector3.One;
        return self;
    }

    /// <summary>Makes a node the last child, on the same layer. One that is a child already stays where it is.</summary>
    public static void AddChild(this Node self, Node? child, bool worldPositionStays = false)
    {
        if (child.IsMissing() || child.Parent == self) return;
        child.Layer = self.Layer;
        child.SetParent(self, worldPositionStays);
    }

    /// <summary>Moves a direct child out into the scene.</summary>
    public static void RemoveChild(this Node self, Node? child, bool worldPositionStays = false)
    {
        if (child?.Parent == self) child.SetParent(null, worldPositionStays);
    }

    /// <summary>Has a node drawn at that layer and order instead of its place in the tree.</summary>
    public static void SortAt(this Node self, SortingLayerId layer, int order)
    {
        var canvas = self.GetOrAdd<Canvas>();
        canvas.SortsItself = true;
        canvas.SortingLayer = layer;
        canvas.SortingOrder = order;
    }

    /// <summary>Finds the living node of a view or any other component.</summary>
    public static bool TryGetTransform<T>(this T layer, [NotNullWhen(true)] out Node? transform) =>
        (transform = layer is Component { IsDestroyed: false } component ? component.Node : null) is not null;
}
