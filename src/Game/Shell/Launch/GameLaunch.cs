namespace Tavolix.Shell;

/// <summary>Starts the game in the running world.</summary>
public static class GameLaunch
{
    public static void Start(LaunchOptions? options = null)
    {
        LaunchOptions.Current = options ?? new();
        _ = DataSerializer.Settings;   // nothing can be loaded without it: fail here, before a save is touched
        DateTimeManager.SyncWithLocal(DateTimeManager.UtcNow);   // lives come back by the device's clock until a trusted one is there
        Template.Register(typeof(GameLaunch).Assembly);
        Template.Find(GameScenes.First).Create();
    }
}
