using System.Buffers;
using System.Collections;
using System.Runtime.CompilerServices;

namespace Tavolix.UiFramework;

/// <summary>
/// A list in rented storage, for short-lived copies that should leave no garbage. Dispose it when done. As it is a value, a
/// copy of the variable shares the storage: change and dispose only one. Searching and sorting go through <see cref="AsSpan"/>.
/// </summary>
public struct PooledList<T> : IReadOnlyList<T>, IDisposable
{
    const int DefaultCapacity = 4;

    T[]? items;

    public PooledList(int capacity) => Capacity = capacity;

    /// <summary>Takes over what the others hold now, other pooled lists included.</summary>
    public PooledList(IEnumerable<T> others)
    {
        if (others.TryGetNonEnumeratedCount(out int count)) Capacity = count;
        foreach (var item in others) Add(item);
    }

    public int Count { get; private set; }

    public int Capacity
    {
        readonly get => items?.Length ?? 0;
        set
        {
            if (value < Count) throw new ArgumentOutOfRangeException(nameof(value), "The capacity cannot be set below the current Count.");
            var old = items;
            items = value == 0 ? null : ArrayPool<T>.Shared.Rent(value);
            if (old is null) return;
            old.AsSpan(0, Count).CopyTo(items);
            GiveBack(old);
        }
    }

    public readonly T this[int index]
    {
        get => AsSpan()[index];
        set => AsSpan()[index] = value;
    }

    public readonly Span<T> AsSpan() => items.AsSpan(0, Count);

    public void Add(T item)
    {
        if (Count == Capacity) Capacity = Math.Max(DefaultCapacity, 2 * Count);
        items![Count++] = item;
    }

    public void RemoveAt(int index)
    {
        AsSpan()[(index + 1)..].CopyTo(AsSpan()[index..]);
        items![--Count] = default!;
    }

    public void Clear()
    {
        AsSpan().Clear();
        Count = 0;
    }

    /// <summary>Gives the storage back. The list is empty then and may be used again.</summary>
    public void Dispose()
    {
        Count = 0;
        Capacity = 0;
    }

    public readonly ArraySegment<T>.Enumerator GetEnumerator() => new ArraySegment<T>(items ?? [], 0, Count).GetEnumerator();
    readonly IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    readonly IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    static void GiveBack(T[] storage) =>
        ArrayPool<T>.Shared.Return(storage, clearArray: RuntimeHelpers.IsReferenceOrContainsReferences<T>());
}
