namespace Tavolix.UiFramework;

/// <summary>
/// Base of all that the framework shows and hides: one rectangle that fades and switches as a whole. Once it is destroyed,
/// its properties read as empty and ignore what is written.
/// </summary>
public abstract class View : Component
{
    Group? canvasGroup;

    public WindowNavigatorSettings Settings
    {
        get => field ?? WindowNavigatorSettings.Default;
        set => field = value ?? throw new ArgumentNullException(nameof(value));
    }

    /// <summary>The identifier by which other windows choose their animations; the node's name unless set.</summary>
    public string Identifier { get => field ?? Name; set; }
    public string Name { get => Owner?.Name ?? ""; set => Owner?.Name = value; }
    public bool ActiveSelf { get => Owner?.IsActive ?? false; set => Owner?.IsActive = value; }
    /// <summary>The template it was made from.</summary>
    internal string ResourcePath { get; set; } = "";
    internal PoolingPolicy PoolingPolicy { get; set; }
    public Group CanvasGroup => canvasGroup ??= this.GetOrAddComponent<Group>();
    public float Alpha { get => LiveGroup?.Alpha ?? 0; set => LiveGroup?.Alpha = value; }
    public bool Interactable { get => LiveGroup?.IsInteractable ?? false; set => LiveGroup?.IsInteractable = value; }
    public Node? Owner => IsDestroyed ? null : Node;
    public UiRect? RectTransform => Owner?.Rect;
    public Node? Parent => Owner?.Parent;

    Group? LiveGroup => IsDestroyed ? null : CanvasGroup;

    /// <summary>Awaits the tasks one by one, so a lazy sequence starts each only when the one before it has ended.</summary>
    public static async Task WaitForAsync(IEnumerable<Task> tasks)
    {
        foreach (var task in tasks) await task;
    }

    /// <summary>Resets its position and makes it visible or transparent.</summary>
    internal void Place(bool isSeen)
    {
        Node.IsActive = true;
        Fit();
        Alpha = isSeen ? 1 : 0;
    }

    private protected virtual void Fit() => Node.FillParent();
}
