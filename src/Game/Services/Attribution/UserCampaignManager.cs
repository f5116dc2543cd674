using System.Text.Json;

namespace Tavolix.Services;

/// <summary>Asks the game's servers for the campaign of this install during its first week. The answer only feeds analytics.</summary>
public sealed class UserCampaignManager : Component
{
    /// <summary>The campaign that the attribution has stored.</summary>
    public const string StoredKey = "camp_name";
    const string FoundKey = "IsGetCampaign", FoundAtKey = "timeGetCampaign", ServersKey = "camp_name3", ComparedKey = "has_compare";
    const string URL_GET_CAMPAIGN = "/api/appflyerdata/{0}/campaign/vantry/android?format=json";
    const double StartSeconds = 3, RetrySeconds = 60;
    const int LastDay = 7;

    sealed class CampaignData
    {
        public string? campaign_name = null;
    }

    static readonly TimeSpan limit = TimeSpan.FromSeconds(10);

    static Preferences Preferences => World.Current.Preferences;
    static bool HasNoCampaign => Preferences.GetText(StoredKey) is "" or "no_camp";

    protected override void OnFirstRun() => LookUp().Forget();

    async Task LookUp()
    {
        await Wait.Seconds(StartSeconds, Life);
        if (await LaunchOptions.Current.ServerAddress is not { } servers || Life.IsCancellationRequested) return;
        if (Preferences.GetInt(FoundKey) == 1) return;
        var end = Time.DeviceNow.Date.AddDays(LastDay + 1 - UserProfileDataSave.Instance.GetDayRetentionIgnoreEmpty());
        string url = servers + string.Format(URL_GET_CAMPAIGN, AppsFlyerManualObject.InstallId);
        while (Time.DeviceNow < end && HasNoCampaign && await GetCampaignData(url) is { } name)
        {
            if (name != "")
            {
                CheckCampaign(name);
                Preferences.SetInt(FoundKey, 1);
                Preferences.SetInt(FoundAtKey, (int)(Time.DeviceNow - DateTime.UnixEpoch).TotalSeconds);
                return;
            }
            await Wait.Seconds(RetrySeconds, Life);
        }
    }

    /// <returns>The campaign's name; empty while the servers know none, null when the lookup failed.</returns>
    async Task<string?> GetCampaignData(string url)
    {
        OrvexFirebaseManager.LogFirebaseEvent("get_server_camp", ("AppsflyerID", AppsFlyerManualObject.InstallId));
        var reply = await Http.Shared.Get(url, limit, Life);
        Life.ThrowIfCancellationRequested();
        if (!reply.IsSuccess)
        {
            Log.Warning($"{(reply.Status == 0 ? "Error" : "HTTP Error")}: {reply.Error}");
            return null;
        }
        Log.Info($"Received: {reply.Body}");
        try { return FieldJson.Read<CampaignData>(reply.Body)?.campaign_name ?? ""; }
        catch (JsonException failure)
        {
            Log.Warning($"Error: {failure.Message}");
            return null;
        }
    }

    public static void CheckCampaign(string serversName)
    {
        Log.Info($"Campaign Name: {serversName}");
        OrvexFirebaseManager.SetUserProperty("camp_name3", serversName);
        Preferences.SetText(ServersKey, serversName);
        string stored = Preferences.GetText(StoredKey);
        if (stored != "" && stored != serversName && Preferences.GetInt(ComparedKey) == 0)
        {
            OrvexFirebaseManager.LogFirebaseEvent("campaign_wrong", ("af_campaign", stored), ("sv_campaign", serversName));
            Preferences.SetInt(ComparedKey, 1);
        }
        if (!HasNoCampaign) return;
        OrvexFirebaseManager.SetUserProperty("camp_name", serversName);
        OrvexFirebaseManager.SetUserProperty("camp_source", "server");
    }
}
