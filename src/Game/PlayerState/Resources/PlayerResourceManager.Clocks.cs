using R3;

namespace Tavolix.PlayerState;

// Lives that come back by themselves, and what the player has without limit for a time.
public sealed partial class PlayerResourceManager
{
    SavedMoment lastLife = null!;
    TimedBuff infiniteLife = null!, extraReward = null!, extraPack = null!, extraTime = null!;
    /// <summary>How far the life's moment lies ahead of the device's clock. Not stored: that clock may be the one that is wrong.</summary>
    TimeSpan lifeClockLead;

    static TimeSpan LifeInterval => TimeSpan.FromMinutes(DefaultGlobalConfig.Instance.DefaultTimeFillHeart);

    /// <summary>The amount in the save itself, not a copy.</summary>
    public ReactiveValue<float> CurrentLife { get; private set; } = null!;

    /// <summary>From when the next life is counted.</summary>
    public DateTime LastAutoLifeAdd => lastLife.Value - lifeClockLead;
    public DateTime InfinityLifeExpireTime => infiniteLife.End;
    public DateTime InfinityExtraRewardExpireTime => extraReward.End;
    public DateTime InfinityExtraPackExpireTime => extraPack.End;
    public DateTime InfinityExtraTimeExpireTime => extraTime.End;

    public TimeSpan TimeToNextLife => lastLife.Left - lifeClockLead + LifeInterval;
    public TimeSpan InfinityLifeExpire => infiniteLife.Left;
    public TimeSpan InfinityExtraRewardExpire => extraReward.Left;
    public TimeSpan InfinityExtraPackExpire => extraPack.Left;
    public TimeSpan InfinityExtraTimeExpire => extraTime.Left;

    /// <summary>A life is due.</summary>
    public bool HasLifeAutoFill => TimeToNextLife <= TimeSpan.Zero;
    public bool HasInfiniteLife => infiniteLife.IsRunning;
    public bool HasInfinityExtraReward => extraReward.IsRunning;
    public bool HasInfinityExtraPack => extraPack.IsRunning;
    public bool HasInfinityExtraTime => extraTime.IsRunning;

    /// <param name="time">In seconds, as with the others.</param>
    public void AddInfiniteLife(float time) => infiniteLife.Extend(time);
    public void AddInfiniteExtraReward(float time) => extraReward.Extend(time);
    public void AddInfiniteExtraPack(float time) => extraPack.Extend(time);
    public void AddInfiniteExtraTime(float time) => extraTime.Extend(time);

    /// <summary>The running level took a life when it started.</summary>
    public bool IsLifeAtStake { get; private set; }

    /// <summary>Takes a life for the level that starts, or none while lives are endless.</summary>
    public void StakeLife()
    {
        IsLifeAtStake = !HasInfiniteLife;
        SubResourceValue(CurrencyType.Life, 1);
    }

    /// <summary>Gives a life for a won level: the one that it took, also above the cap, or else one up to the cap.</summary>
    public void WinLifeBack()
    {
        if (IsLifeAtStake) Held.AddResourceValue(CurrencyType.Life, 1);
        else AddResourceValue(CurrencyType.Life, 1);
        IsLifeAtStake = false;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance != this) return;
        lastLife = new(Held.LastAutoLifeAdd, static (save, text) => save.LastAutoLifeAdd = text);
        infiniteLife = new("InfinityLife", new(Held.InfinityLifeExpireTime, static (save, text) => save.InfinityLifeExpireTime = text));
        extraReward = new("InfinityExtraReward",
            new(Held.InfinityExtraRewardExpireTime, static (save, text) => save.InfinityExtraRewardExpireTime = text));
        extraPack = new("InfinityExtraPack", new(Held.InfinityExtraPackExpireTime, static (save, text) => save.InfinityExtraPackExpireTime = text));
        extraTime = new("InfinityExtraTime", new(Held.InfinityExtraTimeExpireTime, static (save, text) => save.InfinityExtraTimeExpireTime = text));
        CurrentLife = GetResourceValue(CurrencyType.Life);
        CurrentLife.ReactiveProperty.Pairwise().Subscribe(OnLifeChange).RegisterTo(Life);
        ClaimAllDelayResource();
    }

    protected override void OnFrame()
    {
        if (!DateTimeManager.IsSynced && !DateTimeManager.IsLocalSynced) return;
        // Corrects moments that were stored while the clock was ahead.
        if (DateTimeManager.IsSynced)
        {
            lifeClockLead = TimeSpan.Zero;
            if (lastLife.Left > TimeSpan.Zero) lastLife.Value = DateTimeManager.UtcNow;
        }
        else if (lastLife.Left > lifeClockLead) lifeClockLead = lastLife.Left;
        foreach (var buff in (ReadOnlySpan<TimedBuff>)[infiniteLife, extraReward, extraPack, extraTime]) buff.KeepToLength();

        if (MathF.Round(CurrentLife) >= LifeCap || !HasLifeAutoFill) return;
        CurrentLife.Value = Math.Min(CurrentLife + 1, LifeCap);
    }

    // The clock starts when lives first drop from full. Each life gained while one is due, however it comes, uses up an
    // interval, so that lives catch up after a long absence, one a frame.
    void OnLifeChange((float Previous, float Current) life)
    {
        if (MathF.Round(life.Previous) == LifeCap && MathF.Round(life.Current) < LifeCap)
        {
            lastLife.Value = DateTimeManager.UtcNow;
            lifeClockLead = TimeSpan.Zero;
        }
        else if (life.Previous < life.Current && HasLifeAutoFill) lastLife.Value += LifeInterval;
    }
}
