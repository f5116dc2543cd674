namespace Tavolix.Shell;

/// <summary>The game's layer of popups. It loads itself when it is first needed, and outlives scenes.</summary>
public sealed class HomePopupController : RegisteredPopupStack<HomePopupController>
{
    const string TemplateName = "PopupManager";

    public static new HomePopupController Instance => Registered ?? LoadResource<HomePopupController>(TemplateName);

    /// <summary>A second place for new popups.</summary>
    public Node parent2 { get => field ?? parent; set; }

    /// <summary>Creates a popup and plays its show motion. <see cref="BasePopup.Close"/> ends it.</summary>
    public static T Open<T>() where T : BasePopup
    {
        var popup = CreateNewInstance<T>();
        if (popup.Get<PopupController>() is { } panel) panel.ShowPopup();
        else popup.Show(overlay: true);
        return popup;
    }

    public static new T CreateNewInstance<T>() where T : Component => Instance.CheckInstancePopupPrebab<T>();
    public static T CreateNewInstance2<T>() where T : Component => Instance.CheckInstancePopupPrebab2<T>();
    public T CheckInstancePopupPrebab2<T>() where T : Component => CreateUnder<T>(parent2);

    [Template(TemplateName)]
    static HomePopupController Build() => new Node().Add<HomePopupController>();
}
