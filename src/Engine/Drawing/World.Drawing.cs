using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tavolix.Engine;

// Collects what is to be seen, sorts it, draws it.
public sealed partial class World
{
    readonly List<Sheet> sheets = [];
    readonly Painter painter = new();

    public Camera Camera { get; private set; } = null!;
    public SKColor Background { get; set; } = SKColors.Black;

    /// <summary>What is seen, from back to front, as it was last collected.</summary>
    internal ReadOnlySpan<Sheet> Sheets => CollectionsMarshal.AsSpan(sheets);

    /// <summary>One thing that sorts for itself: a graphic of the open world, or a whole canvas.</summary>
    internal readonly record struct Sheet(int Layer, int Order, float Depth, int Place, Node Node, Graphic? Graphic, float Alpha)
        : IComparable<Sheet>
    {
        public int CompareTo(Sheet other)
        {
            if (Layer != other.Layer) return Layer.CompareTo(other.Layer);
            if (Order != other.Order) return Order.CompareTo(other.Order);
            if (Depth != other.Depth) return other.Depth.CompareTo(Depth);
            return Place.CompareTo(other.Place);
        }
    }

    /// <summary>Brings all layouts up to date and lists what is to be seen.</summary>
    void Arrange()
    {
        sheets.Clear();
        Collect(Persistent, 1, inSheet: false);
        Collect(Scene, 1, inSheet: false);
        CollectionsMarshal.AsSpan(sheets).Sort();
    }

    // Layouts run on the way back up: children first, so that a parent sees their final sizes.
    void Collect(Node node, float alpha, bool inSheet)
    {
        if (!node.IsActiveInTree) return;
        if (node.Group is { IsRunning: true } group) alpha = (group.IgnoresParents ? 1 : alpha) * group.Alpha;

        if (node.Canvas is { IsRunning: true } canvas && (!inSheet || canvas.SortsItself))
        {
            canvas.Fit(Camera);
            sheets.Add(new Sheet(canvas.SortingLayer, canvas.SortingOrder, node.Position.Z, sheets.Count, node, null, alpha));
            inSheet = true;
        }
        else if (!inSheet && node.Graphics is { } graphics)
        {
            foreach (var graphic in graphics)
                if (graphic.IsRunning)
                    sheets.Add(new Sheet(graphic.SortingLayer, graphic.SortingOrder, node.Position.Z, sheets.Count, node, graphic, alpha));
        }

        foreach (var child in node.Children) Collect(child, alpha, inSheet);
        Layout.ArrangeAbove(node);
    }

    void Draw()
    {
        if (Screen.BeginDraw() is not { } canvas) return;
        canvas.ResetMatrix();
        canvas.Clear(Background);
        painter.Begin(canvas, Camera.View);
        foreach (ref readonly var sheet in Sheets)
        {
            if (sheet.Graphic is { } graphic) DrawGraphic(graphic, sheet.Alpha);
            else DrawTree(sheet.Node, sheet.Alpha, isSheet: true);
        }
        Screen.EndDraw();
    }

    void DrawGraphic(Graphic graphic, float alpha)
    {
        if (alpha <= 0 || graphic.Color.Alpha == 0) return;
        painter.Alpha = alpha;
        painter.Enter(graphic.Node.Matrix);
        graphic.Draw(painter);
    }

    /// <summary>Also applies the node's group to the alpha.</summary>
    static bool IsDrawnWithParent(Node node, ref float alpha)
    {
        if (!node.IsActiveInTree || node.Canvas is { SortsItself: true, IsRunning: true }) return false;
        if (node.Group is { IsRunning: true } group) alpha = (group.IgnoresParents ? 1 : alpha) * group.Alpha;
        return true;
    }

    void DrawTree(Node node, float alpha, bool isSheet = false)
    {
        if (!isSheet && !IsDrawnWithParent(node, ref alpha)) return;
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
        foreach (var child in node.Children) DrawTree(child, alpha);
        if (clips) painter.Canvas.Restore();
    }
}
