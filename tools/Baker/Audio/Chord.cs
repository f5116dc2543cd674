namespace Tavolix.Baker.Audio;

/// <summary>A chord by its usual name, such as Gm7. Parts that play along take their notes from it.</summary>
sealed class Chord
{
    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11], ["7sus"] = [0, 5, 7, 10],
        ["9"] = [0, 4, 7, 10, 14], ["m9"] = [0, 3, 7, 10, 14], ["maj9"] = [0, 4, 7, 11, 14], ["9sus"] = [0, 5, 7, 10, 14],
        ["m7b5"] = [0, 3, 6, 10], ["dim7"] = [0, 3, 6, 9],
    };

    readonly int root;
    readonly int[] steps;

    public Chord(string name)
    {
        root = Pitch.Read(name, out string kind);
        steps = kinds.GetValueOrDefault(kind) ?? throw new FormatException($"'{name}' is no chord that is known here");
    }

    /// <summary>The chord's notes counted from the bottom up: 1 the root, 2 the third, 3 the fifth, and on into the next octave.</summary>
    public int Note(int number, int lowest) =>
        Pitch.Raise(root, lowest) + steps[(number - 1) % steps.Length] + 12 * ((number - 1) / steps.Length);

    /// <summary>
    /// The chord as four notes for the strings, close together so that one chord slides into the next.
    /// The bass plays the root, so chords of more than three notes leave it out here and sound clearer.
    /// </summary>
    public IEnumerable<int> Strings(int lowest)
    {
        int[] upper = steps.Length switch { 3 => steps, 4 => steps[1..], _ => [steps[1], steps[3], steps[4]] };
        var notes = upper.Select(step => Pitch.Raise(root + step, lowest)).Order().ToList();
        return notes.Append(notes[0] + 12);
    }
}
