namespace Tavolix.Events;

/// <summary>A pot in the soup. It crumbles away once the crowd has left it.</summary>
public sealed class VurIdaVisual : Component
{
    const float FadeSeconds = 0.5f;

    public required Image ImageMainGraphic { get; init; }
    /// <summary>The ripples around it.</summary>
    public required Image ImageEffect { get; init; }
    public required Label Number { get; init; }

    /// <summary>Its origin is the middle of the lid.</summary>
    public static VurIdaVisual Build(Place parent, float scale, string number = "", string picture = "pot")
    {
        var pot = Kit.Area(parent, 0, 0).Named("Pot");
        pot.LocalScale = new(scale);
        var ripples = RaceLook.Art(pot, "ripple").At(0, -100);
        Tween.Run(0.96f, 1.04f, 1.2f * scale, size => ripples.Node.LocalScale = new(size), Ease.InOutSine, pot, loops: -1, loop: Loop.BackAndForth);
        return pot.Add(new VurIdaVisual
        {
            ImageEffect = ripples,
            ImageMainGraphic = RaceLook.Art(pot, picture).At(0, -44),
            Number = Kit.Text(pot, number, Look.Number).Size(80, 70).At(0, -100),
        });
    }

    public void SetFadeOut(float delay) => Tween.Run(0f, 1f, FadeSeconds, SetFade, Ease.Linear, this, delay);

    public void SetFade(float fade)
    {
        ImageMainGraphic.Dissolved = ImageEffect.Dissolved = fade;
        Number.Alpha = Math.Max(1 - 2 * fade, 0);
    }
}
