using System.Numerics;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// The root of an interface: all below it is drawn in tree order, as one. Canvases among each other sort by layer and order, like
/// graphics of the open world. One that <see cref="FollowsCamera"/> always fills the canvas column of the window.
/// </summary>
public sealed class Canvas : Component
{
    public int SortingLayer { get; set; }
    public int SortingOrder { get; set; }
    public bool FollowsCamera { get; set; }
    /// <summary>Whether a canvas inside another sorts by its own layer and order instead of its place in the tree.</summary>
    public bool SortsItself { get; set; }

    /// <summary>Takes the size of the window now; each frame does so anyway.</summary>
    public void Fit(Camera camera)
    {
        if (!FollowsCamera) return;
        float unit = camera.PixelsPerCanvasUnit;
        float scale = unit / camera.PixelsPerUnit;
        var eye = camera.Node.Position;
        var place = new Vector3(eye.X, eye.Y, 0);
        var size = new Vector2(Camera.CanvasWidth, World.Current.Screen.Height / unit);
        if (Node.Position != place) Node.Position = place;
        if (Node.LocalScale.X != scale) Node.LocalScale = new Vector3(scale);
        Node.Rect.Size = size;
    }
}

/// <summary>Fades, disables or lets the pointer through for everything below it.</summary>
public sealed class Group : Component
{
    const double Moment = 0.5;

    double? answersFrom;

    public float Alpha { get; set; } = 1;
    public bool IsInteractable { get; set; } = true;
    public bool BlocksPointer { get; set; } = true;
    /// <summary>Whether the groups above are ignored.</summary>
    public bool IgnoresParents { get; set; }
    /// <summary>Whether a stray tap does no harm: no button below buys, claims or gives up anything.</summary>
    public bool IsHarmless { get; set; }
    internal bool IsSudden => answersFrom is not null;
    internal bool IsDeaf => Node.World.Unscaled.Seconds < answersFrom;

    /// <summary>For what springs up under a hand that means something else: it answers half a second after it has opened.</summary>
    /// <param name="opening">How many seconds it still takes to open.</param>
    public void SpringUp(double opening = 0) => answersFrom = Node.World.Unscaled.Seconds + opening + Moment;

    /// <summary>Whether every group from here up allows input.</summary>
    public static bool Allows(Node node)
    {
        for (var at = node; at is not null; at = at.Parent)
            if (at.Group is { IsRunning: true } group)
            {
                if (!group.IsInteractable || group.IsDeaf) return false;
                if (group.IgnoresParents) return true;
            }
        return true;
    }
}

/// <summary>Clips drawing and pointer input below it to its rectangle.</summary>
public sealed class Clip : Component
{
    public float Radius { get; set; }

    internal void Cut(SKCanvas canvas)
    {
        if (Radius > 0) canvas.ClipRound(Node.Rect.Area, Radius);
        else canvas.ClipRect(Node.Rect.Area);
    }
}
