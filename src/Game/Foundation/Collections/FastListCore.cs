/*
 * Wraps a FastList and passes the calls on, leaving out the members that search or insert.
 */
namespace Tavolix.Foundation;

/// <summary>A <see cref="FastList{T}"/> that can neither search nor insert.</summary>
public struct FastListCore<T>
{
    public const int InitialCapacity = FastList<T>.InitialCapacity;
    public static FastListCore<T> Empty => default;

    /// <summary>
    /// Must not become readonly: Add and the other changing calls would then work on a hidden copy,
    /// and the new length would be lost.
    /// </summary>
    FastList<T> list;

    public readonly int Length => list.Length;
    public readonly ref T this[int index] => ref list[index];

    public void Add(T element) => list.Add(element);
    public void Clear(bool removeArray = false) => list.Clear(removeArray);
    public void EnsureCapacity(int capacity) => list.EnsureCapacity(capacity);
    public readonly Span<T> AsSpan() => list.AsSpan();
    public readonly T[]? AsArray() => list.AsArray();
    public readonly void CheckIndex(int index) => list.CheckIndex(index);

    public void RemoveAtSwapback(int index)
    {
        // Without a store, as before the first Add or after Clear(true), this throws
        // ArgumentNullException; a bad index throws in the next call.
        Error.IsNull(AsArray());
        list.RemoveAtSwapBack(index);
    }
}

static class Error
{
    public static void IsNull<T>(T target) => ArgumentNullException.ThrowIfNull(target);
}
