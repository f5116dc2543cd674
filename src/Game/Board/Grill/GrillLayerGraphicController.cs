namespace Tavolix.Board;

/// <summary>Fades the tray of a hidden layer.</summary>
public sealed class GrillLayerGraphicController : CachedComponent
{
    public Sprite[] MainSpriteRenderers { get; set; } = [];
    public float CurrentAlpha { get; private set; } = 1;
    TweenHandle alphaHandle;
    Action<float> AlphaUpdate => field ??= OnAlphaUpdate;

    /// <summary>Makes the tray as wide as the slots that are in use.</summary>
    public void FitTo(GrillSlot[] slots)
    {
        float[] used = slots.Where(slot => slot.IsActive()).Select(slot => slot.Node.Position.X).ToArray();
        if (used.Length == 0) return;
        foreach (var sprite in MainSpriteRenderers)
        {
            sprite.Node.Position = sprite.Node.Position with { X = (used.Min() + used.Max()) / 2 };
            sprite.Size = sprite.Size with { X = sprite.Size.X * used.Length / slots.Length };
        }
    }

    public void SetAlpha(float alpha, float duration) => Fade.To(ref alphaHandle, CurrentAlpha, alpha, duration, 0, AlphaUpdate, this);

    void OnAlphaUpdate(float alpha)
    {
        CurrentAlpha = alpha;
        foreach (var sprite in MainSpriteRenderers) sprite.Alpha = alpha;
    }
}
