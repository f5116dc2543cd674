using System.Numerics;

namespace Tavolix.UiKit;

/// <summary>Whatever a piece can be put into: a node, or any component for the node it is on.</summary>
public readonly record struct Place(Node Node)
{
    public static implicit operator Place(Node node) => new(node);
    public static implicit operator Place(Component component) => new(component.Node);
}

/// <summary>
/// All windows are made of these pieces. Each call puts one into a parent and returns it, to be placed and kept:
/// <c>Kit.Button(card, Look.Go, 304).BottomRight(50, 60)</c>. What a window needs and the kit lacks is added here.
/// </summary>
public static partial class Kit
{
    /// <summary>An invisible rectangle that holds other pieces.</summary>
    public static Node Area(Place parent, float width, float height)
    {
        var node = new Node("Area", parent.Node);
        node.Rect.Size = new(width, height);
        return node;
    }

    public static Row Row(Place parent, float width, float height, float spacing = 20) =>
        Put(parent, width, height, new Row { Spacing = spacing });

    public static Column Column(Place parent, float width, float height, float spacing = 20) =>
        Put(parent, width, height, new Column { Spacing = spacing });

    public static Grid Grid(Place parent, float width, float height, float cell, float spacing = 20) =>
        Put(parent, width, height, new Grid { Cell = new(cell), Spacing = new(spacing) });

    /// <param name="name">A picture's name; one without a folder is an icon.</param>
    public static Image Icon(Place parent, string name, float size = 80) =>
        Put(parent, size, size, new Image { Picture = Picture(name), BlocksPointer = false });

    /// <summary>Darkens all of the window behind what comes next, and keeps the pointer off it.</summary>
    public static Flood Dim(Place parent) => Put(parent, 0, 0, new Flood { Color = Look.Dim }).Fill();

    public static Picture Picture(string name) => World.Current.Assets.Picture(name.Contains('/') ? name : $"icons/{name}");

    /// <summary>The text, picture or button of a piece that has one.</summary>
    public static Label Label(this Component piece) => Part<Label>(piece);
    public static Image Icon(this Component piece) => Part<Image>(piece);
    public static Button Button(this Component piece) => Part<Button>(piece);

    static T Part<T>(Component piece) where T : class =>
        piece.Node.GetInChildren<T>(alsoInactive: true) ?? throw new InvalidOperationException($"{piece.Node.Name} has no {typeof(T).Name}");

    static T Put<T>(Place parent, float width, float height, T component) where T : Component
    {
        var node = new Node(typeof(T).Name, parent.Node);
        node.Rect.Size = new Vector2(width, height);
        node.Add(component);
        return component;
    }

    public static Shape Body(Place parent, float width, float height, ShapeStyle style, bool blocksPointer = false) =>
        Put(parent, width, height, new Shape { Style = style, BlocksPointer = blocksPointer });
}
