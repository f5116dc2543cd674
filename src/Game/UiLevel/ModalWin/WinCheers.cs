using System.Numerics;

namespace Tavolix.UiLevel;

/// <summary>The stars and confetti of the win window. Each star lands on a beat of the winning tune, the last one on its final chord.</summary>
public sealed class WinCheers : Component
{
    const float FallSeconds = 0.22f, SettleSeconds = 0.3f;
    /// <summary>Seconds from the moment the window has come.</summary>
    static readonly float[] landings = [0.19f, 0.54f, 1.08f];

    public required Puppet Chef { get; init; }
    public required IReadOnlyList<Particles> Stars { get; init; }
    public required IReadOnlyList<Particles> Confetti { get; init; }

    protected override void OnEnabled()
    {
        foreach (var star in Stars) star.Node.IsActive = false;
        Chef.Play("happy", loop: true);
    }

    public void Play()
    {
        for (int i = 0; i < Stars.Count; i++) Land(Stars[i], landings[i], isLast: i == Stars.Count - 1);
    }

    void Land(Particles sparkles, float landing, bool isLast)
    {
        var star = sparkles.Node;
        new Sequence()
            .Wait(Math.Max(0, landing - FallSeconds))
            .Call(() => star.IsActive = true)
            .Then(() => Tween.Run(2.4f, 0.8f, FallSeconds, size => star.LocalScale = new Vector3(size), Ease.InQuad))
            .Call(() =>
            {
                sparkles.Play();
                VibrationManager.Instance.CallHaptic(HapticPreset.LightImpact);
                if (isLast) foreach (var cannon in Confetti) cannon.Play();
            })
            .Then(() => Tween.Run(0.8f, 1f, SettleSeconds, size => star.LocalScale = new Vector3(size), Ease.OutBack))
            .Run(owner: this);
    }
}
