namespace Tavolix.Engine;

public sealed partial class World
{
    /// <summary>The graphics of the last frame that are not faded out, from back to front: for tools that read the screen.</summary>
    public List<Graphic> SeenGraphics()
    {
        const float Faint = 0.05f;
        var seen = new List<Graphic>();
        foreach (var item in drawList)
        {
            if (item.Graphic is { } graphic) Add(graphic, item.Alpha);
            else AddTree(item.Node, item.Alpha, isRoot: true);
        }
        return seen;

        void Add(Graphic graphic, float alpha)
        {
            if (graphic.IsRunning && alpha > Faint) seen.Add(graphic);
        }

        void AddTree(Node node, float alpha, bool isRoot = false)
        {
            if (!isRoot && !IsDrawnWithParent(node, ref alpha)) return;
            foreach (var graphic in node.Graphics ?? []) Add(graphic, alpha);
            foreach (var child in node.Children) AddTree(child, alpha);
        }
    }
}
