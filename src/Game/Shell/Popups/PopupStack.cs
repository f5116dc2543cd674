namespace Tavolix.Shell;

/// <summary>
/// A layer of popups, between modals and activities. Whichever way a popup is shown, it lies in front of the earlier ones
/// with the backdrop right beneath it; a modal that opens meanwhile lies in front of it in turn.
/// </summary>
public abstract class PopupStack : Component
{
    /// <summary>The active popups and the modals raised above them, from back to front.</summary>
    readonly List<Node> popupStacks = [];
    int defaultSortingOrder;

    public Canvas canvas { get; private set; } = null!;
    /// <summary>The dimming backdrop.</summary>
    public Node transparent { get; private set; } = null!;
    public bool usingDefaultTransparent { get; set; } = true;
    /// <summary>Receives new popups; the layer's own node unless set.</summary>
    public Node parent { get => field ?? Node; set; }

    /// <summary>The popups that are shown, from back to front.</summary>
    public IEnumerable<Node> Popups => popupStacks.Where(IsPopup);
    /// <summary>The popup in front, unless a modal lies above it.</summary>
    public Node? Top => popupStacks is [.., var top] && IsPopup(top) ? top : null;

    public static bool IsOfType<T>(object? value) => value is T;

    /// <summary>Creates a copy of a template that outlives scenes.</summary>
    public static T LoadResource<T>(string name) where T : class =>
        Template.Find(name).Create(World.Current.Persistent).Named($"[{name}]").Get<T>()!;

    /// <summary>Creates a popup from the template that bears its type's name.</summary>
    public T CheckInstancePopupPrebab<T>() where T : Component => CreateUnder<T>(parent);

    /// <summary>Puts a modal that is about to open in front of the popups, if any are shown.</summary>
    public void Raise(Modal modal)
    {
        if (popupStacks.Count > 0) modal.Node.Add(new Entry(this));
    }

    /// <summary>Moves a popup to the top with the backdrop beneath it, or takes it off and leaves the backdrop to the next.</summary>
    public void ChangeTransparentOrder(Node popup, bool active)
    {
        popupStacks.Remove(popup);
        if (active) popupStacks.Add(popup);
        Sort();
    }

    public void SetSortingOrder(int order)
    {
        canvas.SortingOrder = order;
        Sort();
    }

    public void ResetOrder() => SetSortingOrder(defaultSortingOrder);

    /// <summary>Does nothing: the canvas follows the camera by itself.</summary>
    public void ReloadCamera() { }

    /// <summary>Closes the popup in front, as the back key does. Returns whether others remain.</summary>
    public bool SequenceHidePopup()
    {
        var top = Popups.LastOrDefault();
        top?.Get<BasePopup>()?.Close();
        return Popups.Any(popup => popup != top);
    }

    protected override void OnCreated()
    {
        canvas = Get<Canvas>() ?? Layers.AddCanvas(Node, Layers.Popups);
        transparent = Kit.Dim(Node).Hidden().Node;
        defaultSortingOrder = canvas.SortingOrder;
    }

    private protected T CreateUnder<T>(Node place) where T : Component
    {
        var popup = Template.Find(typeof(T).Name).Create<T>(place);
        popup.Node.Add(new Entry(this));
        if (Node.World.Pointer.IsTappingAbout) popup.Node.GetOrAdd<Group>().SpringUp(PopupMotions.ShowSeconds);
        return popup;
    }

    internal int IndexOf(Node popup) => popupStacks.IndexOf(popup);

    /// <summary>Hides the popups that came by <see cref="BasePopup.Show"/>, but for one. Returns how long that takes.</summary>
    internal float ForceHideAllCurrent(BasePopup kept)
    {
        var others = Popups.Select(node => node.Get<BasePopup>()).Where(popup => popup is { IsShowed: true } && popup != kept).Reverse().ToList();
        others.ForEach(popup => popup!.Hide());
        return others.Sum(popup => popup!.HideSeconds);
    }

    static bool IsPopup(Node node) => node.Get<Modal>() is null;

    // Each window takes two sorting orders, the lower one for the backdrop beneath it.
    void Sort()
    {
        if (IsDestroyed || World.Current.IsQuitting) return;
        transparent.IsActive = usingDefaultTransparent && Popups.Any();
        for (int i = 0; i < popupStacks.Count; i++)
        {
            popupStacks[i].SortAt(canvas.SortingLayer, canvas.SortingOrder + 2 * i + 1);
            var dim = IsPopup(popupStacks[i]) ? transparent : popupStacks[i].Get<Modal>()!.Backdrop?.Node;
            dim?.SortAt(canvas.SortingLayer, canvas.SortingOrder + 2 * i);
        }
    }

    /// <summary>Keeps its window on the stack for as long as that is active.</summary>
    sealed class Entry(PopupStack layer) : Component
    {
        protected override void OnEnabled() => layer.ChangeTransparentOrder(Node, true);
        protected override void OnDisabled() => layer.ChangeTransparentOrder(Node, false);
    }
}
