namespace Tavolix.PlayerState;

/// <summary>The place of the daily gifts, which have no rules yet.</summary>
public sealed class DailyGiftManager : Singleton<DailyGiftManager>;
