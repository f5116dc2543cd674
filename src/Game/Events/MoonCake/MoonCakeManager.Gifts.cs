namespace Tavolix.Events;

// The gift of each day, and the exchange.
public sealed partial class MoonCakeManager
{
    const string ExchangePlacement = "mooncake_exchange_gift";

    static int ClaimedDay => Save.DailyGiftDataSave?.ClaimedDay ?? 0;

    public bool IsDailyGiftClaimed(int day) => IsInitialize && ClaimedDay >= day;

    /// <summary>One gift a day, in their order, for as long as the table has one. A day that is missed loses nothing.</summary>
    public bool CanClaimDailyGift(int day) =>
        IsInitialize && day == ClaimedDay + 1 && Tables.MoonCakeDailyGift.DailyGiftConfigArray.Any(gift => gift.Day == day)
        && DataTimeHelper.StringToDateTime(Save.DailyGiftDataSave?.ClaimDate).Date != Today;

    /// <summary>Records the claim; the caller pays the reward.</summary>
    public void ClaimDailyGift(int day)
    {
        if (!CanClaimDailyGift(day)) return;
        Save.DailyGiftDataSave = new() { ClaimedDay = day, ClaimDate = DataTimeHelper.DateTimeToString(Today) };
        Commit();
    }

    public int GetNotificationCountDailyGift() => CanClaimDailyGift(ClaimedDay + 1) ? 1 : 0;

    /// <summary>0 when the player owns all that it brings: avatars and frames are kept from season to season.</summary>
    public static int ExchangesLeft(MoonCake.ExchangeGiftConfig gift) => gift.Reward.All(ProfileItemList.IsOwnedLook) ? 0
        : Math.Max(gift.MaxExchange - (Save.TryGetExchangeGiftData(gift.ExchangeId, out var made) ? made.CurrentExchange : 0), 0);

    public static bool IsPaidByAds(MoonCake.ExchangeGiftConfig gift) => gift.Cost.GetSpecificType() is SpecialResourceType.AdsReward;

    public static bool IsEnoughResource(GameResource cost) => PlayerResourceManager.Instance.IsEnoughResource(cost);

    public bool CanExchangeGift(int exchangeId) =>
        IsInitialize && Tables.MoonCakeExchangeGift.TryGetExchangeGiftConfig(exchangeId, out var gift)
        && Save.TryGetExchangeGiftData(exchangeId, out _) && ExchangesLeft(gift) > 0 && IsEnoughResource(gift.Cost);

    /// <summary>Takes the price, then pays and shows the reward: at once, or when the advert that is its price has been watched.</summary>
    public async Task ExchangeGift(MoonCake.ExchangeGiftConfig gift)
    {
        if (!CanExchangeGift(gift.ExchangeId)) return;
        PlayerResourceManager.Instance.ConsumeResource(gift.Cost, ExchangePlacement, KindOf(gift));
        if (IsPaidByAds(gift)) InGameAdsController.EventShowAdsReward?.Invoke(ExchangePlacement, () => HandOver(gift).Forget(), null, null);
        else await HandOver(gift);
    }

    // The limit is tested again: two adverts may have been asked for before the first one paid.
    Task HandOver(MoonCake.ExchangeGiftConfig gift)
    {
        if (ExchangesLeft(gift) == 0 || !Save.TryGetExchangeGiftData(gift.ExchangeId, out var made)) return Task.CompletedTask;
        RewardManager.Instance.AddReward(gift.Reward, ExchangePlacement, KindOf(gift));
        made.CurrentExchange++;
        Commit();
        return RewardManager.Instance.ShowRewardAtHome();
    }

    static string KindOf(MoonCake.ExchangeGiftConfig gift) => $"exchange_gift_{gift.ExchangeId}";
}
