using System.Numerics;

namespace Tavolix.Board;

/// <summary>The part of the window that belongs to the board, in units of the canvas: below the counter, above the booster bar.</summary>
public static class BoardZone
{
    const float BelowCounterEdge = 150, Bottom = 205, Side = 14;

    /// <summary>Canvas units of one world unit on the smallest boards. At 100 pictures show as large as they are drawn.</summary>
    public const float LargestUnit = 135;

    public static (Vector2 Size, float MiddleAboveWindowMiddle) In(float canvasHeight)
    {
        float top = StreetFrame.Counter / StreetFrame.Unit + BelowCounterEdge;
        return (new Vector2(Camera.CanvasWidth - 2 * Side, canvasHeight - top - Bottom), (Bottom - top) / 2);
    }
}
