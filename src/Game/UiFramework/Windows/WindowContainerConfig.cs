namespace Tavolix.UiFramework;

public enum WindowContainerType
{
    Modal,
    Screen,
    Activity,
}

/// <summary>One layer of windows, found by its name.</summary>
public sealed record WindowContainerConfig(string Name, WindowContainerType ContainerType,
    SortingLayerId SortingLayer = default, int OrderInLayer = 0);

/// <summary>The layers that a launcher builds, in order. Of two that sort alike, the later one is in front.</summary>
public sealed record WindowContainerSettings(params IReadOnlyList<WindowContainerConfig> Containers);
