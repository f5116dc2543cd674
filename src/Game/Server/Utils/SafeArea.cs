/*
 * Fits a node to the screen's safe area by setting its anchors as fractions of the screen.
 * OnCreated does so at once and OnFrame checks again on each frame, but Refresh goes on only when
 * the safe area or the screen's size differs from applied. A node without a rect is logged and
 * destroyed.
 */
using System.Numerics;
using SkiaSharp;

namespace Tavolix.Server.Utils;

/// <summary>Keeps a panel that fills the screen clear of notches and rounded corners.</summary>
public sealed class SafeArea : Component
{
    (SKRectI Safe, int Width, int Height) applied;

    public bool ConformX { get; init; } = true;
    public bool ConformY { get; init; } = true;
    public bool Logging { get; init; }

    protected override void OnCreated()
    {
        if (Node.HasRect) Refresh();
        else
        {
            ServerLogger.LogError($"Cannot apply safe area - no RectTransform found on {Node.Name}");
            IsEnabled = false;
            Node.Destroy();
        }
    }

    protected override void OnFrame() => Refresh();

    void Refresh()
    {
        var screen = Node.World.Screen;
        var safe = screen.SafeArea;
        int width = screen.Width, height = screen.Height;
        if ((safe, width, height) == applied) return;
        // Noted before the values are checked, so unusable ones are turned down once and not on
        // each frame.
        applied = (safe, width, height);
        // The screen counts from its top, anchors from the bottom.
        var (left, right) = ConformX ? (safe.Left, safe.Right) : (0, width);
        // On a height of 2000 with a safe area from 100 to 1960, bottom is 40 and top 1900, which
        // gives anchors of 0.02 and 0.95.
        var (bottom, top) = ConformY ? (height - safe.Bottom, height - safe.Top) : (0, height);
        if (width < 1 || height < 1 || left < 0 || right < 0 || bottom < 0 || top < 0) return;
        var size = new Vector2(width, height);
        (Node.Rect.AnchorMin, Node.Rect.AnchorMax) = (new Vector2(left, bottom) / size, new Vector2(right, top) / size);
        if (!Logging) return;
        ServerLogger.Log($"New safe area applied to {Node.Name}: x={left}, y={bottom}, w={right - left}, h={top - bottom} "
            + $"on full extents w={width}, h={height}");
    }
}
