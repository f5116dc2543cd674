namespace Tavolix.Baker.Audio;

/// <summary>A sound or a piece of music as it is written down. content/audio/README.md tells how.</summary>
sealed class Score
{
    readonly Dictionary<string, Instrument> instruments;
    readonly Dictionary<string, Section> sections = [];
    readonly List<string> order = [];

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
        instruments = orchestra == null ? [] : new(orchestra.instruments);
        var section = sections[""] = new();
        Instrument? instrument = null;
        foreach (var (number, text) in File.ReadLines(path).Index())
        {
            var line = $" {text}".Split(" #")[0].Trim(); // a # after a letter is a sharp
            if (line == "") continue;
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            try
            {
                if (line.Contains('|')) section.Read(line);
                else switch (words[0])
                {
                    case "instrument":
                        instruments[words[1]] = instrument = Take(words[2..], settings => new Instrument(settings));
                        break;
                    case "tone" or "string" or "noise":
                        instrument!.Layers.Add(Take(words[1..], settings => Layer.Read(words[0], settings)));
                        break;
                    case "section":
                        sections[words[1]] = section = words is [_, _, "like", var other] ? new(Section(other)) : new();
                        break;
                    case "play":
                        order.AddRange(words[1..]);
                        break;
                    case "takes":
                        Takes = [.. words[1..].Select(word => (int)Settings.Number(word))];
                        break;
                    case "loop":
                        Loops = true;
                        break;
                    default:
                        Take(words, settings =>
                        {
                            Tempo = settings.Take("tempo", Tempo);
                            Swing = settings.Take("swing", Swing);
                            Loudness = settings.Take("loudness", Loudness);
                            Room = settings.Take("room", Room);
                            Ring = settings.Take("ring", Ring);
                            return this;
                        });
                        break;
                }
            }
            catch (Exception e) when (e is FormatException or KeyNotFoundException or IndexOutOfRangeException or NullReferenceException)
            {
                throw new ContentException($"{path}({number + 1})", e.Message);
            }
        }
        if (order.Count == 0) order.Add("");
    }

    public const int BeatsInBar = 4;

    public int Beats => order.Sum(name => Section(name).Bars) * BeatsInBar;

    public IEnumerable<Note> Notes()
    {
        var start = 0;
        foreach (var name in order)
        {
            var section = Section(name);
            foreach (var note in section.Notes(BeatsInBar)) yield return note with { Start = start + note.Start };
            start += section.Bars * BeatsInBar;
        }
    }

    public Instrument Instrument(string name) =>
        instruments.GetValueOrDefault(name) ?? throw new FormatException($"there is no instrument '{name}'");

    Section Section(string name) =>
        sections.GetValueOrDefault(name) ?? throw new FormatException($"there is no section '{name}'");

    static T Take<T>(string[] words, Func<Settings, T> read)
    {
        var settings = new Settings(words);
        var result = read(settings);
        settings.NothingLeft();
        return result;
    }
}
