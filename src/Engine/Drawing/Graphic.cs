using System.Numerics;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// Base of all that is drawn. Under a <see cref="Canvas"/> graphics follow each other in tree order; in the open world they
/// are sorted by layer, then order, then depth (far ones first).
/// </summary>
public abstract class Graphic : Component
{
    public SKColor Color { get; set; } = SKColors.White;

    public float Alpha
    {
        get => Color.Alpha / 255f;
        set => Color = Color.WithAlpha((byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f));
    }

    /// <summary>The sorting layer outside a canvas; see <see cref="SortingLayers"/>.</summary>
    public int SortingLayer { get; set; }
    public int SortingOrder { get; set; }

    /// <summary>Whether the pointer stops here instead of reaching what lies behind.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>Draws in the node's own units, pivot at the origin, y down.</summary>
    public abstract void Draw(Painter painter);

    public virtual bool Contains(Vector3 world) => Node.HasRect && Node.Rect.Contains(world);
}

/// <summary>Layers of the open world and of canvases, from back to front.</summary>
public static class SortingLayers
{
    static readonly List<string> names = ["Default"];

    public static void Define(params ReadOnlySpan<string> fromBackToFront)
    {
        names.Clear();
        names.AddRange(fromBackToFront);
    }

    /// <summary>Returns a layer's index; an undefined one counts as the first.</summary>
    public static int Of(string name) => Math.Max(names.IndexOf(name), 0);
    public static string NameOf(int layer) => names.ElementAtOrDefault(layer) ?? "";
    public static int Count => names.Count;
}
