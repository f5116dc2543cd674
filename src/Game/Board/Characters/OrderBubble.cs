using System.Numerics;

namespace Tavolix.Board;

/// <summary>The speech bubble, as wide as the orders need. Its node is the spot where the tail ends.</summary>
public sealed class OrderBubble : Component
{
    public const float OrderScale = 0.68f;
    const float Height = 232, WidthOfOrder = 102, Tail = 24, Edge = 44;

    public Image Paper { get; set; } = null!;
    /// <summary>Holds the orders, which stand in a row about its middle.</summary>
    public Node Orders { get; set; } = null!;

    /// <summary>Holds what stands to the right of the paper. The bar of the waiting time is at its middle.</summary>
    public Node Notes { get; set; } = null!;

    public void Fit(int orderCount)
    {
        float width = Tail + Edge + Math.Max(orderCount, 1) * WidthOfOrder;
        Paper.Node.Rect.Size = new Vector2(width, Height);
        Orders.LocalPosition = new Vector3((width + Tail) / 200, 0.29f, 0);
        Notes.LocalPosition = new Vector3(width / 100 + 1.12f, -0.42f, 0);
    }
}
