using Tavolix.Stage;

namespace Tavolix;

/// <summary>The real game, launched as the program launches it, offline unless the options say otherwise. <c>Play</c> runs script lines.</summary>
sealed class GameRun : GameStage
{
    /// <param name="prepare">Changes the player's save before anything looks at it.</param>
    /// <param name="servers">The game plays on these, and by their clock. Left out, it has none.</param>
    public GameRun(Action? prepare = null, LocalServers? servers = null)
        : this(new Options { Server = servers?.Address, Clock = servers?.Clock }, prepare) { }

    public GameRun(Options options, Action? prepare = null) : base(options) => Launch(prepare);

    /// <summary>At the first screen of a player who has reached that level.</summary>
    public static GameRun AtLevel(int level, LocalServers? servers = null) =>
        new GameRun(() => UserProfileDataSave.Instance.Level.Value = level, servers).Started();

    public Driver Run => Hand;
    public string? Screen => GameWindows.Screens.Current?.Node.Name;
    public GameManager Game => GameManager.Instance;

    /// <summary>Runs on until the first screen is there.</summary>
    public GameRun Started()
    {
        AwaitFirstScreen();
        return this;
    }
}
