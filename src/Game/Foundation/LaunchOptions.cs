namespace Tavolix.Foundation;

/// <summary>What the program that hosts the game decides for one run.</summary>
public sealed record LaunchOptions
{
    static readonly PerWorld<LaunchOptions> current = new(() => new());

    public static ref LaunchOptions Current => ref current.Value;

    /// <summary>Shows the developer panels and controls.</summary>
    public bool Developer { get; init; }

    /// <summary>Opens the demonstration scenes of the server features in place of the game.</summary>
    public bool ServerDemo { get; init; }

    /// <summary>The host shows the planned reminders after the game has ended.</summary>
    public bool DeliversReminders { get; init; }

    /// <summary>
    /// The address of the game's servers, without a closing slash. It completes once they listen, since built-in ones start
    /// behind the first picture, and is null when there are none.
    /// </summary>
    public Task<string?> ServerAddress { get; init; } = Task.FromResult<string?>(null);
}
