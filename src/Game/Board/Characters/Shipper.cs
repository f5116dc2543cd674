namespace Tavolix.Board;

/// <summary>Orders one to three different sets at once and leaves with them.</summary>
public sealed class Shipper : DeliveryCharacter,
    CharacterState<ShipperArriveState>.IHandler, CharacterState<ShipperLeaveState>.IHandler,
    CharacterState<ShipperOrderState>.IHandler, CharacterState<ShipperSleepState>.IHandler
{
    const int SkipShipperQuest = 10;

    public ShipperGraphicController ShipperGraphicController { get; set; } = null!;
    public ShipperMovementController ShipperMovementController { get; set; } = null!;

    public ShipperSleepState ShipperSleepState => field ??= new(this);
    public ShipperArriveState ShipperArriveState => field ??= new(this);
    public ShipperOrderState ShipperOrderState => field ??= new(this);
    public ShipperLeaveState ShipperLeaveState => field ??= new(this);

    public override bool IsCompleteAllOrders => !HasOpenOrder;

    protected override CharacterGraphicController Graphic => ShipperGraphicController;
    protected override CharacterMovementController Movement => ShipperMovementController;
    protected override IAsyncState SleepState => ShipperSleepState;
    protected override IAsyncState ArriveState => ShipperArriveState;
    protected override IAsyncState LeaveState => ShipperLeaveState;

    public override void SkipDeliveryCharacter()
    {
        base.SkipDeliveryCharacter();
        QuestManager.Instance.AddQuestProgress(SkipShipperQuest, 1);
    }

    public override void SkipDeliveryCharacterImmediately()
    {
        base.SkipDeliveryCharacter();
        ClearShipper();
    }

    public void ClearShipper() => Deactivate();

    public void DeActiveShipper()
    {
        ClearShipper();
        GameGlobalEvent.CheckWin?.Invoke();
    }

    public void TryOrder()
    {
        OrderCount = RequestOrderFunction(RequestOrder.MaxOrderCount, OrderData);
        for (int i = 0; i < OrderCount; i++) OrderSlot[i].SetPosition(i, OrderCount);
        ShowOrders();
        Graphic.PopBubble();
    }

    ValueTask CharacterState<ShipperArriveState>.IHandler.OnEnter(ShipperArriveState state, CancellationToken ct) =>
        Arrive(GamePlayEvent.OnShipperArrived, ShipperOrderState, ct);

    ValueTask CharacterState<ShipperOrderState>.IHandler.OnEnter(ShipperOrderState state, CancellationToken ct)
    {
        BeginOrder();
        TryOrder();
        SetListenEventChangeTime(true);
        GamePlayEvent.OnShipperOrder?.Invoke();
        return default;
    }

    ValueTask CharacterState<ShipperOrderState>.IHandler.OnUpdate(ShipperOrderState state, CancellationToken ct)
    {
        UpdateMood();
        if (IsCompleteAllOrders || IsSkipOrder) StateMachine!.RequestTransition(ShipperLeaveState);
        return default;
    }

    ValueTask CharacterState<ShipperOrderState>.IHandler.OnExit(ShipperOrderState state, CancellationToken ct) => EndOrder(ct);

    ValueTask CharacterState<ShipperLeaveState>.IHandler.OnEnter(ShipperLeaveState state, CancellationToken ct) =>
        Leave(GamePlayEvent.OnShipperLeave, GamePlayEvent.OnShipperComplete, GamePlayEvent.OnShipperFailed, ct);

    ValueTask CharacterState<ShipperLeaveState>.IHandler.OnUpdate(ShipperLeaveState state, CancellationToken ct)
    {
        DeActiveShipper();
        return default;
    }

    protected override void OnInGameTimeChangeCallback(float deltaTime) => CountDown(deltaTime, GameGlobalEvent.OnLoseByShipper);
    protected override void OnClickButtonSkip() => AskToSkip(GameGlobalEvent.OnClickButtonSkipShipper);
}
