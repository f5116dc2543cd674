/*
 * Keeps a growing list in arrays rented from a pool and gives them back when it outgrows them or
 * is disposed. The items fill the first Count places of the array, and what lies behind them is
 * spare room. Additions go through MakeRoom, removals through RemoveRange, and every change of
 * storage through the Capacity setter. Existing and Range check indexes against Count before the
 * storage is touched. Changes to the items raise version, by which ForEach notices them.
 */
using System.Buffers;
using System.Collections;
using System.Runtime.CompilerServices;
using static Tavolix.UiFramework.ExceptionResource;

namespace Tavolix.UiFramework;

/// <summary>
/// A list in rented storage, for short-lived copies that should leave no garbage. Dispose it when done. As it is a value, a
/// copy of the variable shares the storage: change and dispose only one.
/// </summary>
public partial struct PooledList<T> : IList<T>, IReadOnlyList<T>, IDisposable
{
    const int DefaultCapacity = 4;

    /// <summary>
    /// Null stands for the shared pool, so a default value of the struct is a usable empty list.
    /// </summary>
    readonly ArrayPool<T>? pool;
    /// <summary>
    /// Null as long as the capacity is 0.
    /// </summary>
    T[]? items;
    /// <summary>Counts the changes, by which <see cref="ForEach"/> notices them.</summary>
    int version;

    public PooledList(ArrayPool<T> pool) => this.pool = pool;

    public PooledList(int capacity, ArrayPool<T>? pool = null)
    {
        this.pool = pool;
        Capacity = NotNegative(capacity, ExceptionArgument.capacity);
    }

    public PooledList(IEnumerable<T> collection, ArrayPool<T>? pool = null) : this(0, pool) => AddRange(collection);

    /// <summary>
    /// An array fits both this constructor and the one for IEnumerable. The priority picks this
    /// one, which copies in one go instead of inserting item by item.
    /// </summary>
    [OverloadResolutionPriority(1)]
    public PooledList(ReadOnlySpan<T> span, ArrayPool<T>? pool = null) : this(span.Length, pool) => span.CopyTo(MakeRoom(0, span.Length));

    public int Count { get; private set; }
    public readonly bool IsReadOnly => false;

    /// <summary>
    /// The pool may hand out a longer array than requested, so the value read can be higher than
    /// the one set.
    /// </summary>
    public int Capacity
    {
        readonly get => items?.Length ?? 0;
        set
        {
            if (value < Count) throw ThrowHelper.OutOfRange(ExceptionArgument.value, ArgumentOutOfRange_SmallCapacity);
            if (value == Capacity) return;
            var old = items;
            var source = pool ?? ArrayPool<T>.Shared;
            items = value == 0 ? null : source.Rent(value);
            if (old is null) return;
            old.AsSpan(0, Count).CopyTo(items);
            // Items that are or hold references are wiped, or else the pooled array would keep
            // those objects alive.
            source.Return(old, clearArray: RuntimeHelpers.IsReferenceOrContainsReferences<T>());
        }
    }

    public T this[int index]
    {
        readonly get => items![Existing(index)];
        set
        {
            items![Existing(index)] = value;
            version++;
        }
    }

    public readonly Span<T> AsSpan() => items.AsSpan(0, Count);
    public readonly T[] ToArray() => AsSpan().ToArray();
    public readonly void CopyTo(T[] array, int arrayIndex) => AsSpan().CopyTo(array.AsSpan(arrayIndex));

    /// <summary>A copy of a range in storage of its own, which the caller disposes.</summary>
    public readonly PooledList<T> GetRange(int index, int count) => new(Range(index, count), pool);

    public int EnsureCapacity(int capacity)
    {
        // At least doubles, so that repeated adding seldom moves the items: from 16, a request for
        // 17 asks for 32, and from 0, a request for 1 asks for 4. The doubling is done in long,
        // where it cannot overflow.
        if (NotNegative(capacity, ExceptionArgument.capacity) > Capacity)
            Capacity = Math.Max(capacity, (int)Math.Clamp(2L * Capacity, DefaultCapacity, Array.MaxLength));
        return Capacity;
    }

    public void TrimExcess()
    {
        // Storage that is nearly full stays: at capacity 16 the limit is 14, so 13 items cause a
        // move and 14 do not.
        if (Count < (int)(Capacity * 0.9)) Capacity = Count;
    }

    public void Add(T item) => Insert(Count, item);
    public void AddRange(IEnumerable<T> collection) => InsertRange(Count, collection);
    public void Insert(int index, T item) => MakeRoom(index, 1)[0] = item;

