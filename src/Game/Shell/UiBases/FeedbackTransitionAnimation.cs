namespace Tavolix.Shell;

/// <summary>An enter or exit animation made of a sequence of tweens.</summary>
/// <param name="feedbacks">Makes the motions for the window that is to move; together they take <paramref name="totalDuration"/>.</param>
public sealed class FeedbackTransitionAnimation(float totalDuration, Func<Node, Sequence> feedbacks) : ITransitionAnimation
{
    TweenHandle sequence, report;

    public float TotalDuration => totalDuration;

    public async Task PlayAsync(Node target, Node? partner, Action<float> progress)
    {
        sequence = feedbacks(target).Run(owner: target);
        report = Tween.Run(0f, 1f, totalDuration, progress, owner: target);
        await Tween.Run(0f, 1f, totalDuration, owner: target);
    }

    /// <summary>Stops the motions and the progress reports of the latest play, which still ends at its time.</summary>
    public void Stop()
    {
        sequence.TryStop();
        report.TryStop();
    }
}
