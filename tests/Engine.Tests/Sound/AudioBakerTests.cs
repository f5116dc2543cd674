/*
 * Bakes small scores into WAV files with AudioBaker and checks them by measuring the wave. Each
 * test has a temporary folder of its own, where the constructor puts an orchestra of two
 * instruments for the scores to name. Bake always bakes the whole folder and then loads the one
 * sound asked for, and Pitch tells which note is heard in a stretch of it.
 */
using Tavolix.Baker;
using Tavolix.Baker.Audio;

namespace Tavolix.Engine.Tests;

public sealed class AudioBakerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public AudioBakerTests()
    {
        Directory.CreateDirectory(Path.Combine(folder, "audio"));
        Write("orchestra.txt", """
            instrument flute pitch A4 room 0
              tone sustain 1 release 0.02
            instrument harp pitch A4 room 0
              string decay 2
            """);
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    void Write(string name, string text) => File.WriteAllText(Path.Combine(folder, "audio", name), text);

    string Sound(string name) => Path.Combine(folder, "out", "audio", name + ".wav");

    SoundClip Bake(string name)
    {
        AudioBaker.Bake(folder, Path.Combine(folder, "out"));
        return SoundClip.Load(File.OpenRead(Sound(name)));
    }

    /// <summary>How often a second the wave swings, counted by its way up through the middle.</summary>
    static double Pitch(SoundClip clip, double from, double to)
    {
        // Steps by whole frames and reads the first channel only, so stereo is not counted twice.
        var ups = Enumerable.Range((int)(from * clip.SampleRate), (int)((to - from) * clip.SampleRate))
            .Where(i => clip.Samples[i * clip.Channels] < 0 && clip.Samples[(i + 1) * clip.Channels] >= 0).ToList();
        // Between the first and the last crossing lie one fewer swings than crossings: 100
        // crossings span 99. Measuring between them keeps the cut swings at both ends of the
        // stretch out of the result.
        return (ups.Count - 1) * (double)clip.SampleRate / (ups[^1] - ups[0]);
    }

    /// <summary>
    /// An x plays the instrument at its own pitch, here A4, a dash holds the note before it, digits
    /// pick notes of the current chord, and % repeats the bar before.
    /// </summary>
    [Theory]
    [InlineData("flute | A4 - C5 - |", 440, 523.25)]
    [InlineData("harp | A4 - F#5 - |", 440, 739.99)]
    [InlineData("flute | x - A3 - |", 440, 220)]
    [InlineData("chords | Dm7 Bb |\nflute | 1 2 3 - |", 587.33, 698.46)] // D, then the fifth of B flat
    [InlineData("section a\nflute | C5 |\nsection b like a\ntempo 480\nplay b a", 523.25, 523.25)]
    [InlineData("flute | E5 | % |\ntempo 480", 659.26, 659.26)]
    public void Plays_the_notes_as_written(string score, double first, double second)
    {
        Write("tune.score", score);
        var clip = Bake("tune");
        // The stretches keep clear of the change at half a second. A semitone is about 6 percent,
        // so a tolerance of 0.3 percent still tells neighbouring notes apart.
        Assert.InRange(Pitch(clip, 0.05, 0.24), first * 0.997, first * 1.003);
        Assert.InRange(Pitch(clip, 0.6, 0.9), second * 0.997, second * 1.003);
    }

    [Fact]
    public void Each_take_is_raised_and_is_a_file_of_its_own()
    {
        // Takes are counted in semitones: 12 is an octave, which doubles 440 to 880.
        Write("steps.score", "takes 0 12\nflute | A4 |");
        Assert.Equal(440, Pitch(Bake("steps-1"), 0.1, 0.9), 1.0);
        Assert.Equal(880, Pitch(Bake("steps-2"), 0.1, 0.9), 1.0);
    }

    [Fact]
    public void A_loop_is_as_long_as_its_bars_and_rings_on_into_its_beginning()
    {
        // Four beats at tempo 120 last 2 seconds. The only note falls on the last beat, at 1.5, so
        // what is heard in the rests at the beginning is its ring carried over the end.
        Write("round.score", "loop\ntempo 120 ring 1\nharp | . . . A4 |");
        var clip = Bake("round");
        Assert.Equal((2, 2.0), (clip.Channels, clip.Seconds));
        Assert.Equal(440, Pitch(clip, 0.05, 0.5), 1.0);
        // The modulo makes the last step the one from the end back to the beginning. It may be no
        // larger than the steps of the opening, or the seam would click.
        var steps = Enumerable.Range(0, clip.Frames).Select(i => Math.Abs(clip.Samples[i * 2] - clip.Samples[(i + 1) % clip.Frames * 2])).ToList();
        Assert.True(steps[^1] <= steps[..1000].Max());
    }

    [Fact]
    public void Only_what_changed_is_played_again_and_what_is_gone_goes()
    {
        Write("a.score", "flute | A4 |");
        Write("b.score", "flute | A4 |");
        Bake("a");
        var old = new DateTime(2020, 1, 1);
        // Set back in time, a file betrays by its new date that it was written again.
        foreach (string name in new[] { "a", "b" }) File.SetLastWriteTime(Sound(name), old);
        Write("b.score", "flute | C5 |");
        Bake("b");
        Assert.Equal((true, false), (File.GetLastWriteTime(Sound("a")) == old, File.GetLastWriteTime(Sound("b")) == old));
        // The sound of a deleted score goes with the next bake, whichever sound that one is for.
        File.Delete(Path.Combine(folder, "audio", "a.score"));
        Bake("b");
        Assert.False(File.Exists(Sound("a")));
    }

    [Theory]
    [InlineData("flute | A4 |\ntempo fast", "bad.score(2)")]
    [InlineData("instrument drum\n  noise colour 3", "bad.score(2)")]
    [InlineData("flute | A4 H4 |", "'H4'")]
    [InlineData("trumpet | A4 |", "'trumpet'")]
    [InlineData("chords | Xm |\nflute | 1 |", "'Xm'")]
    [InlineData("section b like a", "bad.score(1)")]
    [InlineData("play a\nflute | A4 |", "'a'")]
    public void Names_the_place_of_a_slip(string score, string expected)
    {
        Write("bad.score", score);
        var fault = ContentException.In(Assert.ThrowsAny<Exception>(() => Bake("bad")))[0];
        // Some rows expect a line number, which stands with the file, others a word from the
        // message, so both are searched at once.
        Assert.Contains(expected, fault.File + fault.Message);
        Assert.Contains("bad.score", fault.File);
    }
}
