namespace Tavolix.UiFramework;

/// <summary>How an activity is shown. With both sorting values it is drawn there, apart from the others of its container.</summary>
public sealed record ActivityOptions(string ResourcePath) : ViewOptions(ResourcePath)
{
    public SortingLayerId? SortingLayer { get; init; }
    public int? OrderInLayer { get; init; }
}

/// <summary>Marks the node of an activity layer. It has no behaviour.</summary>
public sealed class ActivityManager : Component;
