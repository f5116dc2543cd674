/*
 * Tests animations that show a row of pictures on a sprite. A builder collects the settings, Bind
 * starts the animation on a scheduler, and each update moves it on by the given seconds. Most
 * tests use their own runner and step it by hand, which makes the times exact; where no scheduler
 * is named, the world's frames drive the animation. The notes in heard tell whether an animation
 * ended or was cancelled.
 */
namespace Tavolix.Foundation;

public class SpriteAnimationTests
{
    readonly AnimationRunner runner = new();
    readonly List<string> heard = [];

    static Picture[] Frames(int count) => [.. Enumerable.Range(0, count).Select(_ => World.Current.Assets.Picture("none"))];

    AnimationBuilder Begin() => AAnimation.Create().WithScheduler(runner)
        .WithOnComplete(() => heard.Add("end")).WithOnCancel(() => heard.Add("cancelled"));

    [Fact]
    public void Skipped_frames_are_called_and_the_last_one_ends_it()
    {
        using var world = new EmptyWorld();
        var (frames, sprite) = (Frames(10), new Node().Add<Sprite>());
        var builder = Begin().WithOnFrame(0, () => heard.Add("0")).WithOnFrame(3, () => heard.Add("3"));
        var animation = builder.Bind(frames, sprite);

        runner.Update(0);
        Assert.Same(frames[0], sprite.Picture);
        // Frames follow each other at 30 a second, so 0.15 × 30 = 4.5 shows frame 4. No update
        // landed on frame 3, yet its callback has to run.
        runner.Update(0.15f);
        Assert.Same(frames[4], sprite.Picture);
        Assert.Equal(["0", "3"], heard);
        // Ten frames have nine gaps and last 0.3 seconds; together the steps make 0.301, just past
        // the end.
        runner.Update(0.151f);
        Assert.Same(frames[9], sprite.Picture);
        Assert.Equal(["0", "3", "end"], heard);
        Assert.Equal((false, false, 0), (animation.IsActive(), animation.TryCancel(), runner.Count));
        // Bind uses the builder up, so changing it afterwards throws instead of quietly doing
        // nothing.
        Assert.Throws<InvalidOperationException>(() => builder.WithLoop(2));
    }

    /// <summary>
    /// Steps are 0.0625 seconds long. Three loops last 0.3 seconds and need five steps, or three at
    /// double speed. Zero loops play like one. A negative count or a speed of zero never ends, and
    /// the test stops counting at 100.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 2)]     // four frames take a tenth of a second: the last one comes as the loop ends
    [InlineData(3, 1, 5)]
    [InlineData(3, 2, 3)]
    [InlineData(0, 1, 2)]
    [InlineData(-1, 1, 100)]
    [InlineData(1, 0, 100)]
    public void Loops_and_speed_say_how_long_it_plays(int loops, float speed, int steps)
    {
        using var world = new EmptyWorld();
        var animation = Begin().WithLoop(loops).WithPlaybackSpeed(speed).Bind(Frames(4), new Node().Add<Sprite>());
        int taken = 0;
        for (; animation.IsActive() && taken < 100; taken++) runner.Update(0.0625f);

        Assert.Equal(steps, taken);
    }

    [Fact]
    public void What_starts_in_a_call_waits_for_the_next_step()
    {
        using var world = new EmptyWorld();
        var sprite = new Node().Add<Sprite>();
        // This callback takes the place of the one set in Begin, so the outer animation leaves no
        // note in heard.
        Begin().WithOnComplete(() =>
        {
            for (int i = 0; i < 100; i++) Begin().Bind(Frames(1), sprite);
        }).Bind(Frames(2), sprite);
        runner.Update(1);
        // A single frame would end in any update that reaches it. That all 100 are still there
        // shows that the running update left the new ones alone.
        Assert.Equal((100, 0), (runner.Count, heard.Count));
        runner.Update(1);
        Assert.Equal((0, 100), (runner.Count, heard.Count));
    }

    [Fact]
    public void Whoever_waits_hears_the_end_or_that_there_is_none()
    {
        using var world = new EmptyWorld();
        using var stop = new CancellationTokenSource();
        var sprite = new Node().Add<Sprite>();
        var plays = AAnimation.Create().Bind(Frames(4), sprite).ToAwaitable();
        var stopped = AAnimation.Create().Bind(Frames(4), sprite).ToAwaitable(stop.Token);
        var orphan = AAnimation.Create().WithLoop(-1).Bind(Frames(4), new Node("Gone").Add<Sprite>()).ToAwaitable();
        // The sprite goes while its endless animation runs, and whoever waits must hear of a
        // cancellation instead of waiting forever.
        world.World.Scene.Find("Gone")!.Destroy();
        stop.Cancel();
        // The token is already cancelled here, so the wait counts as cancelled even with Complete,
        // which otherwise ends it as a success.
        Assert.True(AAnimation.Create().Bind(Frames(4), sprite).ToAwaitable(stop.Token, CancelBehaviour.Complete).IsCanceled);
        world.Run.Seconds(0.2);

        Assert.Equal((true, true, true), (plays.IsCompletedSuccessfully, stopped.IsCanceled, orphan.IsCanceled));
    }

    [Theory]
    [InlineData(CancelBehaviour.CancelAndCancelAwait, "cancelled", true)]
    [InlineData(CancelBehaviour.CompleteAndCancelAwait, "end", true)]
    [InlineData(CancelBehaviour.CancelAwait, null, true)]
    [InlineData(CancelBehaviour.Complete, "end", false)]
    public void A_cancelled_token_does_what_was_asked_for(CancelBehaviour behaviour, string? call, bool isCanceled)
    {
        using var world = new EmptyWorld();
        using var stop = new CancellationTokenSource();
        // The loop is endless, so nothing but the token can end the wait.
        var waiting = Begin().WithLoop(-1).Bind(Frames(4), new Node().Add<Sprite>()).ToAwaitable(stop.Token, behaviour);
        stop.Cancel();
        runner.Update(0.01f);
        world.Run.Frames(2);

        // SingleOrDefault gives null when no callback ran, as for CancelAwait, which gives up only
        // the waiting, and throws if more than one did.
        Assert.Equal((call, true, isCanceled), (heard.SingleOrDefault(), waiting.IsCompleted, waiting.IsCanceled));
    }
}
