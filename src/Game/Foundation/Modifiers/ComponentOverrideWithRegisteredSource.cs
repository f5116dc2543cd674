/*
 * Holds one offer per source id and keeps the winner in ValueHighestPriority. Adding or removing
 * an offer searches them all again, and the callback runs only if the winner is another reference.
 */
namespace Tavolix.Foundation;

/// <summary>Of all the components that sources offer, the one of the highest priority; the earlier one where two are equal.</summary>
public sealed class ComponentOverrideWithRegisteredSource<T>(Action? onChangedValueHighestPriority = null) where T : class
{
    readonly Dictionary<int, (T Component, float Priority)> sources = [];

    public T? ValueHighestPriority { get; private set; }

    public void AddModifier(Node source, T component, float priority) => AddModifier(source.Id, component, priority);
    public void RemoveModifier(Node source) => RemoveModifier(source.Id);

    public void AddModifier(int source, T component, float priority)
    {
        // A source that adds again replaces its earlier offer.
        sources[source] = (component, priority);
        UpdateModifier();
    }

    public void RemoveModifier(int source)
    {
        if (sources.Remove(source)) UpdateModifier();
    }

    void UpdateModifier()
    {
        // Offers at float.MinValue cannot win. With none left, DefaultIfEmpty supplies an empty
        // tuple, whose component is null.
        var best = sources.Values.Where(offer => offer.Priority > float.MinValue).DefaultIfEmpty().MaxBy(offer => offer.Priority).Component;
        if (best == ValueHighestPriority) return;
        ValueHighestPriority = best;
        onChangedValueHighestPriority?.Invoke();
    }
}
