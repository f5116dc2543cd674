/*
 * Holds the values that belong to the ids of SparseIndex, packed by place. The base class decides
 * on ids and places and calls the three overrides whenever entries move, are cleared or need room,
 * so that the arrays stay in step with its tables.
 */
namespace Tavolix.Foundation;

/// <summary>A value for each id. A reused place still holds its old value: write all that counts.</summary>
public sealed class SparseSet<T>(int capacity) : SparseIndex(capacity)
{
    T[] values = new T[capacity];

    public ref T GetEmptyRef(out int sparseIndex, out int denseIndex)
    {
        // Must come before the array is read, because it may replace the array with a larger one.
        Create(out sparseIndex, out denseIndex);
        return ref values[denseIndex];
    }

    /// <summary>
    /// Use the reference at once: growth leaves it on the old array, and a removal may put another
    /// id's value in its place.
    /// </summary>
    public ref T GetRef(int sparseIndex) => ref values[Find(sparseIndex)];
    public Span<T> GetSpan() => values.AsSpan(0, Count);

    protected override void SwapValues(int a, int b) => (values[a], values[b]) = (values[b], values[a]);
    protected override void ClearValues(int count) => Array.Clear(values, 0, count);
    protected override void ResizeValues(int size) => Array.Resize(ref values, size);
}

/// <summary>Two values for each id, each kind packed on its own.</summary>
public sealed class SparseSetDual<T1, T2>(int capacity) : SparseIndex(capacity)
{
    T1[] values1 = new T1[capacity];
    T2[] values2 = new T2[capacity];

    public void CreateEmptyRef(out int sparseIndex, out int denseIndex) => Create(out sparseIndex, out denseIndex);
    public ref T1 GetRef1(int sparseIndex) => ref values1[Find(sparseIndex)];
    public ref T2 GetRef2(int sparseIndex) => ref values2[Find(sparseIndex)];
    public Span<T1> GetSpan1() => values1.AsSpan(0, Count);
    public Span<T2> GetSpan2() => values2.AsSpan(0, Count);

    /// <summary>
    /// Both arrays swap alike, so one place means the same id in GetSpan1 and GetSpan2.
    /// </summary>
    protected override void SwapValues(int a, int b)
    {
        (values1[a], values1[b]) = (values1[b], values1[a]);
        (values2[a], values2[b]) = (values2[b], values2[a]);
    }

    protected override void ClearValues(int count)
    {
        Array.Clear(values1, 0, count);
        Array.Clear(values2, 0, count);
    }

    protected override void ResizeValues(int size)
    {
        Array.Resize(ref values1, size);
        Array.Resize(ref values2, size);
    }
}
