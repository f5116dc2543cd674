/*
 * Shows a count as a number and as a fill, and fades both together, each fade starting from the
 * CurrentAlpha that the last update left.
 */
namespace Tavolix.Board;

/// <summary>Says how many deliveries a grill still waits for.</summary>
public sealed class GrillLockByCount : Component
{
    TweenHandle AlphaHandle;
    Action<float> AlphaUpdate => field ??= OnAlphaUpdate;

    public ITextHandler TextHandler { get; set; } = null!;
    public FilledSprite SpriteFill { get; set; } = null!;
    public Graphic[] MainRenderers { get; set; } = [];
    public float CurrentAlpha { get; private set; } = 1;

    public void UpdateOrderUnlockCount(int current, int max)
    {
        TextHandler.SetText($"{current}");
        // The fill grows as the count falls: 1 left of 4 gives 0.75. A max of 0 counts as full,
        // since 0 / 0 in floats would be NaN.
        SpriteFill.FillAmount = max == 0 ? 1 : 1 - (float)current / max;
    }

    public void SetActive(bool value) => Node.IsActive = value;

    public void SetAlpha(float alpha, float duration, float delay = 0) =>
        Fade.To(ref AlphaHandle, CurrentAlpha, alpha, duration, delay, AlphaUpdate, this);

    void OnAlphaUpdate(float alpha)
    {
        CurrentAlpha = alpha;
        foreach (var renderer in MainRenderers) renderer.Alpha = alpha;
        TextHandler.SetAlpha(alpha);
    }
}
