/*
 * Combines the numbers that sources contribute into one by sum, product, minimum or maximum, and
 * the vectors by sum. The float base class folds the contributions onto a start value, and each
 * subclass supplies only the folding step. The tweens share one loop that rewrites a single
 * source's contribution on each pass and then updates the combined value.
 */
using System.Numerics;

namespace Tavolix.Foundation;

public abstract class FloatModifierWithRegisteredSource(float initValue, Action? onChanged)
    : ModifierWithRegisteredSource<float>(initValue, onChanged)
{
    /// <summary>
    /// Result without sources, and part of each fold: 0 and 1 are neutral for sum and product, but
    /// for minimum and maximum it acts as a limit.
    /// </summary>
    float InitValue { get; } = initValue;

    protected abstract float Fold(float value, float contribution);
    protected override float Combine() => Sources.Values.Aggregate(InitValue, Fold);

    /// <summary>Moves a source's contribution from what it is now, or 1, along a curve in game time.</summary>
    public Task IETween(Node source, float to, Func<float, float> valueCurve, float duration,
        Action? onFinished = null, Action<float>? onUpdate = null, CancellationToken end = default) =>
        IETween(source, Sources.GetValueOrDefault(source.Id, 1), to, valueCurve, duration, onFinished, onUpdate, end);

    /// <summary>Takes the curve's own values as the source's contribution.</summary>
    public Task IETween(Node source, Func<float, float> valueCurve, float duration,
        Action? onFinished = null, Action<float>? onUpdate = null, CancellationToken end = default) =>
        IETween(source, 0, 1, valueCurve, duration, onFinished, onUpdate, end);

    public async Task IETween(Node source, float from, float to, Func<float, float> valueCurve, float duration,
        Action? onFinished = null, Action<float>? onUpdate = null, CancellationToken end = default)
    {
        double start = Time.Now;
        float progress;
        do
        {
            // Capped at 1, so the curve's last input is exactly 1. A duration of zero or less goes
            // straight there and avoids the division.
            progress = duration > 0 ? Math.Min((float)((Time.Now - start) / duration), 1) : 1;
            // The curve's result is not clamped, so it may overshoot: from 2 to 4, a curve value
            // of 1.5 gives 5.
            float value = from + (to - from) * valueCurve(progress);
            Sources[source.Id] = value;
            // Runs before the update, so the listener gets this source's own value while the
            // combined one is not yet recalculated.
            onUpdate?.Invoke(value);
            UpdateModifier();
            await Wait.Frame(end);
        }
        while (progress < 1);
        // The last contribution stays registered; the tween does not remove it.
        onFinished?.Invoke();
    }
}

public sealed class FloatAddModifierWithRegisteredSource(Action? onChanged = null) : FloatModifierWithRegisteredSource(0, onChanged)
{
    protected override float Fold(float value, float contribution) => value + contribution;
}

public sealed class FloatMulModifierWithRegisteredSource(Action? onChanged = null) : FloatModifierWithRegisteredSource(1, onChanged)
{
    protected override float Fold(float value, float contribution) => value * contribution;
}

/// <summary>
/// The result cannot rise above init: with init 5, contributions of 7 and 9 still give 5.
/// </summary>
public sealed class FloatMinModifierWithRegisteredSource(float init, Action? onChanged = null) : FloatModifierWithRegisteredSource(init, onChanged)
{
    protected override float Fold(float value, float contribution) => Math.Min(value, contribution);
}

/// <summary>
/// The result cannot fall below init: with init 5, contributions of 2 and 3 still give 5.
/// </summary>
public sealed class FloatMaxModifierWithRegisteredSource(float init, Action? onChanged = null) : FloatModifierWithRegisteredSource(init, onChanged)
{
    protected override float Fold(float value, float contribution) => Math.Max(value, contribution);
}

public sealed class Vector2AddModifierWithRegisteredSource(Action? onChanged = null) : ModifierWithRegisteredSource<Vector2>(default, onChanged)
{
    /// <summary>
    /// Hides the inherited method of this name and makes an update available to outside callers.
    /// </summary>
    public new void UpdateModifier() => UpdateAndTell();

    protected override Vector2 Combine() => Sources.Values.Aggregate(Vector2.Zero, Vector2.Add);
}
