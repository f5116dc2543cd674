/*
 * Fills the buffer by advancing two phases sample by sample, while the pitch bend and the strength
 * of the shaking fade out. Loudness acts here only on how strongly the phase is shaken, so louder
 * notes sound richer.
 */
namespace Tavolix.Baker.Audio;

/// <summary>A sine wave, made richer by a second one that shakes its phase ("fm").</summary>
sealed class Tone(Settings settings) : Layer(settings)
{
    readonly double ratio = settings.Take("ratio", 1);
    readonly double bend = settings.Take("bend", 0), bendTime = settings.Take("bend-time", 0.05);
    readonly double fm = settings.Take("fm", 0), fmRatio = settings.Take("fm-ratio", 1), fmDecay = settings.Take("fm-decay", 0.3);
    readonly double vibrato = settings.Take("vibrato", 0);

    protected override void Fill(Span<float> sound, double frequency, double loudness, Random random)
    {
        double turn = Math.Tau * frequency * ratio / Wave.Rate;
        double phase = 0.0;
        double shaking = 0.0;
        double index = fm * loudness;
        // A share of the frequency: bend 12 gives 1, so the tone starts an octave high and falls
        // to its pitch.
        double bent = Math.Pow(2, bend / 12) - 1;
        double straightens = Math.Exp(-1 / (bendTime * Wave.Rate));
        double calms = Math.Exp(-3 / (fmDecay * Wave.Rate));
        for (int i = 0; i < sound.Length; i++)
        {
            sound[i] = MathF.Sin((float)(fm == 0 ? phase : phase + index * MathF.Sin((float)shaking)));
            double sway = vibrato == 0 ? 0 : vibrato * Math.Min(1, i / (0.4 * Wave.Rate)) * Math.Sin(i * (Math.Tau * 5.2 / Wave.Rate));
            double step = turn * (1 + bent + sway);
            // Taking off a full turn keeps the phase small, so that the cast to float stays
            // precise in long sounds.
            if ((phase += step) > Math.Tau) phase -= Math.Tau;
            if ((shaking += step * fmRatio) > Math.Tau) shaking -= Math.Tau;
            bent *= straightens;
            index *= calms;
        }
    }
}
