namespace Tavolix.Shell;

/// <summary>
/// The layer of popups, between modals and activities. Whichever way a popup is shown, it lies in front of the earlier ones
/// with the backdrop right beneath it; a modal that opens meanwhile lies in front of it in turn.
/// </summary>
public sealed class HomePopupController : Component
{
    const string TemplateName = "PopupManager";
    static readonly PerWorld<HomePopupController?> instance = new(() => null);

    /// <summary>The active popups and the modals raised above them, from back to front.</summary>
    readonly List<Node> stack = [];
    int defaultSortingOrder;

    public static HomePopupController Instance => instance.Value.IsMissing()
        ? instance.Value = World.Current.Find<HomePopupController>() ?? LoadResource<HomePopupController>(TemplateName)
        : instance.Value;

    public required Canvas canvas { get; init; }
    public required Node transparent { get; init; }
    public bool usingDefaultTransparent { get; set; } = true;

    /// <summary>The popups that are shown, from back to front.</summary>
    public IEnumerable<Node> Popups => stack.Where(node => node.Parent == Node);
    /// <summary>The popup in front, unless a modal lies above it.</summary>
    public Node? Top => stack is [.., var top] && top.Parent == Node ? top : null;

    /// <summary>Creates a copy of a template that outlives scenes.</summary>
    public static T LoadResource<T>(string name) where T : class =>
        Template.Find(name).Create(World.Current.Persistent).Named($"[{name}]").Get<T>()!;

    public static HomePopupController Preload() => Instance;

    /// <summary>Creates a popup and plays its show motion. <see cref="BasePopup.Close"/> ends it.</summary>
    public static T Open<T>() where T : BasePopup
    {
        var popup = CreateNewInstance<T>();
        if (popup.Get<PopupController>() is { } panel) panel.ShowPopup();
        else popup.Show(overlay: true);
        return popup;
    }

    /// <summary>Creates a popup from the template that bears its type's name.</summary>
    public static T CreateNewInstance<T>() where T : Component => Instance.CheckInstancePopupPrebab<T>();

    public T CheckInstancePopupPrebab<T>() where T : Component
    {
        var popup = Template.Find(typeof(T).Name).Create<T>(Node);
        popup.Node.Add(new Entry(this));
        return popup;
    }

    /// <summary>Puts a modal that is about to open in front of the popups, if any are shown.</summary>
    public static void Raise(Modal modal)
    {
        if (instance.Value is { IsDestroyed: false } layer && layer.Popups.Any()) modal.Node.Add(new Entry(layer));
    }

    public void SetSortingOrder(int order)
    {
        canvas.SortingOrder = order;
        Sort();
    }

    public void ResetOrder() => SetSortingOrder(defaultSortingOrder);

    /// <summary>Closes the popup in front, as the back key does. Returns whether others remain.</summary>
    public bool SequenceHidePopup()
    {
        var top = Popups.LastOrDefault();
        top?.Get<BasePopup>()?.Close();
        return Popups.Any(popup => popup != top);
    }

    protected override void OnCreated() => defaultSortingOrder = canvas.SortingOrder;

    internal void MoveToTop(Node window)
    {
        stack.Remove(window);
        stack.Add(window);
        Sort();
    }

    internal void Remove(Node window)
    {
        if (stack.Remove(window)) Sort();
    }

    /// <summary>Hides the popups that came by <see cref="BasePopup.Show"/>, but for one. Returns how long that takes.</summary>
    internal float HideAllBut(BasePopup kept)
    {
        var others = Popups.Select(node => node.Get<BasePopup>()).Where(popup => popup is { IsShowed: true } && popup != kept).Reverse().ToList();
        others.ForEach(popup => popup!.Hide());
        return others.Sum(popup => popup!.HideSeconds);
    }

    // Each takes two orders, the lower one for the backdrop beneath it.
    void Sort()
    {
        if (IsDestroyed || World.Current.IsQuitting) return;
        transparent.IsActive = usingDefaultTransparent && Popups.Any();
        for (int i = 0; i < stack.Count; i++)
        {
            SortAt(stack[i], 2 * i + 1);
            if ((stack[i].Get<Modal>() is { } modal ? modal.Backdrop?.Node : transparent) is { } backdrop) SortAt(backdrop, 2 * i);
        }

        void SortAt(Node node, int place)
        {
            var own = node.GetOrAdd<Canvas>();
            (own.SortsItself, own.SortingLayer, own.SortingOrder) = (true, canvas.SortingLayer, canvas.SortingOrder + place);
        }
    }

    [Template(TemplateName)]
    static HomePopupController Build()
    {
        var node = new Node();
        return node.Add(new HomePopupController { canvas = Layers.AddCanvas(node, Layers.Popups), transparent = Kit.Dim(node).Hidden().Node });
    }

    /// <summary>Keeps its window on the stack for as long as that is active.</summary>
    sealed class Entry(HomePopupController layer) : Component
    {
        protected override void OnEnabled() => layer.MoveToTop(Node);
        protected override void OnDisabled() => layer.Remove(Node);
    }
}
