using System.Runtime.InteropServices;

namespace Tavolix.Engine;

/// <summary>A sound of 16-bit samples, interleaved when there are two channels. A long one stays in its file and is read as it plays.</summary>
public sealed class SoundClip : IDisposable
{
    const int LongestInMemorySeconds = 10;

    readonly FileStream? file;
    readonly long firstByte;

    public SoundClip(short[] samples, int channels, int sampleRate)
    {
        if (channels is not (1 or 2)) throw new ArgumentOutOfRangeException(nameof(channels), channels, "one or two");
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(sampleRate);
        InMemory = samples;
        Channels = channels;
        SampleRate = sampleRate;
        Frames = samples.Length / channels;
    }

    SoundClip(FileStream file, Header header) : this([], header.Channels, header.SampleRate)
    {
        this.file = file;
        firstByte = file.Position;
        Frames = header.Frames;
    }

    /// <summary>Empty for a clip that <see cref="IsStreamed"/>.</summary>
    public ReadOnlySpan<short> Samples => InMemory;
    public int Channels { get; }
    public int SampleRate { get; }
    public int Frames { get; }
    public double Seconds => (double)Frames / SampleRate;
    public bool IsStreamed => file is not null;

    internal short[] InMemory { get; }

    /// <summary>Reads a whole WAV of 16-bit samples, the form in which the baker leaves every sound.</summary>
    public static SoundClip Load(Stream wav)
    {
        using (wav) return ReadWhole(wav, ReadHeader(wav));
    }

    /// <summary>Opens such a WAV: a short one is read whole, a long one is streamed until the clip is disposed.</summary>
    public static SoundClip Open(string path)
    {
        var wav = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, bufferSize: 0);
        SoundClip? streamed = null;
        try
        {
            var header = ReadHeader(wav);
            if (header.Frames <= LongestInMemorySeconds * header.SampleRate) return ReadWhole(wav, header);
            streamed = new SoundClip(wav, header);
            return streamed;
        }
        finally
        {
            if (streamed is null) wav.Dispose();
        }
    }

    public void Dispose() => file?.Dispose();

    /// <summary>
    /// Fills a buffer from a streamed clip. What cannot be read is silence: an exception on the sound thread would end the program.
    /// </summary>
    internal void Read(int frame, Span<short> samples)
    {
        samples.Clear();
        try
        {
            file!.Position = firstByte + (long)frame * Channels * sizeof(short);
            file.ReadExactly(MemoryMarshal.AsBytes(samples[..Math.Min(samples.Length, (Frames - frame) * Channels)]));
        }
        catch (Exception failure) when (failure is IOException or ObjectDisposedException)
        {
            Log.Warning($"A sound cannot be read: {failure.Message}");
        }
    }

    static SoundClip ReadWhole(Stream wav, Header header)
    {
        short[] samples = new short[header.Frames * header.Channels];
        wav.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
        return new SoundClip(samples, header.Channels, header.SampleRate);
    }

    /// <summary>Leaves the stream at the first sample.</summary>
    static Header ReadHeader(Stream wav)
    {
        var reader = new BinaryReader(wav);
        try
        {
            Expect(reader.ReadUInt32() == Tag("RIFF"), "it does not begin with RIFF");
            reader.ReadUInt32();
            Expect(reader.ReadUInt32() == Tag("WAVE"), "it holds no WAVE");

            int channels = 0;
            int rate = 0;
            while (true)
            {
                uint tag = reader.ReadUInt32();
                uint size = reader.ReadUInt32();
                if (tag == Tag("data") && channels > 0)
                {
                    Expect(size <= wav.Length - wav.Position, "it ends too early");
                    return new Header(channels, rate, (int)(size / sizeof(short) / channels));
                }
                byte[] chunk = reader.ReadBytes((int)(size + size % 2)); // chunks begin at even places
                if (tag != Tag("fmt ")) continue;
                channels = BitConverter.ToInt16(chunk, 2);
                rate = BitConverter.ToInt32(chunk, 4);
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

    readonly record struct Header(int Channels, int SampleRate, int Frames);
}
