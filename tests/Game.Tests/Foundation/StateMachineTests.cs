/*
 * Checks, with states that record or stop themselves and a world stepped frame by frame, that a
 * machine stopped from inside its own callback halts alone and keeps its queued requests.
 */
namespace Tavolix.Foundation;

public class StateMachineTests
{
    sealed class State(Action<string> act) : IState
    {
        public void OnEnter() => act("enter");
        public void OnUpdate() => act("update");
        public void OnExit() => act("exit");
    }

    [Fact]
    public void A_machine_may_stop_itself_while_others_run_on()
    {
        using var world = new EmptyWorld();
        var (one, other) = (new StateMachine(), new StateMachine());
        var diary = new List<string>();
        one.RegisterState(new State(step => { diary.Add($"one {step}"); one.Stop(); }));
        other.RegisterState(new State(step => diary.Add($"other {step}")));
        one.Run();
        one.Run();
        other.Run();
        other.RequestTransition(new State(step => diary.Add($"next {step}")));

        world.Run.Frames(2);

        // Registering a state calls no enter. The waiting request is served before other gets an
        // update and takes up that frame, so two frames leave next a single update.
        Assert.Equal(["one update", "other exit", "next enter", "next update"], diary);
    }

    [Fact]
    public void A_machine_stopped_in_an_enter_keeps_its_requests()
    {
        using var world = new EmptyWorld();
        var machine = new AsyncStateMachine();
        machine.RequestTransition(new Stopping(machine));
        // This second request has to outlast the stop: entering Stopping uses up the first, and
        // one entry remains.
        machine.RequestTransition(null);
        machine.Run();
        world.Run.Frames(2);

        Assert.Single(machine.PendingStateQueue);
    }

    sealed class Stopping(AsyncStateMachine machine) : IAsyncState
    {
        public ValueTask OnEnter(CancellationToken end) { machine.Stop(); return default; }
        public ValueTask OnUpdate(CancellationToken end) => throw new InvalidOperationException("It has stopped");
        /// <summary>
        /// Throws as an update does, since neither may run after the stop.
        /// </summary>
        public ValueTask OnExit(CancellationToken end) => OnUpdate(end);
    }
}
