/*
 * Holds the level while the clock flies, adds the seconds read at the start only once it has
 * landed, and a second later has the level check its extra boosters.
 */
namespace Tavolix.UiLevel;

/// <summary>Adds time before the level begins.</summary>
public sealed class UseExtraTime : UseBooster
{
    public ClockFlight Clock = null!;
    /// <summary>Seconds.</summary>
    public float TotalEffect { get; private set; }

    public override Task ShowBooster()
    {
        TotalEffect = Level.GetExtraBoosterOnUse(BoosterType.ExtraTime).value;
        HoldLevel();
        return AddTime();
    }

    async Task AddTime()
    {
        await Clock.Fly();
        Level.AddRemainingTime(TotalEffect);
        await Wait.Ms(1000, Life);
        Level.CheckExtraBooster();
    }
}
