namespace Tavolix.Foundation;

/// <summary>
/// One value combined from what several sources contribute, such as the product of all that slows a unit down. A source is any
/// id of the caller's choice, or a node; its contribution stays until it is removed.
/// </summary>
public abstract class ModifierWithRegisteredSource<T>(T value, Action? onChanged)
{
    protected Dictionary<int, T> Sources { get; } = [];

    public T Value { get; private set; } = value;

    public void AddModifier(Node source, T contribution) => AddModifier(source.Id, contribution);
    public void RemoveModifier(Node source) => RemoveModifier(source.Id);

    public void AddModifier(int source, T contribution)
    {
        Sources[source] = contribution;
        UpdateAndTell();
    }

    public void RemoveModifier(int source)
    {
        if (Sources.Remove(source)) UpdateAndTell();
    }

    protected abstract T Combine();
    protected void UpdateModifier() => Value = Combine();

    protected void UpdateAndTell()
    {
        UpdateModifier();
        onChanged?.Invoke();
    }
}
