/*
 * Turns a linear progress p into an eased one for the curve that an EaseType names. Interpolate is
 * the way in: it splits the enum's number into a family and a form, takes the family's ease-in
 * function from a table and lets Eases.InForm apply the form. The named methods only pass their
 * own enum value to it. Enum order and table order must therefore change together. There is no
 * mutable state, so calls do not depend on one another.
 */
namespace Tavolix.UiFramework;

public enum EaseType
{
    /// <summary>
    /// Must stay 0: the families are counted from 1, and Interpolate subtracts that 1 again.
    /// </summary>
    Linear,
    // Families of three, always in this order: Interpolate counts on it.
    QuadraticEaseIn, QuadraticEaseOut, QuadraticEaseInOut,
    CubicEaseIn, CubicEaseOut, CubicEaseInOut,
    QuarticEaseIn, QuarticEaseOut, QuarticEaseInOut,
    QuinticEaseIn, QuinticEaseOut, QuinticEaseInOut,
    SineEaseIn, SineEaseOut, SineEaseInOut,
    CircularEaseIn, CircularEaseOut, CircularEaseInOut,
    ExponentialEaseIn, ExponentialEaseOut, ExponentialEaseInOut,
    ElasticEaseIn, ElasticEaseOut, ElasticEaseInOut,
    BackEaseIn, BackEaseOut, BackEaseInOut,
    BounceEaseIn, BounceEaseOut, BounceEaseInOut,
}

/// <summary>
/// Curves for hand-written transitions; their input is not clamped. They are the engine's <see cref="Eases"/>, but for the
/// last three families, which swing differently here.
/// </summary>
public static class Easings
{
    public const float PI = MathF.PI, HALFPI = PI / 2;

    /// <summary>
    /// One ease-in function per family, in the order of EaseType: index 0 is quadratic, 9 is
    /// bounce. The three written here start at 0 and end at 1, but may leave that range between:
    /// the back curve at 0.5 gives 0.125 - 0.5 = -0.375. Bounce is written as a landing, so it is
    /// turned round to serve as an ease-in.
    /// </summary>
    static readonly Func<float, float>[] families =
    [
        .. new[] { Ease.InQuad, Ease.InCubic, Ease.InQuart, Ease.InQuint, Ease.InSine, Ease.InCirc, Ease.InExpo }.Select(Eases.FamilyOf),
        p => MathF.Sin(13 * HALFPI * p) * MathF.Pow(2, 10 * (p - 1)),
        p => p * p * p - p * MathF.Sin(p * PI),
        p => 1 - Bounce(1 - p),
    ];

    /// <summary>A value that names no curve counts as linear.</summary>
    public static float Interpolate(float p, EaseType function)
    {
        // Keeps undefined numbers from the table: 31 would give family 10, one past its end. A new
        // family at the end of the enum must move this bound too.
        if (function is <= EaseType.Linear or > EaseType.BounceEaseInOut) return p;
        // SineEaseOut is 14, so 13 divided by 3 gives family 4, sine, and form 1, out. Form 0 is
        // in and 2 is in-out.
        var (family, form) = Math.DivRem((int)function - 1, 3);
        return Eases.InForm(form, families[family], p);
    }

    public static float Linear(float p) => p;
    public static float QuadraticEaseIn(float p) => Interpolate(p, EaseType.QuadraticEaseIn);
    public static float QuadraticEaseOut(float p) => Interpolate(p, EaseType.QuadraticEaseOut);
    public static float QuadraticEaseInOut(float p) => Interpolate(p, EaseType.QuadraticEaseInOut);
    public static float CubicEaseIn(float p) => Interpolate(p, EaseType.CubicEaseIn);
    public static float CubicEaseOut(float p) => Interpolate(p, EaseType.CubicEaseOut);
    public static float CubicEaseInOut(float p) => Interpolate(p, EaseType.CubicEaseInOut);
    public static float QuarticEaseIn(float p) => Interpolate(p, EaseType.QuarticEaseIn);
    public static float QuarticEaseOut(float p) => Interpolate(p, EaseType.QuarticEaseOut);
    public static float QuarticEaseInOut(float p) => Interpolate(p, EaseType.QuarticEaseInOut);
    public static float QuinticEaseIn(float p) => Interpolate(p, EaseType.QuinticEaseIn);
    public static float QuinticEaseOut(float p) => Interpolate(p, EaseType.QuinticEaseOut);
    public static float QuinticEaseInOut(float p) => Interpolate(p, EaseType.QuinticEaseInOut);
    public static float SineEaseIn(float p) => Interpolate(p, EaseType.SineEaseIn);
    public static float SineEaseOut(float p) => Interpolate(p, EaseType.SineEaseOut);
    public static float SineEaseInOut(float p) => Interpolate(p, EaseType.SineEaseInOut);
    public static float CircularEaseIn(float p) => Interpolate(p, EaseType.CircularEaseIn);
    public static float CircularEaseOut(float p) => Interpolate(p, EaseType.CircularEaseOut);
    public static float CircularEaseInOut(float p) => Interpolate(p, EaseType.CircularEaseInOut);
    public static float ExponentialEaseIn(float p) => Interpolate(p, EaseType.ExponentialEaseIn);
    public static float ExponentialEaseOut(float p) => Interpolate(p, EaseType.ExponentialEaseOut);
    public static float ExponentialEaseInOut(float p) => Interpolate(p, EaseType.ExponentialEaseInOut);
    public static float ElasticEaseIn(float p) => Interpolate(p, EaseType.ElasticEaseIn);
    public static float ElasticEaseOut(float p) => Interpolate(p, EaseType.ElasticEaseOut);
    public static float ElasticEaseInOut(float p) => Interpolate(p, EaseType.ElasticEaseInOut);
    public static float BackEaseIn(float p) => Interpolate(p, EaseType.BackEaseIn);
    public static float BackEaseOut(float p) => Interpolate(p, EaseType.BackEaseOut);
    public static float BackEaseInOut(float p) => Interpolate(p, EaseType.BackEaseInOut);
    public static float BounceEaseIn(float p) => Interpolate(p, EaseType.BounceEaseIn);
    public static float BounceEaseOut(float p) => Interpolate(p, EaseType.BounceEaseOut);
    public static float BounceEaseInOut(float p) => Interpolate(p, EaseType.BounceEaseInOut);

    /// <summary>
    /// Four parabolas that meet at 1, where p is 4/11, 8/11 and 9/10; between the first two the
    /// curve drops to 0.7, at 6/11. Changing one coefficient alone tears the curve at a joint. The
    /// f suffixes matter as well: 99 / 10 in integers would be 9.
    /// </summary>
    static float Bounce(float p) => p switch
    {
        < 4 / 11f => 121 * p * p / 16,
        < 8 / 11f => 363 / 40f * p * p - 99 / 10f * p + 17 / 5f,
        < 9 / 10f => 4356 / 361f * p * p - 35442 / 1805f * p + 16061 / 1805f,
        _ => 54 / 5f * p * p - 513 / 25f * p + 268 / 25f,
    };
}
