namespace Tavolix.Board;

/// <summary>
/// A short first-in-first-out list whose front is always element 0, so that it can be read as a span. A value: change the
/// field that holds it, never a copy.
/// </summary>
public struct FastQueue<T>
{
    public const int InitialCapacity = 8;

    T[]? array;
    int tailIndex;

    public static FastQueue<T> Empty => default;

    public readonly int Length => tailIndex;

    /// <summary>Reaches the whole capacity, also past the end of the queue.</summary>
    public readonly T this[int index]
    {
        get => array![index];
        set => array![index] = value;
    }

    public void Enqueue(T item)
    {
        EnsureCapacity(tailIndex + 1);
        array![tailIndex++] = item;
    }

    public T Dequeue()
    {
        var front = Peek();
        tailIndex--;
        Array.Copy(array!, 1, array!, 0, tailIndex);
        array![tailIndex] = default!;
        return front;
    }

    public readonly T Peek()
    {
        if (array is null) throw new NullReferenceException("The queue was never used");
        if (tailIndex == 0) throw new InvalidOperationException("Queue is empty");
        return array[0];
    }

    public void Clear(bool removeArray = false)
    {
        if (array is null) return;
        Array.Clear(array);
        tailIndex = 0;
        if (removeArray) array = null;
    }

    public void EnsureCapacity(int capacity)
    {
        array ??= new T[InitialCapacity];
        int size = array.Length;
        while (size < capacity) size *= 2;
        if (size > array.Length) Array.Resize(ref array, size);
    }

    public readonly ReadOnlySpan<T> AsSpan() => array.AsSpan(0, tailIndex);
    public readonly T[]? AsArray() => array;
}
