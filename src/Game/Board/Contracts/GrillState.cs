namespace Tavolix.Board;

/// <summary>Whether a grill is open, or what keeps it closed. Levels store these numbers.</summary>
public enum GrillState
{
    None = 0,
    Open = 1,
    LockByOrder = 2,
    LockByAds = 3,
    ReOpen = 4,
    /// <summary>A slot that its template has switched off for good.</summary>
    Deactivate = 5,
    /// <summary>While the next layer comes up.</summary>
    LockByFilling = 10,
    LockBySwitch = 11,
    LockByKey = 12,
    LockByCount = 13,
}
