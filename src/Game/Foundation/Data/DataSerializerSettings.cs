namespace Tavolix.Foundation;

/// <summary>
/// Sixteen digits each. Every stored save and level relies on this pair: change it only together with all of them.
/// A plain class, since a record would print both into any log it is handed to.
/// </summary>
public sealed class DataSerializerSettings
{
    public string Key { get; init; } = "7305911648207753";
    public string Vector { get; init; } = "2958160437719064";
}
