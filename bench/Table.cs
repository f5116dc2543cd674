/*
 * Prints measurements to the console in aligned columns: Count goes through Target to Row, which
 * writes the line. Only Count sets the shared flag, so a missed time is remarked on but leaves
 * HasMissedCount false.
 */
namespace Tavolix.Bench;

/// <summary>Prints figures beside their yardsticks. Counts are the same on every machine and are held; times are only recorded.</summary>
static class Table
{
    /// <summary>
    /// Once true it stays true, so read it after the last Count.
    /// </summary>
    public static bool HasMissedCount { get; private set; }

    public static void Heading(string text)
    {
        const string load = "/proc/loadavg";
        if (File.Exists(load)) text += $" (load {File.ReadAllText(load).Split(' ')[0]} on {Environment.ProcessorCount} cores)";
        Console.WriteLine($"\n{text}");
    }

    public static void Row(string what, double value, string unit, string yardstick = "", double? against = null, string remark = "") =>
        Console.WriteLine($"  {what,-50}{value,9:0.00} {unit,-6}{yardstick,32}{against,10:0.00} {remark}".TrimEnd());

    /// <summary>
    /// A value equal to the limit passes: 104 against 104 gets no remark, 104.5 gets "missed".
    /// </summary>
    public static void Target(string what, double value, string unit, double atMost) =>
        Row(what, value, unit, "target", atMost, value > atMost ? "missed" : "");

    public static void Count(string what, double value, string unit, double atMost)
    {
        Target(what, value, unit, atMost);
        HasMissedCount |= value > atMost;
    }
}
