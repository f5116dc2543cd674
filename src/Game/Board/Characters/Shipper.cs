/*
 * Supplies the shipper's graphics, movement, events and way of ordering to the visit that
 * DeliveryCharacter runs. TryOrder has the request function fill OrderData, places one slot for
 * each order received and then shows them. Skipping does the base class's work first and then adds
 * one step of quest progress.
 */
namespace Tavolix.Board;

/// <summary>Orders one to three different sets at once and leaves with them.</summary>
public sealed class Shipper : DeliveryCharacter
{
    const int SkipShipperQuest = 10;

    public ShipperGraphicController ShipperGraphicController { get; set; } = null!;
    public ShipperMovementController ShipperMovementController { get; set; } = null!;

    public override bool IsCompleteAllOrders => !HasOpenOrder;

    protected override CharacterGraphicController Graphic => ShipperGraphicController;
    protected override CharacterMovementController Movement => ShipperMovementController;
    /// <summary>
    /// Built anew on each read, so it carries the handlers subscribed at that moment.
    /// </summary>
    protected override VisitEvents Events => new(GamePlayEvent.OnShipperArrived, GamePlayEvent.OnShipperOrder,
        GamePlayEvent.OnShipperLeave, GamePlayEvent.OnShipperComplete, GamePlayEvent.OnShipperFailed,
        GameGlobalEvent.OnLoseByShipper, GameGlobalEvent.OnClickButtonSkipShipper);

    public override void SkipDeliveryCharacter()
    {
        base.SkipDeliveryCharacter();
        QuestManager.Instance.AddQuestProgress(SkipShipperQuest, 1);
    }

    protected override void TryOrder()
    {
        // The orders are written from index 0 on, so the count returned also bounds the slots: two
        // orders place slots 0 and 1, each told the total of 2.
        OrderCount = RequestOrderFunction(RequestOrder.MaxOrderCount, OrderData);
        for (int i = 0; i < OrderCount; i++) OrderSlot[i].SetPosition(i, OrderCount);
        ShowOrders();
    }
}
