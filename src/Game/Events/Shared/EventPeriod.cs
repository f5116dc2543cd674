namespace Tavolix.Events;

/// <summary>A stretch of the trusted clock, its end excluded: an event's remote window, or the week or season within it.</summary>
public readonly record struct EventPeriod(DateTime Start, DateTime End)
{
    const int WeekDays = 7, SeasonDays = 28;

    /// <summary>Never below zero.</summary>
    public TimeSpan Left => TimeSpan.FromTicks(Math.Max((End - DateTimeManager.UtcNow).Ticks, 0));

    /// <summary>"2D 5H".</summary>
    public string DaysAndHoursLeft => Phrase.Of($"{Left.Days}D {Left.Hours}H");

    /// <summary>The start as save sections keep it.</summary>
    public string StartText => DataTimeHelper.DateTimeToString(Start);

    /// <summary>A date that cannot be read counts as the earliest: such a start opens the period, such an end closes it.</summary>
    public static EventPeriod Parse(string? start, string? end) => new(DataTimeHelper.StringToDateTime(start), DataTimeHelper.StringToDateTime(end));

    /// <summary>From Monday 00:00 to the next.</summary>
    public static EventPeriod WeekOf(DateTime now) => Days(now.Date.AddDays(-(((int)now.DayOfWeek + 6) % WeekDays)), WeekDays);

    /// <summary>Seasons of 28 days follow each other from midnight of the first day.</summary>
    public static EventPeriod SeasonOf(DateTime now, DateTime first) =>
        Days(first.Date.AddDays(Math.Max((now.Date - first.Date).Days, 0) / SeasonDays * SeasonDays), SeasonDays);

    public bool Contains(DateTime now) => Start <= now && now < End;

    /// <summary>Whether a save section with that stored start belongs to this period.</summary>
    public bool StartsAt(string? savedStart) => DataTimeHelper.StringToDateTime(savedStart) == Start;

    static EventPeriod Days(DateTime start, int days) => new(start, start.AddDays(days));
}
