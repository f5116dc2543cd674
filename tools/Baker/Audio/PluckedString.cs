namespace Tavolix.Baker.Audio;

/// <summary>A plucked string: one period of its wave is repeated, and each time a little smoother.</summary>
sealed class PluckedString(Settings settings) : Layer(settings)
{
    readonly double place = settings.Take("place", 0.2);     // where along the string the finger plucks
    readonly double bright = settings.Take("bright", 2500);  // up to which frequency the finger excites it
    readonly double loss = settings.Take("loss", 0.3);       // how much each repetition smooths, up to 0.5
    readonly double body = settings.Take("body", 200);       // the frequency at which the instrument's body sounds along

    protected override void Fill(Span<float> sound, double frequency, double loudness, Random random)
    {
        // The smoothing below delays by "loss" samples, an all-pass filter by the part of a sample that is left for a true pitch
        double period = Wave.Rate / frequency - loss;
        double[] swing = new double[(int)(period - 0.5)];
        double part = period - swing.Length;
        double tune = (1 - part) / (1 + part);
        Pluck(swing, loudness, random);

        var (air, wood) = (new BandPass(), new BandPass());
        air.Tune(body, 3);
        wood.Tune(body * 1.9, 4);
        double before = 0, tunedBefore = 0, smoothBefore = 0;
        for (int i = 0, at = 0; i < sound.Length; i++, at = (at + 1) % swing.Length)
        {
            double now = swing[at];
            double smooth = now + (before - now) * loss;
            double tuned = tune * (smooth - tunedBefore) + smoothBefore;
            before = now;
            smoothBefore = smooth;
            tunedBefore = tuned;
            swing[at] = tuned;
            sound[i] = (float)(0.7 * now + air.Next(now) + 0.7 * wood.Next(now));
        }
    }

    void Pluck(double[] swing, double loudness, Random random)
    {
        for (int i = 0; i < swing.Length; i++)
            swing[i] = (i < place * swing.Length ? 1 - place : -place) + 0.1 * (random.NextDouble() - 0.5);

        double soften = 1 - Math.Exp(-Math.Tau * bright * loudness / Wave.Rate);
        var (first, second) = (0.0, 0.0);
        for (int i = 0; i < 3 * swing.Length; i++) // smooths the period three times over and keeps the last, so that its end meets its beginning
        {
            first += (swing[i % swing.Length] - first) * soften;
            second += (first - second) * soften;
            if (i >= 2 * swing.Length) swing[i % swing.Length] = second;
        }
        double mean = swing.Average();
        for (int i = 0; i < swing.Length; i++) swing[i] -= mean;
    }
}
