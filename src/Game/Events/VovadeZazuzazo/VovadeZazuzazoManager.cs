using R3;

namespace Tavolix.Events;

/// <summary>The remote window within which the chain starts anew each Monday.</summary>
public sealed class VovadeZazuzazoTimeConfig
{
    public string VovadeZazuzazoRemoteStartDate = "09/15/2025 00:00:00";
    public string VovadeZazuzazoRemoteEndDate = "09/21/2025 00:00:00";

    public EventPeriod Window() => EventPeriod.Parse(VovadeZazuzazoRemoteStartDate, VovadeZazuzazoRemoteEndDate);
    public bool IsBetweenEvent(DateTime now) => Window().Contains(now);
}

/// <summary>
/// A weekly chain of reward pans, taken one after the other: free, for an advert, or bought.
/// The remote key and the analytics placement know it as "jungle_treasure".
/// </summary>
public sealed class VovadeZazuzazoManager : LiveFeature<VovadeZazuzazoManager>
{
    public VovadeZazuzazoTimeConfig VovadeZazuzazoTimeConfig = new();

    /// <summary>The event runs today.</summary>
    public ReactiveProperty<bool> IsInitialize { get; } = new();
    public EventPeriod Week { get; private set; }
    /// <summary>An advert or the store has yet to answer.</summary>
    public bool IsPending { get; private set; }

    public static List<VovadeZazuzazoRewardConfig> Pans => VovadeZazuzazoGlobalConfig.Instance.vovadeZazuzazoRewards;
    /// <summary>None when the chain is done.</summary>
    public VovadeZazuzazoRewardConfig? NextPan => Pans.ElementAtOrDefault(Save.currentRewardIndex.Value);
    public bool IsCompleteEvent => NextPan is null;

    static VovadeZazuzazoDataSave Save => VovadeZazuzazoDataSave.Instance;

    public async Task Initialize()
    {
        await Wait.Frame(Life);
        await LoadRemoteConfigAsync();
        var now = DateTimeManager.UtcNow;
        bool isOn = VovadeZazuzazoTimeConfig.IsBetweenEvent(now);
        if (isOn) EnterWeek(EventPeriod.WeekOf(now));
        IsInitialize.Value = isOn;
        OnInitializeComplete?.Invoke();
    }

    void EnterWeek(EventPeriod week)
    {
        Week = week;
        if (week.StartsAt(Save.LastStartServiceTime)) return;
        Save.LastStartServiceTime = week.StartText;
        Save.ResetVovadeZazuzazo();
    }

    public Task LoadRemoteConfigAsync()
    {
        RemoteRecord.Read(Keys.key_jungle_treasure_event, ref VovadeZazuzazoTimeConfig);
        return Task.CompletedTask;
    }

    public bool IsBetweenEvent(DateTime now) => Week.Contains(now);
    public string FormatTimeRemaining() => Week.DaysAndHoursLeft;

    /// <summary>Takes the next pan, at once or when its advert or purchase has succeeded. Does nothing while an answer is awaited.</summary>
    public void TakeNextPan()
    {
        if (IsPending || NextPan is not { } pan || !GameFeatureManager.Instance.IsFeatureActive(FeatureName.VovadeZazuzazo)) return;
        int index = Save.currentRewardIndex.Value;
        if (pan.isIAP) Buy(pan, index);
        else if (!pan.isRewardAds) ClaimVovadeZazuzazo(pan, index);
        else if (InGameAdsController.EventShowAdsReward is { } showAdvert)
        {
            IsPending = true;
            showAdvert("GetVovadeZazuzazo", () => ClaimVovadeZazuzazo(pan, index), Answered, Answered);
        }
    }

    void Buy(VovadeZazuzazoRewardConfig pan, int index)
    {
        if (ShopGlobalConfig.Instance.GetShopPackageDataConfig(pan.packageName) is not { priceType: PriceType.IAP } package) return;
        IsPending = true;
        InGameIAPController.Instance.PurchaseIAPProduct(package.packageId, Bought, Answered);

        void Bought()
        {
            ResourceDataSave.Instance.AddPackPurchased(pan.packageName);
            ClaimVovadeZazuzazo(pan, index);
        }
    }

    /// <summary>
    /// Grants a pan and moves the chain past it in one step, so that each is paid once, whatever becomes of the window. One that
    /// was bought is granted even if the chain has begun anew since.
    /// </summary>
    void ClaimVovadeZazuzazo(VovadeZazuzazoRewardConfig config, int index)
    {
        Answered();
        bool isNext = index == Save.currentRewardIndex.Value;
        if (!isNext && !config.isIAP) return;
        RewardManager.Instance.AddReward(config.rewards, "jungle_treasure", "reward_claim");
        Save.SaveData();
        if (isNext) Save.currentRewardIndex.Value = index + 1;
        else RewardManager.Instance.ShowRewardAtHome().Forget();
    }

    void Answered() => IsPending = false;
}
