/*
 * Tests how player actions are let through one at a time. Button clicks and directly added
 * PlayerActions go to an ActionExecuteRunner, which needs a node in the scene and works as frames
 * pass. TryTakeAction is a separate guard, based on time and shared by all buttons.
 */
namespace Tavolix.Shell;

public class ActionExecuteRunnerTests
{
    [Fact]
    public void One_click_is_carried_out_at_a_time_and_the_others_are_dropped()
    {
        using var world = new EmptyWorld();
        new Node("Runner").Add<ActionExecuteRunner>();
        var slow = new Node("Slow").Add<Button>();
        var quick = new Node("Quick").Add<Button>();
        var done = new List<string>();
        // Keeps the slow click unfinished until the test sets the result.
        var answer = new TaskCompletionSource();
        slow.SetOnClickDestination(async () =>
        {
            done.Add("slow");
            await answer.Task;
        });
        quick.SetOnClickDestination(() => done.Add("quick"));

        // The first quick click shares a frame with the slow one, and the second comes while the
        // slow one is still waiting. Neither may run.
        slow.Click();
        quick.Click();
        world.Run.Frames(3);
        quick.Click();
        world.Run.Frames(3);
        Assert.Equal(["slow"], done);

        answer.SetResult();
        world.Run.Frames(3);
        // The refused clicks were dropped rather than saved up, so finishing the slow one sets
        // nothing off; only a new click does.
        Assert.Equal(["slow"], done);
        quick.Click();
        world.Run.Frames(2);
        Assert.Equal(["slow", "quick"], done);
    }

    [Fact]
    public void In_one_frame_only_higher_priorities_follow()
    {
        using var world = new EmptyWorld();
        new Node("Runner").Add<ActionExecuteRunner>();
        var done = new List<int>();
        // After 0 comes 2, which is higher; 1 is below 2 and is dropped; 3 is higher again and
        // runs.
        foreach (int priority in new[] { 0, 2, 1, 3 })
            ActionExecuteRunner.AddExecuteAble(new PlayerAction(priority, () => done.Add(priority)));
        world.Run.Frames(2);
        Assert.Equal([0, 2, 3], done);
    }

    [Fact]
    public void A_failing_click_is_reported_and_the_next_one_runs()
    {
        using var world = new EmptyWorld();
        world.ExpectError("no coins");
        new Node("Runner").Add<ActionExecuteRunner>();
        bool isDone = false;
        ActionExecuteRunner.AddExecuteAble(new PlayerAction(0, () => throw new InvalidOperationException("no coins")));
        // It has the same priority as the failing action, and still has to run within the two
        // frames.
        ActionExecuteRunner.AddExecuteAble(new PlayerAction(0, () => isDone = true));
        world.Run.Frames(2);
        Assert.True(isDone);
        Assert.Contains(world.Logged, line => line.StartsWith("ActionExecuteRunner execution error: no coins", StringComparison.Ordinal));
    }

    [Fact]
    public void What_must_not_happen_twice_is_refused_for_a_moment()
    {
        using var world = new EmptyWorld();
        var (buy, skip) = (new Node("Buy").Add<Button>(), new Node("Skip").Add<Button>());
        Assert.True(buy.TryTakeAction());
        world.Run.Seconds(1.4);
        // The other button is refused as well, 1.4 seconds after the first was granted. At 1.6
        // seconds it is accepted, so the refused try has not prolonged the pause.
        Assert.False(skip.TryTakeAction());
        world.Run.Seconds(0.2);
        Assert.True(skip.TryTakeAction());
    }
}
