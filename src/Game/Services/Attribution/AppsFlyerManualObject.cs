using System.Text.Json;

namespace Tavolix.Services;

/// <summary>
/// Knows where this install came from. Whoever hands out the game may put a file beside the program that names a campaign and
/// a link to follow at the first launch.
/// </summary>
public sealed class AppsFlyerManualObject : Component
{
    const string InstallIdKey = "install_id", CampaignKey = "af_campaign", CampaignIdKey = "af_campaignID", StatusKey = "af_status";
    const string FollowedLinkKey = "deferred_link";

    public string ConversionFile { get; init; } = Path.Combine(AppContext.BaseDirectory, "attribution.json");

    /// <summary>Random, and made when it is first asked for.</summary>
    public static string InstallId
    {
        get
        {
            if (!Preferences.Has(InstallIdKey)) Preferences.SetText(InstallIdKey, Guid.NewGuid().ToString("N"));
            return Preferences.GetText(InstallIdKey);
        }
    }

    static Preferences Preferences => World.Current.Preferences;
    static DefaultGlobalConfig Config => DefaultGlobalConfig.Instance;

    // The stored campaign chooses the tuning of every launch, also when the file is gone.
    protected override void OnCreated()
    {
        Config.CampaignName = Preferences.GetText(CampaignKey, Config.CampaignName);
        Config.CampaignID = Preferences.GetText(CampaignIdKey);
    }

    protected override void OnFirstRun()
    {
        if (!File.Exists(ConversionFile)) return;
        try
        {
            var data = JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(File.ReadAllText(ConversionFile)) ?? [];
            OnConversionDataSuccess(data.ToDictionary(entry => entry.Key, entry => entry.Value.ToString()));
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException || SafeFile.IsRefusal(failure))
        {
            Log.Warning($"{ConversionFile} cannot be read: {failure.Message}");
        }
    }

    public static void OnConversionDataSuccess(IReadOnlyDictionary<string, string> data)
    {
        TryForwardDeepLink(data, isDeferred: true);
        bool isFirstCampaign = Preferences.GetText(CampaignKey) == "";
        string? campaign = Keep("campaign", "camp_name", CampaignKey);
        Config.CampaignID = Keep("campaign_id", "camp_id", CampaignIdKey) ?? Config.CampaignID;
        Keep("af_status", "user_source", StatusKey);
        if (campaign is null) return;
        Config.CampaignName = campaign;
        Preferences.SetText(UserCampaignManager.StoredKey, campaign);
        if (isFirstCampaign) Config.ReFetchRemote();

        string? Keep(string field, string userProperty, string key)
        {
            if (data.GetValueOrDefault(field) is not { Length: > 0 } value) return null;
            OrvexFirebaseManager.SetUserProperty(userProperty, value);
            Preferences.SetText(key, value);
            return value;
        }
    }

    public static void OnAppOpenAttribution(IReadOnlyDictionary<string, string> data) => TryForwardDeepLink(data, isDeferred: false);

    /// <param name="isDeferred">The link came with the install. Each launch finds it again, and only the first follows it.</param>
    public static void TryForwardDeepLink(IReadOnlyDictionary<string, string> data, bool isDeferred)
    {
        if (AppsFlyerDeepLinkBridge.ExtractUrl(data) is not { } url || isDeferred && url == Preferences.GetText(FollowedLinkKey)) return;
        if (isDeferred) Preferences.SetText(FollowedLinkKey, url);
        if (DeepLinkProcessor.Instance is { } processor) processor.ProcessUrl(url);
        else Log.Warning($"[AppsFlyer→DeepLink] DeepLinkProcessor chưa sẵn sàng. URL: {url}");
        Log.Info($"[AppsFlyer→DeepLink] {(isDeferred ? "Deferred" : "Direct")} URL: {url}");
    }
}
