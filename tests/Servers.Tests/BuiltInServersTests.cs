/*
 * Holds a write open on the database, closes a second set of servers on the same folder, and
 * checks that closing returns while they are still waiting for the lock.
 */
namespace Tavolix.Servers.Tests;

public sealed class BuiltInServersTests : TestServers
{
    [Fact]
    public async Task A_database_that_another_program_has_locked_holds_up_the_closing_no_longer_than_allowed()
    {
        var (locked, release) = (new TaskCompletionSource(), new ManualResetEventSlim());
        var other = Host.Database.Write(_ =>
        {
            locked.SetResult();
            release.Wait();
        });
        await locked.Task;

        using var servers = new BuiltInServers(new(Folder) { OnFailure = Failures.Enqueue }) { ClosingLimit = TimeSpan.FromSeconds(0.1) };
        servers.Start();
        servers.Dispose();
        bool stillOpens = Failures.IsEmpty;   // after half a minute they would have given up

        release.Set();
        await other;
        // The lock is gone, so the disposal at the end of the test may wait as long as it takes.
        servers.ClosingLimit = Timeout.InfiniteTimeSpan;
        Assert.True(stillOpens);
    }
}
