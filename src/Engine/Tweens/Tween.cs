using System.Numerics;
using SkiaSharp;

namespace Tavolix.Engine;

public enum Loop
{
    /// <summary>Each loop starts again from the first value.</summary>
    Restart,
    /// <summary>Every second loop runs the way back.</summary>
    BackAndForth,
    /// <summary>Each loop goes on from where the last one ended.</summary>
    Incremental,
}

/// <summary>
/// Animates values over time. A value is applied in each frame's tween step, the first time in the frame of the start.
/// <list type="bullet">
/// <item>A delay holds back the first loop only; nothing is written meanwhile.</item>
/// <item>0 seconds or less: the end value and the completion come with the first step, whatever the loops.</item>
/// <item>With an owner, the tween is cancelled as soon as the owner is destroyed.</item>
/// <item><c>loops</c> below 0 is endless; <c>onLoop</c> runs at the end of each loop, the last one included.</item>
/// <item><c>onDone</c> runs only at the end, <c>onCancel</c> only when there is none.</item>
/// <item>Whole numbers are rounded, halves to even. Write <c>0f</c> where in-between values are wanted.</item>
/// </list>
/// </summary>
public static partial class Tween
{
    public static TweenHandle Run(float from, float to, float seconds, Action<float>? update = null, Easing ease = default,
        IAlive? owner = null, float delay = 0, int loops = 1, Loop loop = Loop.Restart,
        Action? onDone = null, Action? onLoop = null, bool unscaled = false, Action? onCancel = null) =>
        Motion<float>.Start(from, to, float.Lerp, seconds, update, ease, owner, delay, loops, loop, onDone, onLoop, unscaled, onCancel);

    public static TweenHandle Run(int from, int to, float seconds, Action<int>? update = null, Easing ease = default,
        IAlive? owner = null, float delay = 0, int loops = 1, Loop loop = Loop.Restart,
        Action? onDone = null, Action? onLoop = null, bool unscaled = false, Action? onCancel = null) =>
        Motion<int>.Start(from, to, BlendWhole, seconds, update, ease, owner, delay, loops, loop, onDone, onLoop, unscaled, onCancel);

    public static TweenHandle Run(Vector2 from, Vector2 to, float seconds, Action<Vector2>? update = null, Easing ease = default,
        IAlive? owner = null, float delay = 0, int loops = 1, Loop loop = Loop.Restart,
        Action? onDone = null, Action? onLoop = null, bool unscaled = false, Action? onCancel = null) =>
        Motion<Vector2>.Start(from, to, Vector2.Lerp, seconds, update, ease, owner, delay, loops, loop, onDone, onLoop, unscaled, onCancel);

    public static TweenHandle Run(Vector3 from, Vector3 to, float seconds, Action<Vector3>? update = null, Easing ease = default,
        IAlive? owner = null, float delay = 0, int loops = 1, Loop loop = Loop.Restart,
        Action? onDone = null, Action? onLoop = null, bool unscaled = false, Action? onCancel = null) =>
        Motion<Vector3>.Start(from, to, Vector3.Lerp, seconds, update, ease, owner, delay, loops, loop, onDone, onLoop, unscaled, onCancel);

    public static TweenHandle Run(SKColor from, SKColor to, float seconds, Action<SKColor>? update = null, Easing ease = default,
        IAlive? owner = null, float delay = 0, int loops = 1, Loop loop = Loop.Restart,
        Action? onDone = null, Action? onLoop = null, bool unscaled = false, Action? onCancel = null) =>
        Motion<SKColor>.Start(from, to, Blend, seconds, update, ease, owner, delay, loops, loop, onDone, onLoop, unscaled, onCancel);

    public static TweenHandle Run(Quaternion from, Quaternion to, float seconds, Action<Quaternion>? update = null, Easing ease = default,
        IAlive? owner = null, float delay = 0, int loops = 1, Loop loop = Loop.Restart,
        Action? onDone = null, Action? onLoop = null, bool unscaled = false, Action? onCancel = null) =>
        Motion<Quaternion>.Start(from, to, Quaternion.Slerp, seconds, update, ease, owner, delay, loops, loop, onDone, onLoop, unscaled, onCancel);

    /// <summary>Cancels all tweens tied to that owner.</summary>
    public static void CancelAll(IAlive owner) => TweenRunner.Current.CancelAll(owner);

    // In double, so that large amounts arrive to the last unit.
    static int BlendWhole(int from, int to, float at) => (int)Math.Round(double.Lerp(from, to, at), MidpointRounding.ToEven);

    static SKColor Blend(SKColor from, SKColor to, float at)
    {
        return new SKColor(Mix(from.Red, to.Red), Mix(from.Green, to.Green), Mix(from.Blue, to.Blue), Mix(from.Alpha, to.Alpha));
        byte Mix(byte a, byte b) => (byte)Math.Clamp(MathF.Round(float.Lerp(a, b, at)), 0, 255);
    }
}
