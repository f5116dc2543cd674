/*
 * Shows a coin reward as a particle burst with a text that rises and fades. Build makes the node
 * with both parts, and Play starts them for one amount. A single tween then drives height and
 * opacity, and its end hands the node back to SimplePool. Because a pooled node is used again,
 * Play sets position, text and opacity anew.
 */
using System.Numerics;

namespace Tavolix.UiMenus;

/// <summary>"+5" that rises from where coins were given, and goes back to its pool.</summary>
public sealed class UICoinEffect : CachedComponent
{
    const float Seconds = 3, Rise = 200;

    public Particles CoinParticles { get; set; } = null!;
    public Label CoinText { get; set; } = null!;
    public Curve FadeAnimationCurve { get; set; } = Curve.Of((0, 1), (0.6f, 1), (1, 0));
    public Curve MoveAnimationCurve { get; set; } = Curve.Of((0, 0), (0.3f, 0.6f), (1, 1));

    public void Play(int coin, Vector3 position)
    {
        Transform.Position = position;
        // Read only after the world position is set, since each step of the rise is added to this
        // start.
        var start = Transform.LocalPosition;
        CoinParticles.Play();
        CoinText.Text = $"+{coin}";
        Tween.Run(0f, 1f, Seconds, Show, owner: this, onDone: () => SimplePool.DeSpawn(Node));
        Show(0);

        void Show(float progress)
        {
            CoinText.Alpha = FadeAnimationCurve.At(progress);
            // With the default curve, progress 0.3 gives 0.6, so the node stands 200 * 0.6 = 120
            // above its start.
            Transform.LocalPosition = start + new Vector3(0, Rise * MoveAnimationCurve.At(progress), 0);
        }
    }

    public async Task DelayAndDespawn(float delay)
    {
        await Wait.Seconds(delay, Life);
        SimplePool.DeSpawn(Node);
    }

    [Template(nameof(UICoinEffect))]
    static UICoinEffect Build()
    {
        var node = new Node(nameof(UICoinEffect));
        var coins = Kit.Area(node, 0, 0).Add<Particles>();
        coins.Style = new ParticleStyle
        {
            Pictures = [Kit.Picture("coin")],
            Burst = 8,
            Life = (0.7f, 1.1f),
            Speed = (260, 460),
            Direction = (50, 130),
            Pull = new Vector2(0, -900),
            Size = (0.3f, 0.5f),
            Spin = (-200, 200),
            AlphaOverLife = Curve.Of((0, 1), (0.7f, 1), (1, 0)),
        };
        return node.Add(new UICoinEffect { CoinParticles = coins, CoinText = Kit.Text(node, "", Look.Heading).Size(300, 90) });
    }
}
