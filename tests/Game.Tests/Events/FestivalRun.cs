using Tavolix.Stage;

namespace Tavolix.Events;

/// <summary>The real game at home, online, with the events of one fixed week.</summary>
static class FestivalRun
{
    /// <summary>In a week of the Halloween offer, on the third day of a season.</summary>
    public static readonly DateTime Wednesday = new(2026, 10, 14, 12, 0, 0);

    /// <param name="remote">Values that take the shipped ones' place.</param>
    public static GameRun Start(int level = 20, string remote = "{}", DateTime? now = null, Action<GameRun>? before = null)
    {
        var run = new GameRun(new Options { Level = level, Online = true, Clock = new DeviceClock(now ?? Wednesday) },
            () => World.Current.Preferences.SetText(FirebaseRemoteConfigManager.LastAnswerKey, remote));
        before?.Invoke(run);
        return run.Started().Calm();
    }

    public static GameRun Relaunch(this GameRun run, double daysLater = 0)
    {
        run.Skip(TimeSpan.FromDays(daysLater));
        run.Play("restart");
        return run.Calm();
    }

    /// <summary>Closes the offer that opens by itself.</summary>
    static GameRun Calm(this GameRun run)
    {
        run.Hand.Seconds(3);
        Assert.InRange(GameWindows.Modals.Modals.Count, 0, 1);
        if (HomeRun.Modal is not null) run.Play("key Escape; wait 1");
        return run;
    }
}
