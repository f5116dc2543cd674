/*
 * Keeps items and their priorities in one list that is sorted at insertion, so enumerating and
 * copying just walk it from front to back. Adding and removing both search linearly through
 * IndexOf, which suits short lists. Changing the list while it is being enumerated makes the
 * enumerator throw.
 */
using System.Collections;

namespace Tavolix.UiFramework;

/// <summary>A list of distinct items, the lowest priority first; equal ones in the order in which they were added.</summary>
public sealed class UniquePriorityList<T> : IReadOnlyCollection<T>, ICollection
{
    readonly List<(T Item, int Priority)> nodes = [];

    public int Count => nodes.Count;
    bool ICollection.IsSynchronized => false;
    object ICollection.SyncRoot => nodes;

    /// <summary>Adds an item. One that is there already keeps its place.</summary>
    public void Add(T item, int priority)
    {
        if (IndexOf(item) >= 0) return;
        // Stops at the first strictly greater priority, so an equal one goes behind its peers:
        // with priorities 0, 1, 1, 2 a new 1 lands at index 3. With none greater it is appended.
        int at = nodes.FindIndex(node => node.Priority > priority);
        nodes.Insert(at < 0 ? nodes.Count : at, (item, priority));
    }

    public bool Remove(T item)
    {
        int at = IndexOf(item);
        if (at >= 0) nodes.RemoveAt(at);
        return at >= 0;
    }

    public void Clear() => nodes.Clear();

    public void CopyTo(T[] array, int index)
    {
        CheckRoom(array, index);
        foreach (var (item, _) in nodes) array[index++] = item;
    }

    void ICollection.CopyTo(Array array, int index)
    {
        CheckRoom(array, index);
        // Array covariance lets arrays of other reference types pass as object[], so a wrong
        // element type may only show up in SetValue below.
        if (array is not (T[] or object[])) throw new ArgumentException("Type of the array is invalid.");
        try
        {
            foreach (var (item, _) in nodes) array.SetValue(item, index++);
        }
        catch (InvalidCastException) { throw new ArgumentException("Type of the array element is invalid."); }
    }

    public IEnumerator<T> GetEnumerator()
    {
        foreach (var (item, _) in nodes) yield return item;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void CheckRoom(Array array, int index)
    {
        if (array is null) throw ThrowHelper.ArgumentNull(ExceptionArgument.array);
        if (array.Rank != 1) throw new ArgumentException("array has invalid rank.");
        // The cast turns a negative index into a huge number, so one comparison covers both ends.
        // An index equal to the length passes, which suits an empty list.
        ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)index, (uint)array.Length, nameof(index));
        if (array.Length - index < Count) throw new ArgumentException("array does not have enough space.");
    }

    int IndexOf(T item) => nodes.FindIndex(node => EqualityComparer<T>.Default.Equals(node.Item, item));
}
