namespace Tavolix.Baker.Audio;

/// <summary>Plays every score in content/audio into a WAV of the same name, numbered from 1 where a score has several takes.</summary>
public static class AudioBaker
{
    const string Orchestra = "orchestra.txt";

    public static void Bake(string contentFolder, string outputFolder)
    {
        string scores = Path.Combine(contentFolder, "audio");
        string sounds = Path.Combine(outputFolder, "audio");
        if (!Directory.Exists(scores)) return;
        Directory.CreateDirectory(sounds);

        // A list beside the sounds records what each was made from, so that only what has changed is played again
        string ledger = Path.Combine(sounds, "baked.txt");
        var before = File.Exists(ledger) ? File.ReadAllLines(ledger).ToHashSet() : [];
        string players = Path.Combine(scores, Orchestra);
        var orchestra = new Score(players);
        var baked = Directory.GetFiles(scores, "*.score").AsParallel().Select(file =>
        {
            var score = new Score(file, orchestra);
            string[] names = score.Takes.Select((_, take) =>
                Path.GetFileNameWithoutExtension(file) + (score.Takes.Count > 1 ? $"-{take + 1}.wav" : ".wav")).ToArray();
            string entry = $"{Version(players, file)} {string.Join(' ', names)}";
            if (!before.Contains(entry) || !names.All(name => File.Exists(Path.Combine(sounds, name))))
                foreach (var (take, name) in names.Index())
                    Files.Replace(Path.Combine(sounds, name), Play(file, score, take).Write);
            return (Entry: entry, Names: names);
        }).OrderBy(score => score.Names[0]).ToList();

        File.WriteAllLines(ledger, baked.Select(score => score.Entry));
        foreach (string gone in Directory.GetFiles(sounds, "*.wav")
            .Except(baked.SelectMany(score => score.Names).Select(name => Path.Combine(sounds, name))))
            File.Delete(gone);
    }

    static Wave Play(string file, Score score, int take)
    {
        try
        {
            return new Player(score, take).Play();
        }
        catch (FormatException fault)
        {
            throw new ContentException(file, fault.Message);
        }
    }

    /// <summary>Changes with the score, with the players, and with the way they play.</summary>
    static string Version(string players, string score) =>
        Files.Hash([typeof(Player).Module.ModuleVersionId.ToString(), File.ReadAllText(players), File.ReadAllText(score)]);
}
