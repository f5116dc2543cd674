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

    public static TheoryData<byte[]> Broken => new()
    {
        Wav()[..^3], Wav()[..20], Wav(bits: 24), Wav(channels: 6), Encoding.ASCII.GetBytes("<html>no such page</html>"), Array.Empty<byte>(),
    };

    [Theory]
    [MemberData(nameof(Broken))]
    public void Refuses_what_is_no_sound(byte[] file) =>
        Assert.Throws<InvalidDataException>(() => SoundClip.Load(new MemoryStream(file)));
}
