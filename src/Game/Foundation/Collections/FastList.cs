namespace Tavolix.Foundation;

/// <summary>
/// A growing array for loops that must not allocate. A value type: keep one copy and change it in place.
/// Removing moves the last element into the gap.
/// </summary>
public struct FastList<T>
{
    public const int InitialCapacity = 8;
    public static FastList<T> Empty => default;

    T[]? array;
    int tailIndex;

    public readonly int Length => tailIndex;

    /// <summary>Unchecked against <see cref="Length"/>.</summary>
    public readonly ref T this[int index] => ref array![index];

    public void Add(T element)
    {
        EnsureCapacity(tailIndex + 1);
        array![tailIndex++] = element;
    }

    public void Insert(int i, T element)
    {
        EnsureCapacity(tailIndex + 1);
        CheckIndex(i);
        Array.Copy(array!, i, array!, i + 1, tailIndex - i);
        array![i] = element;
        tailIndex++;
    }

    public void Remove(T element)
    {
        int index = IndexOf(element);
        if (index >= 0) RemoveAtSwapBack(index);
    }

    public void RemoveAtSwapBack(int index)
    {
        ArgumentNullException.ThrowIfNull(array);
        if ((uint)index >= (uint)tailIndex) throw new IndexOutOfRangeException();
        array[index] = array[--tailIndex];
        array[tailIndex] = default!;
    }

    public void Clear(bool removeArray = false)
    {
        AsSpan().Clear();
        tailIndex = 0;
        if (removeArray) array = null;
    }

    public void EnsureCapacity(int capacity)
    {
        int size = array?.Length ?? InitialCapacity;
        while (size < capacity) size *= 2;
        if (size != array?.Length) Array.Resize(ref array, size);
    }

    public readonly bool Contains(T element) => IndexOf(element) >= 0;
    public readonly Span<T> AsSpan() => array.AsSpan(0, tailIndex);

    /// <summary>The store itself; its length is the capacity.</summary>
    public readonly T[]? AsArray() => array;

    /// <summary>The place after the last element passes: one may insert there.</summary>
    public readonly void CheckIndex(int index)
    {
        if ((uint)index > (uint)tailIndex) throw new IndexOutOfRangeException();
    }

    readonly int IndexOf(T element) => array is null ? -1 : Array.IndexOf(array, element, 0, tailIndex);
}
