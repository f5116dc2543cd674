namespace Tavolix.Server.Common;

/// <summary>The server features' own layer of popups, in front of modals and other popups. Its children are the open ones.</summary>
public sealed class PopupManager : Utils.Singleton<PopupManager>
{
    public Node popupLocation => Node;

    protected override void OnCreated()
    {
        base.OnCreated();
        Layers.AddCanvas(Node, Layers.ServerPopups);
    }

    /// <summary>A new popup from the template that bears its name. It shows as it is laid out, without any motion.</summary>
    /// <returns>Nothing when there is no such template.</returns>
    public T? CreateInstance<T>() where T : Component
    {
        if (!Template.Exists(typeof(T).Name))
        {
            ServerLogger.LogError($"MISSING PREFAB: {typeof(T).Name}");
            return null;
        }
        var popup = Template.Find(typeof(T).Name).Create<T>(popupLocation);
        if (Node.World.Pointer.IsTappingAbout) popup.Node.GetOrAdd<Group>().SpringUp(Utils.PopupController.Seconds);
        return popup;
    }

    public void CloseInstance<T>() where T : Component
    {
        foreach (var popup in popupLocation.Children)
            if (popup.Get<T>() is not null) popup.Get<Utils.PopupController>()?.Close();
    }

    public void CloseAll() => CloseInstance<Utils.PopupController>();

    /// <summary>Those that are still closing count.</summary>
    public bool HasPopupActive() => popupLocation.Children.Length > 0;
}
