using static Tavolix.Services.ServiceRuns;

namespace Tavolix.Services;

public class ReminderTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Quitting_with_the_focus_plans_the_reminders_of_a_player_who_said_yes(bool agrees)
    {
        using var run = new EmptyWorld(content: ContentFolder.Find());
        UserProfileDataSave.Instance.Level.Value = 7;
        GameLaunch.Start(new() { DeliversReminders = true });
        run.Hand.Seconds(8);
        run.Hand.Tap((agrees ? Asking!.BtnYes : Asking!.BtnNo).Node);
        run.Hand.Seconds(0.5);
        ResourceDataSave.Instance.SetResourceValue(CurrencyType.Life, 0);
        var (now, refill) = (run.Clock.GetUtcNow(), DefaultGlobalConfig.Instance.DefaultTimeFillHeart * DefaultGlobalConfig.Instance.DefaultLife);
        run.Restart();

        var plan = ReminderPlan.Read(run.Folder);
        Assert.Equal(agrees ? 7 * 4 + 3 : 0, plan.Count);
        if (!agrees) return;
        Assert.Contains("lives", plan[0].Text);
        Assert.Equal(now.AddMinutes(refill), plan[0].At, TimeSpan.FromSeconds(1));
        Assert.Equal(Sandbox.DefaultStart.Date.AddHours(18.5), plan[1].At.UtcDateTime, TimeSpan.FromSeconds(1));
    }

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
