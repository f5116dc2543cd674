using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tavolix.Engine;

// Collects what is to be seen, sorts it, draws it.
public sealed partial class World
{
    readonly List<DrawItem> drawList = [];
    readonly Painter painter = new();

    /// <summary>The screen that the world was given.</summary>
    public IScreen WholeScreen { get; }
    public Camera Camera { get; private set; } = null!;
    public SKColor Background { get; set; } = SKColors.Black;

    /// <summary>A strip at the window's lower edge, in units of the canvas, that all layouts treat as lying outside the window.</summary>
    public float ReservedBelow
    {
        get;
        set
        {
            field = value;
            Screen = value > 0 ? new ShortenedScreen(WholeScreen, value) : WholeScreen;
        }
    }

    /// <summary>The draw list of the last frame, from back to front.</summary>
    internal ReadOnlySpan<DrawItem> DrawList => CollectionsMarshal.AsSpan(drawList);

    /// <summary>One sorted entry of the draw list: a graphic outside any canvas, or a whole canvas.</summary>
    internal readonly record struct DrawItem(int Layer, int Order, float Depth, int Place, Node Node, Graphic? Graphic, float Alpha)
        : IComparable<DrawItem>
    {
        public int CompareTo(DrawItem other)
        {
            if (Layer != other.Layer) return Layer.CompareTo(other.Layer);
            if (Order != other.Order) return Order.CompareTo(other.Order);
            if (Depth != other.Depth) return other.Depth.CompareTo(Depth);
            return Place.CompareTo(other.Place);
        }
    }

    /// <summary>Updates all layouts and builds the draw list.</summary>
    void Arrange()
    {
        drawList.Clear();
        Collect(Persistent, 1, inCanvas: false);
        Collect(Scene, 1, inCanvas: false);
        CollectionsMarshal.AsSpan(drawList).Sort();
    }

    // Layouts run on the way back up: children first, so that a parent sees their final sizes.
    void Collect(Node node, float alpha, bool inCanvas)
    {
        if (!node.IsActiveInTree) return;
        if (node.Group is { IsRunning: true } group) alpha = (group.IgnoresParents ? 1 : alpha) * group.Alpha;

        if (node.Canvas is { IsRunning: true } canvas && (!inCanvas || canvas.SortsItself))
        {
            canvas.Fit(Camera);
            drawList.Add(new DrawItem(canvas.SortingLayer, canvas.SortingOrder, node.Position.Z, drawList.Count, node, null, alpha));
            inCanvas = true;
        }
        else if (!inCanvas && node.Graphics is { } graphics)
        {
            foreach (var graphic in graphics)
                if (graphic.IsRunning)
                    drawList.Add(new DrawItem(graphic.SortingLayer, graphic.SortingOrder, node.Position.Z, drawList.Count, node, graphic, alpha));
        }

        foreach (var child in node.Children) Collect(child, alpha, inCanvas);
        Layout.ArrangeAbove(node);
    }

    void Draw()
    {
        if (Screen.BeginDraw() is not { } canvas) return;
        canvas.ResetMatrix();
        canvas.Clear(Background);
        painter.Begin(canvas, Camera.View);
        foreach (ref readonly var item in DrawList)
        {
            if (item.Graphic is { } graphic) DrawGraphic(graphic, item.Alpha);
            else DrawTree(item.Node, item.Alpha, isRoot: true);
        }
        Screen.EndDraw();
        Assets.UpdatePages(Unscaled.Seconds);
    }

    void DrawGraphic(Graphic graphic, float alpha)
    {
        if (alpha <= 0 || graphic.Color.Alpha == 0) return;
        painter.Alpha = alpha;
        painter.Enter(graphic.Node.Matrix);
        graphic.Draw(painter);
    }

    /// <summary>Whether a node is drawn in its parent's canvas. Also applies its group to the alpha.</summary>
    static bool IsDrawnWithParent(Node node, ref float alpha)
    {
        if (!node.IsActiveInTree || node.Canvas is { SortsItself: true, IsRunning: true }) return false;
        if (node.Group is { IsRunning: true } group) alpha = (group.IgnoresParents ? 1 : alpha) * group.Alpha;
        return true;
    }

    void DrawTree(Node node, float alpha, bool isRoot = false)
    {
        if (!isRoot && !IsDrawnWithParent(node, ref alpha)) return;
        if (alpha > 0 && node.Graphics is { } graphics)
            foreach (var graphic in graphics)
                if (graphic.IsRunning) DrawGraphic(graphic, alpha);

        bool clips = node.Clip is { IsRunning: true };
        if (clips)
        {
            painter.Canvas.Save();
            painter.Enter(node.Matrix);
            node.Clip!.Cut(painter.Canvas);
        }
        if (!clips || !painter.Canvas.IsClipEmpty)
            foreach (var child in node.Children) DrawTree(child, alpha);
        if (clips) painter.Canvas.Restore();
    }
}
