namespace Tavolix.Baker.Audio;

/// <summary>Layers that sound together, with a place between left and right and a share of the room.</summary>
sealed class Instrument(Settings settings)
{
    readonly double level = settings.Take("level", 1);
    readonly double pan = settings.Take("pan", 0);

    /// <summary>Its home: what it plays when no note is named, and the lowest note it takes from a chord.</summary>
    public int Pitch { get; } = (int)settings.Take("pitch", 60);

    public double Room { get; } = settings.Take("room", 0.2);
    public List<Layer> Layers { get; } = [];

    public double Left => level * Math.Cos((pan + 1) * Math.PI / 4);
    public double Right => level * Math.Sin((pan + 1) * Math.PI / 4);
}
