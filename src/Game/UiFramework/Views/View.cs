namespace Tavolix.UiFramework;

/// <summary>Base of all that the framework shows and hides: one rectangle that fades and switches as a whole.</summary>
public abstract class View : Component
{
    Group? canvasGroup;

    public WindowNavigatorSettings Settings { get; set; } = WindowNavigatorSettings.Default;
    /// <summary>The identifier by which other windows choose their animations; the node's name unless set.</summary>
    public string Identifier { get => field ?? Name; set; }
    public string Name { get => IsDestroyed ? "" : Node.Name; set => Node.Name = value; }
    public bool ActiveSelf { get => !IsDestroyed && Node.IsActive; set => Node.IsActive = value; }
    /// <summary>The template it was made from.</summary>
    internal string ResourcePath { get; set; } = "";
    internal PoolingPolicy PoolingPolicy { get; set; }
    public Group CanvasGroup => canvasGroup ??= Node.GetOrAdd<Group>();
    public float Alpha { get => CanvasGroup.Alpha; set => CanvasGroup.Alpha = value; }
    public bool Interactable { get => CanvasGroup.IsInteractable; set => CanvasGroup.IsInteractable = value; }

    /// <summary>Resets its position and makes it visible or transparent.</summary>
    internal void Place(bool isSeen)
    {
        Node.IsActive = true;
        Fit();
        Alpha = isSeen ? 1 : 0;
    }

    private protected virtual void Fit() => Node.FillParent();
}
