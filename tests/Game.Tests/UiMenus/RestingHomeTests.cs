using Tavolix.Stage;

namespace Tavolix.UiMenus;

public class RestingHomeTests
{
    [Fact]
    public void Countdowns_whose_text_stays_the_same_allocate_nothing()
    {
        using var run = new GameRun(new Options { Level = 35, Online = true, Clock = new(new(2026, 10, 28, 12, 0, 0, DateTimeKind.Utc)) }).Started();
        run.Play("dismiss; wait 2; expect 4d11h");

        // Now and then an animation begins or the runtime compiles; a countdown would show in every second.
        Assert.Equal(0, Enumerable.Range(0, 15).Min(_ => BytesOfOneSecond()));

        long BytesOfOneSecond()
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            run.Hand.Seconds(1.1);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }
}
