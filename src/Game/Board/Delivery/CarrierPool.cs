namespace Tavolix.Board;

/// <summary>Carriers of one kind. They take turns, and none is called back from its way: if all are out, there will be one more.</summary>
public sealed class CarrierPool(string template, Node parent, Particles sparkle)
{
    readonly List<DeliveryMotion> carriers = [];
    int next;

    public DeliveryMotion Next()
    {
        for (int i = 0; i < carriers.Count; i++)
        {
            var carrier = carriers[(next + i) % carriers.Count];
            if (carrier.IsInFlight) continue;
            next = (next + i + 1) % carriers.Count;
            return carrier;
        }
        var added = Template.Find(template).Create<DeliveryMotion>(parent);
        added.Sparkle = sparkle;
        carriers.Add(added);
        next = 0;
        return added;
    }

    public void Abandon()
    {
        foreach (var carrier in carriers) carrier.Abandon();
    }
}
