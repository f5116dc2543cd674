namespace Tavolix.Engine;

/// <summary>How a tween's progress speeds up and slows down.</summary>
public enum Ease
{
    Linear,
    // Families of three, always in this order: Eases.At counts on it.
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
}

public static class Eases
{
    static readonly Func<float, float>[] families = Families(pull: 1.70158f, period: 0.3f), halves = Families(pull: 2.5949095f, period: 0.45f);

    /// <summary>The eased value at a progress from 0 to 1; exactly 0 and 1 at the ends, and beyond them.</summary>
    public static float At(this Ease ease, float progress)
    {
        if (progress <= 0) return 0;
        if (progress >= 1) return 1;
        if (ease == Ease.Linear) return progress;

        var (family, form) = Math.DivRem((int)ease - 1, 3);
        return InForm(form, (form == 2 ? halves : families)[family], progress);
    }

    /// <summary>The formula by which an ease's family sets in, unclamped.</summary>
    public static Func<float, float> FamilyOf(Ease ease) => families[((int)ease - 1) / 3];

    /// <summary>A family is written once, as it sets in (form 0); out (1) and in-out (2) are that one mirrored.</summary>
    public static float InForm(int form, Func<float, float> easeIn, float x) => form switch
    {
        0 => easeIn(x),
        1 => 1 - easeIn(1 - x),
        _ => x < 0.5f ? easeIn(2 * x) / 2 : 1 - easeIn(2 - 2 * x) / 2,
    };

    static Func<float, float>[] Families(float pull, float period) =>
    [
        x => 1 - MathF.Cos(x * MathF.PI / 2),
        x => x * x,
        x => x * x * x,
        x => x * x * x * x,
        x => x * x * x * x * x,
        x => x == 0 ? 0 : MathF.Pow(2, 10 * x - 10),
        x => 1 - MathF.Sqrt(1 - x * x),
        x => Back(x, pull),
        x => Elastic(x, period),
        Bounce,
    ];

    // Moves back by a tenth of the way before it sets off. In-out has only half the way for that, and needs a stronger pull to show as much.
    static float Back(float x, float pull) => x * x * ((pull + 1) * x - pull);

    static float Elastic(float x, float period) =>
        x <= 0 ? 0 : -MathF.Pow(2, 10 * x - 10) * MathF.Sin((x - 1 - period / 4) * 2 * MathF.PI / period);

    // Four hops, each twice as long as the one before.
    static float Bounce(float x)
    {
        float y = 1 - x;
        return 1 - y switch
        {
            < 1 / 2.75f => Hop(y, 0),
            < 2 / 2.75f => Hop(y - 1.5f / 2.75f, 0.75f),
            < 2.5f / 2.75f => Hop(y - 2.25f / 2.75f, 0.9375f),
            _ => Hop(y - 2.625f / 2.75f, 0.984375f),
        };

        static float Hop(float fromMiddle, float least) => 7.5625f * fromMiddle * fromMiddle + least;
    }
}

/// <summary>A tween's ease: one of the named ones or a free curve.</summary>
public readonly struct Easing
{
    readonly Ease ease;
    readonly Curve? curve;

    Easing(Ease ease, Curve? curve)
    {
        this.ease = ease;
        this.curve = curve;
    }

    public static implicit operator Easing(Ease ease) => new(ease, null);
    public static implicit operator Easing(Curve? curve) => new(Ease.Linear, curve);

    public float At(float progress) => curve?.At(progress) ?? ease.At(progress);
}
