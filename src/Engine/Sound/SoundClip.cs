using System.Runtime.InteropServices;

namespace Tavolix.Engine;

/// <summary>A decoded sound: 16-bit samples, interleaved when there are two channels.</summary>
public sealed class SoundClip
{
    readonly short[] samples;

    public ReadOnlySpan<short> Samples => samples;
    public int Channels { get; }
    public int SampleRate { get; }
    public int Frames => samples.Length / Channels;
    public double Seconds => (double)Frames / SampleRate;

    public SoundClip(short[] samples, int channels, int sampleRate)
    {
        if (channels is not (1 or 2)) throw new ArgumentOutOfRangeException(nameof(channels), channels, "one or two");
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(sampleRate);
        this.samples = samples;
        Channels = channels;
        SampleRate = sampleRate;
    }

    /// <summary>Reads a WAV of 16-bit samples, the form in which the baker leaves every sound.</summary>
    public static SoundClip Load(Stream wav)
    {
        using var reader = new BinaryReader(wav);
        try
        {
            Expect(reader.ReadUInt32() == Tag("RIFF"), "it does not begin with RIFF");
            reader.ReadUInt32();
            Expect(reader.ReadUInt32() == Tag("WAVE"), "it holds no WAVE");

            var (channels, rate) = (0, 0);
            while (true)
            {
                var (tag, size) = (reader.ReadUInt32(), reader.ReadUInt32());
                if (tag == Tag("data") && channels > 0)
                {
                    short[] samples = new short[size / sizeof(short) / channels * channels];
                    wav.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
                    return new SoundClip(samples, channels, rate);
                }
                byte[] chunk = reader.ReadBytes((int)(size + size % 2)); // chunks begin at even places
                if (tag != Tag("fmt ")) continue;
                (channels, rate) = (BitConverter.ToInt16(chunk, 2), BitConverter.ToInt32(chunk, 4));
                Expect(BitConverter.ToInt16(chunk, 0) == 1 && BitConverter.ToInt16(chunk, 14) == 16, "its samples are not plain 16-bit ones");
                Expect(channels is 1 or 2 && rate > 0, $"it has {channels} channels at {rate} Hz");
            }
        }
        catch (Exception e) when (e is EndOfStreamException or ArgumentException)
        {
            throw new InvalidDataException("This is no sound that can be played: it ends too early.", e);
        }
    }

    static uint Tag(string name) => BitConverter.ToUInt32([(byte)name[0], (byte)name[1], (byte)name[2], (byte)name[3]]);

    static void Expect(bool fulfilled, string otherwise)
    {
        if (!fulfilled) throw new InvalidDataException($"This is no sound that can be played: {otherwise}.");
    }
}
