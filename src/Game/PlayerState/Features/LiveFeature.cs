namespace Tavolix.PlayerState;

/// <summary>The manager of an event or offer. It starts in the background, maybe after the home screen has been built.</summary>
public abstract class LiveFeature<TSelf> : Singleton<TSelf> where TSelf : Component, new()
{
    static readonly PerWorld<Action?> onInitializeComplete = new(() => null);

    /// <summary>Raised when the manager has read its remote record and set itself up: at a launch, and each day in a game that stays open.</summary>
    public static ref Action? OnInitializeComplete => ref onInitializeComplete.Value;

    /// <summary>Runs <paramref name="refresh"/> now, and at each <see cref="OnInitializeComplete"/> until the token ends.</summary>
    public static void FollowStart(Action refresh, CancellationToken end)
    {
        OnInitializeComplete += refresh;
        end.Register(() => OnInitializeComplete -= refresh);
        refresh();
    }
}
