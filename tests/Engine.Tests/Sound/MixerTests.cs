/*
 * Checks the Mixer without a sound device: its time passes only when a test calls Mix, which fills
 * a block of stereo samples. Clips from Steady hold one level, so an output sample is simply the
 * sum of level times volume over the voices. Each call goes on where the last one stopped, so the
 * durations within a test add up.
 */
namespace Tavolix.Engine.Tests;

public class MixerTests
{
    /// <summary>
    /// At this rate a millisecond is one frame, which makes lengths easy to count.
    /// </summary>
    const int Rate = 1000;
    readonly Mixer mixer = new(Rate);

    /// <summary>A clip that stands at one level, so that what comes out shows the gain.</summary>
    static SoundClip Steady(double seconds, double level = 0.5, int rate = Rate) =>
        new(Enumerable.Repeat((short)(level * 32768), (int)(seconds * rate)).ToArray(), 1, rate);

    float[] Mix(double seconds)
    {
        // A frame takes two floats, left and right.
        float[] block = new float[2 * (int)(seconds * Rate)];
        mixer.Mix(block);
        return block;
    }

    /// <summary>
    /// Moves the mixer on by this time and gives the level at its end.
    /// </summary>
    float After(double seconds) => Mix(seconds)[^1];

    [Fact]
    public void Voices_overlap_and_end_by_themselves()
    {
        var brief = mixer.Play(Steady(0.1, 0.2), mixer.Effects);
        var lasting = mixer.Play(Steady(0.3, 0.1), mixer.Effects, volume: 0.5f);
        // Both voices sound here: 0.2 plus half of 0.1. At 0.15 seconds the brief one is over and
        // 0.05 is left; at 0.35 nothing is.
        Assert.Equal(0.25f, After(0.05), 3);
        Assert.Equal(0.05f, After(0.1), 3);
        Assert.Equal((false, true), (brief.IsPlaying, lasting.IsPlaying));
        Assert.Equal(0, After(0.2));
        Assert.False(lasting.IsPlaying);
    }

    [Theory]
    [InlineData(1, Rate, 100)]
    [InlineData(2, Rate, 50)]
    [InlineData(1, 2 * Rate, 50)]
    [InlineData(0.5, Rate, 200)]
    public void Pitch_and_sample_rate_set_the_length(float pitch, int rate, int expected)
    {
        mixer.Play(new SoundClip([.. Enumerable.Repeat((short)9000, 100)], 1, rate), mixer.Effects, pitch: pitch);
        // Both sides of a frame are counted, hence the half. The 100 frames last 100 divided by
        // the pitch, and half as long again at twice the sample rate.
        Assert.Equal(expected, Mix(0.3).Count(x => x != 0) / 2);
    }

    [Fact]
    public void A_loop_goes_on_without_a_seam_and_keeps_its_sides()
    {
        short[] wave = [100, -200, 200, -300, 300, -400];
        mixer.Play(new SoundClip(wave, 2, Rate), mixer.Music, loop: true);
        var heard = Mix(0.007).Select(x => (short)MathF.Round(x * 32768));
        // Seven frames of a clip of three are two rounds and the first frame once more, each side
        // with its own values.
        Assert.Equal([.. wave, .. wave, 100, -200], heard);
    }

    [Fact]
    public void A_fade_runs_in_time_and_can_be_replaced_halfway()
    {
        var music = mixer.Play(Steady(0.1), mixer.Music, loop: true);
        music.FadeTo(0, 1);
        Mix(0.5);
        Assert.Equal(0.5f, music.Volume, 3);
        // The new fade sets out from the 0.5 reached so far. Halfway to 1 it stands at 0.75, times
        // the level of 0.5 gives 0.375.
        music.FadeTo(1, 0.25f);
        Assert.Equal(0.375f, After(0.125), 3);
        Mix(0.125);
        music.Volume = 0.2f;
        // Lets a short block pass before the level is read, so that the new volume has been
        // reached.
        Mix(0.01);
        Assert.Equal((0.1f, 0.2f), (After(0.5), music.Volume));
    }

