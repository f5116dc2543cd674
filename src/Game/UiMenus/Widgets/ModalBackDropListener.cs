namespace Tavolix.UiMenus;

/// <summary>Fades together with the window that the player looks through.</summary>
public sealed class ModalBackDropListener : Component
{
    static readonly PerWorld<Hook> hook = new(() => new());

    public static ref Action<float>? OnAlphaChangeEvent => ref hook.Value.OnAlphaChange;

    public Group? CanvasGroup { get; set; }

    protected override void OnFirstRun() => OnAlphaChangeEvent += OnAlphaChange;
    protected override void OnDestroyed() => OnAlphaChangeEvent -= OnAlphaChange;

    void OnAlphaChange(float alpha)
    {
        if (CanvasGroup is not null) CanvasGroup.Alpha = alpha;
    }

    sealed class Hook { public Action<float>? OnAlphaChange; }
}
