namespace Tavolix.Board;

/// <summary>Fades the tray of a hidden layer.</summary>
public sealed class GrillLayerGraphicController : CachedComponent
{
    public Sprite[] MainSpriteRenderers { get; set; } = [];
    public float CurrentAlpha { get; private set; } = 1;
    TweenHandle AlphaHandle;
    Action<float> AlphaUpdate => field ??= OnAlphaUpdate;

    public void SetAlpha(float alpha, float duration) => Fade.To(ref AlphaHandle, CurrentAlpha, alpha, duration, 0, AlphaUpdate, this);

    void OnAlphaUpdate(float alpha)
    {
        CurrentAlpha = alpha;
        foreach (var sprite in MainSpriteRenderers) sprite.Alpha = alpha;
    }
}
