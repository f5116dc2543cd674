namespace Tavolix.Shell;

/// <summary>
/// The time that events, lives and offers go by: what somebody we trust has told, moved on by the game's own clock, so that
/// the device's clock may be turned. Until somebody has told it, the device's time has to do.
/// </summary>
public static class DateTimeManager
{
    sealed class State
    {
        public DateTime ServerTimeAtSync;
        public double LocalTimeAtSync;
        public bool IsSynced, IsLocalSynced;
        public int DayOffline;
    }

    static readonly PerWorld<State> state = new(() => new());

    public static DateTime ServerTimeAtSync => state.Value.ServerTimeAtSync;
    public static bool IsSynced => state.Value.IsSynced;
    /// <summary>No trusted time came, and the wait for it is over.</summary>
    public static bool IsLocalSynced => state.Value.IsLocalSynced;
    /// <summary>Whole days between the last start of the game and this one.</summary>
    public static int DayOffline => state.Value.DayOffline;

    public static DateTime UtcNow => IsSynced
        ? ServerTimeAtSync.AddSeconds(Time.UnscaledNow - state.Value.LocalTimeAtSync)
        : Time.Device.GetUtcNow().UtcDateTime;

    /// <summary>The first trusted time counts for the whole run.</summary>
    public static void SyncWithServer(DateTime serverTime)
    {
        if (IsSynced) return;
        SetBaseline(serverTime);
        state.Value.IsSynced = true;
        CalculateOfflineTime();
    }

    public static void SyncWithLocal(DateTime localTime)
    {
        if (IsSynced) return;
        SetBaseline(localTime);
        state.Value.IsLocalSynced = true;
    }

    public static void CalculateOfflineTime()
    {
        var save = GamePersistentDataSave.Instance;
        string now = DataTimeHelper.DateTimeToString(UtcNow);
        save.LastOpenAppTime = string.IsNullOrWhiteSpace(save.OpenAppTime) ? now : save.OpenAppTime;
        save.OpenAppTime = now;
        save.SaveData();
        state.Value.DayOffline = (UtcNow.Date - DataTimeHelper.StringToDateTime(save.LastOpenAppTime).Date).Days;
    }

    static void SetBaseline(DateTime time) => (state.Value.ServerTimeAtSync, state.Value.LocalTimeAtSync) = (time, Time.UnscaledNow);
}
