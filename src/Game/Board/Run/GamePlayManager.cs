namespace Tavolix.Board;

/// <summary>
/// The running level: its board, its clock and what it counts. How it starts, which boosters it hands out and how it ends
/// stand in the files beside this one.
/// </summary>
public sealed partial class GamePlayManager : Singleton<GamePlayManager>
{
    const float FirstWinCheck = 30, NextWinCheck = 5;

    float autoCheckWinDelay;

    public ReactiveValue<bool> IsPauseGame { get; } = new();
    /// <summary>How often the player may still be revived.</summary>
    public ReactiveValue<int> DeadCountRemain { get; } = new();
    public ReactiveValue<bool> IsUsingBooster { get; } = new();
    public ReactiveValue<float> PlayingTime { get; } = new();
    public ReactiveValue<float> RemainingTime { get; } = new();
    /// <summary>Spent first, while the clock stands frozen.</summary>
    public ReactiveValue<float> RemainingAdditionalTime { get; } = new();
    /// <summary>The board does not answer the pointer.</summary>
    public ReactiveValue<bool> BlockInput { get; } = new();
    /// <summary>Blocks of all owners together; each owner counts its own.</summary>
    public int BlockUserActionCount { get; private set; }
    public LevelConfig CurrentLevelConfig { get; private set; } = new();
    public Level? CurrentLevel { get; private set; }
    /// <summary>Won, or lost and not revived.</summary>
    public ReactiveValue<bool> LevelCompleted { get; } = new();
    /// <summary>Sets delivered so far.</summary>
    public ReactiveValue<int> SkewerCurrentResolveAmount { get; } = new();

    /// <summary>Buttons wait while something on the board is on its way, and once no set is left. Sorting goes on.</summary>
    public bool IsBlockUserAction => BlockUserActionCount > 0 || CurrentLevel is { } board && !board.IsAnySkewerCanMatch();

    protected override void OnCreated()
    {
        base.OnCreated();
        GameGlobalEvent.OnWin += GameComplete;
        GameGlobalEvent.OnLose += GameOver;
        GameGlobalEvent.OnLoseByShipper += GameOverByShipper;
        GameGlobalEvent.OnLoseByMissedShipper += GameOverByMissedShipper;
        GameGlobalEvent.OnLoseByCustomer += GameOverByCustomer;
        GameGlobalEvent.OnLoseByMissedCustomer += GameOverByMissedCustomer;
        GameGlobalEvent.OnClickButtonSkipShipper += OnClickButtonSkipShipper;
        GameGlobalEvent.OnClickButtonSkipCustomer += OnClickButtonSkipCustomer;
        GameGlobalEvent.OnClickButtonUnlockGrillAds += OnClickButtonUnlockGrillAds;
        GameGlobalEvent.OnClickButtonUnlockGrillStep += OnClickButtonUnlockGrillStep;
        GamePlayEvent.StackBlockUserAction += StackBlockUserAction;
        GamePlayEvent.PopBlockUserAction += PopBlockUserAction;
    }

    protected override void OnDestroyed()
    {
        GameGlobalEvent.OnWin -= GameComplete;
        GameGlobalEvent.OnLose -= GameOver;
        GameGlobalEvent.OnLoseByShipper -= GameOverByShipper;
        GameGlobalEvent.OnLoseByMissedShipper -= GameOverByMissedShipper;
        GameGlobalEvent.OnLoseByCustomer -= GameOverByCustomer;
        GameGlobalEvent.OnLoseByMissedCustomer -= GameOverByMissedCustomer;
        GameGlobalEvent.OnClickButtonSkipShipper -= OnClickButtonSkipShipper;
        GameGlobalEvent.OnClickButtonSkipCustomer -= OnClickButtonSkipCustomer;
        GameGlobalEvent.OnClickButtonUnlockGrillAds -= OnClickButtonUnlockGrillAds;
        GameGlobalEvent.OnClickButtonUnlockGrillStep -= OnClickButtonUnlockGrillStep;
        GamePlayEvent.StackBlockUserAction -= StackBlockUserAction;
        GamePlayEvent.PopBlockUserAction -= PopBlockUserAction;
    }

    /// <summary>The level's only clock: countdowns of characters and lids follow what it reports.</summary>
    protected override void OnFrame()
    {
        if (IsPauseGame || !GameManager.Instance.InGame || LevelCompleted || Node.World.IsPutAway) return;
        float passed = Time.Delta;
        PlayingTime.Value += passed;
        if (RemainingAdditionalTime > 0)
        {
            RemainingAdditionalTime.Value -= passed;
            GamePlayEvent.OnInGameTimeChangeCallback?.Invoke(passed);
            return;
        }
        // A level without a time limit has no clock to run down. Any other may go on without time left too, when it was revived
        // for a guest, and is then lost here.
        if (CurrentLevelConfig.GetTime() <= 0 && RemainingTime <= 0) return;
        autoCheckWinDelay -= passed;
        RemainingTime.Value -= passed;
        GamePlayEvent.OnInGameTimeChangeCallback?.Invoke(passed);
        if (autoCheckWinDelay <= 0)
        {
            autoCheckWinDelay = NextWinCheck;
            GameGlobalEvent.CheckWin?.Invoke();
        }
        if (RemainingTime > 0) return;
        RemainingTime.Value = 0;
        GameGlobalEvent.OnLose?.Invoke();
    }

    public void PauseGame(bool pause) => IsPauseGame.Value = pause;
    public void SetBlockInput(bool block) => BlockInput.Value = block;
    public void AddAdditionalTime(float time) => RemainingAdditionalTime.Value += time;
    public void SetSkewerResolveCount(int count) => SkewerCurrentResolveAmount.Value = count;
    public SpecialUnitContainer GetSpecialUnitContainer() => CurrentLevelConfig.specialUnitContainer;

    public void StackBlockUserAction(ref int count)
    {
        BlockUserActionCount++;
        count++;
    }

    /// <summary>Releases all blocks that this owner holds. Those of an earlier board are no longer in the count.</summary>
    public void PopBlockUserAction(ref int count)
    {
        BlockUserActionCount = Math.Max(BlockUserActionCount - count, 0);
        count = 0;
    }
}
