using System.Diagnostics.CodeAnalysis;

namespace Tavolix.Board;

/// <summary>
/// What customers and shippers share: they walk in, order, count down with the level's clock, take what is delivered and walk
/// out. Walks and pauses follow the frames instead, so they go on while the level is paused.
/// </summary>
public abstract partial class DeliveryCharacter : CachedComponent, IDeliveryCharacter
{
    const int SecondsPerOrder = 45;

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
    protected abstract VisitEvents Events { get; }

    public bool HasOpenOrder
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

    public virtual void TryActiveDeliveryCharacter(RequestOrder requestOrder, RequestOrderFunction requestOrderFunction,
        CompleteOrderFunction completeOrderFunction)
    {
        InitStateMachine();
        RequestOrder = requestOrder;
        RequestOrderFunction = requestOrderFunction;
        this.completeOrderFunction = completeOrderFunction;
        // Else the orders of the last visit would still take deliveries.
        OrderCount = 0;
        IsSkipOrder = false;
        SkipCharacterButton.SetActive(true).SetInteract(true);
        Node.IsActive = true;
        Movement.StandOutside();
        Graphic.SetActive(true);
        Graphic.SetBubbleActive(false);
        StateMachine.RequestTransition(Arrive);
    }

    [MemberNotNull(nameof(StateMachine))]
    void InitStateMachine()
    {
        StateMachine = new AsyncStateMachine();
        StateMachine.RegisterState(Sleep);
        StateMachine.Run();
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
        if (OrderCount > 0 && IsCompleteAllOrders) SkipCharacterButton.SetInteract(false).SetActive(false);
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
        if (StateMachine?.IsCurrentState(Leave) == false) Graphic.PlayHappyAnimation();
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

    public void SkipDeliveryCharacterImmediately()
    {
        SkipCharacterButton.SetInteract(false);
        Deactivate();
    }

    /// <summary>Asks for what the visit begins with.</summary>
    protected abstract void TryOrder();

    /// <summary>All that was asked for is on its way, but the visit is not over.</summary>
    protected virtual ValueTask TryReOder(CancellationToken end) => default;

    /// <summary>The countdown: it stands still while nothing is open, and says again with each tick that time has run out.</summary>
    void OnInGameTimeChangeCallback(float deltaTime)
    {
        if (!HasOpenOrder || IsSkipOrder) return;
        WaitTime -= deltaTime;
        HandleDeliveryTime.SetTime(WaitTime);
        if (WaitTime <= 0) Events.Lost?.Invoke();
    }

    void SetListenEventChangeTime(bool value)
    {
        if (startListenEvent == value) return;
        startListenEvent = value;
        if (value) GamePlayEvent.OnInGameTimeChangeCallback += OnInGameTimeChangeCallback;
        else GamePlayEvent.OnInGameTimeChangeCallback -= OnInGameTimeChangeCallback;
    }

    void OnClickButtonSkip()
    {
        // The button has switched itself off with the tap.
        bool isTooEarly = GamePlayManager.Instance.IsBlockUserAction;
        SkipCharacterButton.SetInteract(isTooEarly);
        if (!isTooEarly) Events.SkipAsked?.Invoke(SkipDeliveryCharacter, () => SkipCharacterButton.SetInteract(true));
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
    void UpdateMood()
    {
        if (OrderCount == 0 || animFunctionIndex >= moodTransitions.Length
            || WaitTime > MaxWaitTime * moodTransitions[animFunctionIndex].TimeThreshold) return;
        moodTransitions[animFunctionIndex++].AnimationAction();
    }

    void Deactivate()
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
