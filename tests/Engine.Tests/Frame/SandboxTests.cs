/*
 * Tests the harness that other tests run in: how a Sandbox judges logged errors when it is
 * disposed, how its clock behaves while a reply from outside is pending, and how a PerWorld slot
 * recovers from a failure. The SlowServer answers after a real delay, so real time and game time
 * can be told apart.
 */
namespace Tavolix.Engine.Tests;

public class SandboxTests
{
    [Theory]
    [InlineData("burnt", null, "Logged error: burnt")]
    [InlineData("burnt", "burn", null)]
    [InlineData(null, "burnt", "Expected error did not come: burnt")]
    public void Its_end_fails_unless_the_errors_are_the_expected_ones(string? error, string? expected, string? failure)
    {
        var box = new Sandbox();
        if (error is not null) Log.Error(error);
        if (expected is not null) box.ExpectError(expected);
        // The verdict comes as an exception from Dispose; null stands for a clean end.
        Assert.Equal(failure, Record.Exception(box.Dispose)?.Message);
    }

    [Theory]
    [InlineData(true, null)]
    [InlineData(false, "Request timeout")]
    public void Game_time_waits_for_a_slow_server_but_not_for_a_silent_one(bool answers, string? error)
    {
        using var box = new Sandbox();
        // Cuts the real time spent on waiting for the silent server, which would otherwise hold up
        // the test.
        if (!answers) box.Hand.Patience = TimeSpan.FromMilliseconds(10);
        var server = new Http(new SlowServer(answers ? 200 : Timeout.Infinite));
        var reply = box.Finish(server.Get("http://game.test/", limit: TimeSpan.FromSeconds(5)));
        Assert.Equal(error, reply.Error);
        // The reply that takes 200 real milliseconds costs no game time, while the silent server
        // uses up the whole limit of 5 game seconds.
        Assert.Equal(answers ? 0 : 5, Time.UnscaledNow, 0.2);
    }

    [Fact]
    public void A_slot_whose_first_making_fails_is_made_again()
    {
        using var box = new Sandbox();
        int tries = 0;
        // Fails on the first try and succeeds on the second, so the slot must not keep the
        // failure.
        var slot = new PerWorld<string>(() => ++tries == 1 ? throw new IOException() : "made");
        Assert.Throws<IOException>(() => slot.Value);
        Assert.Equal("made", slot.Value);
    }

    sealed class SlowServer(int milliseconds) : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
        {
            // With an infinite delay this ends through the token alone, when the request is given
            // up.
            await Task.Delay(milliseconds, end);
            return new HttpResponseMessage();
        }
    }
}
