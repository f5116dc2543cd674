using System.Globalization;

namespace Tavolix.Shell;

// Levels, repeats and streaks. A streak survives nothing but wins.
public sealed partial class GameManager
{
    const int LevelQuest = 1;

    static UserProfileDataSave Profile => UserProfileDataSave.Instance;

    /// <summary>How the last finished level ended.</summary>
    public bool WinLastGame { get; set; }
    /// <summary>The start of the present level has been reported.</summary>
    public bool TrackedLevelStart { get; private set; }

    /// <summary>The level last started. This and the following are the profile's own values.</summary>
    public ReactiveValue<int> PlayedLevel => Profile.PlayedLevel;
    /// <summary>How often the present level was started again.</summary>
    public ReactiveValue<int> Retry => Profile.Retry;
    public ReactiveValue<int> WinStreak => Profile.WinStreak;
    /// <summary>The level to play next, from 1.</summary>
    public ReactiveValue<int> Level => Profile.Level;

    public bool IsMaxLevel() => false;

    public void SetLevel(int value)
    {
        Level.Value = value;
        Profile.SaveData();
    }

    public void LevelUp()
    {
        Level.Value++;
        Profile.LevelHashCheckSum = DataSerializer.Encrypt(Level.Value.ToString(CultureInfo.InvariantCulture));
        Retry.Value = 0;
        Profile.SaveData();
        QuestManager.Instance.AddQuestProgress(LevelQuest, 1);
        SetUserProperty();
    }

    public void AddWinStreak()
    {
        WinStreak.Value++;
        Profile.SaveData();
    }

    public void ResetStreak()
    {
        WinStreak.Value = 0;
        Profile.ContinuousWinStreak = 0;
        HalloweenDataSave.Instance.OnResetWinStreak();
        Profile.SaveData();
    }

    public void RetryLevel()
    {
        Retry.Value++;
        ResetStreak();
    }

    public bool CheckWinStreakEffected() => DefaultGlobalConfig.Instance.CanUseWinStreak() && WinStreak > 0;

    /// <summary>Seconds that the streak adds to a level's time.</summary>
    public float GetExtraTimeOnWinStreak() => CheckWinStreakEffected() ? DefaultGlobalConfig.Instance.GetExtraTimeOnWinStreak(WinStreak) : 0;

    /// <summary>Runs each time a level is built.</summary>
    public void GameStartInitLevel() => ReportLevelStart().Forget();

    async Task ReportLevelStart()
    {
        TrackedLevelStart = false;
        await Wait.Ms(1000, Life);
        InGameAnalyticController.EventTrackLevelStart?.Invoke();
        TrackCheckPointStart();
        TrackedLevelStart = true;
    }

    public void TrackCheckPointStart()
    {
        if (PlayedLevel.Value == Level.Value) RetryLevel();
        else InGameAnalyticController.EventTrackCheckPointStart?.Invoke();
        SetPlayedLevel();
    }

    public void SetPlayedLevel()
    {
        PlayedLevel.Value = Level.Value;
        Profile.SaveData();
    }

    public void SetUserProperty()
    {
        OrvexFirebaseManager.SetUserProperty("iap_count", Profile.IAPCount.ToString(CultureInfo.InvariantCulture));
        OrvexFirebaseManager.SetUserProperty("level_count", Level.Value.ToString(CultureInfo.InvariantCulture));
    }
}
