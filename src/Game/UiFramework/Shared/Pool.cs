namespace Tavolix.UiFramework;

/// <summary>Lends reusable objects, the longest idle one first. It does not reset them: whoever returns one empties it.</summary>
public sealed class Pool<T> where T : new()
{
    static readonly PerWorld<Pool<T>> shared = new(() => new());

    readonly Queue<T> queue = new();

    public static Pool<T> Shared => shared.Value;

    /// <summary>Replaces the shared pool with an empty one.</summary>
    public static void Init() => shared.Value = new();

    public T Rent() => queue.TryDequeue(out var idle) ? idle : new T();
    public void Return(T instance) => queue.Enqueue(instance);
}
