namespace Tavolix.Services;

// What screens and managers raise. Null while no controller exists: call them with ?.Invoke.
public sealed partial class InGameAnalyticController
{
    public static ref Action? EventTrackLevelStart => ref Subscribed.LevelStart;
    public static ref Action? EventTrackCheckPointStart => ref Subscribed.CheckPointStart;
    public static ref Action? EventTrackCheckPointComplete => ref Subscribed.CheckPointComplete;
    /// <summary>(isWin, endType)</summary>
    public static ref Action<bool, string>? EventTrackLevelEnd => ref Subscribed.LevelEnd;
    /// <summary>(endType)</summary>
    public static ref Action<string>? EventTrackGameOver => ref Subscribed.GameOver;
    /// <summary>(packID, placement)</summary>
    public static ref Action<string, string>? EventTrackIAPClick => ref Subscribed.IAPClick;
    /// <summary>(packID, placement)</summary>
    public static ref Action<string, string>? EventTrackIAPConfirm => ref Subscribed.IAPConfirm;
    /// <summary>(resourceType, specificName, placement, claimType, value)</summary>
    public static ref Action<ResourceType, string, string, string, int>? EventTrackResourceEarn => ref Subscribed.ResourceEarn;
    /// <summary>(resourceType, specificName, placement, spendType, value)</summary>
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
