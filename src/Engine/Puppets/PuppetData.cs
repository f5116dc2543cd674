using System.Numerics;

namespace Tavolix.Engine;

/// <summary>
/// A puppet as it was drawn and animated: parts, skins and clips. Read once, never changed, shared by all that show it.
/// Lengths are art units, y points up, turns are degrees against the clock.
/// </summary>
public sealed class PuppetData
{
    readonly Dictionary<string, PuppetClip> clips;
    readonly Dictionary<string, string[][]> skins;
    readonly string[][] bare;

    internal PuppetData(string name, PuppetPart[] parts, Dictionary<string, string[][]> skins, Dictionary<string, PuppetClip> clips)
    {
        Name = name;
        Parts = parts;
        DrawOrder = [.. Enumerable.Range(0, parts.Length).OrderBy(i => parts[i].Order)];
        bare = [.. parts.Select(part => part.Pictures)];
        this.skins = skins;
        this.clips = clips;
    }

    public string Name { get; }

    /// <summary>The parts, each after its parent, so that one pass poses them all.</summary>
    internal PuppetPart[] Parts { get; }

    /// <summary>Indices into <see cref="Parts"/>, from back to front.</summary>
    internal int[] DrawOrder { get; }

    public IReadOnlyCollection<string> Clips => clips.Keys;
    public IReadOnlyCollection<string> Skins => skins.Keys;

    /// <summary>Seconds that one pass of the clip takes.</summary>
    public float Length(string clip) => Clip(clip).Length;

    /// <summary>The names of the pictures by part, then by look; a part that only carries others has none.</summary>
    internal string[][] Pictures(string? skin) =>
        skin is null ? bare
        : skins.TryGetValue(skin, out string[][]? pictures) ? pictures
        : throw Missing("skin", skin, skins.Keys);

    internal PuppetClip Clip(string clip) =>
        clips.TryGetValue(clip, out var found) ? found : throw Missing("clip", clip, clips.Keys);

    KeyNotFoundException Missing(string what, string name, IEnumerable<string> known) =>
        new($"Puppet '{Name}' has no {what} '{name}', only {string.Join(", ", known)}");
}

/// <param name="Pivot">The point the part turns about, as fractions of its picture from the lower left corner.</param>
/// <param name="At">Where that point rests, seen from the parent's pivot.</param>
/// <param name="Swing">How far the part lags behind when what carries it moves: 0 is stiff, 1 is a soft ear.</param>
/// <param name="Looks">Names for <paramref name="Pictures"/>; the first is the resting look.</param>
sealed record PuppetPart(
    string Name, int Parent, float Order, Vector2 Pivot, Vector2 At, float Turn, Vector2 Stretch, float Alpha, float Swing,
    string[] Looks, string[] Pictures)
{
    /// <summary>The unit vector from the pivot to the picture's middle; straight up where they are the same.</summary>
    public Vector2 Tip { get; } = Pivot == new Vector2(0.5f) ? Vector2.UnitY
        : Vector2.Normalize((new Vector2(0.5f) - Pivot) * new Vector2(MathF.CopySign(1, Stretch.X), 1));
}

sealed record PuppetClip(string Name, float Length, PuppetTrack[] Tracks);

enum PuppetChannel { Turn, Move, Stretch, Alpha, Look }

sealed record PuppetTrack(int Part, PuppetChannel Channel, PuppetKey[] Keys)
{
    /// <summary>The value at a time: held before the first and after the last key, eased in between.</summary>
    public Vector2 At(float time)
    {
        int next = 0;
        while (next < Keys.Length && Keys[next].Time <= time) next++;
        if (next == 0) return Keys[0].Value;
        var from = Keys[next - 1];
        if (next == Keys.Length || Channel == PuppetChannel.Look) return from.Value;
        var to = Keys[next];
        return Vector2.Lerp(from.Value, to.Value, to.Ease.At((time - from.Time) / (to.Time - from.Time)));
    }
}

/// <param name="Ease">How the value arrives here from the key before.</param>
readonly record struct PuppetKey(float Time, Vector2 Value, Ease Ease);
