namespace Tavolix.UiFramework;

public readonly record struct AssetLoadHandleId(uint Value)
{
    public static implicit operator AssetLoadHandleId(uint value) => new(value);

    public override string ToString() => $"{Value}";
}

public enum AssetLoadStatus
{
    None,
    Success,
    Failed,
}

/// <summary>A running load of one asset. A failed load throws nothing: the caller decides what to make of it.</summary>
public abstract class AssetLoadHandle(AssetLoadHandleId id)
{
    /// <summary>The id by which the asset is released.</summary>
    public AssetLoadHandleId Id => id;
    public AssetLoadStatus Status { get; private protected set; }
    public bool IsDone => Status != AssetLoadStatus.None;
    /// <summary>From 0 to 1. An asset is read in one piece, so there is nothing in between.</summary>
    public float PercentComplete => IsDone ? 1 : 0;
    public Exception? OperationException { get; private protected set; }
    public object? TypelessResult { get; internal set; }
    public abstract Task TypelessTask { get; }
}

/// <inheritdoc/>
public sealed class AssetLoadHandle<T>(AssetLoadHandleId id) : AssetLoadHandle(id) where T : class
{
    readonly TaskCompletionSource<T?> source = new();

    public T? Result { get; private set; }

    /// <summary>Ends with the result, or with nothing when the load has failed.</summary>
    public Task<T?> Task => source.Task;
    public override Task TypelessTask => Task;

    internal AssetLoadHandle<T> End(T? result, Exception? failure)
    {
        Result = result;
        TypelessResult = result;
        OperationException = failure;
        Status = failure is null ? AssetLoadStatus.Success : AssetLoadStatus.Failed;
        source.SetResult(result);
        return this;
    }
}
