/*
 * Checks the helpers around a program's data folder, each test in a temporary folder of its own.
 * FolderLock gives a folder to one owner and passes on what others tell it. DataFolder names a
 * path it cannot make, and RollingFile keeps a log and one older piece of it within a size.
 */
namespace Tavolix.Engine.Tests;

public sealed class DataFolderTests : IDisposable
{
    readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void AFolderHasOneOwnerWhoHearsTheOthersOnce()
    {
        using (var owner = FolderLock.TryTake(folder.Path))
        {
            Assert.Null(FolderLock.TryTake(folder.Path));
            FolderLock.Tell(folder.Path, "tavolix://team/7");
            Assert.Equal("tavolix://team/7", owner!.TakeMessage());
            Assert.Null(owner.TakeMessage());
        }
        using var next = FolderLock.TryTake(folder.Path);
        Assert.NotNull(next);
    }

    [Theory]
    [InlineData("file")]
    [InlineData("file/below")]
    public void AFolderThatCannotBeMadeIsNamed(string name)
    {
        // A plain file now stands where the folder, or its parent, would have to be made.
        File.WriteAllText(Path.Combine(folder.Path, "file"), "");
        string chosen = Path.GetFullPath(Path.Combine(folder.Path, name));
        Assert.StartsWith(chosen, Assert.Throws<UnusableFileException>(() => DataFolder.For("Game", chosen)).Message);
    }

    [Fact]
    public void ARollingFileKeepsTheNewestLinesAndOutlastsARefusal()
    {
        string path = Path.Combine(folder.Path, "log");
        var file = new RollingFile(path, maxBytes: 4);
        // A directory in the log's place makes the write fail; the line is dropped without an
        // exception.
        Directory.CreateDirectory(path);
        file.WriteLine("lost");
        Directory.Delete(path);

        for (int i = 1; i <= 5; i++) file.WriteLine($"{i}");
        Assert.Equal(("3\n4\n", "5\n"), (File.ReadAllText(path + ".old"), File.ReadAllText(path)));
    }
}
