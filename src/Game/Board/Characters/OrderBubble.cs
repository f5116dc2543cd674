using System.Numerics;

namespace Tavolix.Board;

/// <summary>The speech bubble: as wide as the orders need.</summary>
public sealed class OrderBubble : Component
{
    const float WidthForNone = 1.4f, WidthOfOrder = 1.5f;

    public Node Paper { get; set; } = null!;
    public Node Orders { get; set; } = null!;
    public Node Foot { get; set; } = null!;

    public void Fit(int orderCount)
    {
    }
}
