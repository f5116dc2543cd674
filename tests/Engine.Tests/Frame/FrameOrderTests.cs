/*
 * Fixes the order of work within a frame and the rules for waits, delayed calls and work posted
 * from other threads. The tests drive a TestWorld frame by frame and note what happens in a list,
 * often through a Diary, a component whose Frame action runs in each frame. Diary.Lines is static
 * and shared, so the constructor empties it before each test.
 */
using R3;

namespace Tavolix.Engine.Tests.Frame;

public sealed class FrameOrderTests : IDisposable
{
    readonly TestWorld test = new();

    public FrameOrderTests() => Diary.Lines.Clear();
    public void Dispose() => test.Dispose();

    [Fact]
    public void A_frame_has_one_order()
    {
        var late = new Node().Add<Diary>();
        late.Name = "late ";
        // Made after the late one on purpose: the order must come from the type, not from the time
        // of making.
        var early = new Node().Add<EarlyDiary>();
        early.Name = "early ";
        test.Run.Frames();
        Diary.Lines.Clear();

        var steps = Diary.Lines;
        late.Frame = () =>
        {
            // Takes itself away, so that the second frame does not start the task and the tween
            // again.
            late.Frame = null;
            Go().Forget();
            // With a duration of 0 the tween still steps within the frame that started it, after
            // the components.
            Tween.Run(0f, 1f, 0, _ => steps.Add("tween"));
        };
        test.Run.Frames();
        Assert.Equal("early frame, late frame, tween, early frame end, late frame end, frame's end wait", Diary.Read());
        test.Run.Frames();
        Assert.Equal("early frame, late frame, task, early frame end, late frame end", Diary.Read());

        async Task Go()
        {
            // The wait for the next frame is taken before the one for the frame's end. Taken
            // afterwards, it would begin at a later point of the frame.
            var next = Wait.Frame();
            await Wait.FrameEnd();
            steps.Add("frame's end wait");
            await next;
            steps.Add("task");
        }
    }

    [Fact]
    public void Waits_follow_their_clock_and_end_with_their_owner()
    {
        var ended = new List<string>();
        var owner = new Node().Add<Diary>();
        // Five waits start at once. Two follow scaled time, one of them through the library's own
        // Task.Delay, one follows real time, one belongs to an owner, and one has its condition
        // met already and ends without any frame.
        Note("scaled", Wait.Seconds(1)).Forget();
        Note("unscaled", Wait.UnscaledSeconds(1)).Forget();
        Note("timer", new ValueTask(Task.Delay(TimeSpan.FromSeconds(1), Time.Scaled))).Forget();
        Note("owned", Wait.Seconds(0.1, owner.Life)).Forget();
        Note("already true", Wait.Until(() => true)).Forget();
        Assert.Equal(["already true"], ended);

        Time.Scale = 0.5f;
        owner.Node.Destroy();
        // At half speed 1.1 seconds are 0.55 of scaled time, so just the unscaled wait is over;
        // with the second more it is 2.1 and 1.05, and the scaled ones end too.
        test.Run.Seconds(1.1);
        Assert.Equal(["already true", "unscaled"], ended);
        test.Run.Seconds(1);
        Assert.Equal(["already true", "unscaled", "scaled", "timer"], ended);
        // The owned wait stopped with its owner: it neither went on to its note nor logged an
        // error.
        Assert.Empty(test.Errors);

        async Task Note(string name, ValueTask wait)
        {
            await wait;
            ended.Add(name);
        }
    }

    [Fact]
    public void Calls_for_later_are_taken_back_together()
    {
        var called = new List<string>();
        var (one, other) = (new Node().Add<Diary>(), new Node().Add<Diary>());
        one.CallLater(0.1f, () => called.Add("taken back"));
        one.CallLater(0.2f, () => called.Add("taken back"));
        // Takes back both calls made so far, but not the one made afterwards.
        one.CancelCalls();
        one.CallLater(0.3f, () => called.Add("new"));
        other.CallLater(0.3f, () => called.Add("of the dead"));
        // An inactive node still gets its call, a destroyed one does not.
        one.Node.IsActive = false;
        other.Node.Destroy();
        test.Run.Seconds(0.5);

        Assert.Equal(["new"], called);
        Assert.Empty(test.Errors);
    }

    [Fact]
    public void Work_from_elsewhere_returns_to_the_game_thread_and_its_failure_is_logged()
    {
        int game = Environment.CurrentManagedThreadId, after = 0;
        // Posting makes Go start inside a frame, from where its await can find the way back to the
        // game thread.
        test.World.Thread.Post(() => Go().Forget());
        Assert.True(SpinWait.SpinUntil(HasReturned, TimeSpan.FromSeconds(30)));
        Assert.Equal(game, after);
        // Also tells the world that this error is wanted; an unexpected one would make the test
        // fail at its end.
        test.ExpectError("lost");

        async Task Go()
        {
            await Task.Run(() => { });
            after = Environment.CurrentManagedThreadId;
            throw new InvalidOperationException("lost");
        }

        // Frames have to run while waiting, since the rest of Go is carried out by them. Zero is
        // free as a mark, because thread ids start at 1.
        bool HasReturned()
        {
            test.Run.Frames();
            return after != 0;
        }
    }

    [Fact]
    public void Work_that_returns_after_the_last_frame_finds_nobody()
    {
        var owner = new Node().Add<Diary>();
        bool hasReturned = false;
        // Posted in the middle of a frame, the work is still done in that same frame.
        owner.Frame = () => test.World.Thread.Post(() => hasReturned = true);
        test.Run.Frames();
        Assert.True(hasReturned);

        hasReturned = false;
        // No frame follows this post, and disposing the world must drop the work, not run it.
        test.World.Thread.Post(() => hasReturned = true);
        test.World.Dispose();
        Assert.False(hasReturned);
    }

    [Fact]
    public void An_endless_wait_loop_allocates_nothing()
    {
        int turns = 0;
        Loop().Forget();
        // Shows one turn per frame and warms the loop up before its allocations are measured.
        test.Run.Frames(100);
        Assert.Equal(100, turns);
        Assert.Equal(0, Garbage.Of(() => test.Run.Frames(100)));

        async Task Loop()
        {
            while (true)
            {
                await Wait.Frame();
                turns++;
            }
        }
    }

    [Fact]
    public void Streams_step_with_the_frame()
    {
        int seen = 0;
        // Subscribed before the frames run, it must count each of the three once.
        using var every = Observable.EveryUpdate().Subscribe(_ => seen++);
        test.Run.Frames(3);
        Assert.Equal(3, seen);
    }
}
