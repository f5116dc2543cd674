/*
 * Brings the output folder in line with the content folder for files that need no conversion.
 * Names filters both sides alike, so copying and the removal of leftovers leave alone what the
 * other bakers write. The JSON check runs over all files before the first copy, so a broken one
 * stops the step with the output as it was.
 */
using System.Text.Json;

namespace Tavolix.Baker;

/// <summary>Checks and copies the files that the game reads as they are.</summary>
static class DataBaker
{
    /// <summary>
    /// Matched as the start of a relative name, so an entry ending in a slash covers a folder. An
    /// output of another baker that is missing here would count as a leftover in Bake and be
    /// deleted.
    /// </summary>
    static readonly string[] madeElsewhere =
        ["art/", "audio/", TextBaker.Texts, PictureBaker.Pages, PictureIndex.FileName, ContentBaker.Lock, LevelBaker.Levels, LevelBaker.List];

    public static void Bake(string content, string output)
    {
        string[] names = Names(content);
        names.AsParallel().Where(name => name.EndsWith(".json", StringComparison.Ordinal)).ForAll(name => CheckJson(Path.Combine(content, name)));
        foreach (string name in names)
            CopyChanged(Path.Combine(content, name), Path.Combine(output, name));
        foreach (string gone in Names(output).Except(names))
            File.Delete(Path.Combine(output, gone));
    }

    static string[] Names(string folder) =>
    [
        .. Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .Select(file => Files.Name(folder, file))
            .Where(name => !madeElsewhere.Any(name.StartsWith) && !name.EndsWith(".md", StringComparison.Ordinal)),
    ];

    static void CheckJson(string file)
    {
        try
        {
            using var json = JsonDocument.Parse(File.ReadAllBytes(file), new JsonDocumentOptions { AllowDuplicateProperties = false });
        }
        catch (JsonException fault)
        {
            throw new ContentException(file, fault.Message);
        }
    }

    static void CopyChanged(string source, string target)
    {
        var changed = File.GetLastWriteTimeUtc(source);
        if (File.Exists(target) && File.GetLastWriteTimeUtc(target) == changed)
            return;
        Files.Replace(target, stream => stream.Write(File.ReadAllBytes(source)));
        // The copy takes over the time of its source, which is what the comparison above relies
        // on. It tests for equality, so an older file that is put back is copied too.
        File.SetLastWriteTimeUtc(target, changed);
    }
}
