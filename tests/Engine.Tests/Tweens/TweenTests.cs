/*
 * Checks the timing, ending, awaiting and chaining of tweens, along with the eases, curves and
 * effects that shape their values. The tests start tweens through Tween.Run and its relatives,
 * then move the current TweenRunner on by hand with Step, so no real time passes. Callbacks write
 * into the list seen, and Seen joins it into one string that shows both the values and their
 * order. xUnit builds the class anew for each case, so a case starts with its own world and an
 * empty list.
 */
using System.Globalization;
using System.Numerics;
using System.Text.Json;
using SkiaSharp;

namespace Tavolix.Engine.Tests;

public sealed class TweenTests : IDisposable
{
    sealed class Owner : IAlive
    {
        public bool IsDestroyed { get; set; }
    }

    /// <summary>
    /// Initializers run from top to bottom, so the world is already there when the current runner
    /// is read below.
    /// </summary>
    readonly TestWorld world = new();
    readonly TweenRunner runner = TweenRunner.Current;
    readonly List<string> seen = [];

    public void Dispose() => world.Dispose();

    string Seen => string.Join(' ', seen);
    void Write(float value) => seen.Add(MathF.Round(value, 3).ToString(CultureInfo.InvariantCulture));
    /// <summary>
    /// A frame is a quarter of a second unless told otherwise, which gives a linear tween of one
    /// second the values 0.25, 0.5, 0.75 and 1.
    /// </summary>
    void Step(int frames = 1, float seconds = 0.25f)
    {
        for (int i = 0; i < frames; i++) runner.Step(seconds, seconds);
    }

    /// <summary>
    /// A round that ends midway reports its loop before the value of the next round, while the last
    /// one writes its end value first, then loop and done. With 0.1 seconds and four loops, the
    /// first frame of 0.25 covers two and a half rounds: loop loop 0.5. The second would reach the
    /// fifth and stops at the fourth, which runs back to 0. A length of zero or less ends after one
    /// round, even when asked to loop forever.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 1, Loop.Restart, 6, "0.25 0.5 0.75 1 loop done")]
    [InlineData(0.5, 0.5, 2, Loop.Restart, 9, "0 0.5 loop 0 0.5 1 loop done")]          // held back once, silently
    [InlineData(0.5, 0, 2, Loop.BackAndForth, 5, "0.5 loop 1 0.5 0 loop done")]
    [InlineData(0.5, 0, -1, Loop.Incremental, 5, "0.5 loop 1 1.5 loop 2 2.5")]
    [InlineData(0.1, 0, 4, Loop.BackAndForth, 2, "loop loop 0.5 loop 0 loop done")]     // a frame longer than the loops
    [InlineData(0, 0.25, -1, Loop.Restart, 3, "1 loop done")]
    [InlineData(-1, 0, 1, Loop.Restart, 3, "1 loop done")]
    public void Runs_on_time(float seconds, float delay, int loops, Loop loop, int frames, string expected)
    {
        Tween.Run(0f, 1f, seconds, Write, delay: delay, loops: loops, loop: loop, onDone: () => seen.Add("done"), onLoop: () => seen.Add("loop"));
        Step(frames);
        Assert.Equal(expected, Seen);
    }

    /// <summary>
    /// Three steps of 0.1 must end a tween of 0.3 on the third, so rounding may not cost an extra
    /// frame.
    /// </summary>
    [Fact]
    public void Frames_add_up_to_the_seconds_asked_for()
    {
        var tween = Tween.Run(0f, 1f, 0.3f, Write);
        Step(2, 0.1f);
        Assert.True(tween.IsActive);
        Step(1, 0.1f);
        Assert.False(tween.IsActive);
        Assert.Equal("1", seen[^1]);
    }

    /// <summary>
    /// Each way out strikes in the second frame, at 0.5, and the third must add nothing more.
    /// Complete writes the end value from within the running update, and the check for 0.5 keeps
    /// that inner call from ending it again. An exception cancels its own tween and is reported as
    /// an error, while the other tween runs on.
    /// </summary>
    [Theory]
    [InlineData("cancel", "0.25 0.5 cancelled")]
    [InlineData("owner", "0.25 0.5 cancelled")]
    [InlineData("complete", "0.25 0.5 1 done")]
    [InlineData("throw", "0.25 0.5 cancelled")]
    public void Ends_from_inside_its_own_update(string how, string expected)
    {
        var owner = new Owner();
        // The lambda captures this variable and needs the handle in it, so it is declared first.
        // Run doesn't call the update itself, so the handle is set by the time the first Step
        // does.
        TweenHandle tween = default;
        tween = Tween.Run(0f, 1f, 1, value =>
        {
            Write(value);
            if (value != 0.5f) return;
            if (how == "cancel") tween.Cancel();
            if (how == "complete") tween.Complete();
            if (how == "owner") owner.IsDestroyed = true;
            if (how == "throw") throw new InvalidOperationException("broken");
        }, owner: owner, onDone: () => seen.Add("done"), onCancel: () => seen.Add("cancelled"));
        var other = Tween.Run(0f, 1f, 1);

        Step(3);

        Assert.Equal(expected, Seen);
        Assert.False(tween.IsActive);
        Assert.True(other.IsActive);
        if (how == "throw") world.ExpectError("broken");
    }

