/*
 * Fills the shared settings of DefaultGlobalConfig from Firebase remote config, either value by
 * value or as whole records. For each of the four campaign-dependent records, a Fetch method asks
 * VariantOf for a set that fits CampaignName, and falls back to its FromFirebase counterpart when
 * the answer is null. VariantOf compares against the campaign lists, so FetchListCampName has to
 * run before the records are fetched. LoadRemoteConfigAsync and ReFetchRemote keep that order, and
 * both log a failure instead of passing it on.
 */
namespace Tavolix.PlayerState;

// Players who came through a known campaign get one of four sets of prices and limits; all others get the remote ones.
public sealed partial class DefaultGlobalConfig
{
    /// <summary>
    /// Decides between the local sets and the remote records. While it is null or empty, VariantOf
    /// returns null and the remote record is read.
    /// </summary>
    public string CampaignName = "";
    public string CampaignID = "";

    /// <summary>
    /// Text that is searched for CampaignName, so it may hold several names. The literal serves
    /// until FetchListCampName replaces it. A match here selects the sets whose names end in 1, and
    /// the three lists below pair with 2, 3 and 4 in the same way.
    /// </summary>
    public string one_rw_camp = "1rw_camp";
    public MultiRemoteConfig multiRemoteConfig1 = new();
    public AdditionalGrill additionalGrill1 = new();
    public ShipperReviveConfig ShipperReviveConfig1 = new();
    public ShipperReviveConfig CustomerReviveConfig1 = new();

    public string one_rw_booster_camp = "1rw_booster_camp";
    public MultiRemoteConfig multiRemoteConfig2 = new();
    public AdditionalGrill additionalGrill2 = new();
    public ShipperReviveConfig ShipperReviveConfig2 = new();
    public ShipperReviveConfig CustomerReviveConfig2 = new();

    public string tier_0 = "tier_0";
    public MultiRemoteConfig multiRemoteConfig3 = new();
    public AdditionalGrill additionalGrill3 = new();
    public ShipperReviveConfig ShipperReviveConfig3 = new();
    public ShipperReviveConfig CustomerReviveConfig3 = new();

    public string tier_noads = "tier_noads";
    public MultiRemoteConfig multiRemoteConfig4 = new();
    public AdditionalGrill additionalGrill4 = new();
    public ShipperReviveConfig ShipperReviveConfig4 = new();
    public ShipperReviveConfig CustomerReviveConfig4 = new();

    /// <summary>Takes over the remote values, at a launch and then each day.</summary>
    public async Task LoadRemoteConfigAsync()
    {
        // One try covers all steps, so a failure skips everything after it, while values assigned
        // before it stay changed.
        try
        {
            await LevelGlobalConfig.Instance.TryFetchLevelTimeData();
            // The cast cuts off the fraction, so a remote 10.9 gives a reward of 10.
            WinGameReward = (int)OrvexFirebaseManager.GetConfigDouble(Keys.key_win_reward);
            DefaultBackToMenuLevel = (int)OrvexFirebaseManager.GetConfigDouble(Keys.key_back_to_menu);
            ReviveTime = (float)OrvexFirebaseManager.GetConfigDouble(Keys.key_revive_time);
            ReviveCoin = (float)OrvexFirebaseManager.GetConfigDouble(Keys.key_revive_coin);
            IsShowRatting = OrvexFirebaseManager.GetConfigBool(Keys.key_show_ratting);
            EnableLocalNotification = OrvexFirebaseManager.GetConfigBool(Keys.key_enable_localnotification);
            // Must come before the record fetches below, which would otherwise be matched against
            // the previous lists.
            FetchListCampName();
            FetchMultiRemoteConfig();
            FetchShipperRemoteConfig();
            FetchCustomerRemoteConfig();
            FetchAdditionalGrillRemoteConfig();
            InGameAdsController.Instance.FetchRemoteConfig();
        }
        catch (Exception failure)
        {
            Log.Error($"Error in FetchRemoteConfig: {failure.Message}");
        }
    }

    /// <summary>Chooses the sets again, since the campaign may become known only during play.</summary>
    public void ReFetchRemote()
    {
        try
        {
            FetchListCampName();
            FetchMultiRemoteConfig();
            FetchAdditionalGrillRemoteConfig();
            InGameAdsController.Instance.FetchRemoteConfig();
        }
        catch (Exception failure)
        {
            Log.Error($"Error in FetchRemoteConfig: {failure.Message}");
        }
    }

