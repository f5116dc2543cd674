using Tavolix.Engine;

namespace Tavolix.Stage;

/// <summary>How a <see cref="GameStage"/> starts the game.</summary>
sealed record Options : SandboxOptions
{
    public int Width { get; init; } = 540;
    public int Height { get; init; } = 960;
    /// <summary>How long a shot waits before it is taken.</summary>
    public double Seconds { get; init; } = 1.5;
    /// <summary>The folder in which a script leaves a picture of each step.</summary>
    public string? Film { get; init; }
    public int? Level { get; init; }
    public string? LevelFile { get; init; }
    /// <summary>The address of the game's servers.</summary>
    public string? Server { get; init; }
    /// <summary>Without a <see cref="Server"/>, the stage starts servers of its own, as the program does.</summary>
    public bool BuiltInServers { get; init; }
    /// <summary>Not even the game's servers answer, which otherwise need no network.</summary>
    public bool Disconnected { get; init; }
    public bool Developer { get; init; }
    /// <inheritdoc cref="Foundation.LaunchOptions.ServerDemo"/>
    public bool ServerDemo { get; init; }
    /// <summary>The solver plays levels as the moon cake festival rewrites them.</summary>
    public bool MoonCakes { get; init; }
    /// <inheritdoc cref="LivePlayer.IsHasty"/>
    public bool Haste { get; init; }
}
