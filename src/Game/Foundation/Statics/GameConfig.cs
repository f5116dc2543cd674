namespace Tavolix.Foundation;

public sealed class GameConfig : SingletonComponent<GameConfig>
{
    /// <summary>Developer controls for the events' clocks.</summary>
    public bool isCheatTime => false;
}

public static class GameConst
{
    /// <summary>The game counts its seconds from here.</summary>
    public static readonly DateTime ORIGINAL_TIME = new(2023, 3, 1);
}
