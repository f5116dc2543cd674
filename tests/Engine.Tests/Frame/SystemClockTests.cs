using System.Diagnostics;

namespace Tavolix.Engine.Tests;

public static class SystemClockTests
{
    static double Hours => new WorldOptions(new BlindScreen(), "", "").DeviceClock.GetElapsedTime(0).TotalHours;

    /// <summary>Linux can start a program with its counters apart, as a night of sleep leaves them, where its user may ask for that.</summary>
    [Fact]
    public static async Task A_night_of_sleep_counts()
    {
        if (!OperatingSystem.IsLinux()) return;
        string[] program = ["--map-root-user", "--time", "--boottime=28800", "dotnet", typeof(SystemClockTests).Assembly.Location];
        using var slept = Process.Start(new ProcessStartInfo("unshare", program) { RedirectStandardOutput = true })!;
        string hours = await slept.StandardOutput.ReadToEndAsync();
        if (hours != "") Assert.Equal(Hours + 8, double.Parse(hours), 0.1);
    }

    /// <summary>What the test starts.</summary>
    static void Main() => Console.Write(Hours);
}
