namespace Tavolix.Baker.Audio;

/// <summary>
/// How a sound rises and dies. It rises for "attack" seconds and has died away after "decay", or fallen to "sustain".
/// With a "release" it ends with its note; without one it rings on, as a struck bar does.
/// </summary>
sealed class Envelope(Settings settings)
{
    const double Silence = 6.9; // e to the minus this is a thousandth, which counts as died away

    readonly double attack = settings.Take("attack", 0.002);
    readonly double decay = settings.Take("decay", 0.3);
    readonly double sustain = settings.Take("sustain", 0);
    readonly double release = settings.Take("release", 0);

    public int Samples(double length, double stretch)
    {
        double ringing = sustain > 0 ? double.PositiveInfinity : attack + decay * stretch * 1.3;
        double held = release > 0 ? length + release * 1.3 : double.PositiveInfinity;
        if (double.IsInfinity(Math.Min(ringing, held))) throw new FormatException("a sound with 'sustain' needs a 'release'");
        return (int)(Math.Min(ringing, held) * Wave.Rate);
    }

    public void Shape(Span<float> sound, double length, double stretch)
    {
        double dying = 1 - sustain;
        double dies = Fall(decay * stretch);
        double leaving = 1.0;
        double leaves = Fall(release);
        for (int i = 0; i < sound.Length; i++)
        {
            double time = (double)i / Wave.Rate;
            double rise = time < attack ? 0.5 - 0.5 * Math.Cos(Math.PI * time / attack) : 1;
            sound[i] *= (float)(rise * (sustain + dying) * leaving);
            dying *= dies;
            if (release > 0 && time > length) leaving *= leaves;
        }
    }

    static double Fall(double seconds) => Math.Exp(-Silence / (Math.Max(seconds, 0.001) * Wave.Rate));
}
