namespace Tavolix.UiFramework;

public readonly record struct AssetLoadHandleId(uint Value);

public enum AssetLoadStatus
{
    None,
    Success,
    Failed,
}

/// <summary>An asset on its way. A failed load is no exception here: whoever loads decides what to make of it.</summary>
public sealed class AssetLoadHandle<T>(AssetLoadHandleId id) where T : class
{
    readonly TaskCompletionSource<T?> source = new();

    /// <summary>What the asset is given back by.</summary>
    public AssetLoadHandleId Id => id;
    public AssetLoadStatus Status { get; private set; }
    public T? Result { get; private set; }
    public Exception? OperationException { get; private set; }

    /// <summary>Ends with the result, or with nothing when the load has failed.</summary>
    public Task<T?> Task => source.Task;

    internal AssetLoadHandle<T> End(T? result, Exception? failure)
    {
        (Result, OperationException) = (result, failure);
        Status = failure is null ? AssetLoadStatus.Success : AssetLoadStatus.Failed;
        source.SetResult(result);
        return this;
    }
}
