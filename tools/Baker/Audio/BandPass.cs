namespace Tavolix.Baker.Audio;

/// <summary>Lets through what lies around one frequency. It can be retuned while sound runs through it.</summary>
struct BandPass
{
    double g, damping, norm, band, low;

    public void Tune(double frequency, double focus)
    {
        g = Math.Tan(Math.PI * Math.Min(frequency / Wave.Rate, 0.45));
        damping = 1 / focus;
        norm = 1 / (1 + g * (g + damping));
    }

    public double Next(double input)
    {
        double middle = (band + g * (input - low)) * norm;
        double below = low + g * middle;
        band = 2 * middle - band;
        low = 2 * below - low;
        return middle * damping;
    }
}
