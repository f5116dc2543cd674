namespace Tavolix.Board;

/// <summary>
/// Decides where a set goes that leaves the board: to the character who waits for it, else onto a plate that leaves. It counts
/// the sets, and calls the next shipper or customer when the level says so.
/// </summary>
public sealed partial class DeliveryManager : Singleton<DeliveryManager>
{
    const int DeliveryQuest = 5, MaxShipperOrders = 3;

    public CarrierPool DeliveryDisk { get; private set; } = null!;
    public CarrierPool DeliveryBox { get; private set; } = null!;
    public CarrierPool DeliveryPack { get; private set; } = null!;
    public CarrierPool SpecialDeliveryBox { get; private set; } = null!;
    /// <summary>Where a plate goes that nobody waits for.</summary>
    public Node EndDiskPosition { get; private set; } = null!;
    public Shipper[] Shipper { get; private set; } = [];
    public Customer[] Customer { get; private set; } = [];
    public IDeliveryCharacter? CurrentDeliveryCharacter { get; private set; }

    int currentShipperIndex, currentCustomerIndex;
    Node counter = null!;
    ServingBell bell = null!;

    /// <summary>Whether nobody waits for a set that they have asked for. Wishes not yet spoken don't count: they may never come.</summary>
    public bool IsCharacterDeliveryComplete => CurrentDeliveryCharacter is null or { HasOpenOrder: false } or { IsSkipOrder: true };

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance != this) return;
        counter = new Node("Counter", Node);
        counter.Add<AtCounter>();
        bell = ServingBell.Build(counter);
        EndDiskPosition = new Node("EndDiskPosition", counter) { LocalPosition = new(3.2f, 0.6f, 0) };
        Customer = [.. People.Customers.Select(name => Invite<Customer>(name))];
        Shipper = [.. People.Shippers.Select(name => Invite<Shipper>(name))];
        var sparkle = Template.Find("DeliverySparkle").Create<Particles>(Node);
        DeliveryDisk = PoolOf("DeliveryDisk");
        DeliveryBox = PoolOf("DeliveryBox");
        DeliveryPack = PoolOf("DeliveryPack");
        SpecialDeliveryBox = PoolOf("SpecialDeliveryBox");
        GamePlayEvent.OnDelivery += Delivery;

        CarrierPool PoolOf(string template) => new(template, Node, sparkle);
    }

    protected override void OnDestroyed() => GamePlayEvent.OnDelivery -= Delivery;

    T Invite<T>(string template) where T : DeliveryCharacter => Template.Find(template).Create(counter).GetInChildren<T>(alsoInactive: true)!;

    // The win test runs while the set still flies, so whoever gets it has marked its order by then.
    public void Delivery(DeliveryInfo deliveryInfo)
    {
        FindTargetToDelivery(deliveryInfo);
        AfterDeliveryComplete();
        GameGlobalEvent.OnCompleteOrder?.Invoke();
        GameGlobalEvent.CheckWin?.Invoke();
    }

    public void FindTargetToDelivery(DeliveryInfo deliveryInfo)
    {
        if (!TryDeliveryByShipper(deliveryInfo)) NormalDelivery(deliveryInfo);
    }

    public bool TryDeliveryByShipper(DeliveryInfo deliveryInfo)
    {
        if (CurrentDeliveryCharacter is not { } character || !character.CanTakeDelivery(deliveryInfo)) return false;
        GetDeliveryBehaviour(deliveryInfo)
            .WithDeliveryInfo(deliveryInfo)
            .WithEndPosition(character.TakeDeliveryTransform.Position)
            .WithOnStart(character.OnTakeDeliveryBegin)
            .WithOnComplete(character.OnTakeDeliveryEnd)
            .Delivery();
        return true;
    }

    public void NormalDelivery(DeliveryInfo deliveryInfo) =>
        GetDeliveryBehaviour(deliveryInfo).WithDeliveryInfo(deliveryInfo).WithEndPosition(EndDiskPosition.Position)
            .WithOnComplete(_ => bell.Ring()).Delivery();

    public IDeliveryBehaviour GetDeliveryBehaviour(DeliveryInfo deliveryInfo) => (
        deliveryInfo.IsUsingBox ? DeliveryBox
        : deliveryInfo.IsUsingPack ? DeliveryPack
        : deliveryInfo.IsUsingSpecialBox ? SpecialDeliveryBox
        : DeliveryDisk).Next();

    public void AfterDeliveryComplete()
    {
        var level = GamePlayManager.Instance.CurrentLevel!;
        level.IncreaseSkewerResolveCount();
        if (level.CanActivateShipper()) TryActivateShipper();
        else if (level.CanActivateCustomer()) TryActivateCustomer();
        QuestManager.Instance.AddQuestProgress(DeliveryQuest, 1);
    }

    public void TryActivateShipper()
    {
        if (CurrentDeliveryCharacter is null) Activate(Shipper, ref currentShipperIndex, GameStaticData.Random.Next(1, MaxShipperOrders + 1));
    }

    public void TryActivateCustomer()
    {
        if (CurrentDeliveryCharacter is null) Activate(Customer, ref currentCustomerIndex, 1);
    }

    void Activate(DeliveryCharacter[] characters, ref int index, int maxOrderCount)
    {
        var character = characters[index];
        index = (index + 1) % characters.Length;
        CurrentDeliveryCharacter = character;
        character.TryActiveDeliveryCharacter(new RequestOrder(maxOrderCount), TryRequestOrder, CompleteOrder);
    }

    public void CompleteOrder() => CurrentDeliveryCharacter = null;

    public void TrySkipDeliveryCharacter() => CurrentDeliveryCharacter?.SkipDeliveryCharacter();

    /// <summary>For a board that is cleared away: what is still on its way must not touch the next one.</summary>
    public void TrySkipDeliveryCharacterImmediately()
    {
        CurrentDeliveryCharacter?.SkipDeliveryCharacterImmediately();
        foreach (var carriers in (ReadOnlySpan<CarrierPool>)[DeliveryDisk, DeliveryBox, DeliveryPack, SpecialDeliveryBox]) carriers.Abandon();
    }
}
