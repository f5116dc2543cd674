namespace Tavolix.Board;

/// <summary>A wrapper that hides which skewer it is; it changes nothing else.</summary>
public sealed class SkewerPack : CachedComponent
{
    TweenHandle packHandle;
    Action<float> AlphaUpdate => field ??= OnAlphaUpdate;

    public bool IsPacked { get; private set; }
    public Sprite[] MainRenderers { get; set; } = [];
    /// <summary>Not drawn while it is wrapped, so that it shows neither through a wrap that fades in nor by its outline.</summary>
    public Node[] Contents { get; set; } = [];
    /// <summary>Takes the place of the food's outline.</summary>
    public Node Outline { get; set; } = null!;
    public float CurrentAlpha { get; private set; }

    public SkewerPack SetActive(bool active)
    {
        Node.IsActive = active;
        return this;
    }

    public void SetPacked(bool value)
    {
        Cover(value);
        OnAlphaUpdate(value ? 1 : 0);
    }

    public void UnPack()
    {
        Cover(false);
        SetAlpha(0, 0.5f, 0);
    }

    public void SetAlpha(float alpha, float duration, float delay) =>
        Fade.To(ref packHandle, CurrentAlpha, alpha, duration, delay, AlphaUpdate, this);

    void Cover(bool value)
    {
        IsPacked = Outline.IsActive = value;
        foreach (var part in Contents) part.IsActive = !value;
    }

    void OnAlphaUpdate(float alpha)
    {
        CurrentAlpha = alpha;
        foreach (var sprite in MainRenderers) sprite.Alpha = alpha;
    }
}
