/*
 * Reads a score line by line in the constructor, where bar lines go to the section opened last and
 * layer lines to the instrument opened last. Play lines only collect section names, which Beats
 * and Notes look up later, so a section may stand below the line that plays it. Notes then strings
 * the sections together on one count of beats.
 */
namespace Tavolix.Baker.Audio;

/// <summary>A sound or a piece of music as it is written down. content/audio/README.md tells how.</summary>
sealed class Score
{
    readonly Dictionary<string, Instrument> instruments;
    readonly Dictionary<string, Section> sections = [];
    readonly List<string> order = [];
    Section section;
    Instrument? instrument;

    public double Tempo { get; private set; } = 240; // a bar of an effect is one second
    public double Swing { get; private set; } = 0.5;
    public double Loudness { get; private set; } = -16;
    public double Room { get; private set; } = 0.3;
    public double Ring { get; private set; } = 0.5;
    public bool Loops { get; private set; }

    /// <summary>By how many semitones each of its files is raised; a single plain one by default.</summary>
    public IReadOnlyList<int> Takes { get; private set; } = [0];

    public Score(string path, Score? orchestra = null)
    {
        // A copy, so that an instrument defined here replaces the orchestra's of the same name for
        // this score alone.
        instruments = orchestra is null ? [] : new(orchestra.instruments);
        section = sections[""] = new();
        foreach (var (number, text) in File.ReadLines(path).Index())
        {
            try
            {
                // The space put in front lets a # that opens the line start a comment too, while
                // F#5 stays whole.
                Read($" {text}".Split(" #")[0].Trim()); // a # after a letter is a sharp
            }
            catch (FormatException fault)
            {
                throw new ContentException($"{path}({number + 1})", fault.Message);
            }
        }
        // Without a play line the unnamed section is played, which holds the bars written before
        // any section line.
        if (order.Count == 0) order.Add("");
    }

    void Read(string line)
    {
        if (line.Contains('|'))
        {
            section.Read(line);
            return;
        }
        switch (line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            case []:
                break;
            case ["instrument", var name, .. var words]:
                instruments[name] = instrument = Settings.Read(words, settings => new Instrument(settings));
                break;
            // Needs an earlier instrument line in this same score; without one the line falls
            // through to the settings below and fails there.
            case ["tone" or "string" or "noise", ..] and [var kind, .. var words] when instrument is not null:
                instrument.Layers.Add(Settings.Read(words, settings => Layer.Read(kind, settings)));
                break;
            case ["section", var name]:
                sections[name] = section = new();
                break;
            case ["section", var name, "like", var other]:
                // The other section must already have been read. Its parts are taken over, and a
                // part written again here starts anew instead of growing longer.
                sections[name] = section = new(Section(other));
                break;
            case ["play", .. var names]:
                order.AddRange(names);
                break;
            case ["takes", .. var steps]:
                Takes = [.. steps.Select(step => (int)Settings.Number(step))];
                break;
            case ["loop"]:
                Loops = true;
                break;
            case var words:
                // Each setting falls back to its present value, so "tempo 120" leaves the others
                // alone.
                Settings.Read(words, settings =>
                {
                    Tempo = settings.Take("tempo", Tempo);
                    Swing = settings.Take("swing", Swing);
                    Loudness = settings.Take("loudness", Loudness);
                    Room = settings.Take("room", Room);
                    Ring = settings.Take("ring", Ring);
                });
                break;
        }
    }

    public const int BeatsInBar = 4;

    public int Beats => order.Sum(name => Section(name).Bars) * BeatsInBar;

    public IEnumerable<Note> Notes()
    {
        int start = 0;
        foreach (string name in order)
        {
            var section = Section(name);
            // A section counts its beats from zero: after one of 2 bars, a note at beat 1 moves to
            // beat 9.
            foreach (var note in section.Notes(BeatsInBar)) yield return note with { Start = start + note.Start };
            start += section.Bars * BeatsInBar;
        }
    }

    public Instrument Instrument(string name) =>
        instruments.GetValueOrDefault(name) ?? throw new FormatException($"there is no instrument '{name}'");

    Section Section(string name) =>
        sections.GetValueOrDefault(name) ?? throw new FormatException($"there is no section '{name}'");
}
