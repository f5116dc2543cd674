/*
 * Asks once for permission to remind the player, and turns game state into a stored plan on
 * quitting. The answer is kept under PermissionKey; a yes creates the notifications object, and
 * without that object nothing is scheduled. ScheduleNotifications empties it, lets the three
 * Schedule methods fill it through Send, and stores the result. Send expects trusted time: the
 * weekly messages are worked out in the device's local time and converted by Trusted, while the
 * others count from the trusted clock directly.
 */
using System.Globalization;

namespace Tavolix.Services;

/// <summary>
/// Plans the reminders when the game ends: the week's messages, one for full lives, and two for a long absence.
/// Only for a player who said yes, and only where they can be delivered.
/// </summary>
public sealed class NotificationManager : DDOLSingleton<NotificationManager>
{
    public const string PermissionKey = "getPers";
    const string TitleMessage = "Tavolix";
    const int Weeks = 4, LifeText = 434, LifeTexts = 2, WeekAwayText = 457, FortnightAwayText = 458, GiftsText = 471, QuestsText = 472;
    /// <summary>How long the home screen has to be free of windows before the player is asked.</summary>
    const double CalmSeconds = 3;

    /// <summary>
    /// Null until a yes is known, from this launch or an earlier one.
    /// </summary>
    AndroidNotifications? notifications;

    static bool IsSwitchedOn => DefaultGlobalConfig.Instance.EnableLocalNotification;

    protected override void OnFirstRun()
    {
        Node.World.Quitting += ScheduleNotifications;
        CheckAndLogNotificationIntent().Forget();
        if (LaunchOptions.Current.DeliversReminders) SetUpPermission().Forget();
    }

    protected override void OnDestroyed() => Node.World.Quitting -= ScheduleNotifications;

    async Task SetUpPermission()
    {
        var preferences = Node.World.Preferences;
        if (!preferences.Has(PermissionKey))
        {
            await WaitForCalm();
            // If the game ends before the answer, the await throws and no preference is written,
            // so the next launch asks again.
            preferences.SetInt(PermissionKey, await AndroidNotifications.RequestPermiss() ? 1 : 0);
        }
        if (preferences.GetInt(PermissionKey) == 1) notifications = new();
    }

    ValueTask WaitForCalm()
    {
        double since = Time.UnscaledNow;
        return Wait.Until(() =>
        {
            // Each check that finds the home screen busy moves the start to now, so the calm
            // seconds must be unbroken.
            if (!IsSwitchedOn || !LoadingManager.Instance.IsLoadingComplete || !UnaskedWindow.IsHomeCalm) since = Time.UnscaledNow;
            return Time.UnscaledNow - since >= CalmSeconds;
        }, Life);
    }

    async Task CheckAndLogNotificationIntent()
    {
        if (Node.World.OpeningNotification is not var (id, channel)) return;
        Log.Info($"[NotificationManager] App được mở từ notification ID: {id}");
        Log.Info($"[NotificationManager] Channel: {channel}");
        await Wait.Until(() => FirebaseRemoteConfigManager.IsReady, Life);
        FirebaseAnalyticsManager.OpenAppFromNotification();
        Log.Info("[NotificationManager] Đã bắn Firebase event: open_app_from_notification");
    }

    public void ScheduleNotifications()
    {
        if (!IsSwitchedOn || notifications is null) return;
        // The list outlives a call, so without this a second call would plan the same reminders
        // twice.
        notifications.ClearNoti();
        ScheduleWeeks();
        ScheduleLives();
        ScheduleReturn(WeekAwayText, days: 7);
        ScheduleReturn(FortnightAwayText, days: 14);
        notifications.Store();
    }

    void ScheduleWeeks()
    {
        // An empty time leaves a detail out silently; a malformed one is logged, and the rest are
        // still planned.
        foreach (var day in DailyNotificationGlobalConfig.Instance.dailyNotificationRewards)
            foreach (var detail in day.dailyNotificationDetails.Where(detail => detail.time != ""))
            {
                if (!TryParseHourMinute(detail.time, out int hour, out int minute))
                {
                    Log.Error($"Invalid time format for daily notification: {detail.time}");
                    continue;
                }
                // The weeks are added to local time, and Trusted takes the offset of each date, so
                // the hour on the clock stays the same when summer time begins or ends.
                var first = GetNextOccurrence(Time.DeviceNow, day.day, hour, minute);
                for (int week = 0; week < Weeks; week++)
                {
                    var at = first.AddDays(7 * week);
                    // Checked for each week separately: today's message may drop out while those
                    // of the coming weeks stay.
                    if (IsThere(detail.indexNotification, at)) Send(detail.indexNotification, Trusted(at));
                }
            }
    }

