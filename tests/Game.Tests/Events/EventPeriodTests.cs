/*
 * Checks the borders of weeks, 28-day seasons and offer windows a second or a day to either side.
 */
namespace Tavolix.Events;

public class EventPeriodTests
{
    static DateTime At(string text) => DataTimeHelper.StringToDateTime(text);

    [Theory]
    [InlineData("10/18/2026 23:59:59", "10/12/2026")]   // a Sunday
    [InlineData("10/19/2026 00:00:00", "10/19/2026")]
    public void A_week_begins_on_Monday(string now, string start) =>
        Assert.Equal(new(At(start), At(start).AddDays(7)), EventPeriod.WeekOf(At(now)));

    /// <summary>
    /// The start's time of day, 18:30, is ignored. The 28th day after it begins the second season,
    /// and a time before the first season gives the first.
    /// </summary>
    [Theory]
    [InlineData("10/12/2025 23:59:59", "09/15/2025")]
    [InlineData("10/13/2025 00:00:00", "10/13/2025")]
    [InlineData("07/01/2025 00:00:00", "09/15/2025")]
    public void Seasons_count_from_midnight_of_the_first_day(string now, string start) =>
        Assert.Equal(new(At(start), At(start).AddDays(28)), EventPeriod.SeasonOf(At(now), At("09/15/2025 18:30:00")));

    /// <summary>
    /// An unreadable start leaves the window open on that side; an unreadable end does not.
    /// </summary>
    [Theory]
    [InlineData("10/14/2026", "10/15/2026", true)]
    [InlineData("10/13/2026", "10/14/2026", false)]
    [InlineData("soon", "10/15/2026", true)]
    [InlineData("10/13/2026", "later", false)]
    public void A_window_holds_its_start_and_not_its_end(string start, string end, bool isInside) =>
        Assert.Equal(isInside, EventPeriod.Parse(start, end).Contains(At("10/14/2026")));
}
