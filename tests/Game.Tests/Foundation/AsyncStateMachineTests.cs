/*
 * Pins down when a state machine with asynchronous steps enters, updates and leaves its states.
 * Each test state writes its steps into a shared diary and may run a function given by the test.
 * Grill starts the machine, advances the world frame by frame and returns what was noted in that
 * frame, so an expected string gives both the order of the steps and the frame they fall in.
 */
namespace Tavolix.Foundation;

public class AsyncStateMachineTests
{
    sealed class State(string name, List<string> diary) : IAsyncState
    {
        /// <summary>
        /// Left null, a step finishes at once; a test sets only those it wants to delay, fail or
        /// use for a request.
        /// </summary>
        public Func<CancellationToken, ValueTask>? Enter, Update, Exit;

        public ValueTask OnEnter(CancellationToken end) => Note("enter", Enter, end);
        public ValueTask OnUpdate(CancellationToken end) => Note("update", Update, end);
        public ValueTask OnExit(CancellationToken end) => Note("exit", Exit, end);

        ValueTask Note(string step, Func<CancellationToken, ValueTask>? act, CancellationToken end)
        {
            // Noted before the function runs, so a step that throws or is cancelled still appears
            // in the diary.
            diary.Add($"{step} {name}");
            return act?.Invoke(end) ?? default;
        }
    }

    /// <summary>A running machine with A as its first state.</summary>
    sealed class Grill : IDisposable
    {
        readonly EmptyWorld world = new();
        readonly List<string> diary = [];
        public readonly AsyncStateMachine Machine = new();
        public readonly State A, B, C;

        public Grill()
        {
            A = new("A", diary);
            B = new("B", diary);
            C = new("C", diary);
            // Only A is registered. B and C are reached by passing the state object itself to a
            // transition.
            Machine.RegisterState(A);
            Machine.Run();
        }

        public List<string> Logged => world.Logged;
        public void ExpectError(string words) => world.ExpectError(words);

        public string Frame()
        {
            // Drops what was noted since the last frame, including anything from Run in the
            // constructor, so the first result holds just the update.
            diary.Clear();
            world.Run.Frames();
            return string.Join(", ", diary);
        }

        /// <summary>
        /// Has the shape of a step's result, so a request can be the whole body of Enter or Update.
        /// </summary>
        public ValueTask Request(State state)
        {
            Machine.RequestTransition(state);
            return default;
        }

        public void Dispose() => world.Dispose();
    }

    [Fact]
    public void Changes_are_taken_at_the_start_of_a_pass_in_the_order_asked_for()
    {
        using var grill = new Grill();
        Assert.Equal("update A", grill.Frame());

        grill.Machine.RequestTransition(grill.B);
        grill.Machine.RequestTransition(grill.C);
        // One pass works through both requests, so B is entered and left without an update and
        // only C gets one.
        Assert.Equal("exit A, enter B, exit B, enter C, update C", grill.Frame());
        Assert.True(grill.Machine.IsCurrentState(grill.C));
    }

    [Fact]
    public void Asked_for_in_an_enter_it_is_this_pass_in_an_update_the_next()
    {
        using var grill = new Grill();
        // A's request comes during the update, after this pass has taken its changes, so it waits
        // a frame. B's request comes while changes are still being taken and is served in the same
        // pass.
        grill.A.Update = _ => grill.Request(grill.B);
        grill.B.Enter = _ => grill.Request(grill.C);

        Assert.Equal("update A", grill.Frame());
        Assert.Equal("exit A, enter B, exit B, enter C, update C", grill.Frame());
    }

    [Fact]
    public void A_long_update_holds_the_next_pass_back()
    {
        using var grill = new Grill();
        grill.A.Update = async end =>
        {
            await Wait.Frame(end);
            await Wait.Frame(end);
        };

        // The update begins in the first frame and ends in the third, so the next pass starts in
        // the fourth; the two empty strings show that updates do not overlap.
        Assert.Equal(["update A", "", "", "update A"], [grill.Frame(), grill.Frame(), grill.Frame(), grill.Frame()]);
    }

    [Fact]
    public void Stopping_ends_what_runs_and_running_again_goes_on_from_there()
    {
        using var grill = new Grill();
        grill.A.Exit = end => Wait.Seconds(1, end);
        grill.Machine.RequestTransition(grill.B);
        Assert.Equal("exit A", grill.Frame());

        grill.Machine.Stop();
        Assert.Equal("", grill.Frame());
        grill.Machine.Run();
        // Stop cancelled the change to B during A's exit. The machine stays in A, does not enter
        // it again and has dropped the request; the cancellation is not logged as an error.
        Assert.Equal("update A", grill.Frame());
        Assert.Empty(grill.Logged);
    }

    [Fact]
    public void A_failing_state_is_reported_and_ends_the_passes()
    {
        using var grill = new Grill();
        grill.A.Update = _ => throw new InvalidOperationException("burnt");

        Assert.Equal(["update A", ""], [grill.Frame(), grill.Frame()]);
        grill.ExpectError("burnt");
        Assert.Contains("burnt", Assert.Single(grill.Logged));
    }
}
