namespace Tavolix.Bench;

static class Memory
{
    /// <summary>In MB. Where the system tells it, libraries that other programs use too count by their share.</summary>
    public static double Used()
    {
        const string rollup = "/proc/self/smaps_rollup";
        string? line = File.Exists(rollup) ? File.ReadLines(rollup).FirstOrDefault(line => line.StartsWith("Pss:", StringComparison.Ordinal)) : null;
        return line is null ? Environment.WorkingSet / 1024.0 / 1024 : double.Parse(line.Split(' ', StringSplitOptions.RemoveEmptyEntries)[1]) / 1024;
    }
}
