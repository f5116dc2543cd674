namespace Tavolix.Foundation;

public interface ILinkedPoolNode<T> where T : class
{
    ref T? NextNode { get; }
}

/// <summary>
/// Spare objects, linked through themselves, for several threads. It never waits: while another thread is inside, taking counts
/// as finding nothing and giving back as finding no room. A value type: keep one copy.
/// </summary>
public struct LinkedPool<T> where T : class, ILinkedPoolNode<T>
{
    public const int MaxPoolSize = int.MaxValue;

    int gate;
    int size;
    T? root;

    public readonly int Size => size;

    public bool TryPop(out T? result)
    {
        result = null;
        if (Interlocked.CompareExchange(ref gate, 1, 0) != 0) return false;
        result = root;
        if (result is not null)
        {
            ref var next = ref result.NextNode;
            root = next;
            next = null;
            size--;
        }
        Volatile.Write(ref gate, 0);
        return result is not null;
    }

    public bool TryPush(T item)
    {
        if (Interlocked.CompareExchange(ref gate, 1, 0) != 0) return false;
        bool hasRoom = size < MaxPoolSize;
        if (hasRoom)
        {
            item.NextNode = root;
            root = item;
            size++;
        }
        Volatile.Write(ref gate, 0);
        return hasRoom;
    }
}
