/*
 * Shows one order as a skewer picture, a chilli mark and a tick. SetOrderData returns the slot so
 * that ShowOrders can chain SetComplete(false), which clears the tick of the order before.
 */
using System.Numerics;

namespace Tavolix.Board;

/// <summary>One wish in the speech bubble.</summary>
public sealed class OrderSlot : CachedComponent
{
    const float Distance = 1.5f, TickSeconds = 0.25f;

    public OrderData OrderData { get; private set; }
    public Sprite SkewerRenderer { get; set; } = null!;
    public Node SpicyGroup { get; set; } = null!;
    public Node CompleteGroup { get; set; } = null!;
    public bool IsCompleted { get; private set; }

    /// <summary>The wishes stand in a row about the middle of the bubble.</summary>
    public void SetPosition(int index, int maxOrder) =>
        Transform.LocalPosition = Vector3.UnitX * (Distance * index - Distance / 2 * (maxOrder - 1));

    public void SetActive(bool isActive) => Node.IsActive = isActive;

    public OrderSlot SetOrderData(OrderData orderData)
    {
        OrderData = orderData;
        SpicyGroup.IsActive = orderData.IsSpicy;
        // An unknown SkewerID leaves the previous picture in place.
        if (SkewerSetGlobalConfig.Instance.TryGetSkewerSetConfig(orderData.SkewerID, out var config)) SkewerRenderer.Picture = config.DefaultSprite;
        return this;
    }

    public void SetComplete(bool value)
    {
        // Compared before IsCompleted changes, so the tick pops just on the step from open to
        // complete; a later delivery of the same kind sets it again without a second pop.
        if (value && !IsCompleted) PopTick();
        IsCompleted = value;
        CompleteGroup.IsActive = value;
    }

    void PopTick() => Tween.Run(0f, 1f, TickSeconds, value => CompleteGroup.LocalScale = new Vector3(value), Ease.OutBack, this);
}
