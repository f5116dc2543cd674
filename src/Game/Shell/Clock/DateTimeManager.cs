using System.Globalization;

namespace Tavolix.Shell;

/// <summary>
/// The clock that lives, offers and events go by. Once a trusted source has told the time, it runs on by itself, whatever the
/// player does to the clock of the device.
/// </summary>
public static class DateTimeManager
{
    const int Tries = 5;
    const double SecondsPerTry = 5;

    sealed class State
    {
        public DateTime ServerTimeAtSync;
        public double LocalTimeAtSync;
        public bool IsSynced, IsLocalSynced;
        public int DayOffline;
    }

    static readonly PerWorld<State> current = new(() => new());
    static State Now => current.Value;

    public static DateTime ServerTimeAtSync => Now.ServerTimeAtSync;
    /// <summary>The moment of the sync, in seconds of a counter that the player cannot set.</summary>
    public static double LocalTimeAtSync => Now.LocalTimeAtSync;
    public static bool IsSynced => Now.IsSynced;
    /// <summary>The device's own time was taken for want of a better one.</summary>
    public static bool IsLocalSynced => Now.IsLocalSynced;
    /// <summary>Midnights (UTC) between the last visit and this one. A launch is a visit, and so is a day's first press in a game left open.</summary>
    public static int DayOffline => Now.DayOffline;

    public static DateTime UtcNow => IsSynced ? ServerTimeAtSync.AddSeconds(SecondsRunning - LocalTimeAtSync) : DeviceUtcNow;

    static DateTime DeviceUtcNow => Time.Device.GetUtcNow().UtcDateTime;
    static double SecondsRunning => Time.Device.GetElapsedTime(0).TotalSeconds;

    /// <summary>The first trusted time of a launch holds.</summary>
    public static void SyncWithServer(DateTime serverTime)
    {
        if (IsSynced) return;
        Now.ServerTimeAtSync = serverTime;
        Now.LocalTimeAtSync = SecondsRunning;
        Now.IsSynced = true;
        CalculateOfflineTime();
        FollowVisits().Forget();
    }

    public static void SyncWithLocal(DateTime localTime)
    {
        if (IsSynced) return;
        Now.ServerTimeAtSync = localTime;
        Now.LocalTimeAtSync = SecondsRunning;
        Now.IsLocalSynced = true;
    }

    /// <summary>Takes the time that came with a reply of the servers.</summary>
    public static void SyncWithServerUtcString(string? serverTimeUtc)
    {
        if (string.IsNullOrEmpty(serverTimeUtc)) return;
        const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        if (DateTime.TryParse(serverTimeUtc, CultureInfo.InvariantCulture, utc, out var time))
        {
            SyncWithServer(time);
            ServerLogger.Log($"[TrustedTime] Synced from External Login: {time:o}");
        }
        else ServerLogger.LogWarning($"[TrustedTime] Cannot parse serverTimeUtc: {serverTimeUtc}");
    }

    public static async Task TryGetTimeFromGoogle()
    {
        try
        {
            var time = await GoogleTime.GetUtcTime();
            ServerLogger.Log($"[TrustedTime] Synced from Google: {time:o}");
            SyncWithServer(time);
        }
        catch (Exception failure)
        {
            ServerLogger.LogWarning($"[TrustedTime] Cannot get time from Google: {failure}");
        }
    }

    /// <summary>Waits until there is a trusted time, but not for ever.</summary>
    public static async Task TrySyncWithServerAsync()
    {
        for (int left = Tries; left > 0 && !IsSynced; left--)
        {
            double end = Time.Now + SecondsPerTry;
            await Wait.Until(() => IsSynced || Time.Now >= end);
            if (left == Tries) SyncWithLocal(DeviceUtcNow);
        }
    }

    // In a game that is left open, midnight alone is no visit: the player's next press or key is.
    static async Task FollowVisits()
    {
        while (true)
        {
            var today = UtcNow.Date;
            await Wait.Until(() => World.Current.Input is { WasPressed: true } or { Keys.Count: > 0 } && UtcNow.Date != today);
            CalculateOfflineTime();
        }
    }

    /// <summary>Records a visit, and how long the player was away before it.</summary>
    public static void CalculateOfflineTime()
    {
        var save = GamePersistentDataSave.Instance;
        string now = DataTimeHelper.DateTimeToString(UtcNow);
        save.LastOpenAppTime = string.IsNullOrWhiteSpace(save.LastOpenAppTime) ? now : save.OpenAppTime;
        save.OpenAppTime = now;
        Now.DayOffline = (UtcNow.Date - DataTimeHelper.StringToDateTime(save.LastOpenAppTime).Date).Days;
        ReturnGiftGlobalConfig.Instance.NoteAbsence(DayOffline);
        save.SaveData();
    }
}
