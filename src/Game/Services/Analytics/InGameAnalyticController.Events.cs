namespace Tavolix.Services;

// What screens and managers raise. Null while no controller exists: call them with ?.Invoke.
public sealed partial class InGameAnalyticController
{
    public static ref Action? EventTrackLevelStart => ref Subscribed.LevelStart;
    public static ref Action? EventTrackCheckPointStart => ref Subscribed.CheckPointStart;
    public static ref Action? EventTrackCheckPointComplete => ref Subscribed.CheckPointComplete;
    /// <summary>Takes whether the level was won, and how it ended.</summary>
    public static ref Action<bool, string>? EventTrackLevelEnd => ref Subscribed.LevelEnd;
    /// <summary>Takes why the level is lost, unless the player pays to go on.</summary>
    public static ref Action<string>? EventTrackGameOver => ref Subscribed.GameOver;
    /// <summary>Takes the product that the player wants to buy, and where it is sold.</summary>
    public static ref Action<string, string>? EventTrackIAPClick => ref Subscribed.IAPClick;
    /// <summary>Takes the product that was bought, and where.</summary>
    public static ref Action<string, string>? EventTrackIAPConfirm => ref Subscribed.IAPConfirm;
    /// <summary>Takes what the player was given (its kind, then its name), where, for what, and how much.</summary>
    public static ref Action<ResourceType, string, string, string, int>? EventTrackResourceEarn => ref Subscribed.ResourceEarn;
    /// <summary>Takes what the player has spent (its kind, then its name), where, on what, and how much.</summary>
    public static ref Action<ResourceType, string, string, string, int>? EventTrackResourceSpend => ref Subscribed.ResourceSpend;

    sealed class Handlers
    {
        public Action? LevelStart, CheckPointStart, CheckPointComplete;
        public Action<bool, string>? LevelEnd;
        public Action<string>? GameOver;
        public Action<string, string>? IAPClick, IAPConfirm;
        public Action<ResourceType, string, string, string, int>? ResourceEarn, ResourceSpend;
    }

    static readonly PerWorld<Handlers> handlers = new(() => new());
    static Handlers Subscribed => handlers.Value;
}
