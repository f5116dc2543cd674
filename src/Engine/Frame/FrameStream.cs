/*
 * Each run advances the registered items once with the world's frame count and drops those that
 * return false or throw.
 */
using R3;

namespace Tavolix.Engine;

/// <summary>Drives the frame operators of reactive streams by the game's own loop.</summary>
sealed class FrameStream(World world)
{
    readonly List<IFrameRunnerWorkItem> items = [];

    public void Register(IFrameRunnerWorkItem callback) => items.Add(callback);

    public void Run()
    {
        // Items registered during the run land beyond this count and first move in the next run.
        int count = items.Count;
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            var item = items[i];
            bool goesOn = false;
            try { goesOn = item.MoveNext(world.FrameCount); }
            catch (Exception failure) { Log.Error(failure, "A frame stream failed"); }
            if (goesOn) items[kept++] = item;
        }
        // With 5 items, 2 ended and 1 newly added, this removes indices 3 and 4; the newcomer
        // moves down to 3.
        items.RemoveRange(kept, count - kept);
    }
}
