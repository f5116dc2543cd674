namespace Tavolix.Engine;

public static class DataFolder
{
    /// <summary>
    /// Where an application keeps its data for this user, by the system's convention (on Linux <c>~/.local/share</c>), or
    /// the folder that was <paramref name="chosen"/> instead. Made if it is not there.
    /// </summary>
    public static string For(string application, string? chosen = null)
    {
        string folder = string.IsNullOrEmpty(chosen)
            ? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), application)
            : Path.GetFullPath(chosen);
        return Directory.CreateDirectory(folder).FullName;
    }
}
