using System.Numerics;

namespace Tavolix.UiMenus;

/// <summary>"+25" that rises with a burst of coins and fades. It goes back to its pool by itself.</summary>
public sealed class UICoinEffect : CachedComponent
{
    const float Rise = 200, Seconds = 3;

    public Particles CoinParticles = null!;
    public Label CoinText = null!;
    public Curve FadeAnimationCurve = Curve.Of((0, 0), (0.05f, 1), (0.6f, 1), (1, 0));
    public Curve MoveAnimationCurve = Curve.Of((0, 0), (0.3f, 0.7f), (1, 1));

    public Vector3 StartPosition { get; private set; }
    public Vector3 EndPosition { get; private set; }
    public TweenHandle MotionHandle { get; private set; }

    [Template(nameof(UICoinEffect))]
    static UICoinEffect Build()
    {
        var effect = Kit.Area(new Node(nameof(UICoinEffect)), 10, 10).Parent!.Add<UICoinEffect>();
        effect.CoinParticles = Kit.Area(effect, 10, 10).Add<Particles>();
        effect.CoinParticles.Style = new ParticleStyle
        {
            Pictures = [Kit.Picture("coin")],
            Burst = 8,
            Life = (0.6f, 1),
            Speed = (250, 480),
            Direction = (40, 140),
            Pull = new Vector2(0, -900),
            Size = (0.3f, 0.5f),
            Spin = (-200, 200),
        };
        effect.CoinText = Kit.Text(effect, "", Look.Title).Size(500, 120);
        return effect;
    }

    public void Play(int coin, Vector3 position)
    {
        CoinText.Text = $"+{coin}";
        StartPosition = position;
        EndPosition = position + new Vector3(0, Rise * Node.Scale.Y, 0);
        ShowAt(0);
        CoinParticles.Play();
        MotionHandle = Tween.Run(0f, 1f, Seconds, ShowAt, owner: this, onDone: () => SimplePool.DeSpawn(Node));
    }

    public async Task DelayAndDespawn(float delay)
    {
        await Wait.Seconds(delay, Life);
        SimplePool.DeSpawn(Node);
    }

    void ShowAt(float progress)
    {
        CoinText.Alpha = FadeAnimationCurve.At(progress);
        Node.Position = StartPosition + (EndPosition - StartPosition) * MoveAnimationCurve.At(progress);
    }
}
