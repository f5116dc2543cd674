namespace Tavolix.UiFramework;

public enum WindowContainerType
{
    Modal,
    Screen,
    Activity,
}

/// <summary>One layer of windows, found by its name.</summary>
public sealed record WindowContainerConfig(string Name, WindowContainerType ContainerType, int SortingLayer = 0, int OrderInLayer = 0);
