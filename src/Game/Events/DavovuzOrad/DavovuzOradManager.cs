using System.Text.Json;

namespace Tavolix.Events;

/// <summary>The weekly ladder that wins in a row climb. Its week is the device's own, and it runs only with a connection.</summary>
public sealed partial class DavovuzOradManager : SingletonComponent<DavovuzOradManager>
{
    // Servers, stored data and reports know this event as "jetpack rise", "balloon rise" and "lift serve"; its feature is Capybara.
    public const string BALLOON_RISE_CONFIG = "jetpack_rise_config", BALLOON_RISE_DATA = "balloon_rise_data_save";
    const string Placement = "lift_serve";
    const int MostMilestones = 10;
    const float CheckSeconds = 1;

    float untilCheck;

    /// <summary>The remote ladder and the player's week have been read.</summary>
    public bool IsInitialize { get; private set; }
    public DavovuzOradAssetsData davovuzOradAssetsData { get; } = new();
    public DavovuzOradSaveModel DavovuzOradSaveModel { get; private set; } = new();
    public List<DavovuzOradModel> Milestones => davovuzOradAssetsData.davovuzOradAssetsModel.davovuzOradModels;
    /// <summary>Seconds until the week ends.</summary>
    public int remainTime => (int)GetTimeUntilNextMonday().TotalSeconds;
    public bool IsFinished => Week.eventStatus == EventStatus.Finished;

    DavovuzOradSaveModel Week => DavovuzOradSaveModel;

    public bool EventActive() => IsInitialize && davovuzOradAssetsData.davovuzOradAssetsModel.active && Reachability.IsConnected();
    public bool IsEventUnlock() => GameFeatureManager.Instance.IsFeatureUnlocked(FeatureName.Capybara);
    public bool IsJoindEvent() => EventActive() && IsEventUnlock() && Week.eventStatus == EventStatus.InProgress;

    public static TimeSpan GetTimeUntilNextMonday() => EventPeriod.WeekOf(Time.DeviceNow).End - Time.DeviceNow;

    /// <summary>Keeps a label at the time that the week has left, or at <paramref name="finished"/> while its last prizes wait.</summary>
    public void CountDown(Label label, Func<string> finished) =>
        label.CountDown(GetTimeUntilNextMonday, _ => IsFinished ? finished() : GameHelper.StringTime(remainTime));

    protected override void OnFirstRun() => Launch().Forget();

    protected override void OnFrame()
    {
        if (!IsInitialize) return;
        untilCheck -= Time.UnscaledDelta;
        if (untilCheck > 0) return;
        untilCheck = CheckSeconds;
        CheckWeek();
    }

    async Task Launch()
    {
        await Wait.Until(static () => FirebaseRemoteConfigManager.IsReady, Life);
        davovuzOradAssetsData.davovuzOradAssetsModel = ReadLadder();
        IsInitialize = true;
        GetData();
        CheckEventStart();
        CheckWeek();
    }

    /// <summary>At launch a player who has reached the ladder joins unasked; for any other the pending wins are committed.</summary>
    void CheckEventStart()
    {
        if (Week.eventStatus is EventStatus.NotJoined or EventStatus.Joinning) StartEvent();
        else SetPoint();
    }

    static DavovuzOradAssetsModel ReadLadder()
    {
        var remote = Read<DavovuzOradAssetsModel>(OrvexFirebaseManager.GetConfigString(BALLOON_RISE_CONFIG));
        var ladder = remote is { davovuzOradModels.Count: > 0 } ? remote : DavovuzOradAssetsData.Instance.davovuzOradAssetsModel;
        return new() { active = ladder.active, day = ladder.day, davovuzOradModels = [.. ladder.davovuzOradModels.Take(MostMilestones)] };
    }

    void GetData()
    {
        DavovuzOradSaveModel = Read<DavovuzOradSaveModel>(World.Current.Preferences.GetText(BALLOON_RISE_DATA))
            ?? new() { eventStatus = IsEventUnlock() ? EventStatus.InProgress : EventStatus.NotJoined };
        // The ladder may have become shorter since.
        Week.id = Math.Clamp(Week.id, 0, Milestones.Count);
        Week.curPoint = Math.Min(Week.curPoint, maxEventPoint);
        Week.claimIDs.RemoveAll(id => id >= Week.id);
        if (Week.eventStatus == EventStatus.InProgress && Week.dateStart == "") Week.StartToday();
        SaveData();
    }

    /// <summary>Stores the week when the save's sections are stored, so that a claim and its prize reach the disk in one write.</summary>
    public void SaveData() => EventManager.AddEventNextFrame(() => Node.World.Preferences.SetText(BALLOON_RISE_DATA, FieldJson.Write(Week)));

    /// <summary>Starts a new week at the foot of the ladder.</summary>
    public void StartEvent()
    {
        if (!IsEventUnlock() || !EventActive()) return;
        Week.id = Week.curPoint = Week.lastPoint = Week.rankPoint = 0;
        Week.eventStatus = EventStatus.InProgress;
        Week.startNewSeason = true;
        Week.StartToday();
        Week.claimIDs.Clear();
        SaveData();
        FirebaseAnalyticsManager.DavovuzOradStart(Week.id);
        ShowWeek();
    }

    /// <summary>Lays an open ladder screen out anew.</summary>
    static void ShowWeek()
    {
        if (PopupDavovuzOradDetail.Instance is { IsRunning: true } screen) screen.StartNewSeason();
    }

    /// <summary>Ends a week that is over, and starts the next once no prize is left to claim.</summary>
    void CheckWeek()
    {
        if (Week.eventStatus == EventStatus.InProgress && Week.IsEventExpired())
        {
            Week.eventStatus = EventStatus.Finished;
            // Before the prizes are counted: the last wins may have earned one.
            SetPoint();
            ShowWeek();
        }
        if (IsFinished && GetNumbNotifi() == 0) StartEvent();
    }

    static T? Read<T>(string json) where T : class
    {
        try { return json == "" ? null : FieldJson.Read<T>(json); }
        catch (JsonException) { return null; }
    }
}
