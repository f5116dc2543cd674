namespace Tavolix.UiFramework;

public readonly record struct AssetLoadHandleId(uint Value);

public enum AssetLoadStatus
{
    None,
    Success,
    Failed,
}

/// <summary>A running load of one asset. A failed load throws nothing: the caller decides what to make of it.</summary>
public sealed class AssetLoadHandle<T>(AssetLoadHandleId id) where T : class
{
    readonly TaskCompletionSource<T?> source = new();

    /// <summary>The id by which the asset is released.</summary>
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
