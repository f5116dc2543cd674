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

        Assert.Equal(["one update", "other exit", "next enter", "next update"], diary);
    }
}
