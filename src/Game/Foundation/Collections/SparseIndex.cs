namespace Tavolix.Foundation;

/// <summary>
/// Hands out ids that stay, for entries that lie packed side by side: a removed entry's place goes to the last one.
/// </summary>
public abstract class SparseIndex(int capacity)
{
    public const int DefaultCapacity = 32;

    int[] sparse = new int[capacity];       // by id: its place
    int[] dense = new int[capacity];        // by place: its id; behind the live ones, the freed ids, last freed first
    uint[] version = new uint[capacity];    // by id: how often it was handed out
    int emptyCount;

    public int Count { get; private set; }

    public bool ContainsSparseIndex(int sparseIndex) =>
        sparseIndex < sparse.Length && sparse[sparseIndex] < Count && dense[sparse[sparseIndex]] == sparseIndex;

    public bool ContainsDenseIndex(int denseIndex) => denseIndex < Count;

    /// <summary>Tells a later use of an id from an earlier one.</summary>
    public uint GetVersion(int sparseIndex)
    {
        Find(sparseIndex);
        return version[sparseIndex];
    }

    public bool Remove(int sparseIndex)
    {
        if (!ContainsSparseIndex(sparseIndex)) return false;
        Count--;
        int last = Count;
        int place = sparse[sparseIndex];
        int moved = dense[last];
        (dense[place], dense[last]) = (moved, sparseIndex);
        (sparse[moved], sparse[sparseIndex]) = (place, last);
        SwapValues(place, last);
        emptyCount++;
        return true;
    }

    /// <summary>Ids start from 0 again; versions go on.</summary>
    public void Clear()
    {
        ClearValues(Count);
        Count = emptyCount = 0;
    }

    public void EnsureCapacity(int required)
    {
        int size = sparse.Length;
        while (size < required) size = Math.Max(size * 2, 1);
        if (size == sparse.Length) return;
        Array.Resize(ref sparse, size);
        Array.Resize(ref dense, size);
        Array.Resize(ref version, size);
        ResizeValues(size);
    }

    protected void Create(out int sparseIndex, out int denseIndex)
    {
        EnsureCapacity(Count + 1);
        denseIndex = Count++;
        if (emptyCount > 0) emptyCount--;
        else dense[denseIndex] = denseIndex;
        sparseIndex = dense[denseIndex];
        sparse[sparseIndex] = denseIndex;
        version[sparseIndex]++;
    }

    protected int Find(int sparseIndex) => ContainsSparseIndex(sparseIndex)
        ? sparse[sparseIndex]
        : throw new InvalidOperationException($"ID {sparseIndex} not found in SparseSet.");

    protected abstract void SwapValues(int a, int b);
    protected abstract void ClearValues(int count);
    protected abstract void ResizeValues(int size);
}
