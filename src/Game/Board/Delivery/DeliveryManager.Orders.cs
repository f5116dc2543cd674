namespace Tavolix.Board;

// Orders are made from what the player can reach soon.
public sealed partial class DeliveryManager
{
    PoolBuffer places = new(Level.MaxPlaces);

    /// <summary>
    /// Orders kinds of which a set lies in the open slots and the next layer. The more sets are delivered, the likelier it looks
    /// one layer deeper.
    /// </summary>
    public int TryRequestOrder(int maxOrder, OrderData[] orders)
    {
        int resolved = GamePlayManager.Instance.SkewerCurrentResolveAmount.Value;
        int deepest = RandomSource.Shared.Range(0, 100) < resolved ? 1 : 0;
        int count = RequestOrder(deepest, maxOrder, orders);
        return count > 0 ? count : TryRequestFullOrder(maxOrder, orders);
    }

    /// <summary>Orders any kinds of which a set is left.</summary>
    public int TryRequestFullOrder(int maxOrder, OrderData[] orders) => RequestOrder(int.MaxValue, maxOrder, orders);

    int RequestOrder(int deepest, int maxOrder, OrderData[] orders)
    {
        Span<int> available = stackalloc int[GameStaticData.MaxSkewerIndex];
        int count = CollectAvailableSkewers(deepest, available);
        ShuffleAvailableSkewers(available[..count]);
        return CreateOrders(maxOrder, orders, available[..count]);
    }

    int CollectAvailableSkewers(int deepest, Span<int> availableTable)
    {
        Span<IndexTriple> indexTable = stackalloc IndexTriple[GameStaticData.MaxSkewerIndex];
        int listed = GamePlayManager.Instance.CurrentLevel!.GetAllSkewersNonAlloc(ref places), availableCount = 0;
        for (int i = 0; i < listed && places.Holder[i].Depth <= deepest; i++)
            if (!IsAboutToLeave(places.Skewer[i], places.Holder[i]))
                CheckAndAddSkewerToIndexTable(places.Id[i], indexTable, availableTable, ref availableCount);
        return availableCount;
    }

    /// <summary>Whether it is too late to order this skewer: the player holds it already, or its set is complete.</summary>
    static bool IsAboutToLeave(Skewer? skewer, ISkewerHolder holder) => skewer == InputManager.Instance.CurrentSkewerSelect
        || skewer is { CanDelivery: true } && holder is GrillSlot slot && slot.IsBlockSelectAndDrag();

    /// <summary>Counts a skewer; the third of a kind makes that kind available.</summary>
    static void CheckAndAddSkewerToIndexTable(int skewerID, Span<IndexTriple> indexTable, Span<int> availableTable, ref int availableCount)
    {
        if (!IsValidSkewerId(skewerID) || indexTable[skewerID].IsFull) return;
        indexTable[skewerID].Add(skewerID);
        if (indexTable[skewerID].IsFull) availableTable[availableCount++] = skewerID;
    }

    static bool IsValidSkewerId(int id) => id is >= 0 and < GameStaticData.SpecialSkewerIndex;

    static void ShuffleAvailableSkewers(Span<int> available)
    {
        for (int i = 0; i < available.Length; i++)
        {
            int j = GameStaticData.Random.Next(i, available.Length);
            (available[i], available[j]) = (available[j], available[i]);
        }
    }

    static int CreateOrders(int maxOrder, OrderData[] orders, ReadOnlySpan<int> available)
    {
        int count = Math.Min(maxOrder, available.Length);
        bool hasSpicyGrill = GamePlayManager.Instance.CurrentLevel!.ActiveGrillSpicy;
        for (int i = 0; i < count; i++)
            orders[i] = new OrderData { IsSpicy = GameStaticData.Random.Next(0, 2) == 0 && hasSpicyGrill, SkewerID = available[i] };
        return count;
    }
}
