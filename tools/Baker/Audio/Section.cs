namespace Tavolix.Baker.Audio;

/// <summary>Start and length in beats, evenly counted; force 1 is middling.</summary>
sealed record Note(string Instrument, double Start, double Length, string Word, double Force, Chord? Chord);

/// <summary>
/// Some bars of a piece. A bar is shared evenly among its words, "-" lets the note before it sound on, "." is silence,
/// and a bar that holds only "%" repeats the one before it. A part that is shorter than the section starts over.
/// </summary>
sealed class Section(Section? like = null)
{
    const string Chords = "chords";
    const double Middling = 6;

    sealed record Bar(string[] Words, double Force);

    readonly Dictionary<string, List<Bar>> parts = like is null ? [] : new(like.parts);
    readonly HashSet<string> own = [];

    public int Bars => parts.TryGetValue(Chords, out var chords) ? chords.Count : parts.Values.Max(bars => bars.Count);

    /// <summary>Reads "marimba:5 | C5 . E5 - | % |". Further lines of the same name go on where it ended.</summary>
    public void Read(string line)
    {
        string[] bars = line.Split('|', StringSplitOptions.TrimEntries);
        var (name, force) = Forced(bars[0], Middling);
        if (bars[^1] != "") throw new FormatException("the last bar is not closed by |");
        if (own.Add(name)) parts[name] = [];
        var part = parts[name];
        foreach (string bar in bars[1..^1])
            part.Add(bar == "%" && part.Count > 0 ? part[^1] : new(bar.Split(' ', StringSplitOptions.RemoveEmptyEntries), force));
    }

    public IEnumerable<Note> Notes(int beats)
    {
        var chords = parts.ContainsKey(Chords) ? Words(Chords, beats).Select(word => (word.Start, Chord: new Chord(word.Text))).ToList() : [];
        foreach (string name in parts.Keys.Where(name => name != Chords))
        {
            var words = Words(name, beats).Append((Start: Bars * beats, Text: ".", Force: 0)).ToList();
            for (int i = 0; i < words.Count - 1; i++)
            {
                if (words[i].Text is "." or "-") continue;
                int end = words.FindIndex(i + 1, word => word.Text != "-");
                var (text, force) = Forced(words[i].Text, words[i].Force);
                double start = words[i].Start;
                yield return new(name, start, words[end].Start - start, text, Math.Pow(force / Middling, 1.4),
                    chords.FindLast(chord => chord.Start < start + 0.01).Chord);
            }
        }
    }

    IEnumerable<(double Start, string Text, double Force)> Words(string name, int beats)
    {
        var bars = parts[name];
        for (int bar = 0; bar < Bars; bar++)
        {
            var (words, force) = bars[bar % bars.Count];
            for (int i = 0; i < words.Length; i++) yield return ((bar + (double)i / words.Length) * beats, words[i], force);
        }
    }

    /// <summary>Parts the force from 1 to 9 off a word such as "C5:3".</summary>
    static (string Text, double Force) Forced(string word, double otherwise) =>
        word.Split(':') is [var text, var force] ? (text, Settings.Number(force)) : (word, otherwise);
}
