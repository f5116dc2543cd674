/*
 * Tests AudioManager by listening to the mixer instead of asking which clip is playing. Build
 * registers clips whose samples are all one value, derived from the clip's place in names, and
 * Playing mixes some sound and turns its level back into a name. Playing uses up sound, so each
 * call moves the playback on. Time passes through world.Run, except in the first test, which moves
 * the device's clock by hand.
 */
namespace Tavolix.Shell;

/// <summary>Each clip is one steady level of its own, by which it is known in what comes out of the mixer.</summary>
public class AudioManagerTests
{
    /// <summary>
    /// The position is the code: clip n has the sample value n * 3000, so "none" at 0 is silence
    /// and "level" is 12000. Both Build and Playing rely on this order.
    /// </summary>
    static readonly string[] names = ["none", "first", "second", "menu", "level"];

    [Fact]
    public void Quick_deliveries_climb_through_the_clips()
    {
        var device = new DeviceClock(new DateTime(2026, 5, 4));
        using var world = new EmptyWorld(device);
        var audio = Build(world);

        // Two seconds is within the limit of 5 and moves on to the next clip; after the last clip
        // it stays there. A gap of 5.5 seconds starts again at the first.
        Assert.Equal("first", At(0));
        Assert.Equal("second", At(2));
        Assert.Equal("second", At(2));
        Assert.Equal("first", At(5.5));

        string At(double secondsLater)
        {
            device.Passed += TimeSpan.FromSeconds(secondsLater);
            audio.PlaySoundFxStack(AudioKey.SfxClearSkewer, 5, 0);
            return Playing(world);
        }
    }

    [Fact]
    public void Music_changes_through_silence()
    {
        using var world = new EmptyWorld();
        var audio = Build(world);
        audio.PlayMusic(AudioKey.BgMainMenu);
        Assert.True(world.Run.Until(() => Playing(world) == "menu", 60));

        audio.ChangeMusic(AudioKey.BgGamePlay, 1);
        world.Run.Seconds(0.25);
        // Asked for again on the way, the change goes on.
        audio.ChangeMusic(AudioKey.BgGamePlay, 1);
        // By 0.49 seconds of a one-second change the old music has faded to silence. Had the
        // second request begun the fade anew, the menu music would still be heard.
        world.Run.Seconds(0.24);
        Assert.Equal("none", Playing(world));
        Assert.True(world.Run.Until(() => Playing(world) == "level", 60));
        world.Run.Seconds(0.2);
        // The new music has to come back to full volume, not stay at the level it had during the
        // fade.
        Assert.Equal(1, audio.GetMusicAudioSourceVolume());
    }

    [Fact]
    public void Music_pauses_while_the_window_is_minimised()
    {
        using var world = new EmptyWorld();
        var audio = Build(world);
        audio.PlayMusic(AudioKey.BgMainMenu);
        Assert.True(world.Run.Until(() => Playing(world) == "menu", 60));
        world.World.SetPaused(true);
        Assert.Equal("none", Playing(world));

        // The music that is asked for meanwhile waits too.
        audio.PlayMusic(AudioKey.BgGamePlay);
        // Two seconds would be ample for the music to start, so the silence shows that the pause
        // holds it back. Afterwards the later request plays, not the menu music.
        world.Run.Seconds(2);
        Assert.Equal("none", Playing(world));
        world.World.SetPaused(false);
        Assert.True(world.Run.Until(() => Playing(world) == "level", 60));
    }

    [Fact]
    public void An_effect_comes_after_its_delay_unless_effects_are_off()
    {
        using var world = new EmptyWorld();
        var audio = Build(world);
        // Index 1 picks "second". With a delay of 0.5 seconds it is silent at 0.4 and heard at
        // 0.6.
        audio.PlaySoundFxIndex(AudioKey.SfxClearSkewer, 1, 0.5f);
        world.Run.Seconds(0.4);
        Assert.Equal("none", Playing(world));
        world.Run.Seconds(0.2);
        Assert.Equal("second", Playing(world));

        audio.SetSoundFx(false);
        audio.PlaySoundFxIndex(AudioKey.SfxClearSkewer, 1, 0);
        Assert.Equal("none", Playing(world));
    }

    static AudioManager Build(EmptyWorld world)
    {
        // A name that is missing from the list would get index -1 and a negative level, which
        // Playing can't look up, so new clips must be added to names first.
        world.World.Assets.Register(name => new SoundClip([.. Enumerable.Repeat((short)(Array.IndexOf(names, name) * 3000), 4000)], 1, 44100));
        var audio = AudioManager.Instance;
        audio.SoundFxArray = [new(AudioKey.SfxClearSkewer, ["first", "second"])];
        audio.MusicArray = [new(AudioKey.BgMainMenu, ["menu"]), new(AudioKey.BgGamePlay, ["level"])];
        return audio;
    }

    /// <summary>Listens until an effect has ended, and judges by what came once the volume stood still.</summary>
    static string Playing(EmptyWorld world)
    {
        float[] sound = new float[9000];
        for (int at = 0; at < sound.Length; at += 900) world.World.Sound.Mix(sound.AsSpan(at, 900));
        // For "second" the sample is 6000 / 32768, about 0.183; times 32768 / 3000 that gives 2,
        // its index. Rounding absorbs small losses in the mixer, and a nearly faded clip counts as
        // "none".
        return names[(int)Math.Round(sound[2000] * 32768 / 3000)];
    }
}
