/*
 * Plays two states of one second each by hand and checks the value they set and the calls they
 * make on the way. Open rises from 0 to 1 and stops there; Wave falls from 0 to -1, loops, and
 * takes over while the flag happy is up. xUnit makes a new instance for each test, so world,
 * player and call list start fresh.
 */
namespace Tavolix.Engine.Tests.States;

public sealed class StatePlayerTests : IDisposable
{
    readonly TestWorld test = new();
    readonly StatePlayer player = new Node().Add<StatePlayer>();
    readonly List<string> called = [];
    float value;

    public StatePlayerTests()
    {
        // Both tangents equal the slope, so the curve is a straight line: at time t the value is t
        // times end.
        StateTrack To(float end) => new(new Curve(new CurveKey(0, 0, end, end), new CurveKey(1, end, end, end)), at => value = at);
        player.States =
        [
            new("Open", 1, To(1)) { Calls = [(0, () => called.Add("begins")), (1, () => called.Add("is open"))] },
            new("Wave", 1, To(-1)) { Loops = true, Flag = "happy", Calls = [(0.5f, () => called.Add("waves"))] },
        ];
    }

    public void Dispose() => test.Dispose();

    [Fact]
    public void A_state_plays_once_and_holds_its_last_look()
    {
        // Starting at 0.5 leaves out the call at 0, which is why "begins" is missing below.
        player.Play("Open", from: 0.5f);
        Assert.Equal(0.5f, value);
        test.Run.Seconds(0.25);
        Assert.Equal(0.75f, value, 0.01f);
        test.Run.Seconds(2);
        Assert.Equal(1, value);
        Assert.Equal(["is open"], called);
        Assert.Throws<KeyNotFoundException>(() => player.Play("Close"));
    }

    [Fact]
    public void A_flag_keeps_its_state_going_until_it_is_lowered()
    {
        player.Play("Open");
        player.SetFlag("happy", true);
        // Two whole rounds and 0.75 of a third: the call at 0.5 is passed at 0.5, 1.5 and 2.5
        // seconds.
        test.Run.Seconds(2.75);
        Assert.Equal(("Wave", -0.75f), (player.State, MathF.Round(value, 2)));
        Assert.Equal(["waves", "waves", "waves"], called);
        player.SetFlag("happy", false);
        // No time runs between lowering the flag and this check, so the fall back to Open happens
        // within SetFlag.
        Assert.Equal(("Open", 0f), (player.State, value));
    }

    [Fact]
    public void It_can_go_on_while_the_games_time_stands()
    {
        Time.Scale = 0;
        player.Play("Open");
        test.Run.Seconds(0.5);
        Assert.Equal(0, value);
        // The half second that passed at scale 0 is not made up for: the value ends at 0.5, not 1.
        player.IsUnscaled = true;
        test.Run.Seconds(0.5);
        Assert.Equal(0.5f, value, 0.01f);
    }
}
