/*
 * Checks how SoundClip reads WAV data from files that Wav builds byte by byte. The refusal test
 * cuts those bytes short or changes their header. The streaming test keeps the header, puts eleven
 * seconds of random samples behind it, and plays the file streamed and whole through a mixer to
 * compare what comes out.
 */
using System.Text;

namespace Tavolix.Engine.Tests;

public class SoundClipTests
{
    /// <summary>A WAV with a comment of odd length before the samples, as other programs leave them.</summary>
    static byte[] Wav(short bits = 16, short channels = 2)
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write("RIFF----WAVELIST"u8);
        writer.Write(3);
        // The zero after abc pads the 3 bytes of content to an even length. A reader that skips
        // just 3 bytes would look for the format one byte too early.
        writer.Write("abc\0fmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write(channels);
        writer.Write(22050);
        writer.Write(22050 * channels * bits / 8);
        writer.Write((short)(channels * bits / 8));
        writer.Write(bits);
        writer.Write("data"u8);
        writer.Write(8);
        foreach (short sample in new short[] { 1, -2, 3, -4 }) writer.Write(sample);
        return bytes.ToArray();
    }

    [Fact]
    public void Reads_past_chunks_it_does_not_know()
    {
        var clip = SoundClip.Load(new MemoryStream(Wav()));
        Assert.Equal((2, 22050, 2), (clip.Channels, clip.SampleRate, clip.Frames));
        Assert.Equal([1, -2, 3, -4], clip.Samples.ToArray());
    }

    [Theory]
    [InlineData(1, 1f)]
    [InlineData(2, 0.7f)]
    public void A_streamed_clip_sounds_like_the_whole_one_also_across_its_loop(short channels, float pitch)
    {
        string path = Path.GetTempFileName();
        // Twenty seconds are mixed from eleven, so both pitches cross the loop: at 0.7 the mixer
        // still uses up 14 seconds.
        byte[] samples = new byte[11 * 22050 * channels * sizeof(short)];
        new Random(1).NextBytes(samples);
        // The 12 bytes cut off are the old data length (4) and its samples (8).
        File.WriteAllBytes(path, [.. Wav(channels: channels)[..^12], .. BitConverter.GetBytes(samples.Length), .. samples]);
        using var streamed = SoundClip.Open(path);
        var whole = SoundClip.Load(File.OpenRead(path));
        // Gone before anything is mixed, so the open clip has to play on without its path.
        File.Delete(path);

        Assert.True(streamed.IsStreamed);
        Assert.Equal(Heard(whole), Heard(streamed));
        // A disposed clip must give silence, not an exception.
        streamed.Dispose();
        Assert.DoesNotContain(Heard(streamed), sample => sample != 0);

        float[] Heard(SoundClip clip)
        {
            var mixer = new Mixer(22050);
            mixer.Play(clip, mixer.Music, pitch: pitch, loop: true);
            float[] heard = new float[2 * 20 * 22050];
            mixer.Mix(heard);
            return heard;
        }
    }

    /// <summary>
    /// In order: 5 of the 8 promised sample bytes, an end right after the first chunk's size, two
    /// formats that are refused, plain text, and nothing at all.
    /// </summary>
    public static TheoryData<byte[]> Broken => new()
    {
        Wav()[..^3], Wav()[..20], Wav(bits: 24), Wav(channels: 6), Encoding.ASCII.GetBytes("<html>no such page</html>"), Array.Empty<byte>(),
    };

    [Theory]
    [MemberData(nameof(Broken))]
    public void Refuses_what_is_no_sound(byte[] file) =>
        Assert.Throws<InvalidDataException>(() => SoundClip.Load(new MemoryStream(file)));
}
