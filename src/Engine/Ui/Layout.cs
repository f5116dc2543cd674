namespace Tavolix.Engine;

/// <summary>Places the rectangles below its node, or sizes the node by them. Runs before drawing, only when something changed.</summary>
public abstract class Layout : Component
{
    internal bool IsOld { get; set; } = true;

    protected abstract void Arrange();

    /// <summary>At once, for callers that need the places now.</summary>
    public void ArrangeNow()
    {
        IsOld = false;
        Arrange();
    }
}
