namespace Tavolix.Board;

/// <summary>Orders one set at a time, for a fixed number of steps.</summary>
public sealed class Customer : DeliveryCharacter,
    CharacterState<CustomerArriveState>.IHandler, CharacterState<CustomerLeaveState>.IHandler,
    CharacterState<CustomerOrderState>.IHandler, CharacterState<CustomerSleepState>.IHandler
{
    public CustomerGraphicController CustomerGraphicController { get; set; } = null!;
    public CustomerMovementController CustomerMovementController { get; set; } = null!;
    public IHandleDeliveryStep HandleDeliveryStep { get; set; } = null!;
    public int CurrentStepCount { get; private set; }
    public int MaxStepCount { get; set; } = 1;

    public CustomerSleepState CustomerSleepState => field ??= new(this);
    public CustomerArriveState CustomerArriveState => field ??= new(this);
    public CustomerOrderState CustomerOrderState => field ??= new(this);
    public CustomerLeaveState CustomerLeaveState => field ??= new(this);

    public bool IsCompleteStepOrders => !HasOpenOrder;
    public override bool IsCompleteAllOrders => CurrentStepCount >= MaxStepCount && IsCompleteStepOrders;

    protected override CharacterGraphicController Graphic => CustomerGraphicController;
    protected override CharacterMovementController Movement => CustomerMovementController;
    protected override IAsyncState SleepState => CustomerSleepState;
    protected override IAsyncState ArriveState => CustomerArriveState;
    protected override IAsyncState LeaveState => CustomerLeaveState;

    public override void TryActiveDeliveryCharacter(RequestOrder requestOrder, RequestOrderFunction requestOrderFunction, CompleteOrderFunction completeOrderFunction)
    {
        CurrentStepCount = 0;
        base.TryActiveDeliveryCharacter(requestOrder, requestOrderFunction, completeOrderFunction);
    }

    public override void SkipDeliveryCharacterImmediately()
    {
        SkipDeliveryCharacter();
        DeActiveCustomer();
    }

    public void DeActiveCustomer()
    {
        Deactivate();
        GameGlobalEvent.CheckWin?.Invoke();
    }

    /// <summary>Without an order the step does not count, and the customer asks again later.</summary>
    public void TryOrder()
    {
        HandleDeliveryStep.SetStep(++CurrentStepCount, MaxStepCount);
        OrderCount = RequestOrderFunction(1, OrderData);
        if (OrderCount > 0) ShowOrders();
        else CurrentStepCount--;
    }

    async ValueTask TryReOder(CancellationToken ct)
    {
        Graphic.PlayThinkingAnimation();
        await Wait.Ms(3000, ct);
        TryOrder();
    }

    ValueTask CharacterState<CustomerArriveState>.IHandler.OnEnter(CustomerArriveState state, CancellationToken ct) =>
        Arrive(GamePlayEvent.OnCustomerArrived, CustomerOrderState, ct);

    ValueTask CharacterState<CustomerOrderState>.IHandler.OnEnter(CustomerOrderState state, CancellationToken ct)
    {
        Graphic.PopBubble();
        BeginOrder();
        TryOrder();
        SetListenEventChangeTime(true);
        GamePlayEvent.OnCustomerOrder?.Invoke();
        return default;
    }

    ValueTask CharacterState<CustomerOrderState>.IHandler.OnUpdate(CustomerOrderState state, CancellationToken ct)
    {
        UpdateMood();
        if (IsCompleteStepOrders && !IsCompleteAllOrders && !IsSkipOrder) return TryReOder(ct);
        if (IsCompleteAllOrders || IsSkipOrder) StateMachine!.RequestTransition(CustomerLeaveState);
        return default;
    }

    ValueTask CharacterState<CustomerOrderState>.IHandler.OnExit(CustomerOrderState state, CancellationToken ct) => EndOrder(ct);

    ValueTask CharacterState<CustomerLeaveState>.IHandler.OnEnter(CustomerLeaveState state, CancellationToken ct) =>
        Leave(GamePlayEvent.OnCustomerLeave, GamePlayEvent.OnCustomerComplete, GamePlayEvent.OnCustomerFailed, ct);

    ValueTask CharacterState<CustomerLeaveState>.IHandler.OnUpdate(CustomerLeaveState state, CancellationToken ct)
    {
        DeActiveCustomer();
        return default;
    }

    protected override void OnInGameTimeChangeCallback(float deltaTime) => CountDown(deltaTime, GameGlobalEvent.OnLoseByCustomer);
    protected override void OnClickButtonSkip() => AskToSkip(GameGlobalEvent.OnClickButtonSkipCustomer);
}
