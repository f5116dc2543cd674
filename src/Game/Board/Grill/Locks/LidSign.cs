/*
 * Fades the pictures and the text of a lid's sign as one, through a single tween handle that all
 * fades share.
 */
namespace Tavolix.Board;

/// <summary>Something with a text on a closed lid, which fades when the grill opens.</summary>
public abstract class LidSign : Component
{
    TweenHandle alphaHandle;
    Action<float> AlphaUpdate => field ??= OnAlphaUpdate;

    public Graphic[] MainRenderers { get; set; } = [];
    public ITextHandler TextHandler { get; set; } = null!;
    public float CurrentAlpha { get; private set; } = 1;

    public void SetActive(bool value) => Node.IsActive = value;

    public void SetAlpha(float alpha, float duration, float delay = 0) =>
        Fade.To(ref alphaHandle, CurrentAlpha, alpha, duration, delay, AlphaUpdate, this);

    void OnAlphaUpdate(float alpha)
    {
        // Kept at every step, because SetAlpha starts from it: a fade broken off at 0.4 goes on
        // from 0.4.
        CurrentAlpha = alpha;
        foreach (var renderer in MainRenderers) renderer.Alpha = alpha;
        TextHandler.SetAlpha(alpha);
    }
}
