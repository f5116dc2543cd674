/*
 * Checks the easing formulas by known values, then how a player and a feedback spend their time in
 * an empty world.
 */
namespace Tavolix.UiFramework;

public class AnimationTests
{
    /// <summary>
    /// Has a length but moves nothing, so that only the player's own time is tested.
    /// </summary>
    sealed record Still(float Delay, float Duration) : IAnimation
    {
        public void Setup() { }
        public void SetTime(float time) { }
    }

    /// <summary>
    /// The quadratic case gives 1 - (1 - 1.5)² = 0.75, and the back case dips below zero: 0.125 -
    /// 0.5 = -0.375. An unknown type such as 31 is linear.
    /// </summary>
    [Theory]
    [InlineData(EaseType.QuadraticEaseOut, 1.5f, 0.75f)]            // not clamped
    [InlineData(EaseType.CubicEaseInOut, 0.75f, 0.9375f)]
    [InlineData(EaseType.QuarticEaseIn, 0.5f, 0.0625f)]
    [InlineData(EaseType.QuinticEaseOut, 0.5f, 0.96875f)]
    [InlineData(EaseType.SineEaseOut, 1 / 3f, 0.5f)]
    [InlineData(EaseType.CircularEaseIn, 0.6f, 0.2f)]
    [InlineData(EaseType.ExponentialEaseInOut, 0.4f, 0.125f)]
    [InlineData(EaseType.ElasticEaseOut, 0.1f, 1.227f)]
    [InlineData(EaseType.BackEaseIn, 0.5f, -0.375f)]
    [InlineData(EaseType.BounceEaseOut, 0.5f, 0.71875f)]
    [InlineData((EaseType)31, 0.3f, 0.3f)]
    public void Each_family_follows_its_formula_from_0_to_1(EaseType ease, float p, float expected)
    {
        Assert.Equal(expected, Easings.Interpolate(p, ease), tolerance: 1e-4);
        Assert.Equal(0, Easings.Interpolate(0, ease), tolerance: 1e-4);
        Assert.Equal(1, Easings.Interpolate(1, ease), tolerance: 1e-4);
    }

    [Theory]
    [InlineData(DeltaTimeType.Unscaled, 0.4f, 0.7f)]
    [InlineData(DeltaTimeType.Timescaled, 0, 0)]
    public void A_player_advances_by_the_time_it_is_given_and_stops_at_its_end(DeltaTimeType type, float first, float second)
    {
        using var test = new EmptyWorld();
        Time.Scale = 0;
        var player = new AnimationPlayer();
        player.Initialize(new Still(0.2f, 0.5f));
        player.Play();
        AnimationUpdateDeltaTime.Set(type);
        // Doubling the time turns 0.2 seconds into 0.4. After the next 0.2 it would be 0.8, but
        // the player stops at delay plus duration, 0.7.
        UpdateDispatcher.Instance.Register(player, seconds => 2 * seconds);
        test.Run.Seconds(0.2);
        Assert.Equal(first, player.Time, tolerance: 0.04);
        test.Run.Seconds(0.2);
        // Scaled time stands still at scale 0, so that player stays at 0 and is still playing.
        Assert.Equal((second, second == 0), (player.Time, player.IsPlaying));
    }

    [Fact]
    public void A_stopped_feedback_stands_still_and_ends_at_its_time()
    {
        using var test = new EmptyWorld();
        float moved = 0, reported = 0;
        var feedback = new FeedbackTransitionAnimation(0.6f, _ => new Sequence().Then(() => Tween.Run(0f, 1f, 0.6f, at => moved = at)));
        var play = feedback.PlayAsync(new Node(), null, at => reported = at);
        test.Run.Seconds(0.3);
        feedback.Stop();
        // Stopping does not complete the task at once; it ends only as time runs on.
        Assert.False(play.IsCompleted);
        test.Finish(play);
        // Stopped at 0.3 of 0.6 seconds, both values stay near one half even after the task has
        // ended.
        Assert.Equal(0.5, moved, 0.05);
        Assert.Equal(0.5, reported, 0.05);
    }
}
