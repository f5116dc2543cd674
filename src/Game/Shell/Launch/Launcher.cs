namespace Tavolix.Shell;

/// <summary>The game's layers of windows and how its windows move.</summary>
public sealed class Launcher : WindowNavigatorLauncher
{
    /// <summary>In front of everything on the board.</summary>
    public const int InFront = 10_000;

    protected override WindowNavigatorSettings Settings { get; } = new()
    {
        ModalEnterAnimation = new ModalPushAnim(),
        ModalBackdropEnterAnimation = new FadeAnimation(0, 1, 0.1f),
        ModalBackdropExitAnimation = new FadeAnimation(1, 0, 0.1f),
    };

    protected override IReadOnlyList<WindowContainerConfig> Containers { get; } =
    [
        new("Screens", WindowContainerType.Screen, SortingLayers.Count - 1, InFront),
        new("Modals", WindowContainerType.Modal, SortingLayers.Count - 1, InFront + 1),
        new("Activities", WindowContainerType.Activity, SortingLayers.Count - 1, InFront + 2),
    ];
}
