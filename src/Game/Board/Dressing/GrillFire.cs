/*
 * Makes a sprite flicker in an endless chain of tweens, each from the current alpha to a random
 * one over a random time, and each starting the next when done.
 */
namespace Tavolix.Board;

/// <summary>The glow under a grill: it never rests, since each flicker ends in the next.</summary>
public sealed class GrillFire : Component
{
    TweenHandle alphaHandle;
    Action<float> AlphaUpdate => field ??= OnAlphaUpdate;
    Action NextFlicker => field ??= StartFire;

    public Sprite SpriteRenderer { get; set; } = null!;
    public FloatRange AlphaRange { get; set; } = new(0.5f, 1);
    public FloatRange DurationRange { get; set; } = new(0.3f, 1.2f);

    public void StartFire()
    {
        // Without this, a second call would leave two chains that both write the alpha.
        alphaHandle.Cancel();
        alphaHandle = Tween.Run(SpriteRenderer.Alpha, AlphaRange.GetRandomValue(), DurationRange.GetRandomValue(),
            AlphaUpdate, Ease.InOutCubic, this, onDone: NextFlicker);
    }

    protected override void OnFirstRun() => StartFire();

    void OnAlphaUpdate(float alpha) => SpriteRenderer.Alpha = alpha;
}
