namespace Tavolix.Engine;

/// <summary>A file or folder that the program cannot go on without. The message is one sentence for the user, and names the path.</summary>
public sealed class UnusableFileException(string path, Exception cause) : Exception($"{path} cannot be used: {cause.Message}", cause)
{
    /// <summary>Runs a read and turns any failure into this exception.</summary>
    public static T Guard<T>(string path, Func<string, T> read)
    {
        try { return read(path); }
        catch (Exception failure) when (failure is not UnusableFileException) { throw new UnusableFileException(path, failure); }
    }
}
