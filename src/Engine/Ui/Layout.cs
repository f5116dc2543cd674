namespace Tavolix.Engine;

/// <summary>
/// Places the rectangles below its node, or sizes the node by them. Runs before drawing, only when something changed: a
/// child's size, a text, what is shown.
/// </summary>
public abstract class Layout : Component
{
    // A layout may change the layouts below it. These have to run again, and may then need more room than before.
    const int MostPasses = 4;

    internal bool IsOld { get; set; } = true;

    protected abstract void Arrange();

    public void ArrangeNow()
    {
        IsOld = true;
        ArrangeNow(Node);
    }

    /// <summary>Runs all layouts from this node down at once, for callers that need places and sizes now.</summary>
    public static void ArrangeNow(Node node)
    {
        if (!node.IsActiveInTree) return;
        foreach (var child in node.Children) ArrangeNow(child);
        ArrangeAbove(node);
    }

    /// <summary>Runs the node's own layout, once all below is up to date.</summary>
    internal static void ArrangeAbove(Node node)
    {
        for (int pass = 0; pass < MostPasses && node.Layout is { IsOld: true, IsRunning: true } layout; pass++)
        {
            layout.IsOld = false;
            layout.Arrange();
            foreach (var child in node.Children) ArrangeNow(child);
        }
    }
}

/// <summary>A child's settings for the layout that it stands in.</summary>
public sealed class LayoutItem : Component
{
    float share;
    bool isIgnored;

    /// <summary>Its share of the room that the others leave; 0 keeps its own size.</summary>
    public float Share { get => share; set { share = value; Changed(); } }

    /// <summary>Whether the layout leaves it where it was put.</summary>
    public bool IsIgnored { get => isIgnored; set { isIgnored = value; Changed(); } }

    void Changed() => Node?.Parent?.LayoutChanged();
}

/// <summary>Margins on four sides.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all) : this(all, all, all, all) { }
    public Edges(float sides, float ends) : this(sides, ends, sides, ends) { }
    public float Width => Left + Right;
    public float Height => Top + Bottom;
}

/// <summary>Where a layout puts its children: Start is left or top, End is right or bottom.</summary>
public enum Align { Start, Middle, End }
