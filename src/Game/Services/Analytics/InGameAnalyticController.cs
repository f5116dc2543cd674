namespace Tavolix.Services;

/// <summary>What the game reports about itself. Empty while nobody sends it on: call them with <c>?.Invoke</c>.</summary>
public sealed class InGameAnalyticController : Component
{
    public static ref Action? EventTrackLevelStart => ref Heard.LevelStart;
    public static ref Action? EventTrackCheckPointStart => ref Heard.CheckPointStart;
    public static ref Action? EventTrackCheckPointComplete => ref Heard.CheckPointComplete;
    /// <summary>(isWin, endType)</summary>
    public static ref Action<bool, string>? EventTrackLevelEnd => ref Heard.LevelEnd;
    /// <summary>(endType)</summary>
    public static ref Action<string>? EventTrackGameOver => ref Heard.GameOver;
    /// <summary>(packID, placement)</summary>
    public static ref Action<string, string>? EventTrackIAPClick => ref Heard.IAPClick;
    /// <summary>(packID, placement)</summary>
    public static ref Action<string, string>? EventTrackIAPConfirm => ref Heard.IAPConfirm;
    /// <summary>(resourceType, specificName, placement, claimType, value)</summary>
    public static ref Action<ResourceType, string, string, string, int>? EventTrackResourceEarn => ref Heard.ResourceEarn;
    /// <summary>(resourceType, specificName, placement, spendType, value)</summary>
    public static ref Action<ResourceType, string, string, string, int>? EventTrackResourceSpend => ref Heard.ResourceSpend;

    sealed class Handlers
    {
        public Action? LevelStart, CheckPointStart, CheckPointComplete;
        public Action<bool, string>? LevelEnd;
        public Action<string>? GameOver;
        public Action<string, string>? IAPClick, IAPConfirm;
        public Action<ResourceType, string, string, string, int>? ResourceEarn, ResourceSpend;
    }

    static readonly PerWorld<Handlers> handlers = new(() => new());
    static Handlers Heard => handlers.Value;
}
