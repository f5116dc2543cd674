namespace Tavolix.Engine;

/// <summary>
/// Runs tweens one after another. Each step is started when its turn comes, so it reads its start values then; time left over by
/// one step goes to the next, so the whole takes exactly the sum of its parts.
/// <code>
/// new Sequence()
///     .Then(() => Tween.Run(0f, 1f, 0.2f, Fade))
///     .With(() => Tween.Run(0f, 1f, 0.3f, Grow, Ease.OutBack))
///     .Wait(0.5f)
///     .Call(PlaySound)
///     .Run(owner: this);
/// </code>
/// </summary>
public sealed class Sequence
{
    readonly List<List<Func<TweenHandle>>> steps = [];

    /// <summary>Adds a step that starts when everything before it has ended.</summary>
    public Sequence Then(Func<TweenHandle> start)
    {
        steps.Add([start]);
        return this;
    }

    /// <summary>Adds a step that starts together with the one before it.</summary>
    public Sequence With(Func<TweenHandle> start)
    {
        if (steps.Count == 0) return Then(start);
        steps[^1].Add(start);
        return this;
    }

    public Sequence Wait(float seconds) => Then(() => Tween.Run(0f, 1f, seconds));

    public Sequence Call(Action action) => Then(() =>
    {
        action();
        return default;
    });

    /// <summary>
    /// The steps run on the sequence's clock. Cancelling it cancels the steps that run; a step that is cancelled by itself
    /// counts as ended. Completing it brings every step, also those to come, to its end in order.
    /// </summary>
    public TweenHandle Run(IAlive? owner = null, Action? onDone = null, bool unscaled = false, Action? onCancel = null) =>
        new Player([.. steps]).Start(owner, onDone, unscaled, onCancel);

    sealed class Player(List<Func<TweenHandle>>[] steps) : Motion
    {
        readonly List<TweenHandle> running = [];
        int next;

        public TweenHandle Start(IAlive? owner, Action? onDone, bool unscaled, Action? onCancel) =>
            Start(owner, onDone, onCancel, unscaled);

        protected override double Advance(double seconds)
        {
            while (true)
            {
                bool isBusy = false;
                double left = seconds;
                foreach (var step in running)
                {
                    if (step.Running is not { } motion) continue;
                    left = Math.Min(left, motion.Step(seconds));
                    isBusy |= step.IsActive;
                    if (IsOver) return 0;
                }
                if (isBusy) return 0;
                seconds = left;
                if (next == steps.Length)
                {
                    Complete();
                    return seconds;
                }
                if (!StartNext()) return 0;
            }
        }

        protected override void JumpToEnd()
        {
            do
            {
                foreach (var step in running)
                {
                    step.Complete();
                    if (IsOver) return;
                }
            } while (next < steps.Length && StartNext());
        }

        protected override void Stopped()
        {
            foreach (var step in running) step.Cancel();
        }

        bool StartNext()
        {
            running.Clear();
            try
            {
                foreach (var start in steps[next++])
                {
                    var step = start();
                    if (step.Running is { } motion) motion.IsLed = true;
                    running.Add(step);
                    if (IsOver)
                    {
                        step.Cancel();
                        return false;
                    }
                }
            }
            catch (Exception failure) { Fail(failure); }
            return !IsOver;
        }
    }
}
