/*
 * Fades several groups together: each component subscribes to one event per world on its first run
 * and copies the alpha it receives to its CanvasGroup.
 */
namespace Tavolix.UiMenus;

/// <summary>Fades together with the window that the player looks through.</summary>
public sealed class ModalBackDropListener : Component
{
    /// <summary>
    /// Returned by ref, so += and -= change the stored delegate itself.
    /// </summary>
    public static ref Action<float>? OnAlphaChangeEvent => ref onAlphaChange.Value;

    static readonly PerWorld<Action<float>?> onAlphaChange = new(() => null);

    public Group? CanvasGroup { get; set; }

    protected override void OnFirstRun() => OnAlphaChangeEvent += OnAlphaChange;
    protected override void OnDestroyed() => OnAlphaChangeEvent -= OnAlphaChange;

    void OnAlphaChange(float alpha)
    {
        if (CanvasGroup is not null) CanvasGroup.Alpha = alpha;
    }
}