    /// <summary>Gifts and quests are announced only to a player who has them, and today's only while none of them has been taken.</summary>
    static bool IsThere(int textId, DateTime local)
    {
        if (textId is not (GiftsText or QuestsText)) return true;
        if (!GameFeatureManager.Instance.IsFeatureUnlocked(FeatureName.Quest)) return false;
        var gifts = DailyRewardManager.Instance;
        // The day of the gifts is compared by the trusted clock, that of the quests by the
        // device's.
        return textId == GiftsText
            ? Trusted(local).Date > gifts.Today || gifts.DailyRewardClaimed.Value == 0
            : local.Date > Time.DeviceNow.Date || !QuestManager.Instance.QuestSaves.Exists(static quest => quest.claimed);
    }

    /// <summary>The trusted time at which the device's clock shows a local time.</summary>
    static DateTime Trusted(DateTime local) =>
        DateTimeManager.UtcNow + (local - Time.Device.LocalTimeZone.GetUtcOffset(local) - Time.Device.GetUtcNow().UtcDateTime);

    void ScheduleLives()
    {
        var config = DefaultGlobalConfig.Instance;
        float lives = ResourceDataSave.Instance.GetReactiveValue(CurrencyType.Life);
        // The time until all missing lives are back: with 5 lives at most, none left and 30
        // minutes for each, it is 150.
        float minutes = config.DefaultTimeFillHeart * (config.DefaultLife - lives);
        // Only a player who is out of lives is reminded; a fraction that rounds to 0, such as 0.4,
        // counts as none.
        if (PlayerResourceManager.Instance.HasInfiniteLife || MathF.Round(lives) != 0 || minutes <= 0) return;
        // The cast cuts 0.8 minutes to 0, and SendNotification drops a time that is not in the
        // future, hence at least one minute.
        Send(RandomSource.Shared.Range(LifeText, LifeText + LifeTexts), DateTimeManager.UtcNow.AddMinutes(Math.Max(1, (int)minutes)));
    }

    void ScheduleReturn(int textId, int days)
    {
        var at = DateTimeManager.UtcNow.AddDays(days);
        Send(textId, at);
        Log.Info($"Scheduled {days}-day offline notification at {at:u}");
    }

    void Send(int textId, DateTime at)
    {
        // A text that is empty plans nothing. The object is not null here because
        // ScheduleNotifications returns early when it is.
        if (GameManager.Instance.GetTextData(textId).textValue is { Length: > 0 } text) notifications!.SendNotification(TitleMessage, text, at);
    }

    public static bool TryParseHourMinute(string time, out int hour, out int minute)
    {
        hour = minute = 0;
        // "9:05" gives 9 and 5; "9", "24:00" and "9:05:00" fail. After a failure the out values
        // may hold a rejected number, such as 24, so use them only on true.
        return time.Split(':') is [var hours, var minutes]
            && int.TryParse(hours, CultureInfo.InvariantCulture, out hour) && hour is >= 0 and < 24
            && int.TryParse(minutes, CultureInfo.InvariantCulture, out minute) && minute is >= 0 and < 60;
    }

    /// <summary>Always later than now.</summary>
    public static DateTime GetNextOccurrence(DateTime now, DayOfWeek dayOfWeek, int hour, int minute)
    {
        // Adding 7 keeps the remainder from going negative: from Wednesday (3) to Sunday (0) is (0
        // - 3 + 7) % 7 = 4 days.
        var candidate = now.Date.AddDays((dayOfWeek - now.DayOfWeek + 7) % 7).Add(new(hour, minute, 0));
        // On the same weekday the time may have passed or be exactly now; both move to next week.
        return candidate > now ? candidate : candidate.AddDays(7);
    }
}
