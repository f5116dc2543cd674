/*
 * Runs a visit as a series of single orders on top of the shared visit states. Entering the order
 * state calls TryOrder for the first step; when nothing is open and steps remain, its update calls
 * TryReOder, which pauses and orders again.
 */
namespace Tavolix.Board;

/// <summary>Orders one set at a time, for a fixed number of steps.</summary>
public sealed class Customer : DeliveryCharacter
{
    const int ThinkMs = 3000;

    public CustomerGraphicController CustomerGraphicController { get; set; } = null!;
    public CustomerMovementController CustomerMovementController { get; set; } = null!;
    public IHandleDeliveryStep HandleDeliveryStep { get; set; } = null!;
    public int CurrentStepCount { get; private set; }
    public int MaxStepCount { get; set; } = 1;

    public bool IsCompleteStepOrders => !HasOpenOrder;
    /// <summary>
    /// With MaxStepCount 2, the first dish done gives 1 &gt;= 2, false, so another order follows;
    /// the second ends the visit.
    /// </summary>
    public override bool IsCompleteAllOrders => CurrentStepCount >= MaxStepCount && IsCompleteStepOrders;

    protected override CharacterGraphicController Graphic => CustomerGraphicController;
    protected override CharacterMovementController Movement => CustomerMovementController;
    protected override VisitEvents Events => new(GamePlayEvent.OnCustomerArrived, GamePlayEvent.OnCustomerOrder,
        GamePlayEvent.OnCustomerLeave, GamePlayEvent.OnCustomerComplete, GamePlayEvent.OnCustomerFailed,
        GameGlobalEvent.OnLoseByCustomer, GameGlobalEvent.OnClickButtonSkipCustomer);

    public override void TryActiveDeliveryCharacter(RequestOrder requestOrder, RequestOrderFunction requestOrderFunction,
        CompleteOrderFunction completeOrderFunction)
    {
        // A count left from the last visit would make this one complete before its first order.
        CurrentStepCount = 0;
        base.TryActiveDeliveryCharacter(requestOrder, requestOrderFunction, completeOrderFunction);
    }

    /// <summary>Without an order the step does not count, and the customer asks again later.</summary>
    protected override void TryOrder()
    {
        // Raised first so that the readout shows the step being ordered. It is taken back on 0
        // orders, or a failed last request would pass for a completed visit.
        CurrentStepCount++;
        HandleDeliveryStep.SetStep(CurrentStepCount, MaxStepCount);
        OrderCount = RequestOrderFunction(1, OrderData);
        if (OrderCount > 0) ShowOrders();
        else CurrentStepCount--;
    }

    protected override async ValueTask TryReOder(CancellationToken end)
    {
        Graphic.PlayThinkingAnimation();
        await Wait.Ms(ThinkMs, end);
        TryOrder();
    }
}
