namespace Tavolix.Services;

public enum AdsType
{
    BANNER,
    INTERSTITIAL,
    REWARDED,
    /// <summary>The medium rectangle.</summary>
    MREC,
    APP_OPEN,
    COLLAPSIBLE_BANNER,
}

/// <summary>Names a controller.</summary>
public enum AdsMediationType { NONE, MAX, ADMOB, IRONSOURCE }
