namespace Tavolix.Engine;

public static class DataFolder
{
    /// <summary>
    /// Where an application keeps its data for this user, by the system's convention (on Linux <c>~/.local/share</c>), or
    /// the folder that was <paramref name="chosen"/> instead. Made if it is not there.
    /// </summary>
    /// <exception cref="UnusableFileException">It cannot be made.</exception>
    public static string For(string application, string? chosen = null)
    {
        string users = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        string folder = Path.GetFullPath(string.IsNullOrEmpty(chosen) ? Path.Combine(users, application) : chosen);
        try { return Directory.CreateDirectory(folder).FullName; }
        catch (Exception failure) when (SafeFile.IsRefusal(failure)) { throw new UnusableFileException(folder, failure); }
    }
}