    [Fact]
    public void Groups_are_silenced_apart_and_play_on_unheard()
    {
        mixer.Play(Steady(1, 0.1), mixer.Music);
        mixer.Play(Steady(1, 0.2), mixer.Effects);
        mixer.Effects.Muted = true;
        mixer.Music.Volume = 0.5f;
        Mix(0.4);
        Assert.Equal(0.05f, After(0.1), 3);
        mixer.Effects.Muted = false;
        Mix(0.01);
        Assert.Equal(0.25f, After(0.1), 3);
        // At 1.11 seconds both clips are over. Had the muted one stood still, it would be heard
        // here.
        Assert.Equal(0, After(0.5));
    }

    [Fact]
    public void A_paused_group_goes_on_where_it_stood()
    {
        var music = mixer.Play(Steady(1, 0.1), mixer.Music);
        Mix(0.5);
        mixer.Music.Paused = true;
        Mix(0.01);
        // Five seconds are far longer than the clip, so it can only sound again below if its
        // position was held.
        Assert.Equal(0, After(5));
        mixer.Music.Paused = false;
        Mix(0.01);
        Assert.Equal(0.1f, After(0.4), 3);
        Mix(0.1);
        Assert.False(music.IsPlaying);
    }

    [Fact]
    public void Stopping_and_muting_never_click()
    {
        var voice = mixer.Play(Steady(1), mixer.Effects);
        Mix(0.01);
        voice.Stop();
        // A stopped voice counts as ended at once, although its sound still fades out in the next
        // block.
        Assert.False(voice.IsPlaying);
        float[] fading = Mix(0.02);
        Assert.Equal(0, fading[^1], 3);
        // Samples two apart are neighbours on the same side. The level may only fall, and by at
        // most 0.1 a frame.
        Assert.All(fading.Zip(fading.Skip(2)), pair => Assert.InRange(pair.First - pair.Second, 0, 0.1f));
        // A fade must not bring a stopped voice back.
        voice.FadeTo(1, 0);
        Assert.Equal(0, After(0.1));
    }

    [Fact]
    public void At_the_limit_the_oldest_of_the_quietest_makes_way_and_music_stays()
    {
        // Silent, and so the quietest of all, yet it has to stay. With the effects it fills the
        // mixer to its limit.
        var music = mixer.Play(Steady(1), mixer.Music, volume: 0, loop: true);
        var effects = Enumerable.Range(1, Mixer.VoiceLimit - 1)
            .Select(i => mixer.Play(Steady(1), mixer.Effects, volume: i is 7 or 9 ? 0.1f : 0.5f)).ToList();
        mixer.Play(Steady(1), mixer.Effects);
        Assert.True(music.IsPlaying);
        // The seventh and the ninth are equally quiet; the seventh is older and goes.
        Assert.Equal(effects[6], Assert.Single(effects, voice => !voice.IsPlaying));
    }

    [Fact]
    public void Without_a_device_sounds_can_be_started_for_ever()
    {
        for (int i = 0; i < 1000; i++) mixer.Play(Steady(1), mixer.Effects);
        Assert.InRange(After(0.1), 0.8f, 1); // and the crowd never goes past full scale
    }

    [Fact]
    public void A_device_that_comes_late_plays_the_music_and_nothing_that_is_over()
    {
        mixer.Play(Steady(1, 0.2), mixer.Music, loop: true).Stop();
        mixer.Play(Steady(1, 0.1), mixer.Music, loop: true);
        mixer.Play(Steady(1, 0.3), mixer.Effects);
        // Of the three only the looped music that still plays is left: the stopped one and the
        // single effect are dropped.
        mixer.SkipMissed();
        Assert.All(Mix(0.5), sample => Assert.Equal(0.1f, sample, 3));
    }

    [Fact]
    public void Mixing_allocates_nothing()
    {
        for (int i = 0; i < Mixer.VoiceLimit; i++) mixer.Play(Steady(0.1), mixer.Effects, loop: i % 2 == 0).FadeTo(0.5f, 0.2f);
        float[] block = new float[100];
        // The first block is mixed before the count, so only the steady run has to do without
        // allocations.
        mixer.Mix(block);
        Assert.Equal(0, Garbage.Of(() => mixer.Mix(block)));
    }
}
