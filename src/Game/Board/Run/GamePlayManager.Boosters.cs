namespace Tavolix.Board;

public sealed class UsedBooster
{
    public BoosterType boosterType;
    public int amount;
}

/// <summary>A booster that the level starts with.</summary>
public sealed class ExtraBoosterOnUse
{
    public BoosterType boosterType;
    /// <summary>Seconds, or packs.</summary>
    public float value;
}

public sealed partial class GamePlayManager
{
    const float LeastStock = 0.1f;

    public List<UsedBooster> UsedBoosters { get; } = [];
    /// <summary>Still to be offered, in this order.</summary>
    public List<ExtraBoosterOnUse> ExtraBooster { get; } = [];
    /// <summary>The player chose to start with a pack.</summary>
    public ReactiveValue<bool> UserBoosterStartPack { get; } = new();
    public ReactiveValue<bool> UserBoosterStartTime { get; } = new();

    static ResourceDataSave Stock => ResourceDataSave.Instance;

    public void StartCheckExtraBooster()
    {
        CalculateExtraBooster();
        CheckExtraBooster();
    }

    public void CalculateExtraBooster()
    {
        CalculateExtraTime();
        CalculateExtraPack();
    }

    void CalculateExtraTime()
    {
        float extra = GameManager.Instance.GetExtraTimeOnWinStreak();
        float increase = DefaultGlobalConfig.Instance.StartingBoosterConfig.DefaultBoosterStartTimeIncrease;
        if (PlayerResourceManager.Instance.HasInfinityExtraTime || TakeChosen(UserBoosterStartTime, BoosterType.ExtraTime))
        {
            extra += increase;
            // It counts as used here and not when it is shown: the show also runs for time that a win streak alone has earned.
            GameGlobalEvent.OnUseBooster?.Invoke();
        }
        if (extra > 0) AddExtraBooster(BoosterType.ExtraTime, extra);
    }

    void CalculateExtraPack()
    {
        if (PlayerResourceManager.Instance.HasInfinityExtraPack || TakeChosen(UserBoosterStartPack, BoosterType.ExtraPack))
            AddExtraBooster(BoosterType.ExtraPack, 1);
    }

    /// <summary>Adds the time that a row of wins earns, and offers everything in the order of the boosters.</summary>
    public void CheckWinStreak()
    {
        float extra = GameManager.Instance.GetExtraTimeOnWinStreak();
        if (extra > 0) AddExtraBooster(BoosterType.ExtraTime, extra);
        ExtraBooster.Sort(static (one, other) => one.boosterType.CompareTo(other.boosterType));
    }

    /// <summary>Spends a start booster that the player has chosen; without any left, the choice stands.</summary>
    static bool TakeChosen(ReactiveValue<bool> choice, BoosterType booster)
    {
        if (!choice || Stock.GetReactiveValue(booster) <= LeastStock) return false;
        Stock.SubResourceValue(booster, 1);
        choice.Value = false;
        return true;
    }

    /// <summary>Offers the next start booster. The screen applies it and calls again.</summary>
    public void CheckExtraBooster()
    {
        SetBlockInput(true);
        if (ExtraBooster.Count == 0)
        {
            DoneCheckExtraBooster();
            return;
        }
        // The screen reads the entry during the call, so it is removed only afterwards.
        var next = ExtraBooster[0];
        ScreenInGameContext.Events.ShowExtraBoosterSelected?.Invoke(next.boosterType);
        ExtraBooster.Remove(next);
    }

    public void DoneCheckExtraBooster()
    {
        IsUsingBooster.Value = false;
        SetBlockInput(false);
        ScreenInGameContext.Events.HideBoosterSelected?.Invoke();
    }

    public ExtraBoosterOnUse GetExtraBoosterOnUse(BoosterType booster)
    {
        var entry = ExtraBooster.Find(extra => extra.boosterType == booster);
        if (entry is null)
        {
            entry = new ExtraBoosterOnUse { boosterType = booster };
            ExtraBooster.Add(entry);
        }
        return entry;
    }

    public void AddExtraBooster(BoosterType booster, float value)
    {
        if (booster != BoosterType.None) GetExtraBoosterOnUse(booster).value += value;
    }

    public void UseBooster(BoosterType boosterType)
    {
        Stock.SubResourceValue(boosterType, 1);
        ScreenInGameContext.Events.ShowBoosterSelected?.Invoke(boosterType);
        InGameAnalyticController.EventTrackResourceSpend?.Invoke(ResourceType.Booster, boosterType.ToString(), "ingame", "use", 1);
        AddUsedBooster(boosterType);
        QuestManager.Instance.AddQuestBooster(boosterType);
    }

    /// <summary>Gives back a booster that found nothing to work on, and no longer counts it as used.</summary>
    public void ReturnBooster(BoosterType boosterType)
    {
        Stock.AddResourceValue(boosterType, 1);
        if (UsedBoosters.Find(used => used.boosterType == boosterType) is { } entry) entry.amount--;
    }

    public void AddUsedBooster(BoosterType boosterType)
    {
        var entry = UsedBoosters.Find(used => used.boosterType == boosterType);
        if (entry is null)
        {
            entry = new UsedBooster { boosterType = boosterType };
            UsedBoosters.Add(entry);
        }
        entry.amount++;
    }

    public int GetUsedBooster(BoosterType boosterType) => UsedBoosters.Find(used => used.boosterType == boosterType)?.amount ?? 0;
    public int GetTotalUsedBooster() => UsedBoosters.Sum(used => used.amount);

    public void DoneUseBooster() => ScreenInGameContext.Events.HideBoosterSelected?.Invoke();
}
