/*
 * Configures the window layers and ties the popups to them. The two settings properties give the
 * base launcher its animations and containers; OnCreated then hooks the modal container, so that
 * the popup stacks hear of a modal before it is pushed.
 */
namespace Tavolix.Shell;

/// <summary>The game's layers of windows and how its windows move.</summary>
public sealed class Launcher : WindowNavigatorLauncher
{
    protected override WindowNavigatorSettings Settings { get; } = new()
    {
        ModalEnterAnimation = new ModalPushAnim(),
        ModalExitAnimation = new ModalPopAnim(),
        ModalBackdropResourcePath = GameBackdrop.Name,
        ModalBackdropEnterAnimation = new FadeAnimation(0, 1, 0.1f),
        ModalBackdropExitAnimation = new FadeAnimation(1, 0, 0.1f),
    };

    /// <summary>
    /// The names must stay those of the GameWindows properties, which look the containers up by
    /// them.
    /// </summary>
    protected override WindowContainerSettings WindowContainerSettings { get; } = new(
    [
        new(nameof(GameWindows.Screens), WindowContainerType.Screen, Layers.SortingLayer, Layers.Screens),
        new(nameof(GameWindows.Modals), WindowContainerType.Modal, Layers.SortingLayer, Layers.Modals),
        new(nameof(GameWindows.Activities), WindowContainerType.Activity, Layers.SortingLayer, Layers.Activities),
        new(nameof(GameWindows.Adverts), WindowContainerType.Activity, Layers.SortingLayer, Layers.Adverts),
    ]);

    protected override void OnCreated()
    {
        base.OnCreated();
        // Stands after base.OnCreated because the lookup needs the modal container to exist.
        Find<ModalContainer>()!.AddCallbackReceiver(onBeforePush: (modal, _, _) => RaiseOverPopups(modal!));
    }

    static void RaiseOverPopups(Modal modal)
    {
        PopupStack?[] layers = [HomePopupController.Preload(), InGamePopupController.Preload(), Popups.PopupManager.Preload()];
        // A stack for which Preload gave null is skipped.
        foreach (var layer in layers) layer?.Raise(modal);
    }
}
