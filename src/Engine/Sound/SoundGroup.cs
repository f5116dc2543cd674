namespace Tavolix.Engine;

/// <summary>Voices that are made louder, softer or silent together. A muted group plays on unheard.</summary>
public sealed class SoundGroup
{
    volatile float volume = 1;
    volatile bool muted;

    public float Volume { get => volume; set => volume = value; }
    public bool Muted { get => muted; set => muted = value; }

    internal float Gain => muted ? 0 : volume;
}
