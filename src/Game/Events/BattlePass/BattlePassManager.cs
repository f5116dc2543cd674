using R3;

namespace Tavolix.Events;

/// <summary>The remote window within which seasons follow each other.</summary>
public sealed class BattlePassTimeConfig
{
    public string BattlePassRemoteStartDate = "09/15/2025 00:00:00";
    public string BattlePassRemoteEndDate = "09/21/2025 00:00:00";

    public EventPeriod Window() => EventPeriod.Parse(BattlePassRemoteStartDate, BattlePassRemoteEndDate);
    public bool IsBetweenEvent(DateTime now) => Window().Contains(now);
}

/// <summary>The season pass: stars from won levels open its steps, each with a free and a premium reward.</summary>
public sealed class BattlePassManager : LiveFeature<BattlePassManager>
{
    public BattlePassTimeConfig BattlePassTimeConfig = new();

    /// <summary>The remote pass number. The pass runs only while it is the saved one.</summary>
    public int BattlePassSession { get; private set; } = 1;
    /// <summary>The pass runs today.</summary>
    public ReactiveProperty<bool> IsInitialize { get; } = new();
    /// <summary>Changes when a day begins, or when premium is paid after a season's end.</summary>
    public ReactiveProperty<EventPeriod> Season { get; } = new();

    public static BattlePassGlobalConfig GlobalConfig => BattlePassGlobalConfig.Instance;
    public static List<BattlePassDetailConfig> Steps => GlobalConfig.battlePassDetailConfigs;
    public static int LastStep => Steps.Count - 1;
    static BattlePassDataSave Save => BattlePassDataSave.Instance;

    public async Task Initialize()
    {
        await LoadRemoteConfigAsync();
        await Wait.Frame(Life);
        var now = DateTimeManager.UtcNow;
        bool isOn = BattlePassTimeConfig.IsBetweenEvent(now) && BattlePassSession == Save.BattlePassSession;
        if (isOn)
        {
            EnterSeason(now);
            Save.CheckEnoughData();
        }
        IsInitialize.Value = isOn;
        OnInitializeComplete?.Invoke();
    }

    void EnterSeason(DateTime now)
    {
        var season = EventPeriod.SeasonOf(now, BattlePassTimeConfig.Window().Start);
        if (!season.StartsAt(Save.LastStartServiceTime))
        {
            Save.LastStartServiceTime = season.StartText;
            Save.ReInitBattlePass();
            BattlePassDataManager.Instance.BattlePassPremiumActive.Value = false;
        }
        Season.Value = season;
        if (IsPaid) Save.ChangeStateBattlePassPremium(true);
        else if (Save.BattlePassPremium) RecordPremium();
    }

    /// <summary>Whether the season is among the player's goods, which other devices share.</summary>
    bool IsPaid => Season.Value.StartsAt(ResourceDataSave.Instance.GetPackageCondition(PackageName.vantrypass).Condition);

    /// <summary>Opens premium, also in an open window, if another device has paid for this season.</summary>
    public void FollowPayment()
    {
        if (!IsInitialize.Value || Save.BattlePassPremium || !IsPaid) return;
        Save.ChangeStateBattlePassPremium(true);
        BattlePassDataManager.Instance.BattlePassPremiumActive.Value = true;
    }

    /// <summary>Notes the season that is paid for among the player's goods: they reach other devices, while the pass's own save stays here.</summary>
    void RecordPremium() => ResourceDataSave.Instance.SetPackageCondition(PackageName.vantrypass, Season.Value.StartText);

    public Task LoadRemoteConfigAsync()
    {
        BattlePassSession = (int)OrvexFirebaseManager.GetConfigDouble(Keys.key_battle_pass_session);
        RemoteRecord.Read(Keys.key_battle_pass_event, ref BattlePassTimeConfig);
        return Task.CompletedTask;
    }

    public bool IsBetweenEvent(DateTime now) => Season.Value.Contains(now);
    /// <summary>False once the season has ended. The pass stays open until the new season begins, which would take premium away again.</summary>
    public bool IsPremiumOnSale => !Save.BattlePassPremium && IsBetweenEvent(DateTimeManager.UtcNow);
    public bool IsBattlePassActive() => IsInitialize.Value;
    public string FormatTimeRemaining() => DataTimeHelper.TimeSpanToStringUI(Season.Value.Left);

    /// <summary>Turns stars into steps. Both are saved together, so that no star is spent twice; those beyond the last step are dropped.</summary>
    public void SpendStars()
    {
        int step = Save.CurrentIndexProcessBar;
        int stars = Save.CurrentVantryStar;
        if (step >= LastStep) return;
        while (step < LastStep && stars >= Steps[step + 1].requireVantryStar)
        {
            step++;
            stars -= Steps[step].requireVantryStar;
        }
        Save.CurrentIndexProcessBar = step;
        Save.OnSetNextBattlePass(step + 1);
        Save.OnSetCurrentVantryStar(step < LastStep ? stars : 0);
    }

    public bool IsClaimed(BattlePassDetail cell) =>
        (cell.battlePassType == BattlePassType.Premium ? Save.PremiumBattlePassData : Save.FreeBattlePassData)
            .data.ElementAtOrDefault(cell.rewardIndex) is { isClaimed: true };

    public bool IsLocked(BattlePassDetail cell) => cell.battlePassType == BattlePassType.Premium && !Save.BattlePassPremium;
    public bool CanClaim(BattlePassDetail cell) => cell.rewardIndex < Save.BattlePassIndexNext && !IsLocked(cell) && !IsClaimed(cell);

    public int CountUnclaimedRewards()
    {
        int count = 0;
        foreach (var step in Steps) count += (CanClaim(step.freeBattlePassDetail) ? 1 : 0) + (CanClaim(step.premiumBattlePassDetail) ? 1 : 0);
        return count;
    }

    /// <summary>The highest step of which a reward was claimed, or -1.</summary>
    public int HighestClaimedStep() => Steps.FindLastIndex(step => IsClaimed(step.freeBattlePassDetail) || IsClaimed(step.premiumBattlePassDetail));

    /// <returns>Whether it could be claimed.</returns>
    public bool Claim(BattlePassDetail cell)
    {
        if (!CanClaim(cell)) return false;
        Save.CollectBattlePassWithIndex(cell);
        RewardManager.Instance.AddReward(cell.rewards, "battle_pass", "reward_claim");
        // Analytics and the store know the pass as "vantry".
        string level = FirebaseAnalyticsManager.Level;
        foreach (var reward in cell.rewards)
            FirebaseAnalyticsManager.VantryPass(level, cell.rewardIndex, reward.IntValue, $"{reward.Type}", $"{cell.battlePassType}");
        return true;
    }

    /// <summary>Records a paid premium pass. It holds until the season ends; if it is paid only after that, it counts for the next season.</summary>
    public void GrantPremium()
    {
        EnterSeason(DateTimeManager.UtcNow);
        ResourceDataSave.Instance.AddPackPurchased(PackageName.vantrypass);
        Save.ChangeStateBattlePassPremium(true);
        RecordPremium();
        BattlePassDataManager.Instance.BattlePassPremiumActive.Value = true;
    }
}

public sealed class BattlePassDataManager : Singleton<BattlePassDataManager>
{
    /// <summary>Turns true when premium is bought, for the open window to follow, and false with a new season. It is never saved.</summary>
    public ReactiveProperty<bool> BattlePassPremiumActive { get; } = new();
}
