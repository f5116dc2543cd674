using System.Text;

namespace Tavolix.Engine;

/// <summary>
/// A file of lines with a limit to its size: when it is full it becomes "NAME.old" and a new one begins. Any thread may
/// write. It never throws: a line that cannot be written is dropped, and the next one tries again.
/// </summary>
public sealed class RollingFile(string path, int maxBytes = 1 << 20)
{
    readonly Lock disk = new();

    public void WriteLine(string line)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(line + "\n");
        lock (disk)
            try
            {
                if (new FileInfo(path) is { Exists: true } file && file.Length + bytes.Length > maxBytes) file.MoveTo(path + ".old", overwrite: true);
                File.AppendAllBytes(path, bytes);
            }
            catch (Exception failure) when (SafeFile.IsRefusal(failure)) { }
    }
}
