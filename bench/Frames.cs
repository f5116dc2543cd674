using System.Diagnostics;

namespace Tavolix.Bench;

/// <summary>Records the time and the allocation of each frame.</summary>
sealed class Frames
{
    readonly List<double> times = [], processorTimes = [];
    readonly List<long> allocations = [];
    (long Stamp, TimeSpan Processor, long Bytes)? begin;

    /// <summary>In milliseconds, like all times here.</summary>
    public double Median => Share(times, 0.5);
    public double Percentile99 => Share(times, 0.99);
    public double Longest => times.Max();
    /// <summary>The median of all threads together. Other programs disturb it far less than they do the clock.</summary>
    public double ProcessorTime => Share(processorTimes, 0.5);
    /// <summary>In bytes, on the game's thread.</summary>
    public double AllocatedByMost => Share(allocations, 0.95);
    public double AllocatedOnAverage => allocations.Average();
    public double AllocatedAtMost => allocations.Max();
    /// <summary>
    /// One run in four has a single frame with 96 KB more, at a moment that varies; that is the size of the runtime's cache of casts,
    /// which grows on whichever thread fills it. What the game itself makes on a move or a delivery comes again, and so shows here.
    /// </summary>
    public double AllocatedSecondMost => allocations.OrderDescending().ElementAt(1);

    /// <summary>Takes turns between the ways to draw a frame, so that whatever else the machine does falls on all alike.</summary>
    public static Frames[] Of(params Action[] ways)
    {
        const int warmUp = 60, count = 300;
        var all = Array.ConvertAll(ways, _ => new Frames());
        for (int frame = -warmUp; frame < count; frame++)
            foreach (var (way, frames) in ways.Zip(all))
            {
                if (frame >= 0) frames.Begin();
                way();
                frames.End();
            }
        return all;
    }

    /// <summary>Does nothing while a frame is being recorded already.</summary>
    public void Begin() => begin ??= (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime, GC.GetAllocatedBytesForCurrentThread());

    public void End()
    {
        if (begin is not var (stamp, processor, bytes)) return;
        allocations.Add(GC.GetAllocatedBytesForCurrentThread() - bytes);
        times.Add(Stopwatch.GetElapsedTime(stamp).TotalMilliseconds);
        processorTimes.Add((Environment.CpuUsage.TotalTime - processor).TotalMilliseconds);
        begin = null;
    }

    /// <summary>Prints the usual frame and the slow ones.</summary>
    public void Print(string what, double target)
    {
        Table.Row(what, Median, "ms", "processor time of all threads", ProcessorTime);
        Table.Target("  99 of 100 frames within", Percentile99, "ms", target);
    }

    static T Share<T>(List<T> values, double share) => values.Order().ElementAt((int)(values.Count * share));
}
