/*
 * Makes the log's output throw and checks that the caller notices nothing; the output is static,
 * so it is put back even if the test fails.
 */
namespace Tavolix.Engine.Tests;

[Collection(nameof(Alone))]
public sealed class LogTests
{
    [Fact]
    public void A_log_that_cannot_be_written_stops_nobody()
    {
        var output = Log.Output;
        Log.Output = static (_, _) => throw new IOException("No space left on device");
        try { Assert.Null(Record.Exception(() => Log.Info("The level is won"))); }
        finally { Log.Output = output; }
    }
}
