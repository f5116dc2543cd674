namespace Tavolix.UiFramework;

public sealed class FadeAnimation(float from, float to, float seconds) : ITransitionAnimation
{
    public Task PlayAsync(Node target, Node? partner, Action<float> progress)
    {
        var group = target.GetOrAdd<Group>();
        return Tween.Run(from, to, seconds, alpha => group.Alpha = alpha, owner: target).Task;
    }
}