    /// <summary>
    /// The first tween has no length and is over after one step. Its handle must then do nothing,
    /// rather than reach the tween that started after it.
    /// </summary>
    [Fact]
    public void An_old_handle_leaves_the_next_tween_alone()
    {
        var old = Tween.Run(0f, 1f, 0);
        Step();
        var next = Tween.Run(0f, 1f, 1);
        old.Cancel();
        old.Complete();
        Assert.True(next.IsActive);
        Assert.False(default(TweenHandle).IsActive);
    }

    /// <summary>
    /// The second tween starts inside the callback of the first and writes its start value, 5,
    /// before that same step returns.
    /// </summary>
    [Fact]
    public void What_a_completion_starts_shows_in_the_same_frame()
    {
        Tween.Run(0f, 1f, 0.25f, onDone: () => Tween.Run(5f, 6f, 1, Write));
        Step();
        Assert.Equal("5", Seen);
    }

    /// <summary>
    /// Each tween ends at once and starts the next, so a runner that followed the chain to its end
    /// would never return. Three frames may take three to six rounds: at least one a frame, two on
    /// average at most.
    /// </summary>
    [Fact]
    public void Empty_tweens_that_start_each_other_do_not_hold_up_the_frame()
    {
        int rounds = 0;
        void Again() => Tween.Run(0f, 1f, 0, onDone: () => { rounds++; Again(); });
        Again();
        Step(3);
        Assert.InRange(rounds, 3, 6);
    }

