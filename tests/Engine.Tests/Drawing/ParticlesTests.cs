/*
 * Tests when a particle effect counts as playing: in a burst, along a way and as a steady stream.
 * All share a life of 0.4 to 0.5 seconds, and the times in the tests are chosen around these two
 * limits. Stop ends the supply, but IsPlaying stays true until the last particle is gone.
 */
namespace Tavolix.Engine.Tests;

public sealed class ParticlesTests : IDisposable
{
    /// <summary>
    /// Stands before the particles because fields are set in this order and the Node needs a world
    /// to be made in.
    /// </summary>
    readonly TestWorld test = new();
    readonly Particles particles = new Node("Sparks").Add<Particles>();
    int ended;

    public ParticlesTests() => particles.Ended += () => ended++;

    public void Dispose() => test.Dispose();

    ParticleStyle Style => new() { Pictures = [test.World.Assets.Picture("spark")], Life = (0.4f, 0.5f) };

    [Fact]
    public void A_burst_ends_with_its_last_one()
    {
        particles.Style = Style with { Burst = 40 };
        particles.Play();
        // 0.35 seconds are less than the shortest life; with the 0.2 below it makes 0.55, more
        // than the longest.
        test.Run.Seconds(0.35);
        Assert.Equal((true, 0), (particles.IsPlaying, ended));
        test.Run.Seconds(0.2);
        Assert.Equal((false, 1), (particles.IsPlaying, ended));
    }

    [Fact]
    public void A_trail_grows_with_the_way_not_with_time()
    {
        particles.Style = Style with { RateOverDistance = 0.1f };
        particles.Play();
        test.Run.Seconds(1);
        particles.Stop();
        // Nothing was emitted in a second without movement, so Stop ends the effect at once.
        Assert.False(particles.IsPlaying);

        particles.Play();
        particles.Node.Position = new(1, 0, 0);     // a hundred picture units: ten of them
        test.Run.Frames();
        particles.Stop();
        Assert.True(particles.IsPlaying);
    }

    [Fact]
    public void A_stream_runs_until_it_is_stopped_and_allocates_nothing()
    {
        particles.Style = Style with { Rate = 30 };
        particles.Play();
        // Several lives long, so that the number of particles has settled before the allocations
        // are measured.
        test.Run.Seconds(3);
        Assert.Equal(0, Garbage.Of(() => test.Run.Seconds(2)));

        particles.Stop();
        Assert.True(particles.IsPlaying);
        test.Run.Seconds(0.55);
        Assert.False(particles.IsPlaying);
    }
}
