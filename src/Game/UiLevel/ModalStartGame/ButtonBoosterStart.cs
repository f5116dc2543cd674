using R3;

namespace Tavolix.UiLevel;

/// <summary>What sets the two start boosters apart.</summary>
/// <param name="Choice">Read, and spent, when the level starts.</param>
/// <param name="Endless">How long every level starts with it unasked.</param>
public sealed record StartBooster(BoosterType Type, int UnlockLevel, int Cost, ReactiveValue<bool> Choice, Func<TimeSpan> Endless)
{
    static StartingBoosterConfig Tuning => DefaultGlobalConfig.Instance.StartingBoosterConfig;
    static GamePlayManager Level => GamePlayManager.Instance;

    public static StartBooster Pack() => new(BoosterType.ExtraPack, Tuning.DefaultUnlockBoosterStartPack, Tuning.DefaultBoosterStartPackCost,
        Level.UserBoosterStartPack, static () => PlayerResourceManager.Instance.InfinityExtraPackExpire);

    public static StartBooster Time() => new(BoosterType.ExtraTime, Tuning.DefaultUnlockBoosterStartTime, Tuning.DefaultBoosterStartTimeCost,
        Level.UserBoosterStartTime, static () => PlayerResourceManager.Instance.InfinityExtraTimeExpire);
}

/// <summary>Takes a booster along into the next level, or leaves it here. Where there is none, a tap buys one.</summary>
public sealed class ButtonBoosterStart : Component
{
    enum Face { Lock, Duration, Count, Buy, TooDear }

    StartBooster booster = null!;
    ReactiveValue<float> stock = null!;
    (Face, int)? shown;

    public required Func<StartBooster> Booster { get; init; }
    public required Button MainButton { get; init; }
    public required Image Icon { get; init; }
    /// <summary>Marks what is taken along.</summary>
    public required Node SelectObject { get; init; }
    public required Node LockObject { get; init; }
    /// <summary>Sells it for a while. Nobody buys what is still locked.</summary>
    public required ExtraBoosterSelector Endless { get; init; }
    /// <summary>The level that unlocks it, the time it lasts, how many there are, or what one costs.</summary>
    public required Label StateTxt { get; init; }

    static ResourceDataSave Held => ResourceDataSave.Instance;

    int Stock => (int)MathF.Round(stock);

    protected override void OnFirstRun()
    {
        booster = Booster();
        stock = Held.GetReactiveValue(booster.Type);
        booster.Choice.Value = false;
        Icon.Picture = ItemGlobalConfig.Instance.GetItemSprite(booster.Type);
        MainButton.SetOnClickDestination(OnClickMainButton).RegisterTo(Life);
    }

    protected override void OnFrame()
    {
        var (face, value) = Read();
        SelectObject.IsActive = face == Face.Count && booster.Choice;
        if (shown == (face, value)) return;
        shown = (face, value);
        LockObject.IsActive = face == Face.Lock;
        Endless.Node.IsActive = face != Face.Lock;
        StateTxt.Style = StateTxt.Style with { Color = face == Face.TooDear ? Look.Warning.Bottom : Look.Amount.Color };
        StateTxt.Text = face switch
        {
            Face.Lock => Kit.LevelName(value),
            Face.Duration => DataTimeHelper.TimeSpanToStringUI(TimeSpan.FromSeconds(value)),
            Face.Count => $"x{value}",
            _ => $"{value} <sprite=0>",
        };
    }

    (Face, int) Read()
    {
        if (GameManager.Instance.Level < booster.UnlockLevel) return (Face.Lock, booster.UnlockLevel);
        if (booster.Endless() is { Ticks: > 0 } left) return (Face.Duration, (int)left.TotalSeconds);
        if (Stock > 0) return (Face.Count, Stock);
        return (PlayerResourceManager.Instance.IsEnoughResourceValue(CurrencyType.Money, booster.Cost) ? Face.Buy : Face.TooDear, booster.Cost);
    }

    public void OnClickMainButton()
    {
        switch (Read().Item1)
        {
            case Face.Count:
                booster.Choice.Value = !booster.Choice;
                break;
            case Face.Buy:
                PlayerResourceManager.Instance.SubResourceValue(CurrencyType.Money, booster.Cost);
                Held.AddResourceValue(booster.Type, 1);
                break;
        }
    }
}
