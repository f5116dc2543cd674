using System.Diagnostics;

namespace Tavolix.Bench;

sealed record Figures(double Median, double Percentile99, double BytesPerFrame)
{
    /// <summary>Takes turns between the ways to draw a frame, so that whatever else the machine does falls on all alike.</summary>
    public static Figures[] Of(params Action[] ways)
    {
        const int frames = 300;
        for (int i = 0; i < 60; i++)
            foreach (var way in ways) way();        // pages load, code is compiled
        double[][] times = ways.Select(_ => new double[frames]).ToArray();
        long[] bytes = new long[ways.Length];
        for (int i = 0; i < frames; i++)
            for (int way = 0; way < ways.Length; way++)
            {
                long before = GC.GetAllocatedBytesForCurrentThread();
                long start = Stopwatch.GetTimestamp();
                ways[way]();
                times[way][i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                bytes[way] += GC.GetAllocatedBytesForCurrentThread() - before;
            }
        foreach (double[] list in times) Array.Sort(list);
        return [.. times.Zip(bytes, (list, total) => new Figures(list[frames / 2], list[frames * 99 / 100], total / (double)frames))];
    }
}
