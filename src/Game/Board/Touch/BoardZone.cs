using System.Numerics;

namespace Tavolix.Board;

/// <summary>The part of the window that belongs to the board, in units of the canvas: below the counter, above the booster bar.</summary>
public static class BoardZone
{
    /// <summary>Canvas units of one world unit on the smallest boards. At 100 pictures show as large as they are drawn.</summary>
    public const float LargestUnit = 135;
    /// <summary>What the booster bar takes of the window's bottom edge.</summary>
    public const float BarHeight = 176;
    const float BelowCounterEdge = 98, AboveBar = 6, Side = 10;

    public static (Vector2 Size, float MiddleAboveWindowMiddle) Now
    {
        get
        {
            var screen = World.Current.Screen;
            var window = new Vector2(screen.Width, screen.Height) / StreetFrame.Unit;
            float top = StreetFrame.Counter / StreetFrame.Unit + BelowCounterEdge, bottom = BarHeight + AboveBar;
            return (window - new Vector2(2 * Side, top + bottom), (bottom - top) / 2);
        }
    }

    /// <summary>Canvas units of one world unit for a board of that size: as large as it fits, but never so large that it blurs.</summary>
    public static float UnitFor(Vector2 board, Vector2 zone) => MathF.Min(LargestUnit, MathF.Min(zone.X / board.X, zone.Y / board.Y));
}
