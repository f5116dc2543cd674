/*
 * Shows one step of the daily ladder and hands out its reward. Init ties the item to its config
 * and to the ladder's count of claimed steps, and CheckCanClaim redraws it from that count. A tap
 * goes through ClaimReward, by way of an advert for all but the free step, to ClaimSuccess, which
 * pays only if the ladder accepts the claim.
 */
using System.Globalization;
using R3;

namespace Tavolix.UiMenus;

/// <summary>One step of the day's ladder. The first is free; each later one costs an advert and waits for the one before it.</summary>
public sealed class DailyRewardItem : Component
{
    public const float Width = 730, Height = 206;

    DailyRewardConfig dailyRewardConfig = null!;

    public RewarkMarker? Marker { get; init; }
    public required MainContentReward Reward { get; init; }
    public required Button GetBtn { get; init; }
    public required Node ClaimedObj { get; init; }
    public required Node LockObj { get; init; }
    /// <summary>Lights the step whose turn it is.</summary>
    public required Node ReadyObj { get; init; }

    static DailyRewardManager Ladder => DailyRewardManager.Instance;

    /// <summary>Called once for each item.</summary>
    public void Init(DailyRewardConfig config)
    {
        // Set before subscribing, because CheckCanClaim reads it.
        dailyRewardConfig = config;
        // Only the first reward is pictured, though a claim pays out the whole list.
        Reward.InitData(config.rewards.Take(1));
        GetBtn.SetOnClickDestination(ClaimReward).RegisterTo(Life);
        GetBtn.Label().Text = config.adsRequire > 0 ? $"{Kit.Text(Words.Claim)} <sprite=10>" : Kit.Text(Words.Claim);
        Ladder.DailyRewardClaimed.Subscribe(CheckCanClaim).RegisterTo(Life);
        Marker?.Init(config);
    }

    /// <summary>
    /// The step's adsRequire serves as its place in the ladder, counted from 0. With 2 claimed,
    /// step 1 shows the tick, step 2 is lit and can be tapped, and step 3 has a dead button with a
    /// lock.
    /// </summary>
    public void CheckCanClaim(int claimed)
    {
        int turn = dailyRewardConfig.adsRequire;
        ClaimedObj.IsActive = turn < claimed;
        GetBtn.Node.IsActive = turn >= claimed;
        GetBtn.IsInteractable = ReadyObj.IsActive = turn == claimed;
        LockObj.IsActive = turn > claimed;
    }

    public void ClaimReward()
    {
        // Taken before the advert starts, so that the claim is made for the day of the tap even if
        // midnight passes while it plays.
        var day = Ladder.Today;
        if (dailyRewardConfig.adsRequire == 0) ClaimSuccess(false, day);
        else InGameAdsController.EventShowAdsReward?.Invoke("GetDailyReward", () => ClaimSuccess(true, day), null, null);
    }

    public void ClaimSuccess(bool isRequireAds, DateTime day)
    {
        var step = dailyRewardConfig;
        // Read before the claim, so a step without rewards throws before the ladder has recorded
        // anything. The report names this reward alone.
        var first = step.rewards[0];
        // A hasty player may watch two adverts for the same step: only the first one counts.
        if (!Ladder.TryClaim(step, day)) return;
        RewardManager.Instance.AddReward(step.rewards, "daily_reward", "reward_claim");
        RewardManager.Instance.ShowReward().Forget();
        FirebaseAnalyticsManager.DailyRewardClaim($"{step.rewardIndex}", first.Value.Value.ToString(CultureInfo.InvariantCulture), $"{first.Type}",
            isRequireAds ? "ads" : "free", FirebaseAnalyticsManager.Level);
    }

    public static DailyRewardItem Build(Place parent, RewarkMarker marker)
    {
        var item = Kit.ListItem(parent, Width, Height);
        var ready = Kit.ListItem(item, Width, Height, isChosen: true);
        // The lock hangs on this button and vanishes with it; the tick belongs to the item and
        // appears where the button was.
        var get = Kit.Button(item, Look.Go, "", width: 310, height: 120).Right(30, 2);
        return item.Node.Add(new DailyRewardItem
        {
            Marker = marker,
            Reward = Kit.Rewards(item, 350, 170, onTile: false).Left(20),
            GetBtn = get,
            ClaimedObj = Kit.Icon(item, "tick", 120).Right(125).Node,
            LockObj = Kit.Icon(get, "lock", 70).TopRight(-18, -26).Node,
            ReadyObj = ready.Node,
        });
    }
}
