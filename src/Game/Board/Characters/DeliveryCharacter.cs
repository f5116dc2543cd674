namespace Tavolix.Board;

/// <summary>
/// What customers and shippers share: they walk in, order, count down with the level's clock, take what is delivered and walk
/// out. Walks and pauses follow the frames instead, so they go on while the level is paused.
/// </summary>
public abstract class DeliveryCharacter : CachedComponent, IDeliveryCharacter
{
    protected const int SecondsPerOrder = 45;

    int animFunctionIndex;
    bool startListenEvent;
    AnimationThreshold[] moodTransitions = [];
    CompleteOrderFunction? completeOrderFunction;

    public OrderSlot[] OrderSlot { get; set; } = [];
    public IHandleDeliveryTime HandleDeliveryTime { get; set; } = null!;
    public SkipCharacterButton SkipCharacterButton { get; set; } = null!;
    public Node TakeDeliveryTransform { get; set; } = null!;

    public RequestOrder RequestOrder { get; private set; }
    public AsyncStateMachine? StateMachine { get; private set; }
    public OrderData[] OrderData { get; } = new OrderData[3];
    public int OrderCount { get; protected set; }
    /// <summary>Seconds of the level's clock that are left.</summary>
    public float WaitTime { get; private set; }
    public float MaxWaitTime { get; private set; }
    public bool IsSkipOrder { get; private set; }
    protected RequestOrderFunction RequestOrderFunction { get; private set; } = null!;

    public abstract bool IsCompleteAllOrders { get; }
    protected abstract CharacterGraphicController Graphic { get; }
    protected abstract CharacterMovementController Movement { get; }
    protected abstract IAsyncState SleepState { get; }
    protected abstract IAsyncState ArriveState { get; }
    protected abstract IAsyncState LeaveState { get; }

    /// <summary>Whether something that was asked for is not yet on its way.</summary>
    protected bool HasOpenOrder
    {
        get
        {
            for (int i = 0; i < OrderCount; i++)
                if (!OrderData[i].IsCompleted) return true;
            return false;
        }
    }

    protected override void OnCreated()
    {
        SkipCharacterButton.AddListener(OnClickButtonSkip);
        moodTransitions =
        [
            new(CharacterMood.Happy, 0.8f, Graphic.PlayHappyAnimation),
            new(CharacterMood.Thinking, 0.5f, Graphic.PlayThinkingAnimation),
            new(CharacterMood.Angry, 0.1f, LosePatience),
        ];
    }

    protected override void OnDestroyed()
    {
        SkipCharacterButton.RemoveListener(OnClickButtonSkip);
        StateMachine?.Stop();
        SetListenEventChangeTime(false);
    }

    public virtual void TryActiveDeliveryCharacter(RequestOrder requestOrder, RequestOrderFunction requestOrderFunction, CompleteOrderFunction completeOrderFunction)
    {
        StateMachine = new AsyncStateMachine();
        StateMachine.RegisterState(SleepState);
        StateMachine.Run();
        (RequestOrder, RequestOrderFunction, this.completeOrderFunction) = (requestOrder, requestOrderFunction, completeOrderFunction);
        // Else the orders of the last visit would still take deliveries.
        OrderCount = 0;
        IsSkipOrder = false;
        SkipCharacterButton.SetInteract(true);
        Node.IsActive = true;
        Graphic.SetActive(true);
        Graphic.SetBubbleActive(false);
        StateMachine.RequestTransition(ArriveState);
    }

    public bool CanTakeDelivery(DeliveryInfo deliveryInfo)
    {
        for (int i = 0; i < OrderCount; i++)
            if (!OrderData[i].IsCompleted && Matches(OrderData[i], deliveryInfo)) return true;
        return false;
    }

    // Taken as soon as the flight starts, so that a second set of the kind cannot claim the same order.
    public void OnTakeDeliveryBegin(DeliveryInfo deliveryInfo)
    {
        for (int i = 0; i < OrderCount; i++)
            if (Matches(OrderData[i], deliveryInfo)) OrderData[i].IsCompleted = true;
    }

    public void OnTakeDeliveryEnd(DeliveryInfo deliveryInfo)
    {
        bool isMine = false;
        for (int i = 0; i < OrderCount; i++)
        {
            if (!Matches(OrderData[i], deliveryInfo)) continue;
            OrderData[i].IsCompleted = isMine = true;
            OrderSlot[i].SetComplete(true);
        }
        if (!isMine) return;
        GamePlayEvent.OnGuestServed?.Invoke();
        if (StateMachine?.IsCurrentState(LeaveState) == false) Graphic.PlayHappyAnimation();
    }

