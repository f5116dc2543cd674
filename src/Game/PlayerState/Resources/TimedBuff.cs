namespace Tavolix.PlayerState;

/// <summary>
/// Something the player has until a stored moment. Its length is noted beside the save, so that a clock that was ahead
/// when it began cannot make it last longer.
/// </summary>
sealed class TimedBuff(string name, SavedMoment end)
{
    /// <summary>For saves that have not noted the length: a week.</summary>
    const int LongestSeconds = 7 * 24 * 3600;

    readonly string lengthKey = name + ".Length";
    /// <summary>An earlier end by the device's clock. Not stored: that clock may be the one that is wrong.</summary>
    DateTime? guessedEnd;

    static Preferences Preferences => World.Current.Preferences;

    public DateTime End => guessedEnd ?? end.Value;
    public TimeSpan Left => End - DateTimeManager.UtcNow;
    public bool IsRunning => Left > TimeSpan.Zero;

    /// <summary>Adds to the time that is left, or starts from now when none is.</summary>
    public void Extend(float seconds)
    {
        KeepToLength();
        end.Value = (IsRunning ? End : DateTimeManager.UtcNow).AddSeconds(seconds);
        guessedEnd = null;
        Preferences.SetInt(lengthKey, (int)Math.Ceiling(Left.TotalSeconds));
    }

    public void KeepToLength()
    {
        if (DateTimeManager.IsSynced) guessedEnd = null;
        if (!IsRunning) return;
        var latest = DateTimeManager.UtcNow.AddSeconds(Preferences.GetInt(lengthKey, LongestSeconds));
        if (End <= latest) return;
        if (DateTimeManager.IsSynced) end.Value = latest;
        else guessedEnd = latest;
    }
}
