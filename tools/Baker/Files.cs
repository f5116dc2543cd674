using System.Security.Cryptography;
using System.Text;

namespace Tavolix.Baker;

static class Files
{
    /// <summary>Names are the same on every system: relative, with forward slashes.</summary>
    public static string Name(string folder, string file) => Path.GetRelativePath(folder, file).Replace('\\', '/');

    public static string Hash(IEnumerable<string> parts) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', parts)))[..8]);

    /// <summary>A game that runs meanwhile sees the old file or the new one, never half of it.</summary>
    public static void Replace(string file, Action<Stream> write)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        string draft = file + ".new";
        using (var stream = File.Create(draft))
            write(stream);
        File.Move(draft, file, overwrite: true);
    }
}
