using System.Globalization;

namespace Tavolix.Events;

public enum EventStatus { NotJoined, Joinning, InProgress, RewardClaimed, Finished }

/// <summary>The player's week on the ladder. It is stored in a preference of its own, outside the save.</summary>
public sealed class DavovuzOradSaveModel
{
    const string DateFormat = "yyyy-MM-dd";

    /// <summary>The milestone being climbed. Only the ladder screen advances it.</summary>
    public int id;
    public int curPoint;
    /// <summary>The points that the ladder screen showed last.</summary>
    public int lastPoint;
    /// <summary>Wins that are not yet part of <see cref="curPoint"/>.</summary>
    public int tempPoint;
    public string dateStart = "";
    public EventStatus eventStatus;
    public List<int> claimIDs = [];
    /// <summary>The points above the last milestone.</summary>
    public int rankPoint;
    public bool isLose;
    /// <summary>Nothing has happened since the week began.</summary>
    public bool startNewSeason;

    public void StartToday() => dateStart = Time.DeviceNow.ToString(DateFormat, CultureInfo.InvariantCulture);

    /// <summary>Whether it was started in another week of the device's calendar. An unreadable date becomes today.</summary>
    public bool IsEventExpired()
    {
        if (DateTime.TryParseExact(dateStart, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var start))
            return !EventPeriod.WeekOf(Time.DeviceNow).Contains(start);
        StartToday();
        return false;
    }
}

/// <summary>One stretch of a climb or fall, within the milestone <paramref name="Id"/>.</summary>
/// <param name="Finised">It ends at the milestone's top.</param>
public readonly record struct DavovuzOradRankPoint(int Id, int StartPoint, int EndPoint, bool Finised)
{
    public int Points => Math.Abs(EndPoint - StartPoint);
}
