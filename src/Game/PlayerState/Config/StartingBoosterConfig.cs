namespace Tavolix.PlayerState;

/// <summary>The two boosters that can be taken along into a level.</summary>
public sealed class StartingBoosterConfig
{
    public int DefaultUnlockBoosterStartPack = 16;
    public int DefaultUnlockBoosterStartTime = 21;
    /// <summary>In seconds.</summary>
    public int DefaultBoosterStartTimeIncrease = 30;
    public int DefaultBoosterStartPackCost = 300;
    public int DefaultBoosterStartTimeCost = 300;
}
