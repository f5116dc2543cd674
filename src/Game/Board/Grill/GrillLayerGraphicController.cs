/*
 * Fades the pictures of a tray and can swap the first for a narrower one; OnAlphaUpdate keeps the
 * alpha last applied in CurrentAlpha, from which the next SetAlpha starts.
 */
namespace Tavolix.Board;

/// <summary>Fades the tray of a hidden layer.</summary>
public sealed class GrillLayerGraphicController : CachedComponent
{
    public Sprite[] MainSpriteRenderers { get; set; } = [];
    public float CurrentAlpha { get; private set; } = 1;
    TweenHandle alphaHandle;
    Action<float> AlphaUpdate => field ??= OnAlphaUpdate;

    /// <summary>Takes the small tray, which lies under one place only.</summary>
    public void NarrowTo(Node place)
    {
        var tray = MainSpriteRenderers[0];
        tray.Picture = World.Current.Assets.Picture("board/tray-single");
        // Only X comes from the place, so the tray keeps its own height and depth.
        tray.Node.LocalPosition = tray.Node.LocalPosition with { X = place.LocalPosition.X };
    }

    public void SetAlpha(float alpha, float duration) => Fade.To(ref alphaHandle, CurrentAlpha, alpha, duration, 0, AlphaUpdate, this);

    void OnAlphaUpdate(float alpha)
    {
        CurrentAlpha = alpha;
        foreach (var sprite in MainSpriteRenderers) sprite.Alpha = alpha;
    }
}
