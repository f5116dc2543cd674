namespace Tavolix.UiFramework;

/// <summary>A transition that takes no time and changes nothing, unless a subclass gives it a motion.</summary>
public class SimpleTransitionAnimationBehaviour : ITransitionAnimation
{
    public virtual float TotalDuration => 0;

    public virtual Task PlayAsync(Node target, Node? partner, Action<float> progress) => Task.CompletedTask;
}

/// <summary>A transition that switches its window on or off at once.</summary>
public sealed class SimpleTransitionAnimationObject : ITransitionAnimation
{
    public bool ActiveTarget { get; init; }
    public float TotalDuration => 0;

    public static SimpleTransitionAnimationObject CreateInstance(bool activeTarget) => new() { ActiveTarget = activeTarget };

    public Task PlayAsync(Node target, Node? partner, Action<float> progress)
    {
        target.IsActive = ActiveTarget;
        return Task.CompletedTask;
    }
}
