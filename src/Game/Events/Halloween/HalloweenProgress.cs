namespace Tavolix.Events;

/// <summary>A place on the ladder: how many milestones are done, and the points inside the next one.</summary>
public readonly record struct HalloweenProgress(int Milestone, int Point)
{
    static HalloweenRewardConfig[] Ladder => HalloweenGlobalConfig.Instance.GetHalloweenRewardConfigs();

    public static HalloweenProgress Saved => new(Math.Max(HalloweenDataSave.Instance.MilestoneCurrent, 0), HalloweenDataSave.Instance.CurrentPoint);

    public bool IsFinished => Milestone >= Ladder.Length;
    /// <summary>The milestone being filled; the last one once all are done.</summary>
    public HalloweenRewardConfig Goal => Ladder[Math.Min(Milestone, Ladder.Length - 1)];

    /// <summary>Points beyond the last milestone are dropped.</summary>
    public HalloweenProgress Plus(int points)
    {
        var at = this with { Point = Point + points };
        while (!at.IsFinished && at.Point >= at.Goal.Point) at = new(at.Milestone + 1, at.Point - at.Goal.Point);
        return at.IsFinished ? at with { Point = 0 } : at;
    }

    /// <summary>The rewards of the milestones on the way to a later place.</summary>
    public IEnumerable<GameResource> RewardsUpTo(HalloweenProgress later) =>
        Ladder.Take(Milestone..later.Milestone).SelectMany(static milestone => milestone.Reward);
}
