/*
 * Tracks event progress in two stages, so that the progress bar can catch up after a win: points
 * wait in CollectedPoint before they count in CurrentPoint, and the streak waits in WinStreakNext
 * before WinStreakCurrent. OnCollectPoint reads the old streak, so it has to run before
 * UpdateWinStreakCurrent copies the new one. Each change queues a save.
 */
using R3;

namespace Tavolix.PlayerState;

/// <summary>The player's streak, points and milestone in the Halloween event.</summary>
public sealed class HalloweenDataSave : DataSave<HalloweenDataSave>
{
    /// <summary>
    /// Indexed by streak, from 0 to 4; its length also caps WinStreakNext.
    /// </summary>
    static readonly int[] pointsByStreak = [1, 5, 10, 25, 100];

    public int MilestoneCurrent { get; set; }
    /// <summary>The streak that the next win's points are taken from.</summary>
    public int WinStreakCurrent { get; set; }
    /// <summary>The streak as it is; the progress bar takes it over once it has shown the win.</summary>
    public int WinStreakNext { get; set; }
    public int CurrentPoint { get; set; }
    /// <summary>Won, but not yet on the bar.</summary>
    public int CollectedPoint { get; set; }
    public bool IsStartEvent { get; set; }
    public ReactiveProperty<bool> isDoublePoint { get; set; } = new();
    public string LastStartHalloweenTime { get; set; } = "";
    public string LastStartDoublePointTime { get; set; } = "";

    /// <summary>
    /// Replaces what was collected rather than adding to it, unlike OnIncreaseCollectedPoint.
    /// </summary>
    public void OnCollectPoint() { CollectedPoint = GetCollectedPoint(WinStreakCurrent); this.SaveData(); }

    /// <summary>
    /// A streak of 2 gives 10 points, or 20 while doubling is on; a streak outside the table gives
    /// 0.
    /// </summary>
    public int GetCollectedPoint(int winStreakCurrent) =>
        pointsByStreak.ElementAtOrDefault(winStreakCurrent) * (isDoublePoint.Value ? 2 : 1);

    public void OnIncreaseWinStreak()
    {
        if (WinStreakNext >= pointsByStreak.Length - 1) return;
        WinStreakNext++;
        this.SaveData();
    }

    public void UpdateWinStreakCurrent() { WinStreakCurrent = WinStreakNext; this.SaveData(); }
    public void OnResetWinStreak() { WinStreakCurrent = WinStreakNext = 0; this.SaveData(); }

    public void OnSetDoublePoint(bool value)
    {
        // Only switching on stamps the time; switching off leaves the last stamp.
        if (value) LastStartDoublePointTime = DataTimeHelper.DateTimeToString(DateTimeManager.UtcNow);
        isDoublePoint.Value = value;
        this.SaveData();
    }

    public void OnIncreaseMilestoneCurrent() { MilestoneCurrent++; this.SaveData(); }
    public void OnSetPoint(int value) { CurrentPoint = value; this.SaveData(); }
    public void OnResetCollectedPoint() { CollectedPoint = 0; this.SaveData(); }
    public void OnIncreaseCollectedPoint(int value) { CollectedPoint += value; this.SaveData(); }

    /// <summary>
    /// IsStartEvent and LastStartHalloweenTime are left alone, so the record of the event's start
    /// survives this.
    /// </summary>
    public void ResetDataEvent()
    {
        MilestoneCurrent = WinStreakCurrent = WinStreakNext = CurrentPoint = CollectedPoint = 0;
        isDoublePoint.Value = false;
        LastStartDoublePointTime = "";
        this.SaveData();
    }

    public void SaveDataHalloweenEvent() => this.SaveData();
}
