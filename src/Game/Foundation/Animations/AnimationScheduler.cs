namespace Tavolix.Foundation;

/// <summary>Starts animations and sees to it that they move on.</summary>
public interface IAnimationScheduler
{
    AnimationHandle Schedule(ref AnimationBuilder builder);
}

public static class AnimationScheduler
{
    /// <summary>Plays them in game time.</summary>
    public static IAnimationScheduler Update { get; } = new AnimationDefaultScheduler();

    static readonly PerWorld<IAnimationScheduler> defaultScheduler = new(() => Update);

    /// <summary>Serves every builder that names no other.</summary>
    public static ref IAnimationScheduler DefaultScheduler => ref defaultScheduler.Value;
}

sealed class AnimationDefaultScheduler : IAnimationScheduler
{
    public AnimationHandle Schedule(ref AnimationBuilder builder) => AnimationDefaultUpdate.Instance.Runner.Schedule(ref builder);
}
