namespace Tavolix.UiLevel;

/// <summary>A booster's picture that jumps out where the board then makes its delivery, each time its object is shown.</summary>
public sealed class BoosterPop : Component
{
    const float InSeconds = 0.3f, Until = 0.42f, OutSeconds = 0.12f;

    public Node Picture = null!;
    public Particles Sparkles = null!;

    protected override void OnEnabled()
    {
        Node.Position = BoosterManager.DeliveryStart;
        Picture.LocalScale = default;
        new Sequence()
            .Then(() => Tween.Run(0f, 1f, InSeconds, Grow, Ease.OutBack))
            .Wait(Until - InSeconds)
            .Call(Sparkles.Play)
            .Then(() => Tween.Run(1f, 0f, OutSeconds, Grow, Ease.InQuad))
            .Run(owner: this);
    }

    void Grow(float scale) => Picture.LocalScale = new(scale);
}
