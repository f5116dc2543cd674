namespace Tavolix.Engine.Tests;

/// <summary>
/// What work leaves to the collector, in bytes. The runtime itself allocates now and then, while it compiles something better,
/// so the cleanest of a few runs counts: what is made anew each time shows in all of them.
/// </summary>
static class Garbage
{
    public static long Of(Action work)
    {
        long least = long.MaxValue;
        for (int run = 0; run < 5 && least > 0; run++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