    [Fact]
    public async Task Awaiting_goes_on_in_the_same_step_or_ends_as_cancelled()
    {
        async Task Follow(TweenHandle tween, string name)
        {
            await tween;
            seen.Add(name);
        }

        var done = Follow(Tween.Run(0f, 1f, 0.25f, onDone: () => seen.Add("done")), "after");
        var owner = new Owner();
        // Its second step would also bring it to its full 0.5 seconds, so this shows that a
        // destroyed owner counts before the end is reached.
        var gone = Follow(Tween.Run(0f, 1f, 0.5f, owner: owner), "never");
        Step();
        Assert.Equal("done after", Seen);
        owner.IsDestroyed = true;
        Step();

        await done;
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => gone);
        // An empty handle has nothing to wait for, and awaiting it returns instead of hanging or
        // throwing.
        await default(TweenHandle);
        Assert.Equal("done after", Seen);
    }

    [Fact]
    public void Every_kind_of_value_arrives_exactly()
    {
        var whole = new List<int>();
        Tween.Run(0, 2, 1, whole.Add);                       // 0.5, 1, 1.5, 2: halves go to the even side
        int coins = 0;
        // A float can't hold 2,000,000,001, as its neighbours lie 128 apart there. The end value
        // must therefore arrive as it was given, not by way of float arithmetic.
        Tween.Run(7, 2_000_000_001, 1, value => coins = value);
        var colour = SKColors.Empty;
        Tween.Run(SKColors.Black, new SKColor(200, 100, 0), 1, value => colour = value, Ease.OutBack);
        var place = Vector3.Zero;
        Tween.Run(new Vector3(0.1f), new Vector3(0.7f, 0.2f, -3), 1, value => place = value);
        var turn = Quaternion.Identity;
        var quarter = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 2);
        Tween.Run(Quaternion.Identity, quarter, 1, value => turn = value);

        Step(4);

        Assert.Equal([0, 1, 2, 2], whole);
        Assert.Equal(2_000_000_001, coins);
        Assert.Equal(new SKColor(200, 100, 0), colour);
        Assert.Equal(new Vector3(0.7f, 0.2f, -3), place);
        // The sign matters here: the same turn written with negated parts would give -1.
        Assert.Equal(1, Quaternion.Dot(turn, quarter), 5);
    }

    /// <summary>
    /// New members of Ease are checked here by themselves. A name that starts with InOut also
    /// promises a mirrored shape, where At(0.3) and At(0.7) add up to 1.
    /// </summary>
    [Fact]
    public void Eases_run_from_zero_to_one_and_mirror()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
            Assert.InRange(ease.At(0.001f), -0.01f, 0.05f);     // no leap at either end
            Assert.InRange(ease.At(0.999f), 0.95f, 1.01f);
            if (ease.ToString().StartsWith("InOut")) Assert.Equal(1 - ease.At(0.3f), ease.At(0.7f), 5);
        }
    }

    /// <summary>
    /// The values follow from the usual formulas: OutCubic at 0.5 is 1 - 0.5³ = 0.875, and
    /// InOutQuad at 0.25 is 2 · 0.25² = 0.125. The Back and Elastic rows leave the range from 0 to
    /// 1 on purpose.
    /// </summary>
    [Theory]
    [InlineData(Ease.InSine, 0.5, 0.2929)]
    [InlineData(Ease.OutCubic, 0.5, 0.875)]
    [InlineData(Ease.InOutQuad, 0.25, 0.125)]
    [InlineData(Ease.InExpo, 0.5, 0.03125)]
    [InlineData(Ease.OutBack, 0.5, 1.0877)]
    [InlineData(Ease.InOutBack, 0.25, -0.0996)]
    [InlineData(Ease.OutElastic, 0.5, 1.0156)]
    [InlineData(Ease.OutBounce, 0.5, 0.7656)]
    public void Eases_have_their_shape(Ease ease, float at, float expected) => Assert.Equal(expected, ease.At(at), 0.0005f);

    /// <summary>
    /// Straight lines between the points would give 7.5 and 12.5 at the quarters, so 8.75 and 13.75
    /// show that the curve bends. Outside its points it keeps the first or last value. Points may
    /// lie beyond 1, but each needs both numbers.
    /// </summary>
    [Fact]
    public void Curves_go_past_one_and_hold_their_ends()
    {
        var curve = JsonSerializer.Deserialize<Curve>("[[0,0],[0.5,1.5],[1,1]]")!;
        Tween.Run(0f, 10f, 1, Write, curve);
        Step(4);
        Assert.Equal("8.75 15 13.75 10", Seen);

        var again = JsonSerializer.Deserialize<Curve>(JsonSerializer.Serialize(curve))!;
        Assert.Equal((curve.At(0.3f), 0, 1), (again.At(0.3f), again.At(-1), again.At(5)));
        Assert.Equal(2, Curve.Of((0, 0), (2, 2)).At(2));
        Assert.Throws<JsonException>(() => JsonSerializer.Deserialize<Curve>("[[0],[1]]"));
    }

    /// <summary>
    /// The steps take 0.3 + 0.3 + 0.4 seconds, since With runs beside the step before it. Time left
    /// over in a frame goes to the next step: the third frame ends at 0.75, the last tween began at
    /// 0.6, and 0.15 of 0.4 is 0.375.
    /// </summary>
    [Fact]
    public void A_sequence_takes_the_sum_of_its_steps()
    {
        Sequence Build() => new Sequence()
            .Then(() => Tween.Run(0f, 1f, 0.3f, value => seen.Add("a")))
            .With(() => Tween.Run(0f, 1f, 0.2f, value => seen.Add("b")))
            .Wait(0.3f)
            .Call(() => seen.Add("call"))
            .Then(() => Tween.Run(0f, 1f, 0.4f, Write));

        var played = Build().Run(onDone: () => seen.Add("done"));
        Step(4);
        Assert.Equal("a b a call 0.375 1 done", Seen);
        Assert.False(played.IsActive);

        // Cancelling must also take the step that is running out of the runner, hence the count of
        // zero, and done stays silent.
        seen.Clear();
        var stopped = Build().Run(onDone: () => seen.Add("done"));
        Step();
        stopped.Cancel();
        Step(4);
        Assert.Equal("a b", Seen);
        Assert.Equal(0, runner.Count);

        seen.Clear();
        // Completing without any frame runs each step straight to its end, in order, so callbacks
        // in between are not skipped.
        Build().Run(onDone: () => seen.Add("done")).Complete();
        Assert.Equal("a b call 1 done", Seen);
    }

    /// <summary>
    /// Twenty frames of 0.05 make up the full second. The last values must match exactly, even for
    /// the shake that does not fade. Its strength is zero in X and Y, so those may not move at all.
    /// The tenth frame is halfway through the jump: half of (4, 2) plus the full height of 3 gives
    /// (2, 4).
    /// </summary>
    [Fact]
    public void Effects_end_where_they_began()
    {
        var (punch, shake, jump) = (new List<float>(), new List<Vector3>(), new List<Vector3>());
        Tween.Punch(1, 0.5f, 1, punch.Add);
        Tween.Shake(Vector3.One, new Vector3(0, 0, 30), 1, shake.Add, fadeOut: false);
        Tween.Jump(Vector3.Zero, new Vector3(4, 2, 0), 3, 1, jump.Add);
        Step(20, 0.05f);

        Assert.Equal((1, Vector3.One, new Vector3(4, 2, 0)), (punch[^1], shake[^1], jump[^1]));
        Assert.InRange(punch.Max(), 1.4f, 1.5f);
        Assert.True(punch.Min() < 1);
        Assert.InRange(shake.Max(offset => MathF.Abs(offset.Z - 1)), 10, 30);
        Assert.All(shake, offset => Assert.Equal((1, 1), (offset.X, offset.Y)));
        Assert.Equal(new Vector3(2, 4, 0), jump[9]);
    }

    /// <summary>
    /// The first round may allocate while the runner fills up, and only the second is measured.
    /// Each round runs for a second, so its tweens of half a second are over and can be used again.
    /// The lambda is static and made once, so it adds nothing itself.
    /// </summary>
    [Fact]
    public void Running_and_starting_allocate_nothing()
    {
        Action<float> update = static _ => { };
        void Round()
        {
            for (int i = 0; i < 50; i++) Tween.Run(0f, 1f, 0.5f, update, Ease.OutBack);
            Step(4);
        }

        Round();
        Assert.Equal(0, Garbage.Of(Round));
    }
}
