namespace Tavolix.Events;

static class EventRuns
{
    /// <summary>Runs until the events have started, and closes what has opened by itself.</summary>
    public static GameRun AtHome(this GameRun run)
    {
        run.Started().Await(static () => LoadingManager.Instance.HasLoadedEvents, "The events do not start");
        run.Hand.Seconds(3);
        if (GameWindows.Activities.IsShown<ActivityShowReward>()) run.TakeReward();
        run.Finish(GameWindows.Modals.PopAllAsync());
        run.Hand.Seconds(1);
        return run;
    }
}
