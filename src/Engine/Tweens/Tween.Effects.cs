using System.Numerics;

namespace Tavolix.Engine;

// Small motions made of a plain tween of progress. Each ends exactly where it began, a jump at its target.
public static partial class Tween
{
    /// <summary>
    /// A knock that swings out and dies away. <paramref name="vibrato"/>: swings a second, at least two in all;
    /// <paramref name="elasticity"/>: how far it swings back past the rest position, 0 to 1.
    /// </summary>
    public static TweenHandle Punch(float from, float strength, float seconds, Action<float> update, int vibrato = 10,
        float elasticity = 1, Easing ease = default, IAlive? owner = null, float delay = 0, int loops = 1, Loop loop = Loop.Restart,
        Action? onDone = null, bool unscaled = false)
    {
        int swings = Swings(vibrato, seconds);
        return Run(0f, 1f, seconds, at => update(from + strength * Swing(at, swings, elasticity)),
            ease, owner, delay, loops, loop, onDone, unscaled: unscaled);
    }

    public static TweenHandle Punch(Vector3 from, Vector3 strength, float seconds, Action<Vector3> update, int vibrato = 10,
        float elasticity = 1, Easing ease = default, IAlive? owner = null, float delay = 0, int loops = 1, Loop loop = Loop.Restart,
        Action? onDone = null, bool unscaled = false) =>
        Punch(0, 1, seconds, swing => update(from + strength * swing), vibrato, elasticity, ease, owner, delay, loops, loop, onDone, unscaled);

    /// <summary>Trembles about the rest position, each axis by itself, to at most <paramref name="strength"/>.</summary>
    public static TweenHandle Shake(Vector3 from, Vector3 strength, float seconds, Action<Vector3> update, int vibrato = 10,
        bool fadeOut = true, IAlive? owner = null, float delay = 0, Action? onDone = null, bool unscaled = false)
    {
        int swings = Swings(vibrato, seconds);
        int swing = 0;
        var (last, next) = (Vector3.Zero, Throw(0));
        return Run(0f, 1f, seconds, at =>
        {
            for (; swing < (int)(at * swings); swing++)
                (last, next) = (next, swing + 2 >= swings ? Vector3.Zero : Throw(swing + 1));
            var offset = Vector3.Lerp(last, next, Ease.InOutSine.At(at * swings - swing));
            update(from + strength * offset * (fadeOut ? 1 - at : 1));
        }, owner: owner, delay: delay, onDone: onDone, unscaled: unscaled);

        // Throws change sides each time: two in a row on the same side could lie so close together that nothing seems to move.
        static Vector3 Throw(int swing)
        {
            var random = RandomSource.Shared;
            return new Vector3(random.Range(0.5f, 1), random.Range(-1f, 1), random.Range(0.5f, 1)) * (swing % 2 == 0 ? 1 : -1);
        }
    }

    /// <summary>Hops to a place: the ease drives the way there, each hop rises by <paramref name="height"/> along y.</summary>
    public static TweenHandle Jump(Vector3 from, Vector3 to, float height, float seconds, Action<Vector3> update, int jumps = 1,
        Easing ease = default, IAlive? owner = null, float delay = 0, Action? onDone = null, bool unscaled = false) =>
        Run(0f, 1f, seconds, at =>
        {
            float hop = at * jumps % 1;
            update(Vector3.Lerp(from, to, ease.At(at)) + Vector3.UnitY * (height * 4 * hop * (1 - hop)));
        }, owner: owner, delay: delay, onDone: onDone, unscaled: unscaled);

    static int Swings(int vibrato, float seconds) => Math.Max(2, (int)MathF.Round(vibrato * seconds));

    static float Swing(float at, int swings, float elasticity)
    {
        float swing = MathF.Sin(at * swings * MathF.PI) * (1 - at);
        return swing < 0 ? swing * elasticity : swing;
    }
}
