using System.Numerics;

namespace Tavolix.UiMenus;

/// <summary>Coins that burst out of one place and fly to another, one after the other, each time its object is shown.</summary>
public sealed class CoinFlight : Component
{
    const int Count = 10;
    const float Burst = 150, BurstSeconds = 0.2f, FlightSeconds = 0.35f, Gap = 0.1f;


    /// <summary>Where they come from, seen from this object, which stands where they arrive.</summary>
    static readonly Vector3 origin = new(0, -700, 0);

    Node[] coins = [];

    public event Action? FirstArrived, Arrived, LastArrived;

    protected override void OnEnabled()
    {
        if (coins is []) coins = [.. Enumerable.Range(0, Count).Select(_ => Kit.Icon(Node, "coin", 84).Node)];
        for (int i = 0; i < Count; i++) Fly(i);
    }

    protected override void OnDisabled() => Tween.CancelAll(this);

    void Fly(int index)
    {
        var coin = coins[index];
        var (sin, cos) = MathF.SinCos(index * 2.4f);
        var spread = origin + new Vector3(cos, sin, 0) * Burst * (0.5f + index / (2f * Count));
        coin.IsActive = true;
        coin.LocalPosition = origin;
        Tween.Run(origin, spread, BurstSeconds, place => coin.LocalPosition = place, Ease.OutCubic, this);
        Tween.Run(spread, Vector3.Zero, FlightSeconds, place => coin.LocalPosition = place, Ease.InQuad, this,
            delay: BurstSeconds + index * Gap, onDone: () => Arrive(index));
    }

    void Arrive(int index)
    {
        coins[index].IsActive = false;
        if (index == 0) FirstArrived?.Invoke();
        Arrived?.Invoke();
        if (index == Count - 1) LastArrived?.Invoke();
    }
}
