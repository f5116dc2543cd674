namespace Tavolix.Baker.Audio;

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
        for (int i = 0; i < sound.Length; i++)
        {
            if (i % 32 == 0)
            {
                double middle = at * Math.Pow(to / at, Math.Min(1, i / (glide * Wave.Rate)));
                narrow.Tune(middle, focus);
                narrower.Tune(middle, focus);
            }
            // a narrow band holds less of the noise, so it is raised by as much
            sound[i] = (float)(narrower.Next(narrow.Next(random.NextDouble() * 2 - 1)) * Math.Sqrt(Wave.Rate * focus / at) / 3);
        }
    }
}
