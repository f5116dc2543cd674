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
    /// <summary>The eased value at a progress from 0 to 1; exactly 0 and 1 at the ends, and beyond them.</summary>
    public static float At(this Ease ease, float progress)
    {
        if (progress <= 0) return 0;
        if (progress >= 1) return 1;
        if (ease == Ease.Linear) return progress;

        // Each family is written once, as it sets in; the other two forms are that one mirrored.
        var (family, form) = Math.DivRem((int)ease - 1, 3);
        return form switch
        {
            0 => In(family, progress, false),
            1 => 1 - In(family, 1 - progress, false),
            _ => progress < 0.5f ? In(family, 2 * progress, true) / 2 : 1 - In(family, 2 - 2 * progress, true) / 2,
        };
    }

    static float In(int family, float x, bool isHalf) => family switch
    {
        0 => 1 - MathF.Cos(x * MathF.PI / 2),
        1 => x * x,
        2 => x * x * x,
        3 => x * x * x * x,
        4 => x * x * x * x * x,
        5 => x <= 0 ? 0 : MathF.Pow(2, 10 * x - 10),
        6 => 1 - MathF.Sqrt(1 - x * x),
        7 => Back(x, isHalf ? 2.5949095f : 1.70158f),
        8 => Elastic(x, isHalf ? 0.45f : 0.3f),
        _ => Bounce(x),
    };

    // A tenth of the way back before it sets off; half a move needs a stronger pull to show the same.
    static float Back(float x, float pull) => x * x * ((pull + 1) * x - pull);

    static float Elastic(float x, float period) =>
        x <= 0 ? 0 : -MathF.Pow(2, 10 * x - 10) * MathF.Sin((x - 1 - period / 4) * 2 * MathF.PI / period);

    // Four hops, each twice as long as the one before.
    static float Bounce(float x)
    {
        const float Steep = 7.5625f;
        float y = 1 - x;
        return 1 - y switch
        {
            < 1 / 2.75f => Steep * y * y,
            < 2 / 2.75f => Steep * (y -= 1.5f / 2.75f) * y + 0.75f,
            < 2.5f / 2.75f => Steep * (y -= 2.25f / 2.75f) * y + 0.9375f,
            _ => Steep * (y -= 2.625f / 2.75f) * y + 0.984375f,
        };
    }
}

/// <summary>What a tween takes as its ease: one of the named ones or a free curve.</summary>
public readonly struct Easing
{
    readonly Ease ease;
    readonly Curve? curve;

    Easing(Ease ease, Curve? curve) => (this.ease, this.curve) = (ease, curve);

    public static implicit operator Easing(Ease ease) => new(ease, null);
    public static implicit operator Easing(Curve? curve) => new(Ease.Linear, curve);

    public float At(float progress) => curve?.At(progress) ?? ease.At(progress);
}
