/*
 * Stores the season pass: premium ownership, the next step, star and bar counters, and one list of
 * claim flags for each of the free and premium tracks. Methods that record play change the
 * properties at once and queue a save for the next frame, so several changes in one frame are all
 * in what is written. CheckEnoughData fits the tracks to the configuration, and claims then
 * address steps by position. Mend restores the lower bounds after a load.
 */
using R3;

namespace Tavolix.PlayerState;

/// <summary>How far the player is in this season's pass.</summary>
public sealed class BattlePassDataSave : DataSave<BattlePassDataSave>
{
    public bool BattlePassPremium { get; set; }
    /// <summary>The step the player works toward.</summary>
    public int BattlePassIndexNext { get; set; } = 1;
    public BattlePassData PremiumBattlePassData { get; set; } = new();
    public BattlePassData FreeBattlePassData { get; set; } = new();
    public int CurrentIndexProcessBar { get; set; }
    public int CurrentVantryStar { get; set; }
    public string LastStartServiceTime { get; set; } = "";
    public int BattlePassSession { get; set; } = 1;
    public ReactiveProperty<bool> IsFirstOpenEvent { get; set; } = new();

    static BattlePassGlobalConfig Config => BattlePassGlobalConfig.Instance;

    public override void Mend()
    {
        CurrentIndexProcessBar = Math.Max(CurrentIndexProcessBar, 0);
        CurrentVantryStar = Math.Max(CurrentVantryStar, 0);
        // The next step counts from 1, as in a new season, so a stored 0 or -2 becomes 1.
        BattlePassIndexNext = Math.Max(BattlePassIndexNext, 1);
    }

    /// <summary>A new season.</summary>
    public void ReInitBattlePass()
    {
        // BattlePassSession and LastStartServiceTime keep their values here; a caller that moves
        // to another season sets them itself.
        BattlePassPremium = false;
        IsFirstOpenEvent.Value = false;
        BattlePassIndexNext = 1;
        PremiumBattlePassData = Config.GetDefaultPremiumBattlePassData();
        FreeBattlePassData = Config.GetDefaultFreeBattlePassData();
        CurrentIndexProcessBar = CurrentVantryStar = 0;
        this.SaveData();
    }

    /// <summary>A track of another length belongs to another pass: it starts anew.</summary>
    public void CheckEnoughData()
    {
        int steps = Config.battlePassDetailConfigs.Count;
        // Each track is judged apart: with 30 configured steps, a premium track of 25 is replaced
        // along with its claims, while a free track of 30 keeps them.
        if (PremiumBattlePassData.data.Count != steps) PremiumBattlePassData = Config.GetDefaultPremiumBattlePassData();
        if (FreeBattlePassData.data.Count != steps) FreeBattlePassData = Config.GetDefaultFreeBattlePassData();
        this.SaveData();
    }

    public void CollectBattlePassWithIndex(BattlePassDetail battlePassDetail)
    {
        // Any type but Premium, None included, counts as the free track.
        var track = battlePassDetail.battlePassType == BattlePassType.Premium ? PremiumBattlePassData : FreeBattlePassData;
        // rewardIndex is a position in the list. For a negative one or one past the end the lookup
        // gives null, and no step is marked.
        if (track.data.ElementAtOrDefault(battlePassDetail.rewardIndex) is { } step) step.isClaimed = true;
        this.SaveData();
    }

    public void ChangeStateBattlePassPremium(bool isPremium) { BattlePassPremium = isPremium; this.SaveData(); }
    public void OnIncreaseNextBattlePass() => OnSetNextBattlePass(BattlePassIndexNext + 1);
    public void OnSetNextBattlePass(int value) { BattlePassIndexNext = value; this.SaveData(); }
    public void OnIncreaseCurrentIndexProcessBar() { CurrentIndexProcessBar++; this.SaveData(); }
    public void OnDecreaseCurrentIndexProcessBar() { CurrentIndexProcessBar--; this.SaveData(); }
    public void ResetVantryStar() => OnSetCurrentVantryStar(0);
    public void OnIncreaseCurrentVantryStar() => OnSetCurrentVantryStar(CurrentVantryStar + 1);
    public void OnSetCurrentVantryStar(int value) { CurrentVantryStar = value; this.SaveData(); }
}

public enum BattlePassType { None, Free, Premium }

public sealed class BattlePassData
{
    public BattlePassType type { get; set; }
    public List<BattlePassDataDetail> data { get; set; } = [];
}

public sealed class BattlePassDataDetail
{
    public int index { get; set; }
    public bool isClaimed { get; set; }
}
