namespace Tavolix.Engine;

/// <summary>
/// Mixes all playing voices. <see cref="Play"/> belongs to the game's thread and <see cref="Mix"/> to the sound device's;
/// between them stand only the slots, each of which one side fills and the other side reads, so neither ever waits.
/// </summary>
public sealed class Mixer(int sampleRate = 44100)
{
    public const int VoiceLimit = 32;

    // twice the limit, since a voice that has to make way keeps its slot while it fades out
    readonly Voice?[] slots = new Voice?[2 * VoiceLimit];
    long played;

    public int SampleRate { get; } = sampleRate;
    public SoundGroup Music { get; } = new();
    public SoundGroup Effects { get; } = new();

    public Voice Play(SoundClip clip, SoundGroup group, float volume = 1, float pitch = 1, bool loop = false)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(pitch);
        MakeRoom();
        played++;
        var voice = new Voice(clip, group, volume, pitch, loop, played);
        Volatile.Write(ref slots[FreeSlot()], voice);
        return voice;
    }

    /// <summary>Fills the block with interleaved left and right. Allocates nothing.</summary>
    public void Mix(Span<float> stereoOutput)
    {
        stereoOutput.Clear();
        if (stereoOutput.IsEmpty) return;
        for (int i = 0; i < slots.Length; i++)
            if (Volatile.Read(ref slots[i]) is { HasEnded: false } voice)
                voice.AddTo(stereoOutput, SampleRate);
        foreach (ref float sample in stereoOutput) sample = Soften(sample);
    }

    /// <summary>
    /// Ends what was to sound once and is long over when a device comes late. Belongs to the sound thread, before its first <see cref="Mix"/>.
    /// </summary>
    public void SkipMissed()
    {
        foreach (var voice in slots) voice?.SkipUnlessLoop();
    }

    /// <summary>Drops a voice at the limit: the quietest, the oldest of equals. Loops go last, since nothing starts them again.</summary>
    void MakeRoom()
    {
        int playing = 0;
        Voice? least = null;
        foreach (var slot in slots)
        {
            if (slot is not { IsPlaying: true } voice) continue;
            playing++;
            if (least is null || voice.Worth.CompareTo(least.Worth) < 0) least = voice;
        }
        if (playing >= VoiceLimit) least!.Stop();
    }

    int FreeSlot()
    {
        int free = Array.FindIndex(slots, voice => voice is null or { HasEnded: true });
        // Fading voices can hold all other slots only where no device takes the sound, and none of them ever ends. One is then replaced.
        return free >= 0 ? free : Array.FindIndex(slots, voice => !voice!.IsPlaying);
    }

    /// <summary>A soft limiter: leaves samples below 0.8 alone and bends the rest, so that many sounds at once do not clip.</summary>
    static float Soften(float x)
    {
        const float knee = 0.8f;
        float over = Math.Abs(x) - knee;
        return over <= 0 ? x : MathF.CopySign(knee + (1 - knee) * over / (over + 1 - knee), x);
    }
}
