namespace Tavolix.Shell;

/// <summary>Where the game begins once a world runs.</summary>
public static class GameLaunch
{
    public static void Start()
    {
        Template.Register(typeof(GameLaunch).Assembly);
        Template.Find(GameScenes.First).Create();
    }
}
