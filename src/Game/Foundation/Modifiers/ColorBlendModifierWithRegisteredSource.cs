/*
 * Folds the colours that nodes contribute into one, starting from originColor and passing the
 * colour so far and the next contribution through a blend function. The constructors with
 * operations and factors build that function: they weight both sides, combine them and take alpha
 * from a separate calculation. Additive, AlphaBlend and Multiply are presets of it. The tweens
 * write a moving colour into Sources under the node's id and call UpdateAndTell on each pass, so
 * other sources stay blended in meanwhile.
 */
using System.Numerics;

namespace Tavolix.Foundation;

public enum ColorBlendOperation { Add, Mul, Min, Max }

/// <summary>A factor of a blend. "Src" is the colour so far, "Dst" the contribution that is blended in.</summary>
public enum ColorBlendFactor { Zero, One, SrcAlpha, DstAlpha, OneMinusSrcAlpha, OneMinusDstAlpha }

public delegate Vector4 CustomBlendFunc(Vector4 color, Vector4 contribution);

/// <summary>Blends the colours of all sources, in the order in which they came. Colours are red, green, blue and alpha.</summary>
public sealed class ColorBlendModifierWithRegisteredSource(Vector4 originColor, CustomBlendFunc customBlendFunc, Action? onChanged = null)
    : ModifierWithRegisteredSource<Vector4>(default, onChanged)
{
    /// <summary>
    /// Uses the same operation and factors for alpha as for the colour.
    /// </summary>
    public ColorBlendModifierWithRegisteredSource(Vector4 originColor, ColorBlendOperation blendOp,
        ColorBlendFactor srcBlendFactor, ColorBlendFactor dstBlendFactor, Action? onChanged = null)
        : this(originColor, blendOp, blendOp, srcBlendFactor, dstBlendFactor, srcBlendFactor, dstBlendFactor, onChanged) { }

    public ColorBlendModifierWithRegisteredSource(Vector4 originColor, ColorBlendOperation blendOp, ColorBlendOperation alphaBlendOp,
        ColorBlendFactor srcBlendFactor, ColorBlendFactor dstBlendFactor,
        ColorBlendFactor srcAlphaBlendFactor, ColorBlendFactor dstAlphaBlendFactor, Action? onChanged = null)
        : this(originColor, (src, dst) =>
        {
            // Computes all four components; the alpha of this result is replaced in the next step.
            var color = Blend(blendOp, src * Factor(srcBlendFactor, src, dst), dst * Factor(dstBlendFactor, src, dst));
            // Reads the untouched src and dst, not the new colour, so the alpha calculation does
            // not depend on the one before.
            color.W = Blend(alphaBlendOp, src * Factor(srcAlphaBlendFactor, src, dst), dst * Factor(dstAlphaBlendFactor, src, dst)).W;
            return color;
        }, onChanged)
    { }

    /// <summary>
    /// Zero is neutral for addition, so without sources the result is transparent black.
    /// </summary>
    public static ColorBlendModifierWithRegisteredSource Additive(Action? onChanged = null) =>
        new(Vector4.Zero, ColorBlendOperation.Add, ColorBlendFactor.One, ColorBlendFactor.One, onChanged);
    /// <summary>
    /// Weights each side by its own alpha. A first contribution of (1, 0, 0, 0.5) on the zero start
    /// gives (0.5, 0, 0, 0.25).
    /// </summary>
    public static ColorBlendModifierWithRegisteredSource AlphaBlend(Action? onChanged = null) =>
        new(Vector4.Zero, ColorBlendOperation.Add, ColorBlendFactor.SrcAlpha, ColorBlendFactor.DstAlpha, onChanged);
    /// <summary>
    /// Starts from one, since a zero start would keep every product at zero.
    /// </summary>
    public static ColorBlendModifierWithRegisteredSource Multiply(Action? onChanged = null) =>
        new(Vector4.One, ColorBlendOperation.Mul, ColorBlendFactor.One, ColorBlendFactor.One, onChanged);

    public void RemoveAllModifier()
    {
        Sources.Clear();
        UpdateAndTell();
    }

    /// <summary>Moves a source's colour; it starts from what the source has, or from the blended colour.</summary>
    public Task IETween(Node source, Vector4 toColor, float duration, Func<float, float>? ease = null,
        bool isUseUnscaledTime = false, Action? onFinished = null, CancellationToken end = default) =>
        IETween(source, Sources.GetValueOrDefault(source.Id, Value), toColor, duration, ease, isUseUnscaledTime, onFinished, end);

    public async Task IETween(Node source, Vector4 fromColor, Vector4 toColor, float duration, Func<float, float>? ease = null,
        bool isUseUnscaledTime = false, Action? onFinished = null, CancellationToken end = default)
    {
        double Now() => isUseUnscaledTime ? Time.UnscaledNow : Time.Now;
        double start = Now();
        float progress;
        // The body runs at least once, so a duration of zero or less still applies a colour and
        // waits a frame.
        do
        {
            // Can pass 1 on the last round, so an ease function must accept inputs slightly above
            // 1.
            progress = duration > 0 ? (float)((Now() - start) / duration) : 1;
            // The clamp cuts off curves that overshoot: the colour stays between fromColor and
            // toColor.
            Sources[source.Id] = Vector4.Lerp(fromColor, toColor, Math.Clamp(ease?.Invoke(progress) ?? progress, 0, 1));
            UpdateAndTell();
            await Wait.Frame(end);
        }
        while (progress < 1);
        Sources[source.Id] = toColor;
        onFinished?.Invoke();
    }

    /// <summary>
    /// Returns originColor when there are no sources. The order of the values matters for blends
    /// that are not commutative.
    /// </summary>
    protected override Vector4 Combine() => Sources.Values.Aggregate(originColor, (color, contribution) => customBlendFunc(color, contribution));

    /// <summary>
    /// Min and Max work per component on sides that the factors have already weighted, whereas
    /// graphics hardware ignores the factors for these two.
    /// </summary>
    static Vector4 Blend(ColorBlendOperation operation, Vector4 src, Vector4 dst) => operation switch
    {
        ColorBlendOperation.Add => src + dst,
        ColorBlendOperation.Mul => src * dst,
        ColorBlendOperation.Min => Vector4.Min(src, dst),
        _ => Vector4.Max(src, dst),
    };

    /// <summary>
    /// One number scales all four components of a side. Zero falls to the last arm.
    /// </summary>
    static float Factor(ColorBlendFactor factor, Vector4 src, Vector4 dst) => factor switch
    {
        ColorBlendFactor.One => 1,
        ColorBlendFactor.SrcAlpha => src.W,
        ColorBlendFactor.DstAlpha => dst.W,
        ColorBlendFactor.OneMinusSrcAlpha => 1 - src.W,
        ColorBlendFactor.OneMinusDstAlpha => 1 - dst.W,
        _ => 0,
    };
}
