namespace Tavolix.Engine;

/// <summary>Writes files atomically: the content goes into a new file, which then replaces the old one.</summary>
public static class SafeFile
{
    /// <summary>With <paramref name="previous"/>, the replaced file is kept under that path.</summary>
    public static void Write(string path, ReadOnlySpan<byte> content, string? previous = null)
    {
        string fresh = path + ".new";
        File.Delete(fresh);
        using (var file = new FileStream(fresh, OnlyForThisUser()))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);   // else a power cut can leave the new name on an empty file
        }
        if (previous is not null && File.Exists(path)) File.Replace(fresh, path, previous);
        else File.Move(fresh, path, overwrite: true);
    }

    /// <summary>Whether the file system refused a write. "File too large" arrives as an argument out of range.</summary>
    public static bool IsRefusal(Exception failure) => failure is IOException or UnauthorizedAccessException or ArgumentOutOfRangeException;

    static FileStreamOptions OnlyForThisUser()
    {
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return options;
    }
}
