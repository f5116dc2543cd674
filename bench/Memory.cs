namespace Tavolix.Bench;

/// <summary>The process's memory in MB.</summary>
static class Memory
{
    /// <summary>Where the system tells it, libraries that other programs use too count by their share.</summary>
    public static double Used => Read("Pss:");

    /// <summary>Without libraries, and so the same whatever else runs: a leak shows here.</summary>
    public static double Allocated => Read("Anonymous:");

    static double Read(string name)
    {
        const string rollup = "/proc/self/smaps_rollup";
        string? line = File.Exists(rollup) ? File.ReadLines(rollup).FirstOrDefault(line => line.StartsWith(name, StringComparison.Ordinal)) : null;
        return line is null ? Environment.WorkingSet / 1024.0 / 1024 : double.Parse(line.Split(' ', StringSplitOptions.RemoveEmptyEntries)[1]) / 1024;
    }
}
