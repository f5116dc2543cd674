/*
 * Turns the configured list into layers when the component is created; Create adds the new layer
 * to this manager, so Containers keeps the order of the list.
 */
namespace Tavolix.UiFramework;

/// <summary>Builds the layers in which all windows live, from back to front.</summary>
public abstract class WindowNavigatorLauncher : WindowContainerManager
{
    protected abstract WindowNavigatorSettings Settings { get; }
    protected abstract WindowContainerSettings WindowContainerSettings { get; }

    protected override void OnCreated()
    {
        // A name repeated within one kind throws in Create and ends the loop, with the earlier
        // layers already built.
        foreach (var config in WindowContainerSettings.Containers)
            switch (config.ContainerType)
            {
                case WindowContainerType.Modal: ModalContainer.Create(config, this, Settings); break;
                case WindowContainerType.Screen: ScreenContainer.Create(config, this, Settings); break;
                case WindowContainerType.Activity: ActivityContainer.Create(config, this, Settings); break;
            }
    }
}
