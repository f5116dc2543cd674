using Tavolix.Baker;

namespace Tavolix.Engine.Tests.Assets;

/// <summary>A content folder of its own, written by the test.</summary>
public sealed class ContentFixture : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("content").FullName;

    public string Output => Path.Combine(folder, "output");

    public void Write(string name, string text)
    {
        string file = Path.Combine(folder, "content", name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    /// <summary>A rectangle of one colour with a transparent edge of 10 units around it.</summary>
    public void Draw(string name, int width, int height, string colour) => Write($"art/{name}.svg",
        $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {width} {height}"><rect x="10" y="10" width="{width - 20}" height="{height - 20}" fill="{colour}"/></svg>""");

    public Task<IReadOnlyCollection<string>> Bake() => ContentBaker.Bake(Path.Combine(folder, "content"), Output);

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
