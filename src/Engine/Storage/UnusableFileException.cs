namespace Tavolix.Engine;

/// <summary>A file or folder that the program cannot go on without. The message is one sentence for the user, and names the path.</summary>
public sealed class UnusableFileException(string path, Exception cause) : Exception($"{path} cannot be used: {cause.Message}", cause);
