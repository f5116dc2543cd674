using System.Numerics;

namespace Tavolix.Board;

/// <summary>The speech bubble, as wide as the orders need. Its node is the spot where the tail ends.</summary>
public sealed class OrderBubble : Component
{
    const float Height = 214, MinWidth = 300, WidthOfOrder = 130, Edge = 50;

    public Image Paper { get; set; } = null!;
    /// <summary>The middle of what is written on the paper.</summary>
    public Node Orders { get; set; } = null!;

    public void Fit(int orderCount)
    {
        float width = MathF.Max(MinWidth, orderCount * WidthOfOrder + Edge);
        Paper.Node.Rect.Size = new Vector2(width, Height);
        Orders.LocalPosition = new Vector3((width / 2 - 18) / 100, 1.11f, 0);
    }
}
