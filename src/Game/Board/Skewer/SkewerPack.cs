namespace Tavolix.Board;

/// <summary>A wrapper that hides which skewer it is; it changes nothing else.</summary>
public sealed class SkewerPack : CachedComponent
{
    TweenHandle packHandle;
    Action<float> AlphaUpdate => field ??= OnAlphaUpdate;

    public bool IsPacked { get; private set; }
    public Sprite[] MainRenderers { get; set; } = [];
    /// <summary>Not drawn while it is wrapped, so that it cannot show through a wrap that fades in.</summary>
    public Node Contents { get; set; } = null!;
    public float CurrentAlpha { get; private set; }

    public SkewerPack SetActive(bool active)
    {
        Node.IsActive = active;
        return this;
    }

    public void SetPacked(bool value)
    {
        (IsPacked, Contents.IsActive) = (value, !value);
        OnAlphaUpdate(value ? 1 : 0);
    }

    public void UnPack()
    {
        (IsPacked, Contents.IsActive) = (false, true);
        SetAlpha(0, 0.5f, 0);
    }

    public void SetAlpha(float alpha, float duration, float delay) =>
        Fade.To(ref packHandle, CurrentAlpha, alpha, duration, delay, AlphaUpdate, this);

    void OnAlphaUpdate(float alpha)
    {
        CurrentAlpha = alpha;
        foreach (var sprite in MainRenderers) sprite.Alpha = alpha;
    }
}
