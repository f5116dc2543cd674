using System.Numerics;

namespace Tavolix.Engine;

// Drawing and pointer search need these components at every node in every frame, so each kind has a property of its own.
public sealed partial class Node
{
    internal List<Graphic>? Graphics { get; private set; }
    internal Group? Group { get; private set; }
    internal Clip? Clip { get; private set; }
    internal Canvas? Canvas { get; private set; }
    internal Layout? Layout { get; private set; }

    /// <summary>Marks the layout as out of date, after a preferred size has changed.</summary>
    public void LayoutChanged()
    {
        if (Layout is { } layout) layout.IsOld = true;
    }

    void IndexForDrawing(Component component)
    {
        switch (component)
        {
            case Graphic graphic: (Graphics ??= []).Add(graphic); break;
            case Group group: Group = group; break;
            case Clip clip: Clip = clip; break;
            case Canvas canvas: Canvas = canvas; break;
            case Layout layout: Layout = layout; break;
        }
    }

    void Unsort(Component component)
    {
        switch (component)
        {
            case Graphic graphic: Graphics?.Remove(graphic); break;
            case Engine.Group _: Group = null; break;
            case Engine.Clip _: Clip = null; break;
            case Engine.Canvas _: Canvas = null; break;
            case Engine.Layout _: Layout = null; break;
        }
    }

    /// <summary>Whether a clip on this node or above it cuts that point of the world away.</summary>
    public bool IsClippedAt(Vector3 point) => Clip is { IsRunning: true } && !Rect.Contains(point) || Parent?.IsClippedAt(point) == true;
}
