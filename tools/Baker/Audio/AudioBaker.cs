using System.Security.Cryptography;

namespace Tavolix.Baker.Audio;

/// <summary>Renders every score in content/audio to WAV files of the same name, numbered where a score has several takes.</summary>
public static class AudioBaker
{
    const string Orchestra = "orchestra.txt";

    public static void Bake(string contentFolder, string outputFolder)
    {
        var (source, target) = (Path.Combine(contentFolder, "audio"), Path.Combine(outputFolder, "audio"));
        var orchestraFile = Path.Combine(source, Orchestra);
        if (!File.Exists(orchestraFile)) return;
        Directory.CreateDirectory(target);

        // Beside the sounds stands what each was made from, so that only what changed is played again
        var ledger = Path.Combine(target, "baked.txt");
        var before = File.Exists(ledger) ? File.ReadAllLines(ledger).ToHashSet() : [];
        var orchestra = new Lazy<Score>(() => new Score(orchestraFile));
        var baked = Directory.GetFiles(source, "*.score").AsParallel().Select(path =>
        {
            var name = Path.GetFileNameWithoutExtension(path);
            var entry = $"{name} {Fingerprint(path, orchestraFile)}";
            if (!before.Contains(entry)) Render(new Score(path, orchestra.Value), Path.Combine(target, name));
            return entry;
        }).Order().ToList();
        File.WriteAllLines(ledger, baked);
    }

    static void Render(Score score, string path)
    {
        for (var take = 0; take < score.Takes.Count; take++)
            new Player(score, take).Play().Save(score.Takes.Count == 1 ? $"{path}.wav" : $"{path}-{take + 1}.wav", score.Loops);
    }

    static string Fingerprint(params string[] files)
    {
        var code = typeof(AudioBaker).Module.ModuleVersionId.ToByteArray();
        return Convert.ToHexString(SHA256.HashData([.. code, .. files.SelectMany(File.ReadAllBytes)]));
    }
}
