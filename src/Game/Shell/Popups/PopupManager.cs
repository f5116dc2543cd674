// A namespace of its own, since the server features have a PopupManager too.
namespace Tavolix.Shell.Popups;

/// <summary>A layer of popups that replaces any earlier one of its class. While it exists, singleton popups are created in it.</summary>
public sealed class PopupManager : RegisteredPopupStack<PopupManager>
{
    protected override void OnCreated()
    {
        Instance?.Node.Destroy();
        base.OnCreated();
    }
}
