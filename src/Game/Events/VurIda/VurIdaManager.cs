using R3;

namespace Tavolix.Events;

/// <summary>
/// The rules of the Grill Race: seven wins in a row within a day earn a share of the prize, and a level given up ends the run.
/// The run is read from the save each time, so a save that is replaced brings its own along.
/// </summary>
public sealed class VurIdaManager : LiveFeature<VurIdaManager>
{
    public const int LastStage = 7, Racers = 100, Prize = 10000;

    public VurIdaConfig VurIdaConfig = new();
    /// <summary>Minutes from a loss until the next run can start.</summary>
    public int VurIdaLoseDelay = 30;

    /// <summary>The event runs today.</summary>
    public bool IsInitialize { get; private set; }
    /// <summary>A win or a loss waits to be shown.</summary>
    public bool NeedShowProgress { get; private set; }

    public ReactiveProperty<int> CurrentStage => Save.CurrentStage;
    public DateTime LastLoseVurIda => DataTimeHelper.StringToDateTime(Save.LastLoseVurIda);
    public DateTime LastClaimVurIda => DataTimeHelper.StringToDateTime(Save.LastClaimVurIda);
    public DateTime LastStartVurIda => DataTimeHelper.StringToDateTime(Save.LastStartVurIda);
    public DateTime LastEndVurIda => LastStartVurIda.AddDays(1);
    public TimeSpan TimeToEndEvent => LastEndVurIda - Now;
    public TimeSpan TimeToReInitEvent => LastLoseVurIda - Now + TimeSpan.FromMinutes(VurIdaLoseDelay);

    public bool IsStartEvent => IsInitialize && Save.IsStartEvent && !IsDayOver;
    /// <summary>Only a level that was given up locks the next run, not one that ended with its day.</summary>
    public bool CanStartEvent => Save.IsStartEvent && IsDayOver || !IsLocked;
    public bool IsTodayClaimed => LastClaimVurIda.Date == Now.Date;
    public bool IsCompleteEvent => CurrentStage.Value >= LastStage;
    public int PeopleOnLastStage => Save.PeoplePerStage is [.., var last] ? last : 0;
    public int GoldOnComplete => PeopleOnLastStage > 0 ? Prize / PeopleOnLastStage : 0;

    // A start or a loss that lies in the future was stored while the clock was wrong. It must not hold the player up until then.
    bool IsDayOver => !new EventPeriod(LastStartVurIda, LastEndVurIda).Contains(Now);
    bool IsLocked => new EventPeriod(LastLoseVurIda, LastLoseVurIda.AddMinutes(VurIdaLoseDelay)).Contains(Now);

    static VurIdaDataSave Save => VurIdaDataSave.Instance;
    static UserProfileDataSave Profile => UserProfileDataSave.Instance;
    static DateTime Now => DateTimeManager.UtcNow;
    static string NowText => DataTimeHelper.DateTimeToString(Now);

    public async Task Initialize()
    {
        await Wait.Frame(Life);
        await LoadRemoteConfigAsync();
        bool isLaunch = !IsInitialize;
        IsInitialize = VurIdaConfig.IsBetweenEvent(Now);
        // A player who is still at the level that they began last has abandoned it by closing the game.
        if (isLaunch && IsStartEvent && Save.OldLevel == Profile.Level)
        {
            Save.IsStartEvent = false;
            Save.SaveData();
        }
        OnInitializeComplete?.Invoke();
    }

    public Task LoadRemoteConfigAsync()
    {
        RemoteRecord.Read(Keys.key_vurida_event, ref VurIdaConfig);
        return Task.CompletedTask;
    }

    /// <summary>Begins a run. The caller has made sure that one may begin.</summary>
    public void StartEvent()
    {
        Save.ReInitEvent();
        Save.IsStartEvent = true;
        Save.LastStartVurIda = NowText;
        Save.SaveData();
        FirebaseAnalyticsManager.VuridaQuestStart(FirebaseAnalyticsManager.Level);
    }

    /// <summary>Notes the level as lost in advance, in case the game is closed during it.</summary>
    public void MarkStartLevel()
    {
        if (!IsStartEvent) return;
        Save.LastLoseVurIda = NowText;
        Save.OldLevel = Profile.Level;
        Save.SaveData();
    }

    public void AddProgress(int progress)
    {
        if (!IsStartEvent) return;
        NeedShowProgress = true;
        CurrentStage.Value += progress;
        if (IsCompleteEvent) PayPrize();
        Save.SaveData();
    }

    public void LoseProgress()
    {
        if (!IsStartEvent) return;
        NeedShowProgress = true;
        Save.LastLoseVurIda = NowText;
        Save.IsStartEvent = false;
        Save.SaveData();
        FirebaseAnalyticsManager.VuridaQuestFail(FirebaseAnalyticsManager.Level, CurrentStage.Value);
    }

    /// <param name="onCloseCallback">Runs when the player goes on, unless the prize's window takes them home.</param>
    public Task ShowWinProgress(Func<Task> onCloseCallback)
    {
        FirebaseAnalyticsManager.VuridaQuestComplete(FirebaseAnalyticsManager.Level, CurrentStage.Value, GoldOnComplete, "coin");
        return ShowProgress(ModalVurIda.ModalState.ShowWinStage, onCloseCallback);
    }

    public Task ShowLoseProgress(Func<Task> onCloseCallback) => ShowProgress(ModalVurIda.ModalState.ShowLoseStage, onCloseCallback);

    /// <summary>For developers: forgets the run, the lock and today's prize.</summary>
    public void ResetVurIdaEvent()
    {
        Save.LastLoseVurIda = Save.LastClaimVurIda = Save.LastStartVurIda = "";
        CurrentStage.Value = 0;
        Save.IsStartEvent = false;
        Save.OldLevel = 0;
        Save.SaveData();
        OnInitializeComplete?.Invoke();
    }

    // The coins are owned at once; the windows that follow only show them.
    void PayPrize()
    {
        UICurrencyCoin.AddCoinFakeUnclaim(GoldOnComplete);
        PlayerResourceManager.Instance.AddResourceValue(CurrencyType.Money, GoldOnComplete);
        Save.LastClaimVurIda = DataTimeHelper.DateTimeToString(Now.Date);
        Save.IsStartEvent = false;
        Profile.VurIdaWin++;
        Profile.SaveData();
    }

    Task ShowProgress(ModalVurIda.ModalState state, Func<Task> onCloseCallback)
    {
        NeedShowProgress = false;
        return GameWindows.Modals.OpenAsync<ModalVurIda>(state, onCloseCallback);
    }
}
