using R3;

namespace Tavolix.Teams;

/// <summary>The number of lives from team mates that wait, while the player has room for one.</summary>
public sealed class LifeNotificationCondition : ICountNotificationCondition
{
    static readonly PerWorld<Action<int>?> onLifeClaim = new(() => null);

    CancellationTokenSource? life;

    /// <summary>Tells how many lives still wait after a claim.</summary>
    public static ref Action<int>? OnLifeClaimCallback => ref onLifeClaim.Value;

    public ReactiveValue<int> IsShowNotification { get; } = new();

    static TeamManager Teams => TeamManager.Ins;
    static PlayerResourceManager Purse => PlayerResourceManager.Instance;
    static bool IsUnlocked => GameFeatureManager.Instance.IsFeatureUnlocked(FeatureName.Team);

    public void Initialize()
    {
        life = new();
        Teams.OnTeamHelpListUpdated += OnTeamHelpListUpdated;
        OnLifeClaimCallback += OnLifeClaim;
        Purse.GetResourceValue(CurrencyType.Life).ReactiveProperty.Subscribe(_ => OnTeamHelpListUpdated(Teams.teamHelpList)).RegisterTo(life.Token);
        if (IsUnlocked && Teams.teamHelpList.Count == 0) Fetch(life.Token).Forget();
    }

    public void Dispose()
    {
        life?.Cancel();
        TeamManager.Instance?.OnTeamHelpListUpdated -= OnTeamHelpListUpdated;
        OnLifeClaimCallback -= OnLifeClaim;
    }

    // The first home screen may come before the player has an id.
    static async Task Fetch(CancellationToken end)
    {
        await Wait.Until(() => UserProfileManager.IsReady, end);
        Teams.FetchTeamHelpList(0, TeamManager.LOAD_LIMIT);
    }

    void OnTeamHelpListUpdated(List<TeamHelpData> lives) => OnLifeClaim(lives.Count);

    void OnLifeClaim(int count) => IsShowNotification.Value = IsUnlocked && Purse is { HasFullLife: false, HasInfiniteLife: false } ? count : 0;
}
