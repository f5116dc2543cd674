using System.Numerics;
using SkiaSharp;

namespace Tavolix.Board;

/// <summary>Short ways to put pictures on the board. Smaller z is nearer to the viewer.</summary>
static class BoardArt
{
    /// <summary>The size of a skewer on a grill or the belt: the widest food just fits its place.</summary>
    public const float SkewerScale = 0.8f;

    /// <summary>Adds the node that gives a skewer in this slot its place and size.</summary>
    public static Node Stand(this Node slot) => new("Stand", slot) { LocalScale = new Vector3(SkewerScale) };

    public static Node Place(this Node parent, string name, float x = 0, float y = 0, float z = 0) =>
        new(name, parent) { LocalPosition = new Vector3(x, y, z) };

    public static Sprite Show(this Node node, string picture)
    {
        var sprite = node.Add<Sprite>();
        sprite.Picture = World.Current.Assets.Picture(picture);
        return sprite;
    }

    public static Sprite ShowAt(this Node parent, string picture, float x = 0, float y = 0, float z = 0) =>
        parent.Place(picture, x, y, z).Show(picture);

    /// <summary>Mixes two colours: 0 gives the first, 1 the second. The result is opaque.</summary>
    public static SKColor Towards(this SKColor from, SKColor to, float at)
    {
        return new SKColor(Part(from.Red, to.Red), Part(from.Green, to.Green), Part(from.Blue, to.Blue));
        byte Part(byte a, byte b) => (byte)MathF.Round(float.Lerp(a, b, at));
    }

    /// <summary>A text of the open world, in a box measured in picture units.</summary>
    public static WorldTextHandler Write(this Node parent, TextStyle style, float x, float y, float z, float width, float height)
    {
        var node = parent.Place("Text", x, y, z);
        node.LocalScale = new Vector3(1 / Sprite.UnitsPerWorldUnit);
        node.Rect.Size = new Vector2(width, height);
        var handler = node.Add<WorldTextHandler>();
        handler.Text = node.Add<Label>();
        handler.Text.Style = style;
        handler.Text.Block.MinSize = style.Size / 2;
        return handler;
    }
}
