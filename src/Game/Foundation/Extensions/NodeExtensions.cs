/*
 * Adds searches, component access and hit tests to nodes. The name search and the rectangle test
 * both walk the tree depth first from the given node, which is itself included. The pointer and
 * screen tests read the current world's input and camera at each call.
 */
using System.Numerics;

namespace Tavolix.Foundation;

public static class ATransformExtension
{
    public static Node SetGlobalScale(this Node transform, Vector3 globalScale)
    {
        transform.Scale = globalScale;
        return transform;
    }

    public static T GetOrAddComponent<T>(this Node transform) where T : Component, new() => transform.GetOrAdd<T>();

    /// <summary>The first of that name from here downwards, or a new one below.</summary>
    public static Node FindChildOrCreate(this Node parent, string name, bool includeInactive = true) =>
        FindMultipleChildOrCreateOne(parent, name, includeInactive)[0];

    public static List<Node> FindMultipleChildOrCreateOne(this Node parent, string name, bool includeInactive = true)
    {
        var found = new List<Node>();
        // Parents come before their children, so index 0 is the first match from the top. The new
        // node is added only after the walk, and the result is never empty, which
        // FindChildOrCreate relies on.
        Collect(parent);
        if (found.Count == 0) found.Add(new Node(name, parent));
        return found;

        void Collect(Node node)
        {
            // Drops the whole branch below an inactive node. If the only match is inactive, a
            // second node of that name is therefore created.
            if (!includeInactive && !node.IsActiveInTree) return;
            if (node.Name == name) found.Add(node);
            foreach (var child in node.Children) Collect(child);
        }
    }
}

public static class AComponentExtension
{
    public static T? GetComponentInParentUntilNoParent<T>(this Node x) where T : class => x.GetInParents<T>();
    public static T? GetComponentInParentUntilNoParent<T>(this Component x) where T : class => x.Node.GetInParents<T>();
}

public static class ARectTransformExtension
{
    /// <param name="screenPoint">In pixels, like <see cref="Input.Position"/>.</param>
    public static bool ContainsScreenPoint(this Node rectTransform, Vector2 screenPoint, bool includeChildren)
    {
        // A node without a rectangle is not hit itself, but its children are still tried.
        if (rectTransform.HasRect && rectTransform.Rect.Contains(World.Current.Camera.ScreenToWorld(screenPoint))) return true;
        if (!includeChildren) return false;
        // Inactive children are passed over; the node the caller hands in is tested whether active
        // or not.
        foreach (var child in rectTransform.Children)
            if (child.IsActiveInTree && child.ContainsScreenPoint(screenPoint, true)) return true;
        return false;
    }
}

public static class ARuntimeExtension
{
    /// <summary>A press that began on the interface counts as over it until the release, wherever the finger goes.</summary>
    public static bool IsPointerOverUIObject()
    {
        var pointer = World.Current.Pointer;
        var input = World.Current.Input;
        // Being over the interface suffices alone. Otherwise the press must be held or just
        // released, and the selected object must still exist.
        return pointer.IsOverInterface || (input.IsHeld || input.WasReleased) && !pointer.Selected.IsMissing();
    }
}
