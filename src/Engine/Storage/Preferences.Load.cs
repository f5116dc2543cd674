namespace Tavolix.Engine;

// Reads the file and its copy. Whatever cannot be used is set aside, since the next write would take its place.
public sealed partial class Preferences
{
    (PreferenceTables Values, PreferenceTables Previous) Load()
    {
        byte[]? file = Read(path, out var refusal), copyFile = Read(previousPath, out var copyRefusal);
        var wholeCopy = copyFile is null ? null : PreferenceTables.TryParse(copyFile);
        var copy = wholeCopy ?? PreferenceTables.Empty().Salvage(copyFile ?? []);
        if (file is not null && PreferenceTables.TryParse(file) is { } whole) return (whole, copy);

        // A file that is only out of reach may hold a whole save, which a new start would overwrite.
        if (wholeCopy is null && (refusal ?? copyRefusal) is { } fatal) throw fatal;
        if (file is not null || refusal is not null) SetAside(path, isReplaced: wholeCopy is not null);
        if (copyFile is not null && wholeCopy is null) SetAside(previousPath, isReplaced: false);
        isChanged = file is not null || copyFile is not null;
        return (copy.Copy().Salvage(file ?? []), copy);
    }

    /// <summary>Null for a file that is not there, and for one that cannot be read.</summary>
    static byte[]? Read(string path, out UnusableFileException? refusal)
    {
        refusal = null;
        try { return Path.Exists(path) ? File.ReadAllBytes(path) : null; }
        catch (Exception failure) when (SafeFile.IsRefusal(failure)) { refusal = new(path, failure); }
        return null;
    }

    static void SetAside(string path, bool isReplaced)
    {
        string aside = path + ".damaged";
        try
        {
            if (Directory.Exists(path)) Directory.Move(path, aside);
            else File.Move(path, aside, overwrite: true);
        }
        catch (Exception failure) when (SafeFile.IsRefusal(failure)) { throw new UnusableFileException(path, failure); }
        if (isReplaced) Log.Warning($"{path} cannot be read and was set aside as {aside}; its copy serves");
        else Log.Error($"{path} is damaged and was set aside as {aside}");
    }
}
