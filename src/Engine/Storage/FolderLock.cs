using System.Text;

namespace Tavolix.Engine;

/// <summary>
/// Keeps a data folder for one program, since two would overwrite each other's save. The system lifts the lock however the
/// process ends. Whoever comes second can leave a message for the owner.
/// </summary>
public sealed class FolderLock : IDisposable
{
    const string LockFile = "lock", MessageFile = "handover";

    readonly FileStream held;
    readonly string messagePath;

    FolderLock(string folder)
    {
        held = new FileStream(Path.Combine(folder, LockFile), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        messagePath = Path.Combine(folder, MessageFile);
    }

    /// <summary>Takes the lock, or returns null when another program holds the folder.</summary>
    /// <exception cref="UnusableFileException">The folder cannot be written.</exception>
    public static FolderLock? TryTake(string folder)
    {
        try { return new FolderLock(folder); }
        catch (IOException failure) when (IsLockedByAnother(failure)) { return null; }
        catch (Exception failure) when (SafeFile.IsRefusal(failure)) { throw new UnusableFileException(folder, failure); }
    }

    /// <summary>Leaves a message for whoever holds the folder, in place of one that was not taken yet.</summary>
    /// <exception cref="UnusableFileException">The folder cannot be written.</exception>
    public static void Tell(string folder, string message)
    {
        try { SafeFile.Write(Path.Combine(folder, MessageFile), Encoding.UTF8.GetBytes(message)); }
        catch (Exception failure) when (SafeFile.IsRefusal(failure)) { throw new UnusableFileException(folder, failure); }
    }

    /// <summary>Whether whoever holds the folder has taken the message that was left.</summary>
    public static bool IsHeard(string folder) => !File.Exists(Path.Combine(folder, MessageFile));

    /// <summary>Gives each message once; null while there is none. Cheap enough for every frame.</summary>
    public string? TakeMessage()
    {
        if (!File.Exists(messagePath)) return null;
        try
        {
            string message = File.ReadAllText(messagePath);
            File.Delete(messagePath);
            return message;
        }
        catch (Exception failure) when (SafeFile.IsRefusal(failure)) { return null; }
    }

    public void Dispose() => held.Dispose();

    // A sharing violation on Windows, EWOULDBLOCK elsewhere.
    static bool IsLockedByAnother(IOException failure) =>
        failure.HResult == (OperatingSystem.IsWindows() ? unchecked((int)0x80070020) : OperatingSystem.IsLinux() ? 11 : 35);
}
