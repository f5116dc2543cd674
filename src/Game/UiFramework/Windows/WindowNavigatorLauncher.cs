namespace Tavolix.UiFramework;

/// <summary>Builds the layers in which all windows live, from back to front.</summary>
public abstract class WindowNavigatorLauncher : Component
{
    protected abstract WindowNavigatorSettings Settings { get; }
    protected abstract IReadOnlyList<WindowContainerConfig> Containers { get; }

    protected override void OnCreated()
    {
        var settings = Settings;
        foreach (var config in Containers)
        {
            WindowContainerBase container = config.ContainerType switch
            {
                WindowContainerType.Modal => new ModalContainer(),
                WindowContainerType.Screen => new ScreenContainer(),
                _ => new ActivityContainer(),
            };
            (container.LayerName, container.Settings) = (config.Name, settings);
            var layer = new Node(config.Name, Node);
            var canvas = layer.Add<Canvas>();
            (canvas.FollowsCamera, canvas.SortingLayer, canvas.SortingOrder) = (true, config.SortingLayer, config.OrderInLayer);
            layer.Add(container);
        }
    }
}
