using System.Numerics;
using Tavolix.Engine;

namespace Tavolix.Foundation;

public static class ATransformExtension
{
    public static Node SetGlobalScale(this Node transform, Vector3 globalScale)
    {
        transform.Scale = globalScale;
        return transform;
    }

    /// <summary>The first of that name from here downwards, or a new one below.</summary>
    public static Node FindChildOrCreate(this Node parent, string name, bool includeInactive = true) =>
        FindMultipleChildOrCreateOne(parent, name, includeInactive)[0];

    public static List<Node> FindMultipleChildOrCreateOne(this Node parent, string name, bool includeInactive = true)
    {
        var found = new List<Node>();
        Collect(parent);
        if (found.Count == 0) found.Add(new Node(name, parent));
        return found;

        void Collect(Node node)
        {
            if (!includeInactive && !node.IsActiveInTree) return;
            if (node.Name == name) found.Add(node);
            foreach (var child in node.Children) Collect(child);
        }
    }
}

public static class ARectTransformExtension
{
    /// <param name="point">In the world.</param>
    public static bool ContainsPoint(this Node rectTransform, Vector3 point, bool includeChildren)
    {
        if (rectTransform.HasRect && rectTransform.Rect.Contains(point)) return true;
        if (!includeChildren) return false;
        foreach (var child in rectTransform.Children)
            if (child.IsActiveInTree && child.ContainsPoint(point, true)) return true;
        return false;
    }
}
