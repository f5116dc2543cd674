/*
 * Checks that a FastQueue keeps its order as its array grows and its front moves on, and how it
 * behaves when empty.
 */
namespace Tavolix.Board;

public class FastQueueTests
{
    [Fact]
    public void It_keeps_the_order_while_it_grows_and_shrinks()
    {
        var queue = FastQueue<string>.Empty;
        Assert.Throws<NullReferenceException>(() => queue.Peek());
        for (int i = 0; i < 9; i++) queue.Enqueue($"{i}");
        Assert.Equal(16, queue.AsArray()!.Length);
        Assert.Equal(["0", "1"], [queue.Dequeue(), queue.Dequeue()]);
        Assert.Equal(["2", "3", "4", "5", "6", "7", "8"], queue.AsSpan());
        // Seven items are left at 0 to 6; reading just past them gives null and does not throw.
        Assert.Null(queue[7]);
        queue.Clear();
        Assert.Equal("Queue is empty", Assert.Throws<InvalidOperationException>(() => queue.Dequeue()).Message);
    }
}