    public void InsertRange(int index, IEnumerable<T> collection)
    {
        // It may be this very list, whose storage is about to move.
        if (collection is PooledList<T> other && other.items == items) collection = other.ToArray();
        // Where the count is known beforehand, the storage moves at most once.
        if (collection.TryGetNonEnumeratedCount(out int count)) EnsureCapacity(Count + count);
        foreach (var item in collection) Insert(index++, item);
    }

    public bool Remove(T item)
    {
        int at = IndexOf(item);
        if (at >= 0) RemoveAt(at);
        return at >= 0;
    }

    /// <summary>
    /// Existing reports index == Count as an index out of range, where RemoveRange would call it an
    /// invalid range.
    /// </summary>
    public void RemoveAt(int index) => RemoveRange(Existing(index), 1);

    public void RemoveRange(int index, int count)
    {
        // Range checks the arguments before anything moves. Removing 2 at index 1 from a b c d e
        // copies d e forward, giving a d e d e; the last two places are then surplus.
        AsSpan()[(index + Range(index, count).Length)..].CopyTo(AsSpan()[index..]);
        // This must come before Count shrinks, because AsSpan ends at Count.
        if (RuntimeHelpers.IsReferenceOrContainsReferences<T>()) AsSpan()[^count..].Clear();
        Count -= count;
        version++;
    }

    /// <returns>How many were removed.</returns>
    public int RemoveAll(Predicate<T> match)
    {
        ArgumentNullException.ThrowIfNull(match);
        // Moves the kept items forward in place; kept never passes the reading position, so no
        // unread item is overwritten. Removing the even numbers from 1 2 3 4 leaves 1 3 3 4 with
        // kept at 2, and RemoveRange cuts off the rest.
        int kept = 0, before = Count;
        foreach (var item in AsSpan())
            if (!match(item)) items![kept++] = item;
        RemoveRange(kept, before - kept);
        return before - kept;
    }

    public void Clear() => RemoveRange(0, Count);

    /// <summary>Gives the storage back. The list is empty then and may be used again.</summary>
    public void Dispose()
    {
        // Clear has to come first, since the Capacity setter refuses a value below Count.
        Clear();
        Capacity = 0;
    }

    /// <summary>
    /// The enumerator gets a copy of the struct: its Count is fixed, while the storage is shared.
    /// </summary>
    public readonly Enumerator GetEnumerator() => new(this);
    readonly IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    readonly IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Walks the items that the list had when the walk began.</summary>
    public struct Enumerator(PooledList<T> list) : IEnumerator<T>
    {
        int index = -1;

        /// <summary>
        /// The cast makes the starting index -1 a huge number, so one comparison catches reading
        /// before the first MoveNext as well as after the end.
        /// </summary>
        public readonly T Current => (uint)index < list.Count ? list[index] : throw ThrowHelper.EnumerationCannotProceed();
        readonly object? IEnumerator.Current => Current;

        public bool MoveNext() => ++index < list.Count;
        public void Reset() => index = -1;
        public readonly void Dispose() { }
    }

    /// <summary>
    /// Opens a gap of count places at index and returns it for the caller to fill; until then it
    /// may hold old contents. An index equal to Count appends.
    /// </summary>
    Span<T> MakeRoom(int index, int count)
    {
        if ((uint)index > Count) throw ThrowHelper.OutOfRange(ExceptionArgument.index, ArgumentOutOfRange_ListInsert);
        EnsureCapacity(Count + count);
        // The room must be ensured before this, as that may replace the array. With 5 items and a
        // gap of 2 at index 1, places 1 to 4 move to 3 to 6.
        AsSpan()[index..].CopyTo(items.AsSpan(index + count));
        Count += count;
        version++;
        return AsSpan().Slice(index, count);
    }

    readonly int Existing(int index) =>
        (uint)index < Count ? index : throw ThrowHelper.OutOfRange(ExceptionArgument.index, ArgumentOutOfRange_IndexMustBeLess);

    /// <summary>
    /// Subtracts instead of adding index and count, whose sum could overflow. With 5 items, index 3
    /// allows a count of up to 2, and index 5 only 0.
    /// </summary>
    readonly Span<T> Range(int index, int count) =>
        Count - NotNegative(index, ExceptionArgument.index) >= NotNegative(count, ExceptionArgument.count)
            ? AsSpan().Slice(index, count)
            : throw ThrowHelper.Argument(Argument_InvalidOffLen);

    static int NotNegative(int value, ExceptionArgument argument) =>
        value >= 0 ? value : throw ThrowHelper.OutOfRange(argument, ArgumentOutOfRange_NeedNonNegNum);
}
