using R3;

namespace Tavolix.UiMenus;

/// <summary>
/// Coins. Those that were just won are held back until they have flown in, so that the player sees them arrive: who grants
/// them first says so with <see cref="AddCoinFakeUnclaim"/>.
/// </summary>
public sealed class UICurrencyCoin : Component
{
    const float LeastHeldBack = 0.1f, CountSeconds = 1;


    static readonly PerWorld<HeldBack> heldBack = new(() => new());

    public Label txtResource = null!;
    public Image imgIcon = null!;
    public Button? btnAdd;
    /// <summary>Brings the coins in. A counter without one shows the true amount at once.</summary>
    public CoinFlight? coinParticle;

    /// <summary>Raised to let the held-back coins fly in.</summary>
    public static ref Action? ClaimFakeCoin => ref heldBack.Value.Claim;
    /// <summary>In the balance already, but not yet shown.</summary>
    public static float CoinFakeUnclaim { get => heldBack.Value.Coins; private set => heldBack.Value.Coins = value; }
    /// <summary>Won coins are still to fly in, or on their way.</summary>
    public static bool AreCoinsComing => CoinFakeUnclaim > LeastHeldBack;
    /// <summary>Counts down what is held back, for all counters.</summary>
    public static TweenHandle ClaimFakeCoinHandle { get => heldBack.Value.Count; private set => heldBack.Value.Count = value; }

    public ReactiveValue<float> resourceValue { get; private set; } = new();
    public bool IsWaitingForClaimCoin => coinParticle is not null && AreCoinsComing;

    public static void AddCoinFakeUnclaim(float amount) => CoinFakeUnclaim += amount;

    protected override void OnCreated() => ClaimFakeCoin += OnClaimFakeCoin;
    protected override void OnDestroyed() => ClaimFakeCoin -= OnClaimFakeCoin;
    protected override void OnFirstRun() => Init();

    public void Init()
    {
        btnAdd?.SetOnClickDestination(AddResource).RegisterTo(Life);
        imgIcon.Picture = ItemGlobalConfig.Instance.GetItemSprite(CurrencyType.Money);
        resourceValue = PlayerResourceManager.Instance.GetResourceValue(CurrencyType.Money);
        resourceValue.ReactiveProperty.Subscribe(OnResourceValueChange).RegisterTo(Life);
        if (coinParticle is null) return;
        coinParticle.FirstArrived += FirstParticleFinish;
        coinParticle.Arrived += ParticleFinish;
        coinParticle.LastArrived += LastParticleFinish;
    }

    public void OnResourceValueChange(float value)
    {
        Show(IsWaitingForClaimCoin ? value - CoinFakeUnclaim : value);
        txtResource.Knock(1, this);
    }

    public void OnClaimFakeCoin()
    {
        if (!IsWaitingForClaimCoin) return;
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxUICoinClaim, 0);
        coinParticle!.Node.IsActive = true;
    }

    public void FirstParticleFinish() => UpdateUI();

    public void ParticleFinish()
    {
        txtResource.Knock(0.5f, this);
        VibrationManager.Instance.CallHaptic(HapticPreset.LightImpact);
    }

    public void LastParticleFinish() => coinParticle!.Node.IsActive = false;

    public void UpdateUI()
    {
        // Ends the count of an earlier flight, which then shows the full amount.
        ClaimFakeCoinHandle.Cancel();
        ClaimFakeCoinHandle = Tween.Run(CoinFakeUnclaim, 0f, CountSeconds, OnFakeCoinUpdate, owner: this, onCancel: ResetFakeCoin);
    }

    public void OnFakeCoinUpdate(float value)
    {
        CoinFakeUnclaim = value;
        Show(resourceValue - value);
    }

    public void ResetFakeCoin()
    {
        CoinFakeUnclaim = 0;
        Show(resourceValue);
    }

    public async Task AddResource()
    {
        if (GameManager.Instance.InGame) await GameManager.Instance.ShowMiniShop();
        else if (!GamePlayManager.Instance.IsBlockUserAction) UICurrency.ShowShopPage();
    }

    // Coins that are held back may have been spent already.
    void Show(float coins) => txtResource.Text = new BigNumber(Math.Max(coins, 0)).ToStringUIFloor();

    sealed class HeldBack
    {
        public Action? Claim;
        public float Coins;
        public TweenHandle Count;
    }
}
