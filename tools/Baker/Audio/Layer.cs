namespace Tavolix.Baker.Audio;

/// <summary>One source of sound within an instrument. Loudness 1 is a note of middling force; harder ones are also brighter.</summary>
abstract class Layer(Settings settings)
{
    readonly Envelope envelope = new(settings);
    readonly double level = settings.Take("level", 1);

    /// <summary>Stretch is how much longer than written it rings: low notes do, on bars and strings alike.</summary>
    public float[] Play(double frequency, double length, double loudness, double stretch, Random random)
    {
        float[] sound = new float[envelope.Samples(length, stretch)];
        Fill(sound, frequency, loudness, random);
        envelope.Shape(sound, length, stretch);
        foreach (ref float sample in sound.AsSpan()) sample *= (float)(level * loudness);
        return sound;
    }

    protected abstract void Fill(Span<float> sound, double frequency, double loudness, Random random);

    public static Layer Read(string kind, Settings settings) => kind switch
    {
        "tone" => new Tone(settings),
        "string" => new PluckedString(settings),
        "noise" => new Noise(settings),
        _ => throw new FormatException($"'{kind}' is none of tone, string, noise"),
    };
}
