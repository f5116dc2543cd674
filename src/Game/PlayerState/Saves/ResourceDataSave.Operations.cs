using System.Globalization;

namespace Tavolix.PlayerState;

public sealed partial class ResourceDataSave
{
    /// <summary>How long a package that was paid for with an ad cannot be had again.</summary>
    public const double PackageWaitMinutes = 10;
    /// <summary>Pieces that first come at this level or later are always explained.</summary>
    const int FarLevel = 350;

    static UserProfileDataSave Profile => UserProfileDataSave.Instance;

    public override void Mend() => Resources.Mend(new ResourceDataSave().Resources);

    public GameResource GetGameResource(Enum specificType) => Resources.Of(specificType);

    /// <summary>The amount itself, so that whoever holds it sees it change.</summary>
    public ReactiveValue<float> GetReactiveValue(Enum type) => Resources.Of(type).Value;

    public void SetResourceValue(Enum type, float value)
    {
        GetReactiveValue(type).Value = value;
        this.SaveData();
    }

    public void AddResourceValue(Enum type, float value)
    {
        switch (type)
        {
            case CurrencyType currency: AddResourceValue(currency, value); break;
            case BoosterType booster: AddResourceValue(booster, value); break;
            case SpecialResourceType special: AddResourceValue(special, value); break;
        }
    }

    public void AddResourceValue(CurrencyType type, float value)
    {
        GetReactiveValue(type).Value += value;
        if (type == CurrencyType.Money) Profile.TotalCoinEarn += (int)value;
        SaveWithTotals();
    }

    public void AddResourceValue(BoosterType type, float value)
    {
        GetReactiveValue(type).Value += value;
        Profile.TotalBoosterEarn += (int)value;
        SaveWithTotals();
    }

    public void AddResourceValue(SpecialResourceType type, float value)
    {
        var manager = PlayerResourceManager.Instance;
        int place = (int)MathF.Round(value);
        switch (type)
        {
            case SpecialResourceType.None or SpecialResourceType.Vip or SpecialResourceType.BattlePass: break;
            case SpecialResourceType.NoAds:
                if (value > 0) GetReactiveValue(type).Value = 1;
                break;
            case SpecialResourceType.InfiniteLife: manager.AddInfiniteLife(value); break;
            case SpecialResourceType.InfiniteExtraReward: manager.AddInfiniteExtraReward(value); break;
            case SpecialResourceType.InfiniteExtraTime: manager.AddInfiniteExtraTime(value); break;
            case SpecialResourceType.InfiniteExtraPack: manager.AddInfiniteExtraPack(value); break;
            case SpecialResourceType.FrameProfile: Unlock(ProfileDataSave.Instance, ProfileDataSave.Instance.FrameDatas); break;
            case SpecialResourceType.AvatarProfile: Unlock(ProfileDataSave.Instance, ProfileDataSave.Instance.AvatarDatas); break;
            case SpecialResourceType.NameProfile: Unlock(EffectNameDataSave.Instance, EffectNameDataSave.Instance.EffectNameDataSaveDetails); break;
            default: GetReactiveValue(type).Value += value; break;
        }
        this.SaveData();

        void Unlock<T>(T section, IEnumerable<ProfileItem> looks) where T : class, IDataSave<T>
        {
            if (!looks.Unlock(place)) return;
            section.SaveData();
            UserDataManager.Instance.ShareGoods().Forget();
        }
    }

    public void SubResourceValue(CurrencyType type, float value)
    {
        var amount = GetReactiveValue(type);
        amount.Value = Math.Max(0, amount - value);
        if (type == CurrencyType.Money) Profile.TotalCoinSpend += (int)value;
        SaveWithTotals();
    }

    public void SubResourceValue(BoosterType type, float value)
    {
        GetReactiveValue(type).Value -= value;
        Profile.TotalBoosterSpend += (int)value;
        SaveWithTotals();
    }

    public void SubResourceValue(SpecialResourceType type, float value) => SetResourceValue(type, GetReactiveValue(type) - value);

    public void AddBoosterUsedOnTut(BoosterType type)
    {
        if (!IsBoosterUsedOnTut(type)) BoosterUsedOnTut.Add(type);
        this.SaveData();
    }

    public bool IsBoosterUsedOnTut(BoosterType type) => BoosterUsedOnTut.Contains(type);

    public PackageCondition GetPackageCondition(PackageName packageName)
    {
        // The shop asks in every frame, and a search by lambda would allocate.
        foreach (var condition in PackageConditions)
            if (condition.PackageName == packageName) return condition;
        var added = new PackageCondition(packageName, "");
        PackageConditions.Add(added);
        return added;
    }

