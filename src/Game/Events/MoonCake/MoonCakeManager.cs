namespace Tavolix.Events;

/// <summary>Runs the festival in which levels serve moon cakes, and cakes are traded for gifts.</summary>
public sealed partial class MoonCakeManager : LiveFeature<MoonCakeManager>
{
    /// <summary>The season that this build's tables belong to. While the remote value names another, no progress starts anew.</summary>
    public const int Season = 1;

    static readonly PerWorld<Action<int, int>?> onNotificationRefresh = new(() => null);

    DateTime today;
    bool isListening;

    public MoonCakeConfig MoonCakeConfig = new();

    /// <summary>Tells how many gifts wait, and how many quests.</summary>
    public static ref Action<int, int>? OnNotificationRefresh => ref onNotificationRefresh.Value;

    public bool IsInitialize { get; private set; }
    public int RemoteSeason { get; private set; }
    public EventPeriod Period { get; private set; }
    /// <summary>The sets of moon cakes served in the present level.</summary>
    public ReactiveValue<int> MoonCakeResolved { get; } = new();

    public bool IsEventStarted => DateTimeManager.UtcNow >= Period.Start;
    public bool IsEventEnded => DateTimeManager.UtcNow >= Period.End;
    public TimeSpan TimeToEventStart => Period.Start - DateTimeManager.UtcNow;
    public TimeSpan TimeToEventEnd => Period.Left;

    static MoonCakeDataSave Save => MoonCakeDataSave.Instance;
    static MoonCakeGlobalConfig Tables => MoonCakeGlobalConfig.Instance;
    static DateTime Today => DateTimeManager.UtcNow.Date;

    /// <summary>Grows with the week in which the festival starts, so that each new festival brings the gifts back.</summary>
    int RunningSeason => Season + (Period.Start - DateTime.MinValue).Days / 7;

    public async Task Initialize()
    {
        await Wait.Frame(Life);
        await LoadRemoteConfigAsync();
        IsInitialize = Period.Contains(DateTimeManager.UtcNow);
        if (IsInitialize) EnterDay();
        OnInitializeComplete?.Invoke();
        NotificationRefresh();
    }

    void EnterDay()
    {
        if (RemoteSeason == Season && Save.Season != RunningSeason)
        {
            Save.Season = RunningSeason;
            Save.ReInitData();
        }
        else if (DataTimeHelper.StringToDateTime(Save.CurrentDate).Date != Today) Save.ReInitDailyData();
        Save.CheckMissingQuest();
        Save.CheckMissingExchangeGift();
        if (!isListening) Listen();
    }

    void Listen()
    {
        isListening = true;
        ListenForQuests();
        FactoryManager.OnCreatLevelData += OnCreatLevelData;
        GamePlayEvent.OnDelivery += OnDelivery;
        Life.Register(() =>
        {
            FactoryManager.OnCreatLevelData -= OnCreatLevelData;
            GamePlayEvent.OnDelivery -= OnDelivery;
        });
    }

    public Task LoadRemoteConfigAsync()
    {
        RemoteRecord.Read(Keys.key_mooncake_event, ref MoonCakeConfig);
        RemoteSeason = (int)MathF.Round((float)OrvexFirebaseManager.GetConfigDouble(Keys.key_mooncake_season));
        Period = MoonCakeConfig.ToPeriod();
        return Task.CompletedTask;
    }

    public void NotificationRefresh() => OnNotificationRefresh?.Invoke(GetNotificationCountDailyGift(), GetNotificationCountQuest());

    public Task ShowEventModal() => GameWindows.Modals.PushAsync<ModalMoonCake>();
    public Task ShowShopModal() => GameWindows.Modals.PushAsync<ModalMoonCakeShop>();

    public void OnCreatLevelData(LevelData levelData)
    {
        MoonCakeResolved.Value = 0;
        if (IsInitialize && GameManager.Instance.Level >= MoonCakeRewrite.FirstLevel) MoonCakeRewrite.Apply(levelData);
    }

    public void OnDelivery(DeliveryInfo deliveryInfo)
    {
        if (deliveryInfo.SkewerID != GameStaticData.MoonCakeSkewerIndex) return;
        MoonCakeResolved.Value++;
        PlayerResourceManager.Instance.AddResourceValue(new GameResource(CurrencyType.MoonCake, 1), "play_level", "gameplay");
    }

    // The next gift opens at midnight, also while the game runs.
    protected override void OnFrame()
    {
        if (!IsInitialize || today == Today) return;
        today = Today;
        NotificationRefresh();
    }
}
