namespace Tavolix.Engine;

public enum AssetStatus
{
    Loading,
    Loaded,
    Failed,
}

/// <summary>A running load of one asset. It ends once, on the game's thread, with a result or an error, and its task never throws.</summary>
public sealed class AssetLoad<T>
{
    internal AssetLoad(string key) => Key = key;

    public string Key { get; }

    public AssetStatus Status { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; internal set; }

    public T? Result { get; private set; }

    public Exception? Error { get; private set; }

    /// <summary>Ends with the result, or with nothing when the load has failed.</summary>
    public Task<T?> Task { get; internal set; } = System.Threading.Tasks.Task.FromResult<T?>(default);

    internal void Succeed(T result)
    {
        Result = result;
        Progress = 1;
        Status = AssetStatus.Loaded;
    }

    internal void Fail(Exception error)
    {
        Error = error;
        Status = AssetStatus.Failed;
    }
}
