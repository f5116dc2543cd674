namespace Tavolix.Shell;

/// <summary>
/// The sheet for popups: small windows that stand on each other, apart from the layers of the navigator. The topmost one that
/// was shown has the dimming backdrop beneath it.
/// </summary>
public sealed class HomePopupController : Component
{
    const string TemplateName = "PopupManager";
    static readonly PerWorld<HomePopupController?> instance = new(() => null);

    readonly List<BasePopup> popupStacks = [];
    int defaultSortingOrder;

    public static HomePopupController Instance => instance.Value.IsMissing()
        ? instance.Value = World.Current.Find<HomePopupController>() ?? Template.Find(TemplateName).Create<HomePopupController>(World.Current.Persistent)
        : instance.Value;

    public Canvas canvas { get; set; } = null!;
    public Node transparent { get; set; } = null!;
    public bool usingDefaultTransparent { get; set; } = true;

    /// <summary>A new popup of that kind from the template that bears its name. It is not on the stack until it is shown.</summary>
    public static T CreateNewInstance<T>() where T : Component => Template.Find(typeof(T).Name).Create<T>(Instance.Node);

    protected override void OnCreated() => defaultSortingOrder = canvas.SortingOrder;

    public void SetSortingOrder(int order) => canvas.SortingOrder = order;
    public void ResetOrder() => canvas.SortingOrder = defaultSortingOrder;

    /// <summary>What the back key does. Answers whether popups remain.</summary>
    public bool SequenceHidePopup()
    {
        if (popupStacks.Count > 0) popupStacks[^1].Hide();
        return popupStacks.Count > 0;
    }

    internal void Push(BasePopup popup)
    {
        popupStacks.Remove(popup);
        popupStacks.Add(popup);
        popup.Node.ToFront();
        PlaceBackdrop();
    }

    internal void Remove(BasePopup popup)
    {
        if (popupStacks.Remove(popup)) PlaceBackdrop();
    }

    /// <summary>Answers how long that takes.</summary>
    internal float HideAll()
    {
        float seconds = 0;
        while (popupStacks.Count > 0)
        {
            seconds += popupStacks[^1].HideSeconds;
            popupStacks[^1].Hide();
        }
        return seconds;
    }

    void PlaceBackdrop()
    {
        transparent.IsActive = usingDefaultTransparent && popupStacks.Count > 0;
        if (!transparent.IsActive) return;
        transparent.ToFront();
        popupStacks[^1].Node.ToFront();
    }

    [Template(TemplateName)]
    static HomePopupController Build()
    {
        var node = new Node($"[{TemplateName}]");
        var canvas = node.Add<Canvas>();
        (canvas.FollowsCamera, canvas.SortingLayer, canvas.SortingOrder) = (true, SortingLayers.Count - 1, Launcher.InFront + 3);
        var dim = Kit.Dim(node);
        dim.Node.IsActive = false;
        return (HomePopupController)node.Add(new HomePopupController { canvas = canvas, transparent = dim.Node });
    }
}
