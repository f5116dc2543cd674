namespace Tavolix.UiFramework;

/// <summary>A sorting layer, given by its number or by its name. The number is also its place from back to front.</summary>
public readonly record struct SortingLayerId(int id)
{
    public SortingLayerId(string name) : this(SortingLayers.Of(name)) { }

    public int layer => id;
    public string name => SortingLayers.NameOf(id);

    public static implicit operator int(SortingLayerId layer) => layer.id;
    public static implicit operator SortingLayerId(int id) => new(id);
    public static implicit operator SortingLayerId(string name) => new(name);

    public override string ToString() => $"{id}";
}
