namespace Tavolix.Shell;

/// <summary>A window's way to come or go that consists of several motions.</summary>
/// <param name="feedbacks">Makes the motions for the window that is to move; together they take <paramref name="totalDuration"/>.</param>
public sealed class FeedbackTransitionAnimation(float totalDuration, Func<Node, Sequence> feedbacks) : ITransitionAnimation
{
    public float TotalDuration => totalDuration;

    public async Task PlayAsync(Node target, Node? partner, Action<float> progress)
    {
        _ = feedbacks(target).Run(owner: target);
        await Tween.Run(0f, 1f, totalDuration, progress, owner: target);
    }
}
