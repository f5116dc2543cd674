/*
 * Tests which clock DateTimeManager goes by: the device's until a trusted time arrives, then that
 * time plus what has really passed. DeviceClock tells time that passes (Passed) from a clock that
 * is set differently (Turned). The other tests cover counting days between launches, the wait for
 * a server that doesn't answer, and reading a time as text.
 */
using System.Globalization;

namespace Tavolix.Shell;

public class DateTimeManagerTests
{
    /// <summary>
    /// Ten minutes past midnight, so that a launch shortly before can fall on the day before or on
    /// the same day.
    /// </summary>
    static readonly DateTime trusted = new(2026, 5, 4, 0, 10, 0, DateTimeKind.Utc);

    [Fact]
    public void A_trusted_time_runs_on_whatever_the_device_says()
    {
        var device = new DeviceClock(trusted.AddYears(-1));
        using var world = new EmptyWorld(device);
        Assert.Equal(device.GetUtcNow(), DateTimeManager.UtcNow);

        DateTimeManager.SyncWithServer(trusted);
        device.Passed = TimeSpan.FromSeconds(10);
        device.Turned = TimeSpan.FromDays(3);
        DateTimeManager.SyncWithServer(trusted.AddYears(1));
        DateTimeManager.SyncWithLocal(trusted.AddYears(2));
        // Only the ten seconds that passed count. The three days by which the clock was turned and
        // both later syncs change nothing.
        Assert.Equal(trusted.AddSeconds(10), DateTimeManager.UtcNow, TimeSpan.FromMilliseconds(1));
    }

    /// <summary>
    /// Midnights count, not spans of 24 hours: 23:50 is twenty minutes back and gives 1, 00:05
    /// gives 0, and noon on 04/30 gives 4 after barely three and a half days. No stored launch
    /// gives 0.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("05/03/2026 23:50:00", 1)]
    [InlineData("05/04/2026 00:05:00", 0)]
    [InlineData("04/30/2026 12:00:00", 4)]
    public void Midnights_since_the_last_launch_are_counted(string lastLaunch, int days)
    {
        using var world = new EmptyWorld();
        var save = GamePersistentDataSave.Instance;
        save.LastOpenAppTime = lastLaunch;
        save.OpenAppTime = lastLaunch;
        DateTimeManager.SyncWithServer(trusted);
        Assert.Equal(days, DateTimeManager.DayOffline);
    }

    [Fact]
    public void Without_an_answer_the_devices_time_has_to_do()
    {
        using var world = new EmptyWorld();
        var waiting = DateTimeManager.TrySyncWithServerAsync();
        // After about five seconds the device's time is taken, but the wait for the servers goes
        // on and ends at about 25. IsSynced stays false, as local time is not trusted.
        world.Run.Seconds(5.1);
        Assert.True(DateTimeManager.IsLocalSynced);
        world.Run.Seconds(19.8);
        Assert.False(waiting.IsCompleted);
        world.Run.Seconds(0.3);
        Assert.True(waiting.IsCompleted);
        Assert.False(DateTimeManager.IsSynced);
    }

    [Fact]
    public void A_logins_time_reads_the_same_in_every_country()
    {
        // The culture is put back in the finally block so that it can't leak into other tests.
        var before = CultureInfo.CurrentCulture;
        var dayFirst = new CultureInfo("") { DateTimeFormat = { ShortDatePattern = "dd/MM/yyyy" } };
        CultureInfo.CurrentCulture = dayFirst;
        try
        {
            using var world = new EmptyWorld();
            DateTimeManager.SyncWithServerUtcString("no time");
            Assert.False(DateTimeManager.IsSynced);
            // Read day first this would be 5 April; it has to be 4 May. The unreadable text before
            // it must not keep this one from being accepted.
            DateTimeManager.SyncWithServerUtcString("05/04/2026 00:10:00");
            Assert.Equal(trusted, DateTimeManager.ServerTimeAtSync);
        }
        finally { CultureInfo.CurrentCulture = before; }
    }
}
