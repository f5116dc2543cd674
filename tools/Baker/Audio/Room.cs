namespace Tavolix.Baker.Audio;

/// <summary>The street around the players: eight echoes that feed one another until they blur into a soft tail.</summary>
static class Room
{
    const double Seconds = 1.1, Dullness = 0.45;
    const float Share = 0.3f; // the tail is then as loud as what was sent

    static readonly int[] scatter = [142, 107, 379, 277];
    static readonly int[] lengths = [1117, 1277, 1409, 1583, 1733, 1889, 2039, 2203]; // with no common divisor, so that nothing rings

    public static void Add(float[] sent, Wave wave)
    {
        double[][] lines = lengths.Select(length => new double[length]).ToArray();
        double[] keep = lengths.Select(length => Math.Pow(10, -3 * length / (Seconds * Wave.Rate))).ToArray();
        double[] dull = new double[lines.Length];
        foreach (int length in scatter) sent = Scattered(sent, length);
        for (int i = 0; i < sent.Length; i++)
        {
            double sum = 0.0;
            for (int n = 0; n < lines.Length; n++)
            {
                double heard = lines[n][i % lengths[n]];
                dull[n] += (heard - dull[n]) * (1 - Dullness);
                sum += dull[n];
                (n % 2 == 0 ? wave.Left : wave.Right)[i] += (float)(n % 4 < 2 ? heard : -heard) * Share;
            }
            for (int n = 0; n < lines.Length; n++)
                lines[n][i % lengths[n]] = sent[i] + keep[n] * (dull[n] - sum * 2 / lines.Length);
        }
    }

    /// <summary>Breaks each click into many small ones, so that no single echo of it stands out.</summary>
    static float[] Scattered(float[] sound, int length)
    {
        var result = new float[sound.Length];
        var line = new float[length];
        for (int i = 0; i < sound.Length; i++)
        {
            ref float late = ref line[i % length];
            result[i] = late - 0.65f * sound[i];
            late = sound[i] + 0.65f * result[i];
        }
        return result;
    }
}
