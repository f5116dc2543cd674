namespace Tavolix.Events;

// Wins, losses and prizes.
public sealed partial class DavovuzOradManager
{
    public int maxEventPoint => GetPoint(Milestones.Count - 1);

    /// <summary>Points above the last milestone, which a loss takes away.</summary>
    public int PointAtRisk
    {
        get
        {
            int points = Math.Min(Week.curPoint + Week.tempPoint, maxEventPoint);
            return EventActive() && Week.eventStatus == EventStatus.InProgress ? points - GetLastMilestonePoint(points) : 0;
        }
    }

    /// <summary>The points at which a milestone is passed; 0 below the first.</summary>
    public int GetPoint(int index)
    {
        int sum = 0;
        for (int i = 0; i <= index && i < Milestones.Count; i++) sum += Milestones[i].winStreak;
        return sum;
    }

    public int GetLastMilestonePoint(int totalPoints) => GetPoint(PassedWith(totalPoints) - 1);

    public void SetWinPoint(int point)
    {
        if (!EventActive()) return;
        Week.startNewSeason = false;
        if (Week.eventStatus != EventStatus.InProgress || Week.curPoint >= maxEventPoint) return;
        Week.tempPoint += point;
        SaveData();
    }

    /// <summary>Commits the pending wins.</summary>
    public void SetPoint()
    {
        Commit();
        SaveData();
    }

    /// <summary>
    /// Drops the player to the last milestone that their points have reached, whether the ladder screen has shown it or not.
    /// Without a connection a loss counts as little as a win.
    /// </summary>
    public void SetLose()
    {
        if (!EventActive()) return;
        Commit();
        if (Week.eventStatus != EventStatus.InProgress || Week.curPoint >= maxEventPoint) return;
        Week.curPoint = GetLastMilestonePoint(Week.curPoint);
        Week.rankPoint = 0;
        Week.isLose = true;
        SaveData();
        FirebaseAnalyticsManager.DavovuzOradFail(Week.id);
    }

    /// <summary>Counts the prizes that committed points have earned and that are not yet claimed.</summary>
    public int GetNumbNotifi()
    {
        int count = 0, passed = Math.Max(Week.id, PassedWith(Week.curPoint));
        for (int index = 0; index < passed; index++)
            if (!Week.claimIDs.Contains(index)) count++;
        return count;
    }

    /// <summary>Turns what has happened since the ladder was last shown into milestones, and saves that before anything moves.</summary>
    /// <returns>The way to show: a fall, if points were lost, and then the climb.</returns>
    public (DavovuzOradRankPoint? Fall, List<DavovuzOradRankPoint> Climb) CheckMovePoint()
    {
        DavovuzOradRankPoint? fall = null;
        List<DavovuzOradRankPoint> climb = [];
        int at = Week.lastPoint;
        if (Week.curPoint < at)
        {
            int bottom = Math.Min(GetPoint(Week.id - 1), Week.curPoint);
            fall = new(Week.id, at, bottom, Finised: false);
            at = bottom;
        }
        while (Week.id < Milestones.Count && (at < Week.curPoint || Week.curPoint >= GetPoint(Week.id)))
        {
            int top = GetPoint(Week.id);
            int reached = Math.Min(Week.curPoint, top);
            climb.Add(new(Week.id, at, reached, Finised: reached == top));
            at = reached;
            if (at < top) break;
            FirebaseAnalyticsManager.DavovuzOradComplete(Week.id, Milestones[Week.id].winStreak);
            Week.id++;
            FirebaseAnalyticsManager.DavovuzOradStart(Week.id);
        }
        Week.lastPoint = Week.curPoint;
        Week.isLose = false;
        Week.startNewSeason = false;
        SaveData();
        return (fall, climb);
    }

    /// <summary>Grants a passed milestone's prize, once, and leaves it with the reward manager to be shown.</summary>
    public bool Claim(int index)
    {
        if (index >= Week.id || Week.claimIDs.Contains(index)) return false;
        Week.claimIDs.Add(index);
        RewardManager.Instance.AddReward(Milestones[index].Prize(), Placement, "reward_claim");
        UserProfileDataSave.Instance.LiftNServerClaim++;
        UserProfileDataSave.Instance.SaveData();
        SaveData();
        // A finished week's last prize lets the next week begin. That waits until the reward's window covers the ladder.
        untilCheck = CheckSeconds;
        return true;
    }

    /// <summary>For developers: stands the player a few wins below the first or second milestone, with nothing claimed.</summary>
    public void RandomTestdata()
    {
        Week.id = RandomSource.Shared.Range(0, 2);
        Week.claimIDs.Clear();
        Week.lastPoint = Week.curPoint = Math.Max(GetPoint(Week.id) - RandomSource.Shared.Range(1, 5), GetPoint(Week.id - 1));
    }

    /// <summary>For developers: a long climb for the ladder screen to show.</summary>
    public void RandomPoint() => Week.curPoint = Math.Min(Week.lastPoint + RandomSource.Shared.Range(30, 50), maxEventPoint);

    void Commit()
    {
        Week.curPoint = Math.Min(Week.curPoint + Week.tempPoint, maxEventPoint);
        Week.tempPoint = 0;
        Week.startNewSeason = false;
        Week.rankPoint = Week.curPoint - GetLastMilestonePoint(Week.curPoint);
    }

    int PassedWith(int points)
    {
        int passed = 0;
        while (passed < Milestones.Count && points >= GetPoint(passed)) passed++;
        return passed;
    }
}
