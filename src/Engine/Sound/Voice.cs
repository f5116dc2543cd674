namespace Tavolix.Engine;

/// <summary>
/// One playing of a clip, from <see cref="Mixer.Play"/> until it has ended or was stopped.
/// The game's thread sets what it wants, the sound thread comes up to it within the next block, so nothing clicks.
/// </summary>
public sealed class Voice
{
    /// <summary>A fade's target volume and rate per second. Replaced as a whole, so that the sound thread never reads half of it.</summary>
    sealed record Glide(float Target, float PerSecond);

    const float StopSeconds = 0.01f;

    readonly SoundClip clip;
    readonly ClipReader reader;
    readonly SoundGroup group;
    readonly float pitch;
    readonly bool loop;
    readonly long number;
    double position;
    float gain;
    volatile float volume;
    volatile Glide? glide;
    volatile bool stopping, ended;

    internal Voice(SoundClip clip, SoundGroup group, float volume, float pitch, bool loop, long number)
    {
        this.clip = clip;
        this.group = group;
        this.volume = volume;
        this.pitch = pitch;
        this.loop = loop;
        this.number = number;
        reader = new ClipReader(clip);
        gain = volume * group.Gain;
        ended = clip.Frames == 0;
    }

    /// <summary>False from the moment it is stopped, though its last few milliseconds may still be fading.</summary>
    public bool IsPlaying => !ended && !stopping;

    /// <summary>The present volume, also halfway through a fade. Setting it ends the fade.</summary>
    public float Volume
    {
        get => volume;
        set => FadeTo(value, 0);
    }

    public void FadeTo(float target, float seconds)
    {
        if (stopping) return;
        glide = new Glide(target, seconds > 0 ? Math.Abs(target - volume) / seconds : float.PositiveInfinity);
        if (seconds <= 0) volume = target;
    }

    public void Stop()
    {
        FadeTo(0, StopSeconds);
        stopping = true;
    }

    internal bool HasEnded => ended;

    /// <summary>The key by which the mixer chooses the voice to drop.</summary>
    internal (bool, float, long) Worth => (loop, volume * group.Gain, number);

    internal void SkipUnlessLoop()
    {
        if (!loop || stopping) ended = true;
    }

    /// <summary>Adds the voice's next samples to a block. Only the sound thread calls this.</summary>
    internal void AddTo(Span<float> stereo, int rate)
    {
        if (group.Paused && gain == 0 && !stopping) return;
        int frames = stereo.Length / 2;
        float wanted = Advance((float)frames / rate) * group.Gain;
        float slope = (wanted - gain) / frames;
        double step = (double)pitch * clip.SampleRate / rate;
        int length = clip.Frames;

        for (int i = 0; i < stereo.Length; i += 2)
        {
            int frame = (int)position;
            int next = frame + 1 < length ? frame + 1 : loop ? 0 : frame;
            float between = (float)(position - frame);
            gain += slope;
            var (a, b) = (reader[frame], reader[next]);
            stereo[i] += gain / 32768 * (a.Left + (b.Left - a.Left) * between);
            stereo[i + 1] += gain / 32768 * (a.Right + (b.Right - a.Right) * between);

            position += step;
            if (position < length) continue;
            if (!loop)
            {
                ended = true;
                return;
            }
            position %= length;
        }
        gain = wanted; // else the rounding errors of the steps would add up over minutes
        if (stopping && wanted == 0) ended = true;
    }

    float Advance(float seconds)
    {
        if (glide is not { } towards) return volume;
        float reach = towards.PerSecond * seconds;
        float left = towards.Target - volume;
        volume = Math.Abs(left) <= reach ? towards.Target : volume + MathF.CopySign(reach, left);
        return volume;
    }
}
