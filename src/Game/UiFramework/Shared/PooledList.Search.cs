/*
 * Searches, filters, converts and reorders the items of the list, mostly by handing its storage to
 * the methods of Array and Span. The short overloads fill in start and count and end in one full
 * overload, which checks them with Range. That check is against Count, since the rented array may
 * be longer than the list. Methods that fill an output list append to it and leave its earlier
 * items alone.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tavolix.UiFramework;

// Searching, sorting and converting, with the arguments and results of List<T>.
public partial struct PooledList<T>
{
    public readonly bool Contains(T item) => IndexOf(item) >= 0;
    public readonly int IndexOf(T item) => IndexOf(item, 0);
    public readonly int IndexOf(T item, int index) => IndexOf(item, index, Count - index);
    /// <summary>
    /// A list without storage is searched as an empty array and gives -1.
    /// </summary>
    public readonly int IndexOf(T item, int index, int count) => Array.IndexOf(items ?? [], item, index, Range(index, count).Length);
    public readonly int LastIndexOf(T item) => LastIndexOf(item, Count - 1);
    public readonly int LastIndexOf(T item, int index) => LastIndexOf(item, index, index + 1);

    /// <summary>
    /// The search runs backwards from index, so its range starts at index + 1 - count: index 4 and
    /// count 3 cover places 2 to 4. An empty list arrives with index -1 and count 0, which makes
    /// the valid empty range at 0 and returns before items is used.
    /// </summary>
    public readonly int LastIndexOf(T item, int index, int count) =>
        Range(index + 1 - count, count).IsEmpty ? -1 : Array.LastIndexOf(items!, item, index, count);

    public readonly bool Exists(Predicate<T> match) => FindIndex(match) >= 0;
    public readonly int FindIndex(Predicate<T> match) => FindIndex(0, match);
    public readonly int FindIndex(int startIndex, Predicate<T> match) => FindIndex(startIndex, Count - startIndex, match);

    public readonly int FindIndex(int startIndex, int count, Predicate<T> match) =>
        Array.FindIndex(items ?? [], startIndex, Range(startIndex, count).Length, match);

    public readonly int FindLastIndex(Predicate<T> match) => FindLastIndex(Count - 1, match);
    public readonly int FindLastIndex(int startIndex, Predicate<T> match) => FindLastIndex(startIndex, startIndex + 1, match);

    /// <summary>
    /// The empty case still goes through Array, which rejects a null match and otherwise returns
    /// -1.
    /// </summary>
    public readonly int FindLastIndex(int startIndex, int count, Predicate<T> match) => Range(startIndex + 1 - count, count).IsEmpty
        ? Array.FindLastIndex([], match)
        : Array.FindLastIndex(items!, startIndex, count, match);

    public readonly T? Find(Predicate<T> match) => TryFind(match, out var result) ? result : default;
    public readonly T? FindLast(Predicate<T> match) => TryFindLast(match, out var result) ? result : default;
    public readonly bool TryFind(Predicate<T> match, [MaybeNullWhen(false)] out T result) => TryGet(FindIndex(match), out result);
    public readonly bool TryFindLast(Predicate<T> match, [MaybeNullWhen(false)] out T result) => TryGet(FindLastIndex(match), out result);

    /// <summary>A new list, which the caller disposes.</summary>
    public readonly PooledList<T> FindAll(Predicate<T> match)
    {
        // Capacity 0 rents nothing until the first match is added, and the result draws on the
        // same pool as this list.
        var found = new PooledList<T>(0, pool);
        FindAll(ref found, match);
        return found;
    }

    public readonly void FindAll(ref PooledList<T> output, Predicate<T> match)
    {
        // After a match in the last place, at + 1 equals Count, which is a valid empty range and
        // ends the loop with -1.
        for (int at = FindIndex(match); at >= 0; at = FindIndex(at + 1, match)) output.Add(items![at]);
    }

    public readonly bool TrueForAll(Predicate<T> match)
    {
        // Checked here because the lambda below would hide a null until the first item, and an
        // empty list would return true instead of failing.
        ArgumentNullException.ThrowIfNull(match);
        return !Exists(item => !match(item));
    }

    public readonly void ConvertAll<TOut>(ref PooledList<TOut> output, Converter<T, TOut> converter)
    {
        ArgumentNullException.ThrowIfNull(converter);
        foreach (var item in AsSpan()) output.Add(converter(item));
    }

    /// <summary>Fails when the action changes the list.</summary>
    public readonly void ForEach(Action<T> action)
    {
        ArgumentNullException.ThrowIfNull(action);
        // The version is compared after each call, the last one included. If it was 5 and the
        // action adds an item, it is 6 and the walk ends with an exception.
        int before = version;
        foreach (var item in AsSpan())
        {
            action(item);
            if (version != before) throw ThrowHelper.EnumerationFailed();
        }
    }

    public void Reverse() => Reverse(0, Count);
    public void Reverse(int index, int count) => Reordered(index, count).Reverse();
    public void Sort(IComparer<T>? comparer = null) => Sort(0, Count, comparer);
    public void Sort(int index, int count, IComparer<T>? comparer) => Reordered(index, count).Sort(comparer);
    public void Sort(Comparison<T> comparison) => Reordered(0, Count).Sort(comparison);

    /// <summary>
    /// Gives a writable view of the range, through which Reverse and Sort work directly in the
    /// storage. They bypass the indexer, so the change is counted here.
    /// </summary>
    Span<T> Reordered(int index, int count)
    {
        version++;
        return Range(index, count);
    }

    /// <summary>
    /// Turns the -1 of a failed search into false and a default result.
    /// </summary>
    readonly bool TryGet(int index, out T? result)
    {
        result = index < 0 ? default : items![index];
        return index >= 0;
    }
}
