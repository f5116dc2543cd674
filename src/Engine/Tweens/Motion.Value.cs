/*
 * Moves a value from one end to the other over time and hands each step to a callback. Start fills
 * in a pooled or new motion; Advance then moves its clock, counts the finished rounds and has
 * Write blend the value at the eased progress. Exceptions from the callbacks go to Fail, and after
 * each call IsOver tells whether to go on.
 */
namespace Tavolix.Engine;

/// <summary>A tween of one value. Instances are pooled, so that starting a tween allocates nothing.</summary>
sealed class Motion<T> : Motion
{
    // Frames never add up exactly to the seconds asked for; a tenth of a millisecond early is on time.
    const double Slack = 1e-4;

    [ThreadStatic] static Stack<Motion<T>>? spare;

    T from = default!, to = default!;
    Func<T, T, float, T> blend = null!;
    Action<T>? update;
    Action? onLoop;
    Easing ease;
    Loop loop;
    int loops, loopsDone;
    double length, elapsed;

    public static TweenHandle Start(T from, T to, Func<T, T, float, T> blend, float seconds, Action<T>? update, Easing ease,
        IAlive? owner, float delay, int loops, Loop loop, Action? onDone, Action? onLoop, bool unscaled, Action? onCancel)
    {
        if (spare is null || !spare.TryPop(out var motion)) motion = new Motion<T>();
        motion.from = from;
        motion.to = to;
        motion.blend = blend;
        motion.update = update;
        motion.ease = ease;
        motion.loops = loops;
        motion.loop = loop;
        motion.onLoop = onLoop;
        motion.loopsDone = 0;
        motion.length = seconds;
        // A delay is time below zero: with 0.5 the clock starts at -0.5, and nothing is written
        // until it comes within Slack of 0.
        motion.elapsed = -Math.Max(delay, 0);
        return motion.Start(owner, onDone, onCancel, unscaled);
    }

    /// <summary>
    /// Returns the seconds left over once the tween has completed by itself, and otherwise 0.
    /// </summary>
    protected override double Advance(double seconds)
    {
        elapsed += seconds;
        if (elapsed < -Slack) return 0;
        // Must come before the loop, which would never end for an endless tween of length 0, and
        // before the division by length.
        if (length <= Slack)
        {
            Complete();
            return Math.Max(elapsed, 0);
        }

        // A long frame can finish several rounds: with length 1, three loops and 2.5 elapsed, two
        // are counted and 0.5 is written. Negative loops never complete here.
        while (elapsed >= length - Slack)
        {
            elapsed -= length;
            if (loops >= 0 && loopsDone + 1 >= loops)
            {
                Complete();
                return Math.Max(elapsed, 0);
            }
            loopsDone++;
            if (!Call(onLoop)) return 0;
        }
        Write((float)(Math.Max(elapsed, 0) / length));
        return 0;
    }

    protected override void JumpToEnd()
    {
        // The last round decides where the value ends: two rounds back and forth end at the start,
        // three incremental ones at three times the way.
        if (loops > 0) loopsDone = loops - 1;
        if (Write(1)) Call(onLoop);
    }

    protected override void Stopped()
    {
        update = null;
        onLoop = null;
    }

    public override void Recycle()
    {
        // Cleared so that a motion waiting in the pool keeps no objects alive through its values.
        from = default!;
        to = default!;
        ease = default;
        (spare ??= new()).Push(this);
    }

    bool Write(float progress)
    {
        float at = loop switch
        {
            Loop.BackAndForth when loopsDone % 2 == 1 => ease.At(1 - progress),
            Loop.Incremental when loopsDone > 0 => loopsDone * ease.At(1) + ease.At(progress),
            _ => ease.At(progress),
        };
        try { update?.Invoke(blend(from, to, at)); }
        catch (Exception failure) { Fail(failure); }
        return !IsOver;
    }

    bool Call(Action? callback)
    {
        try { callback?.Invoke(); }
        catch (Exception failure) { Fail(failure); }
        return !IsOver;
    }
}
