using System.Collections;
using System.Runtime.CompilerServices;

namespace Tavolix.UiFramework;

/// <summary>The arguments that a window is opened or closed with, handed unchanged to each lifecycle step.</summary>
[CollectionBuilder(typeof(Args), nameof(Of))]
public readonly struct Args : IReadOnlyList<object?>
{
    readonly object?[]? values;

    Args(object?[] values) => this.values = values;
    public static Args Of(ReadOnlySpan<object?> values) => new(values.ToArray());

    public int Count => values?.Length ?? 0;
    public object? this[int index] => values![index];

    /// <summary>The value at that place, or the default when fewer were given.</summary>
    public T? Get<T>(int index) => index < Count ? (T?)values![index] : default;

    public IEnumerator<object?> GetEnumerator() => ((IEnumerable<object?>)(values ?? [])).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
