/*
 * Checks which reminders the game plans, when they fall due, and when the player is asked for
 * permission. Most runs begin in Asked, which launches the game on a chosen weekday and level and
 * answers the question by tapping. The plan is then read back from the run's folder through
 * ReminderPlan, after a restart or after a direct call to ScheduleNotifications. The last test
 * needs no world, as it only parses times and finds their next occurrence.
 */
using static Tavolix.Services.ServiceRuns;

namespace Tavolix.Services;

public class ReminderTests
{
    /// <summary>
    /// Consent gives 31 entries at level 8 and 19 at level 7, while a refusal gives none at any
    /// level.
    /// </summary>
    [Theory]
    [InlineData(true, 8, 7 * 4 + 3)]
    [InlineData(true, 7, 4 * 4 + 3)]        // gifts and quests are still to come
    [InlineData(false, 8, 0)]
    public void Quitting_plans_the_reminders_of_a_player_who_said_yes(bool agrees, int level, int count)
    {
        using var run = Asked(level, agrees);
        // With no lives left, a full refill takes the minutes for one heart times the full number
        // of lives, and the first reminder has to fall at that moment.
        ResourceDataSave.Instance.SetResourceValue(CurrencyType.Life, 0);
        run.World.SetFocus(false);
        run.World.SetFocus(true);
        Assert.Empty(ReminderPlan.Read(run.Folder));   // writing may take seconds, and nobody reads it before the game ends

        // The time is taken before the restart because the plan counts from the moment of
        // quitting.
        var (now, refill) = (run.Clock.GetUtcNow(), DefaultGlobalConfig.Instance.DefaultTimeFillHeart * DefaultGlobalConfig.Instance.DefaultLife);
        run.Restart();

        var plan = ReminderPlan.Read(run.Folder);
        Assert.Equal(count, plan.Count);
        // A refusal leaves the plan empty, so the entries below can't be indexed.
        if (!agrees) return;
        Assert.Contains("lives", plan[0].Text);
        Assert.Equal(now.AddMinutes(refill), plan[0].At, TimeSpan.FromSeconds(1));
        // 18.5 hours after midnight is 18:30 UTC on the starting day.
        Assert.Equal(Sandbox.DefaultStart.Date.AddHours(18.5), plan[1].At.UtcDateTime, TimeSpan.FromSeconds(1));
    }

    /// <summary>On a day whose reminder speaks of them.</summary>
    [Theory]
    [InlineData(DayOfWeek.Tuesday, "gifts")]
    [InlineData(DayOfWeek.Wednesday, "quests")]
    public void What_was_taken_today_is_not_announced_before_it_comes_again(DayOfWeek day, string kind)
    {
        using var run = Asked(level: 8, agrees: true, day);
        Assert.True(IsToday());
        if (kind == "gifts") DailyRewardManager.Instance.ClaimDailyReward(1);
        else QuestManager.Instance.QuestSaves[0].claimed.Value = true;
        Assert.False(IsToday());

        // Plans anew on each call, so a claim made in between counts. The first reminder that
        // mentions the kind is judged, and less than 24 hours ahead means today; if none mentions
        // it, First throws and the test fails.
        bool IsToday()
        {
            NotificationManager.Instance.ScheduleNotifications();
            return ReminderPlan.Read(run.Folder).First(reminder => reminder.Text.Contains(kind)).At - run.Clock.GetUtcNow() < TimeSpan.FromDays(1);
        }
    }

    [Fact]
    public void The_player_is_asked_once_the_home_page_has_shown_what_the_last_level_brought()
    {
        using var run = new EmptyWorld(content: ContentFolder.Find());
        UserProfileDataSave.Instance.Level.Value = 8;
        GameLaunch.Start(new() { DeliversReminders = true });
        // The home page sets this callback itself, so it has to be there before the test can
        // replace its neighbour and call it.
        Assert.True(run.Hand.Until(static () => ModalLevelSelectContext.Events.ShowLevelUpdateInfo is not null, 8));
        run.Hand.Seconds(1);
        // Feature progress now takes eight seconds. The question must stay away during them and
        // come within the eight that follow.
        ModalLevelSelectContext.Events.ShowFeatureProgress = static async () => await Wait.Seconds(8);
        ModalLevelSelectContext.Events.ShowLevelUpdateInfo!();
        run.Hand.Seconds(8);
        Assert.Null(Asking);
        run.Hand.Seconds(8);
        Assert.NotNull(Asking);
    }

    /// <summary>
    /// The clock and level are set before the launch, since the game reads them as it starts. Days
    /// are counted from Monday, so Tuesday adds one and Sunday, whose value is 0, goes back one.
    /// Asking is null if the question has not come after eight seconds, which fails the test here.
    /// The caller disposes of the returned world.
    /// </summary>
    static EmptyWorld Asked(int level, bool agrees, DayOfWeek day = DayOfWeek.Monday)
    {
        var run = new EmptyWorld(content: ContentFolder.Find());
        run.Clock.Now = run.Clock.Now.AddDays(day - DayOfWeek.Monday);
        UserProfileDataSave.Instance.Level.Value = level;
        GameLaunch.Start(new() { DeliversReminders = true });
        run.Hand.Seconds(8);
        run.Hand.Tap((agrees ? Asking!.BtnYes : Asking!.BtnNo).Node);
        run.Hand.Seconds(0.5);
        return run;
    }

    /// <summary>
    /// Seen from Monday 12/15 at 10:00, 10:01 is still today, but 10:00 itself has passed and moves
    /// a week on to 12/22. Sunday is the end of this week, 12/21, although its enum value is lower
    /// than Monday's. Single digits are accepted; hour 24, a seconds part or letters make the parse
    /// fail, which gives null.
    /// </summary>
    [Theory]
    [InlineData("7:5", DayOfWeek.Tuesday, "12/16 07:05")]
    [InlineData("10:01", DayOfWeek.Monday, "12/15 10:01")]
    [InlineData("10:00", DayOfWeek.Monday, "12/22 10:00")]
    [InlineData("09:00", DayOfWeek.Sunday, "12/21 09:00")]
    [InlineData("24:00", DayOfWeek.Monday, null)]
    [InlineData("7:05:00", DayOfWeek.Monday, null)]
    [InlineData("a:b", DayOfWeek.Monday, null)]
    public void The_next_time_of_a_weekly_reminder_seen_from_Monday_at_ten(string time, DayOfWeek day, string? next) =>
        Assert.Equal(next, NotificationManager.TryParseHourMinute(time, out int hour, out int minute)
            ? $"{NotificationManager.GetNextOccurrence(Sandbox.DefaultStart, day, hour, minute):MM'/'dd HH':'mm}"
            : null);
}
