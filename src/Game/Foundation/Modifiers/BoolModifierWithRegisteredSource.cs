/*
 * Keeps the ids of the sources in a set, so a source that is added twice still needs only one
 * removal.
 */
namespace Tavolix.Foundation;

/// <summary>True while at least one source says so.</summary>
public sealed class BoolModifierWithRegisteredSource(Action? onChanged = null)
{
    readonly HashSet<int> sources = [];

    public bool Value => sources.Count > 0;

    public void AddModifier(Node source) => AddModifier(source.Id);
    public void RemoveModifier(Node source) => RemoveModifier(source.Id);

    public void AddModifier(int source)
    {
        // Also runs when a further source joins and Value was already true.
        if (sources.Add(source)) onChanged?.Invoke();
    }

    public void RemoveModifier(int source)
    {
        sources.Remove(source);
        // Runs even if the source was not registered.
        onChanged?.Invoke();
    }

    public void ClearAll()
    {
        sources.Clear();
        onChanged?.Invoke();
    }
}
