namespace Tavolix.Engine;

/// <summary>Finds the baked content: beside a published program, or in the work tree that the program was built in.</summary>
public static class ContentFolder
{
    public const string Baked = "artifacts/content";

    public static string Find()
    {
        string published = Path.Combine(AppContext.BaseDirectory, "content");
        if (Directory.Exists(published))
            return published;
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            string baked = Path.Combine(folder.FullName, Baked);
            if (File.Exists(Path.Combine(baked, PictureIndex.FileName)))
                return baked;
        }
        throw new UnusableFileException(published, new DirectoryNotFoundException($"It is not there, nor {Baked} above it; build the game first."));
    }
}
