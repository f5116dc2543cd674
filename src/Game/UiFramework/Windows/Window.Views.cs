using System.Diagnostics.CodeAnalysis;

namespace Tavolix.UiFramework;

// The views among a window's direct children, and its place among its siblings.
public abstract partial class Window
{
    /// <summary>Its place among the screens or sheets of one container; higher ones are drawn later.</summary>
    public int RenderingOrder { get; set; }

    public List<View> GetViews() => [.. Node.Children.ToArray().Select(child => child.Get<View>()).OfType<View>()];

    public bool TryGetView(string name, [NotNullWhen(true)] out View? view) => (view = GetViews().Find(it => it.Name == name)) is not null;

    public void AddView(View view, bool worldPositionStays = false) => Node.AddChild(view.Node, worldPositionStays);

    public void AddView(View view, Action<UiRect>? onAdd)
    {
        if (view.IsMissing() || view.Node.Parent == Node) return;
        AddView(view);
        onAdd?.Invoke(view.Node.Rect);
    }

    public void RemoveView(View view, bool worldPositionStays = false) => Node.RemoveChild(view.Node, worldPositionStays);

    /// <summary>Goes before the first sibling of a higher rendering order, or else last.</summary>
    internal void SortAmongSiblings()
    {
        Node.ToFront();
        if (Node.Parent!.Children.ToArray().FirstOrDefault(sibling => sibling.Get<Window>()?.RenderingOrder > RenderingOrder) is { } later)
            Node.SiblingIndex = later.SiblingIndex;
    }
}
