namespace Tavolix.Shell;

/// <summary>Starts the game in the running world.</summary>
public static class GameLaunch
{
    public static void Start(LaunchOptions? options = null)
    {
        LaunchOptions.Current = options ?? new();
        Template.Register(typeof(GameLaunch).Assembly);
        Template.Find(GameScenes.First).Create();
    }
}
