namespace Tavolix.Engine;

/// <summary>One voice's access to the frames of its clip. Of a streamed clip it holds only the stretch that is playing.</summary>
sealed class ClipReader(SoundClip clip)
{
    const int StretchFrames = 16384;

    readonly short[] samples = clip.IsStreamed ? new short[StretchFrames * clip.Channels] : clip.InMemory;
    int first, count = clip.IsStreamed ? 0 : clip.Frames;

    public (short Left, short Right) this[int frame]
    {
        get
        {
            if (frame < first || frame >= first + count)
            {
                first = frame;
                count = StretchFrames;
                clip.Read(first, samples);
            }
            int at = (frame - first) * clip.Channels;
            return (samples[at], samples[at + clip.Channels - 1]);
        }
    }
}