    public void FetchListCampName()
    {
        one_rw_camp = OrvexFirebaseManager.GetConfigString(Keys.key_one_rw_camp);
        one_rw_booster_camp = OrvexFirebaseManager.GetConfigString(Keys.key_one_rw_booster_camp);
        tier_0 = OrvexFirebaseManager.GetConfigString(Keys.key_tier_0);
        tier_noads = OrvexFirebaseManager.GetConfigString(Keys.key_tier_noads);
    }

    public void FetchMultiRemoteConfig()
    {
        // The chosen set is assigned by reference, not copied, so a change made through
        // MultiRemoteConfig also changes the numbered set behind it.
        if (VariantOf(nameof(MultiRemoteConfig), multiRemoteConfig1, multiRemoteConfig2, multiRemoteConfig3, multiRemoteConfig4) is { } variant)
            MultiRemoteConfig = variant;
        else FetchMultiRemoteFromFirebase();
        // Runs after either branch, so the count of revives follows whichever record won. Each
        // call sets it back to the full number, even when some revives were already used.
        DeadCountRemain.Value = MultiRemoteConfig.numReviveRw;
    }

    public void FetchShipperRemoteConfig()
    {
        if (VariantOf(nameof(ShipperReviveConfig),
                ShipperReviveConfig1, ShipperReviveConfig2, ShipperReviveConfig3, ShipperReviveConfig4) is { } variant)
            ShipperReviveConfig = variant;
        else FetchShipperRemoteFromFirebase();
    }

    public void FetchCustomerRemoteConfig()
    {
        if (VariantOf(nameof(CustomerReviveConfig),
                CustomerReviveConfig1, CustomerReviveConfig2, CustomerReviveConfig3, CustomerReviveConfig4) is { } variant)
            CustomerReviveConfig = variant;
        else FetchCustomerRemoteFromFirebase();
    }

    public void FetchAdditionalGrillRemoteConfig()
    {
        if (VariantOf(nameof(AdditionalGrill), additionalGrill1, additionalGrill2, additionalGrill3, additionalGrill4) is { } variant)
            AdditionalGrill = variant;
        else FetchAdditionalGrillFromFirebase();
    }

    /// <summary>
    /// The field goes in by ref, so the reader can put a new object in its place. The field's name
    /// and the JSON check go along with it.
    /// </summary>
    public void FetchMultiRemoteFromFirebase() =>
        RemoteRecord.Read(Keys.key_ads_config, ref MultiRemoteConfig, nameof(MultiRemoteConfig), IsValidJson);
    public void FetchShipperRemoteFromFirebase() =>
        RemoteRecord.Read(Keys.key_shipper_revive, ref ShipperReviveConfig, nameof(ShipperReviveConfig), IsValidJson);
    public void FetchCustomerRemoteFromFirebase() =>
        RemoteRecord.Read(Keys.key_customer_revive, ref CustomerReviveConfig, nameof(CustomerReviveConfig), IsValidJson);
    public void FetchAdditionalGrillFromFirebase() =>
        RemoteRecord.Read(Keys.key_additional_grill, ref AdditionalGrill, nameof(AdditionalGrill), IsValidJson);
    /// <summary>
    /// This record has no campaign sets, and LoadRemoteConfigAsync does not read it, so it needs a
    /// call of its own.
    /// </summary>
    public void FetchModalStartRemoteConfig() =>
        RemoteRecord.Read(Keys.key_modal_start, ref ModalStartConfig, nameof(ModalStartConfig), IsValidJson);

    /// <summary>Looks only at the first and the last character.</summary>
    public static bool IsValidJson(string? jsonString) => jsonString?.Trim() is ['{', .., '}'] or ['[', .., ']'];

    /// <summary>
    /// Returns the set at the same index as the first list that contains CampaignName, or null for
    /// the remote record. Callers must therefore pass four sets in the order of the lists. With the
    /// initial lists, "tier_0" is not found in the first two but matches at index 2, which gives
    /// the third set.
    /// </summary>
    T? VariantOf<T>(string record, params ReadOnlySpan<T> variants) where T : class
    {
        // Without this check an empty name would select the first set, since every string contains
        // the empty string.
        if (string.IsNullOrEmpty(CampaignName))
        {
            Log.Info($"No campaign name, so {record} is the remote one");
            return null;
        }
        Log.Info($"Fetching {record} for 1st session based on campaign name {CampaignName}");
        ReadOnlySpan<string> campaigns = [one_rw_camp, one_rw_booster_camp, tier_0, tier_noads];
        // The list has to contain the name, not the other way round, and case counts. If several
        // lists hold the name, the earliest wins.
        for (int i = 0; i < campaigns.Length; i++)
            if (campaigns[i].Contains(CampaignName, StringComparison.Ordinal)) return variants[i];
        Log.Info($"No campaign list knows {CampaignName}, so {record} is the remote one");
        return null;
    }
}
