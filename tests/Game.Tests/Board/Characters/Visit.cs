/*
 * Lets a test send a customer or a shipper through a whole visit and read back what was announced,
 * in order. Begin hands over the orders, Seconds moves the world and the level's clock together,
 * Deliver brings a set, and Told returns the diary and empties it. The constructor subscribes
 * before any visit starts, so nothing is missed. Customers and shippers write the same words,
 * which lets the tests treat both alike.
 */
namespace Tavolix.Board;

/// <summary>The real street with its people, a level's clock turned by hand, and a diary of what a visit tells the others.</summary>
sealed class Visit : BoardWorld
{
    readonly List<string> diary = [];
    bool isClockRunning = true;

    public Visit()
    {
        GamePlayEvent.OnCustomerArrived += () => diary.Add("arrived");
        GamePlayEvent.OnCustomerOrder += () => diary.Add("orders");
        GamePlayEvent.OnCustomerLeave += () => diary.Add("leaves");
        GamePlayEvent.OnCustomerComplete += () => diary.Add("complete");
        GamePlayEvent.OnCustomerFailed += () => diary.Add("failed");
        GamePlayEvent.OnShipperArrived += () => diary.Add("arrived");
        GamePlayEvent.OnShipperOrder += () => diary.Add("orders");
        GamePlayEvent.OnShipperLeave += () => diary.Add("leaves");
        GamePlayEvent.OnShipperComplete += () => diary.Add("complete");
        GamePlayEvent.OnShipperFailed += () => diary.Add("failed");
        GameGlobalEvent.OnCompleteCharacterDelivery += () => diary.Add("served");
        GameGlobalEvent.OnLoseByCustomer += () => diary.Add("lost");
        GameGlobalEvent.OnLoseByShipper += () => diary.Add("lost");
        GameGlobalEvent.CheckWin += () => diary.Add("check win");
    }

    public Customer Customer => DeliveryManager.Instance.Customer[0];
    public Shipper Shipper => DeliveryManager.Instance.Shipper[0];

    /// <summary>
    /// The visitor fetches the orders through the first callback, which copies no more than it has
    /// room for and returns how many there were. The second is called when the visit is over.
    /// </summary>
    public void Begin(DeliveryCharacter character, params OrderData[] orders) => character.TryActiveDeliveryCharacter(
        new RequestOrder(orders.Length),
        (max, into) =>
        {
            int count = Math.Min(max, orders.Length);
            orders.AsSpan(0, count).CopyTo(into);
            return count;
        },
        () => diary.Add("gone"));

    /// <summary>
    /// Goes frame by frame, the world first and then the clock. A rest shorter than a frame still
    /// takes a whole one, and zero or less does nothing.
    /// </summary>
    public void Seconds(double seconds)
    {
        for (; seconds > 0; seconds -= Driver.FrameSeconds)
        {
            Run.Frames();
            if (isClockRunning) GamePlayEvent.OnInGameTimeChangeCallback?.Invoke(Driver.FrameSeconds);
        }
    }

    /// <summary>
    /// Only the level's clock stops, for the rest of the visit; Seconds still moves the people.
    /// </summary>
    public void StopClock() => isClockRunning = false;

    public string Told()
    {
        string told = string.Join(", ", diary);
        diary.Clear();
        return told;
    }

    /// <summary>A set that flies in: the order is taken at once, the set lands later.</summary>
    public void Deliver(DeliveryCharacter to, int id, bool isSpicy = false)
    {
        var set = new DeliveryInfo { SkewerID = id, IsSpicy = isSpicy, Skewers = [] };
        to.OnTakeDeliveryBegin(set);
        // The flight takes time from the clock too, so 0.8 seconds have to be allowed for when
        // waiting times are compared.
        Seconds(0.8);
        to.OnTakeDeliveryEnd(set);
    }
}
