namespace Tavolix.Shell;

/// <summary>Starts the game in the running world.</summary>
public static class GameLaunch
{
    public static void Start(LaunchOptions? options = null)
    {
        LaunchOptions.Current = options ?? new();
        CountServersAsConnection().Forget();
        _ = DataSerializer.Settings;   // nothing can be loaded without it: fail here, before a save is touched
        DateTimeManager.SyncWithLocal(DateTimeManager.UtcNow);   // lives come back by the device's clock until a trusted one is there
        Template.Register(typeof(GameLaunch).Assembly);
        if (LaunchOptions.Current.ServerDemo) DemoScenes.Start();
        else Template.Find(GameScenes.First).Create();
    }

    /// <summary>A game that finds its servers counts as connected, even without a network: they may run on the same machine.</summary>
    static async Task CountServersAsConnection()
    {
        var hasNetwork = Reachability.IsConnected;
        Reachability.IsConnected = static () => true;
        if (await GameThread.Track(LaunchOptions.Current.ServerAddress) is null) Reachability.IsConnected = hasNetwork;
    }
}
