namespace Tavolix.Baker.Audio;

/// <summary>One source of sound within an instrument. Loudness 1 is a note of middling force; harder ones are also brighter.</summary>
abstract class Layer(Settings settings)
{
    readonly Envelope envelope = new(settings);
    readonly double level = settings.Take("level", 1);

    /// <summary>Stretch is how much longer than written it rings: low notes do, on bars and strings alike.</summary>
    public float[] Play(double frequency, double length, double loudness, double stretch, Random random)
    {
        var sound = new float[envelope.Samples(length, stretch)];
        Fill(sound, frequency, loudness, random);
        envelope.Shape(sound, length, stretch);
        foreach (ref var sample in sound.AsSpan()) sample *= (float)(level * loudness);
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

/// <summary>A sine wave, made richer by a second one that shakes its phase ("fm").</summary>
sealed class Tone(Settings settings) : Layer(settings)
{
    readonly double ratio = settings.Take("ratio", 1);
    readonly double bend = settings.Take("bend", 0), bendTime = settings.Take("bend-time", 0.05);
    readonly double fm = settings.Take("fm", 0), fmRatio = settings.Take("fm-ratio", 1), fmDecay = settings.Take("fm-decay", 0.3);
    readonly double vibrato = settings.Take("vibrato", 0);

    protected override void Fill(Span<float> sound, double frequency, double loudness, Random random)
    {
        var turn = Math.Tau * frequency * ratio / Wave.Rate;
        var (phase, shaking, index, bent) = (0.0, 0.0, fm * loudness, Math.Pow(2, bend / 12) - 1);
        var (straightens, calms) = (Math.Exp(-1 / (bendTime * Wave.Rate)), Math.Exp(-3 / (fmDecay * Wave.Rate)));
        for (var i = 0; i < sound.Length; i++)
        {
            sound[i] = MathF.Sin((float)(fm == 0 ? phase : phase + index * MathF.Sin((float)shaking)));
            var sway = vibrato == 0 ? 0 : vibrato * Math.Min(1, i / (0.4 * Wave.Rate)) * Math.Sin(i * (Math.Tau * 5.2 / Wave.Rate));
            var step = turn * (1 + bent + sway);
            if ((phase += step) > Math.Tau) phase -= Math.Tau;
            if ((shaking += step * fmRatio) > Math.Tau) shaking -= Math.Tau;
            bent *= straightens;
            index *= calms;
        }
    }
}

/// <summary>A plucked string: one period of its swing goes round and round and loses its edge on the way.</summary>
sealed class PluckedString(Settings settings) : Layer(settings)
{
    readonly double place = settings.Take("place", 0.2);     // where along the string the finger plucks
    readonly double bright = settings.Take("bright", 2500);  // up to which frequency the finger excites it
    readonly double loss = settings.Take("loss", 0.3);       // how fast the edge goes, up to 0.5

    protected override void Fill(Span<float> sound, double frequency, double loudness, Random random)
    {
        // The smoothing below delays by "loss" samples, an all-pass filter by the part of a sample that is left for a true pitch
        var period = Wave.Rate / frequency - loss;
        var swing = new double[(int)(period - 0.5)];
        var part = period - swing.Length;
        var tune = (1 - part) / (1 + part);
        Pluck(swing, loudness, random);

        double before = 0, tunedBefore = 0, smoothBefore = 0;
        for (var (i, at) = (0, 0); i < sound.Length; i++, at = (at + 1) % swing.Length)
        {
            var now = swing[at];
            var smooth = now + (before - now) * loss;
            var tuned = tune * (smooth - tunedBefore) + smoothBefore;
            (before, smoothBefore, tunedBefore) = (now, smooth, tuned);
            swing[at] = tuned;
            sound[i] = (float)now;
        }
    }

    void Pluck(double[] swing, double loudness, Random random)
    {
        for (var i = 0; i < swing.Length; i++)
            swing[i] = (i < place * swing.Length ? 1 - place : -place) + 0.1 * (random.NextDouble() - 0.5);

        var soften = 1 - Math.Exp(-Math.Tau * bright * loudness / Wave.Rate);
        var (first, second) = (0.0, 0.0);
        for (var i = 0; i < 3 * swing.Length; i++) // three times round, so that the ends meet
        {
            first += (swing[i % swing.Length] - first) * soften;
            second += (first - second) * soften;
            if (i >= 2 * swing.Length) swing[i % swing.Length] = second;
        }
        var mean = swing.Average();
        for (var i = 0; i < swing.Length; i++) swing[i] -= mean;
    }
}

/// <summary>Noise around the frequency "at", gliding "to" another within "glide" seconds; the higher "focus", the more it has a pitch.</summary>
sealed class Noise : Layer
{
    readonly double at, to, glide, focus;

    public Noise(Settings settings) : base(settings)
    {
        at = settings.Take("at", 2000);
        to = settings.Take("to", at);
        glide = settings.Take("glide", 0.2);
        focus = settings.Take("focus", 0.7);
    }

    protected override void Fill(Span<float> sound, double frequency, double loudness, Random random)
    {
        var (narrow, narrower) = (new BandPass(), new BandPass());
        for (var i = 0; i < sound.Length; i++)
        {
            if (i % 32 == 0)
            {
                var middle = at * Math.Pow(to / at, Math.Min(1, i / (glide * Wave.Rate)));
                narrow.Tune(middle, focus);
                narrower.Tune(middle, focus);
            }
            // a narrow band holds less of the noise, so it is raised by as much
            sound[i] = (float)(narrower.Next(narrow.Next(random.NextDouble() * 2 - 1)) * Math.Sqrt(Wave.Rate * focus / at) / 3);
        }
    }
}
