namespace Tavolix.Engine;

/// <summary>Voices that are made louder, softer or silent together. A muted group plays on unheard, a paused one stands still.</summary>
public sealed class SoundGroup
{
    volatile float volume = 1;
    volatile bool muted, paused;

    public float Volume { get => volume; set => volume = value; }
    public bool Muted { get => muted; set => muted = value; }
    public bool Paused { get => paused; set => paused = value; }

    internal float Gain => muted || paused ? 0 : volume;
}
