namespace Tavolix.Baker.Audio;

/// <summary>Rendered sound on its way to a file.</summary>
sealed class Wave(int samples)
{
    public const int Rate = 44100;

    /// <summary>Kept for music; an effect is written as one channel.</summary>
    public bool Stereo { get; init; }

    public float[] Left { get; private set; } = new float[samples];
    public float[] Right { get; private set; } = new float[samples];

    IEnumerable<float[]> Sides => [Left, Right];

    /// <summary>Takes away what lies below hearing, which would only push the loudspeaker out of its middle.</summary>
    public void Centre()
    {
        double keep = Math.Exp(-Math.Tau * 25 / Rate);
        foreach (float[] side in Sides)
        {
            double last = 0.0;
            double held = 0.0;
            foreach (ref float sample in side.AsSpan())
            {
                held = keep * (held + sample - last);
                last = sample;
                sample = (float)held;
            }
        }
    }

    /// <summary>Lets what rings on past the end sound into the beginning, so that the piece goes round without a seam.</summary>
    public void Close(int samples)
    {
        foreach (float[] side in Sides)
            for (int i = samples; i < side.Length; i++) side[i % samples] += side[i];
        Cut(samples);
    }

    /// <summary>Ends where the sound has died away.</summary>
    public void Trim()
    {
        float quiet = Peak / 250;
        int end = Left.Length;
        while (end > 1 && Math.Abs(Left[end - 1]) < quiet && Math.Abs(Right[end - 1]) < quiet) end--;
        Cut(end);
        int fade = Math.Min(end, Rate / 50);
        foreach (float[] side in Sides)
            for (int i = 1; i <= fade; i++) side[end - i] *= (i - 1f) / fade;
    }

    /// <summary>Brings the loudest moment to so many decibels, as far as the peaks leave headroom.</summary>
    public void Level(double decibels)
    {
        float gain = (float)Math.Min(Math.Pow(10, decibels / 20) / Loudness, 0.84 / Peak);
        foreach (float[] side in Sides)
            foreach (ref float sample in side.AsSpan()) sample *= gain;
    }

    float Peak => Math.Max(1e-6f, Sides.Max(side => side.Max(Math.Abs)));

    /// <summary>The strongest fifth of a second, the span over which an ear judges, with the bass counting less, as it does to the ear.</summary>
    double Loudness
    {
        get
        {
            const int span = Rate / 5;
            double thin = 1 - Math.Exp(-Math.Tau * 250 / Rate);
            double[] powers = new double[Left.Length];
            foreach (float[] side in Sides)
            {
                double bass = 0.0;
                for (int i = 0; i < side.Length; i++)
                {
                    bass += (side[i] - bass) * thin;
                    powers[i] += Math.Pow(side[i] - 0.7 * bass, 2) / 2;
                }
            }
            double sum = 0.0;
            double most = 1e-12;
            for (int i = 0; i < powers.Length; i++)
            {
                sum += powers[i] - (i < span ? 0 : powers[i - span]);
                most = Math.Max(most, sum);
            }
            return Math.Sqrt(most / span);
        }
    }

    public void Write(Stream stream)
    {
        int channels = Stereo ? 2 : 1;
        using var file = new BinaryWriter(stream);
        file.Write("RIFF"u8);
        file.Write(36 + Left.Length * channels * 2);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)channels);
        file.Write(Rate);
        file.Write(Rate * channels * 2);
        file.Write((short)(channels * 2));
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(Left.Length * channels * 2);
        for (int i = 0; i < Left.Length; i++)
        {
            file.Write(Sample(Stereo ? Left[i] : (Left[i] + Right[i]) / 2));
            if (Stereo) file.Write(Sample(Right[i]));
        }
    }

    static short Sample(float value) => (short)MathF.Round(Math.Clamp(value, -1, 1) * 32767);

    void Cut(int samples) => (Left, Right) = (Left[..samples], Right[..samples]);
}
