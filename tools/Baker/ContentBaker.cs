using Tavolix.Baker.Audio;

namespace Tavolix.Baker;

/// <summary>Turns the content folder into what the game loads, and touches only what changed.</summary>
public static class ContentBaker
{
    public const string Lock = ".lock";

    /// <summary>Returns the names of the pictures that had to be drawn.</summary>
    public static async Task<IReadOnlyCollection<string>> Bake(string content, string output)
    {
        Directory.CreateDirectory(output);
        using var turn = await WaitForTurn(Path.Combine(output, Lock));
        var started = DateTime.UtcNow;
        DataBaker.Bake(content, output);
        TextBaker.Bake(content, output);
        LevelBaker.Bake(content, output);
        AudioBaker.Bake(content, output);
        var drawn = new PictureBaker(Path.Combine(content, "art"), output).Bake();
        // the build compares this file's time with the content's, so what is saved during a bake is baked next time
        File.SetLastWriteTimeUtc(Path.Combine(output, PictureIndex.FileName), started);
        return drawn;
    }

    /// <summary>Several builds may run at once; the later one finds its work done.</summary>
    static async Task<FileStream> WaitForTurn(string file)
    {
        for (int waited = 0; ; waited++)
        {
            try
            {
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (waited < 600)
            {
                await Task.Delay(100);
            }
        }
    }
}
