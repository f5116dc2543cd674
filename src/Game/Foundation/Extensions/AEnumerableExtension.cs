/*
 * Shuffles sequences, draws random elements from them and edits lists that may be null. Shuffles
 * and multiple draws copy the input before ShuffleInPlace reorders it, so the caller's sequence
 * keeps its order. TryAdd and TryRemove change the given list itself.
 */
namespace Tavolix.Foundation;

public static class AEnumerableExtension
{
    /// <summary>A shuffled copy.</summary>
    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> enumerable) => Shuffled(enumerable, RandomSource.Shared);

    /// <summary>A shuffled copy, for other threads than the game's: only that one may use the shared random source.</summary>
    public static IEnumerable<T> ShuffleInSubThread<T>(this IEnumerable<T> enumerable) => Shuffled(enumerable, new RandomSource());

    static List<T> Shuffled<T>(IEnumerable<T> enumerable, RandomSource random)
    {
        var list = enumerable.ToList();
        list.ShuffleInPlace(random);
        return list;
    }

    /// <summary>Every order is equally likely.</summary>
    public static void ShuffleInPlace<T>(this IList<T> list, RandomSource random)
    {
        // Swaps the last open place with a random one up to and including itself. Three elements
        // take draws from 3 and then 2 places, which makes 3 * 2 = 6 orders.
        for (int n = list.Count; n > 1; n--)
        {
            int k = random.Range(0, n);
            (list[n - 1], list[k]) = (list[k], list[n - 1]);
        }
    }

    /// <summary>
    /// Draws distinct positions; a count above the number of elements throws.
    /// </summary>
    public static IEnumerable<T> GetRandomElements<T>(this IEnumerable<T> enumerable, int count) =>
        Shuffled(enumerable, RandomSource.Shared).GetRange(0, count);

    public static T GetRandomElement<T>(this IEnumerable<T> enumerable)
    {
        // An array is indexed directly, anything else is copied first. An empty sequence ends in
        // an exception.
        var elements = enumerable as T[] ?? [.. enumerable];
        return elements[RandomSource.Shared.Range(0, elements.Length)];
    }

    /// <summary>What the enumerator still has.</summary>
    public static IEnumerable<T> AsEnumerable<T>(this IEnumerator<T> enumerator)
    {
        while (enumerator.MoveNext()) yield return enumerator.Current;
    }

    public static List<T> TryAdd<T>(this List<T>? list, T item)
    {
        // For null the new list exists only in the return value, so callers must keep that.
        list ??= [];
        if (!list.Contains(item)) list.Add(item);
        return list;
    }

    public static List<T> TryRemove<T>(this List<T>? list, T item)
    {
        list ??= [];
        list.Remove(item);
        return list;
    }

    public static IEnumerable<T> AddMultiple<T>(this IEnumerable<T> source, IEnumerable<T> items) => source.Concat(items);
}
