/*
 * Fixes the exact text of moments and durations, so that a stored moment reads back unchanged and
 * an unreadable one gives the default instead of an exception.
 */
namespace Tavolix.Foundation;

public class TimeTextTests
{
    [Fact]
    public void Moments_are_stored_month_first_and_read_back()
    {
        var moment = new DateTime(2025, 9, 15, 17, 4, 5);

        Assert.Equal("09/15/2025 17:04:05", DataTimeHelper.DateTimeToString(moment));
        Assert.Equal(moment, DataTimeHelper.StringToDateTime("09/15/2025 17:04:05"));
        // The last text has its day first, and there is no fifteenth month.
        Assert.All([null, "", "soon", "15/09/2025 00:00:00"], text => Assert.Equal(default, DataTimeHelper.StringToDateTime(text)));
        Assert.Equal("9/15/2025 5:04:05 PM", TimeUtil.DateTimeToString(moment));
    }

    /// <summary>
    /// The largest unit that is not zero is shown with the next one below, and the rest is cut, not
    /// rounded: 90061 seconds are 1 day, 1 hour, 1 minute and 1 second, shown as 1d1h.
    /// </summary>
    [Theory]
    [InlineData(86400, "1d0h")]
    [InlineData(90061, "1d1h")]
    [InlineData(3660, "1h1m")]
    [InlineData(3599, "59m59s")]
    [InlineData(59.9, "59s")]
    [InlineData(0, "0s")]
    [InlineData(-5, "-5s")]
    public void Time_left(double seconds, string shown) =>
        Assert.Equal(shown, DataTimeHelper.TimeSpanToStringUI(TimeSpan.FromSeconds(seconds)));

    /// <summary>
    /// At most three units are shown, from the largest down, so 90061 seconds lose their last one.
    /// The keyword form leaves out zeros at the end but keeps one in between, as in 01h 00m 01s.
    /// </summary>
    [Theory]
    [InlineData(5, "05s", "00:05")]
    [InlineData(60, "01m", "01:00")]
    [InlineData(303, "05m 03s", "05:03")]
    [InlineData(3600, "1h", "01:00:00")]
    [InlineData(3660, "01h 01m", "01:01:00")]
    [InlineData(3601, "01h 00m 01s", "01:00:01")]
    [InlineData(86400, "1d", "01:00:00")]
    [InlineData(90061, "01d 01h 01m", "01:01:01")]
    public void Durations(double seconds, string keyword, string symbol) => Assert.Equal(
        (keyword, symbol),
        (TimeUtil.TimeToString(seconds, TimeFommat.Keyword), TimeUtil.TimeToString(seconds, TimeFommat.Symbol)));
}
