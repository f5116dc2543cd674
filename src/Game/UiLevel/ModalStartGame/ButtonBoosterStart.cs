using R3;

namespace Tavolix.UiLevel;

/// <summary>Takes a booster along into the next level, or leaves it here. Where there is none, a tap buys one.</summary>
public abstract class ButtonBoosterStart : Component
{
    (float Count, int Seconds)? shown;

    public Button MainButton { get; set; } = null!;
    /// <summary>One of these five shows: taken along, owned but left here, not unlocked yet, free for a while, to be bought.</summary>
    public Node SelectObject { get; set; } = null!;
    public Node DeselectObject { get; set; } = null!;
    public Node LockObject { get; set; } = null!;
    public Node DurationObject { get; set; } = null!;
    public Node BuyObject { get; set; } = null!;
    /// <summary>Marks the price while the coins do not cover it.</summary>
    public Node NotEnoughObject { get; set; } = null!;
    public Label TextLevelUnlock { get; set; } = null!;
    /// <summary>On a badge that is gone while there are none.</summary>
    public Label TextBoosterCount { get; set; } = null!;
    public Label TextTimeDuration { get; set; } = null!;
    public Label TextCost { get; set; } = null!;
    /// <summary>Sells the booster for a while, once it is unlocked.</summary>
    public ExtraBoosterSelector Endless { get; set; } = null!;
    /// <summary>In seconds of unscaled time. Until then it cannot be pressed while it shows a price.</summary>
    public double SellsFrom { get; set; } = double.PositiveInfinity;

    public abstract BoosterType BoosterType { get; }
    public bool IsUnlock { get; private set; }
    public ReactiveValue<float> BoosterCount { get; private set; } = null!;

    protected abstract int UnlockLevel { get; }
    protected abstract int Cost { get; }
    /// <summary>The player's choice, which the level reads and spends when it starts.</summary>
    protected abstract ReactiveValue<bool> UseBoosterStart { get; }
    /// <summary>How long every level starts with the booster unasked.</summary>
    protected abstract TimeSpan TimeLeft { get; }

    protected static StartingBoosterConfig StartingBoosterConfig => DefaultGlobalConfig.Instance.StartingBoosterConfig;
    protected static PlayerResourceManager Purse => PlayerResourceManager.Instance;

    bool IsAffordable => Purse.IsEnoughResourceValue(CurrencyType.Money, Cost);

    protected override void OnFirstRun() => Initialize();

    void Initialize()
    {
        IsUnlock = GameManager.Instance.Level >= UnlockLevel;
        LockObject.IsActive = !IsUnlock;
        Endless.Node.IsActive = IsUnlock;
        TextLevelUnlock.Text = $"Level {UnlockLevel}";
        if (!IsUnlock) return;

        BoosterCount = ResourceDataSave.Instance.GetReactiveValue(BoosterType);
        UseBoosterStart.Value = false;
        TextCost.Text = $"{Cost}";
        Purse.GetResourceValue(CurrencyType.Money).ReactiveProperty.Subscribe(OnMoneyUpdate).RegisterTo(Life);
        MainButton.SetOnClickDestination(OnClickMainButton).RegisterTo(Life);
    }

    protected override void OnFrame()
    {
        if (!IsUnlock) return;
        var left = TimeLeft;
        bool isEndless = left > TimeSpan.Zero, isOwned = !isEndless && BoosterCount > 0;
        SelectObject.IsActive = isOwned && UseBoosterStart;
        DeselectObject.IsActive = isOwned && !UseBoosterStart;
        TextBoosterCount.Node.Parent!.IsActive = isOwned;
        DurationObject.IsActive = isEndless;
        BuyObject.IsActive = !isEndless && !isOwned;
        // Never under a finger: a press that came too early must not buy when it ends.
        if (!Node.World.Input.IsHeld) MainButton.IsInteractable = !BuyObject.IsActive || Time.UnscaledNow >= SellsFrom;

        var now = (BoosterCount.Value, isEndless ? (int)left.TotalSeconds : -1);
        if (shown == now) return;
        shown = now;
        TextBoosterCount.Text = $"{BoosterCount.Value}";
        if (isEndless) TextTimeDuration.Text = DataTimeHelper.TimeSpanToStringUI(left);
    }

    void OnMoneyUpdate(float value) => NotEnoughObject.IsActive = !IsAffordable;

    public void OnClickMainButton()
    {
        if (TimeLeft > TimeSpan.Zero) return;
        if (MathF.Round(BoosterCount) >= 1) UseBoosterStart.Value = !UseBoosterStart;
        else if (IsAffordable)
        {
            Purse.SubResourceValue(CurrencyType.Money, Cost);
            ResourceDataSave.Instance.AddResourceValue(BoosterType, 1);
        }
    }
}

/// <summary>The toggle of the set that is served before the level begins.</summary>
public sealed class ButtonBoosterStartPack : ButtonBoosterStart
{
    public override BoosterType BoosterType => BoosterType.ExtraPack;
    protected override int UnlockLevel => StartingBoosterConfig.DefaultUnlockBoosterStartPack;
    protected override int Cost => StartingBoosterConfig.DefaultBoosterStartPackCost;
    protected override ReactiveValue<bool> UseBoosterStart => GamePlayManager.Instance.UserBoosterStartPack;
    protected override TimeSpan TimeLeft => Purse.InfinityExtraPackExpire;
}

/// <summary>The toggle of the extra seconds that the level begins with.</summary>
public sealed class ButtonBoosterStartTime : ButtonBoosterStart
{
    public override BoosterType BoosterType => BoosterType.ExtraTime;
    protected override int UnlockLevel => StartingBoosterConfig.DefaultUnlockBoosterStartTime;
    protected override int Cost => StartingBoosterConfig.DefaultBoosterStartTimeCost;
    protected override ReactiveValue<bool> UseBoosterStart => GamePlayManager.Instance.UserBoosterStartTime;
    protected override TimeSpan TimeLeft => Purse.InfinityExtraTimeExpire;
}
