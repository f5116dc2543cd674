namespace Tavolix.Shell;

/// <summary>The backdrop of the game's modals: the framework's own, which also fades when the player looks through a window.</summary>
static class GameBackdrop
{
    public const string Name = nameof(GameBackdrop);

    [Template(Name)]
    static ModalBackdrop Build()
    {
        var backdrop = Template.Find(WindowNavigatorSettings.DEFAULT_MODAL_BACKDROP_PREFAB_KEY).Create<ModalBackdrop>();
        backdrop.Node.Add(new ModalBackDropListener { CanvasGroup = backdrop.CanvasGroup });
        return backdrop;
    }
}
