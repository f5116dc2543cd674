namespace Tavolix.Services;

/// <summary>
/// Fetches the remote values at each launch, and each day while the game stays open. A value comes from the servers' last answer, else from
/// content/config/remote-config.json, else from <see cref="RemoteDefaults"/>; so there is one at any time.
/// </summary>
public static class FirebaseRemoteConfigManager
{
    /// <summary>Raised on the <see cref="EventManager"/> when a fetch has ended.</summary>
    public const string UpdateEvent = "UpdateRemoteConfigs";

    /// <summary>The preference that keeps the servers' last answer.</summary>
    public const string LastAnswerKey = "remote_config_last_answer";
    const string ShippedPath = "config/remote-config.json";

    static readonly TimeSpan limit = TimeSpan.FromSeconds(5);

    sealed class State
    {
        public readonly Dictionary<string, string>? Shipped =
            World.Current.Assets.Exists(ShippedPath) ? RemoteValues.Parse(World.Current.Assets.Text(ShippedPath), ShippedPath) : null;
        public Dictionary<string, string>? Answer =
            World.Current.Preferences.GetText(LastAnswerKey) is { Length: > 0 } kept ? RemoteValues.Parse(kept, "the last launch") : null;
        public Task? Fetch;
        public Action? OnReady;
        public bool IsReady;
    }

    static readonly PerWorld<State> current = new(() => new());
    static State Now => current.Value;

    /// <summary>The first fetch of this launch has ended, with an answer or without.</summary>
    public static bool IsReady => Now.IsReady;
    /// <summary>Raised after each day's fetch; after the first, just before <see cref="IsReady"/> turns true.</summary>
    public static ref Action? OnFirebaseRemoteConfigReady => ref Now.OnReady;

    /// <summary>Moments such as "monday+7d" are counted by the trusted clock, as it stands when they are read.</summary>
    public static ConfigValue GetValues(string key)
    {
        string text = Now.Answer?.GetValueOrDefault(key) ?? Now.Shipped?.GetValueOrDefault(key) ?? RemoteDefaults.Text(key);
        var today = DateTimeManager.UtcNow.Date;
        return new(RemoteValues.WithMoments(RemoteValues.OfTheWeek(text, today), today));
    }

    /// <summary>Starts the fetch unless it has begun or succeeded; completes when the values are ready.</summary>
    public static Task Initialize() => Now.Fetch ??= FetchDataAsync();

    /// <summary>Until the new values have come, the present ones hold.</summary>
    public static Task FetchAnew() => Now.Fetch = FetchDataAsync();

    static async Task FetchDataAsync()
    {
        var world = World.Current;
        ServiceTrace.FirebaseLogger.Log("Fetching data...");
        var reply = await LaunchOptions.Current.ServerAddress is { } servers ? await Http.Shared.Get($"{servers}/remote-config", limit) : null;
        if (world.IsQuitting) return;
        if (reply is not null) FetchComplete(reply);
        OnFirebaseRemoteConfigReady?.Invoke();
        Now.IsReady = true;
        EventManager.TriggerEvent(UpdateEvent);
    }

    static void FetchComplete(HttpReply reply)
    {
        if (!reply.IsSuccess)
        {
            Log.Warning($"FetchComplete was unsuccessful: {reply.Error}");
            Now.Fetch = null;
            return;
        }
        // The servers' time counts as trusted, so the events start without asking anybody else.
        DateTimeManager.SyncWithServerUtcString(reply.Header("Date"));
        if (RemoteValues.Parse(reply.Body, "the servers") is not { } values) return;
        Now.Answer = values;
        World.Current.Preferences.SetText(LastAnswerKey, reply.Body);
        ServiceTrace.FirebaseLogger.Log($"Remote data loaded and ready for use. Last fetch time {DateTimeManager.UtcNow:u}.");
    }
}