    void LosePatience()
    {
        Graphic.PlayAngryAnimation();
        GamePlayEvent.OnGuestImpatient?.Invoke();
    }

    public virtual void SkipDeliveryCharacter()
    {
        IsSkipOrder = true;
        SkipCharacterButton.SetInteract(false);
    }

    public abstract void SkipDeliveryCharacterImmediately();

    /// <summary>The countdown: it stands still while nothing is open, and says again with each tick that time has run out.</summary>
    protected void CountDown(float deltaTime, Action? onLose)
    {
        if (!HasOpenOrder || IsSkipOrder) return;
        WaitTime -= deltaTime;
        HandleDeliveryTime.SetTime(WaitTime);
        if (WaitTime <= 0) onLose?.Invoke();
    }

    protected abstract void OnInGameTimeChangeCallback(float deltaTime);

    protected void SetListenEventChangeTime(bool value)
    {
        if (startListenEvent == value) return;
        startListenEvent = value;
        if (value) GamePlayEvent.OnInGameTimeChangeCallback += OnInGameTimeChangeCallback;
        else GamePlayEvent.OnInGameTimeChangeCallback -= OnInGameTimeChangeCallback;
    }

    protected abstract void OnClickButtonSkip();

    protected void AskToSkip(Action<Action, Action>? request)
    {
        if (GamePlayManager.Instance.IsBlockUserAction)
        {
            SkipCharacterButton.SetInteract(true);
            return;
        }
        SkipCharacterButton.SetInteract(false);
        request?.Invoke(SkipDeliveryCharacter, SkipFail);
    }

    void SkipFail() => SkipCharacterButton.SetInteract(true);

    protected async ValueTask Arrive(Action? arrived, IAsyncState next, CancellationToken ct)
    {
        Graphic.SetRotate(1);
        Graphic.PlayMoveAnimation();
        arrived?.Invoke();
        Movement.Arrive(out float duration);
        await Wait.Ms(MathF.Ceiling(duration * 1000), ct);
        StateMachine!.RequestTransition(next);
    }

    protected void BeginOrder()
    {
        animFunctionIndex = 0;
        Graphic.PlayIdleAnimation();
    }

    protected void ShowOrders()
    {
        for (int i = 0; i < OrderSlot.Length; i++)
        {
            OrderSlot[i].SetActive(i < OrderCount);
            if (i < OrderCount) OrderSlot[i].SetOrderData(OrderData[i]).SetComplete(false);
        }
        Graphic.FitBubble(OrderCount);
        WaitTime = MaxWaitTime = OrderCount * SecondsPerOrder;
        HandleDeliveryTime.SetMaxTime(MaxWaitTime);
        if (MaxWaitTime > 0) HandleDeliveryTime.SetTime(WaitTime);
    }

    /// <summary>At most one step an update; each mood comes once a visit.</summary>
    protected void UpdateMood()
    {
        if (OrderCount == 0 || animFunctionIndex >= moodTransitions.Length || WaitTime > MaxWaitTime * moodTransitions[animFunctionIndex].TimeThreshold) return;
        moodTransitions[animFunctionIndex++].AnimationAction();
    }

    protected async ValueTask EndOrder(CancellationToken ct)
    {
        SetListenEventChangeTime(false);
        await Wait.Ms(1000, ct);
        Graphic.CleanBubble();
        await Wait.Ms(500, ct);
    }

    protected async ValueTask Leave(Action? left, Action? complete, Action? failed, CancellationToken ct)
    {
        left?.Invoke();
        if (IsCompleteAllOrders)
        {
            complete?.Invoke();
            GameGlobalEvent.OnCompleteCharacterDelivery?.Invoke();
        }
        else failed?.Invoke();
        Graphic.PlayMoveAnimation();
        Graphic.SetRotate(-1);
        Movement.Leave(out _);
        await Wait.Ms(1000, ct);
    }

    protected void Deactivate()
    {
        Node.IsActive = false;
        IsSkipOrder = false;
        Graphic.SetActive(true);
        Graphic.SetBubbleActive(false);
        completeOrderFunction?.Invoke();
        StateMachine?.Stop();
        SetListenEventChangeTime(false);
    }

    static bool Matches(in OrderData order, in DeliveryInfo delivery) =>
        order.IsSpicy == delivery.IsSpicy && order.SkewerID == delivery.SkewerID;
}