    public void SetPackageCondition(PackageName packageName, string condition)
    {
        GetPackageCondition(packageName).Condition = condition;
        this.SaveData();
    }

    /// <summary>Seconds until the package can be had again; 0 when it never had to wait.</summary>
    public float GetPackageCondion(PackageName packageName)
    {
        if (!DateTime.TryParse(GetPackageCondition(packageName).Condition, CultureInfo.InvariantCulture, out var time)) return 0;
        var latest = Time.DeviceNow.AddMinutes(PackageWaitMinutes);
        // A longer wait was stored while the device's clock was ahead.
        if (time > latest)
        {
            time = latest;
            SetPackageCondition(packageName, DataTimeHelper.DateTimeToString(time));
        }
        return (float)(time - Time.DeviceNow).TotalSeconds;
    }

    public void AddPackPurchased(PackageName packageName)
    {
        if (CheckPackPurchased(packageName)) return;
        PurchasedPack.Add(packageName);
        this.SaveData();
    }

    public bool CheckPackPurchased(PackageName packageName) => PurchasedPack.Contains(packageName);

    public void AddTutorial(string tutorialType)
    {
        if (!CheckTutorialCompleted(tutorialType)) TutorialCompleted.Add(tutorialType);
        this.SaveData();
    }

    public void AddTutorial(TutorialType tutorialType) => AddTutorial(tutorialType.ToString());
    public bool CheckTutorialCompleted(string tutorialType) => TutorialCompleted.Contains(tutorialType);
    public bool CheckTutorialCompleted(TutorialType tutorialType) => CheckTutorialCompleted(tutorialType.ToString());

    public void ClearClaimedHeartFromHelp() => ClaimedHeartFromHelp.Value = 0;

    /// <summary>Does nothing: lives from a team's help are not counted.</summary>
    public void UpdateClaimedHeartFromHelp(int value) { }

    /// <summary>Marks the board's pieces from levels already passed as explained. Those of the next level are still to be explained.</summary>
    public void CheckTutOnLoad()
    {
        foreach (var block in ItemGlobalConfig.Instance.BlockDatas)
        {
            if (block.unlockLevel < Profile.Level && block.unlockLevel < FarLevel) AddTutorial($"{block.blockType}");
        }
    }

    /// <summary>The clocks of lives and of what runs for a time stay this device's.</summary>
    public Task CopyResourceData(ResourceDataSave? source) => Copy(source, other =>
    {
        if (other.Has(nameof(Resources))) TakeAmounts(other.Resources);
        if (other.Has(nameof(PackageConditions))) PackageConditions = other.PackageConditions;
        if (other.Has(nameof(TimeAddLifeCount))) TimeAddLifeCount.Value = other.TimeAddLifeCount;
        if (other.Has(nameof(ClaimedHeartFromHelp))) ClaimedHeartFromHelp.Value = other.ClaimedHeartFromHelp;
        BoosterUsedOnTut = other.BoosterUsedOnTut;
        PurchasedPack = other.PurchasedPack;
        TutorialCompleted = other.TutorialCompleted;
    });

    /// <summary>The totals, which count whole coins and boosters, stand in the profile.</summary>
    void SaveWithTotals()
    {
        Profile.SaveData();
        this.SaveData();
    }

    /// <summary>Bought for good are no-ads, and premium of the last season that was paid for.</summary>
    public override bool TakeGoods(ResourceDataSave other)
    {
        var (noAds, season) = (GetReactiveValue(SpecialResourceType.NoAds), GetPackageCondition(PackageName.vantrypass));
        string paid = other.GetPackageCondition(PackageName.vantrypass).Condition;
        bool isNewToAds = noAds <= 0 && other.GetReactiveValue(SpecialResourceType.NoAds) > 0;
        bool isNewToSeason = StartOf(paid) > StartOf(season.Condition);
        if (isNewToAds) noAds.Value = 1;
        if (isNewToSeason) season.Condition = paid;
        return isNewToAds || isNewToSeason;

        // A season that has not begun was paid for while a clock was ahead: it must not hide the one that runs.
        static DateTime StartOf(string season) =>
            DataTimeHelper.StringToDateTime(season) is var start && start <= DateTimeManager.UtcNow ? start : default;
    }

    // Others watch the amounts that stand here, so these objects are kept and filled: with 0 where the list has none.
    void TakeAmounts(List<GameResource> amounts)
    {
        foreach (var held in Resources.ToArray())
        {
            var taken = amounts.Of(held.Type, held.SpecificType);
            held.Value.Value = taken.Value;
            taken.Value = held.Value;
        }
        Resources = amounts;
    }
}
