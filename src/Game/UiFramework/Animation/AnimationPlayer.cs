namespace Tavolix.UiFramework;

/// <summary>A hand-written animation that can be put at any point of its time.</summary>
public interface IAnimation
{
    float Delay { get; }
    float Duration { get; }
    void Setup();
    /// <param name="time">Seconds from its start, the delay included.</param>
    void SetTime(float time);
}

/// <summary>Advances one animation while it plays, and stops at its end. <see cref="UpdateDispatcher"/> steps it.</summary>
public sealed class AnimationPlayer : IUpdatable
{
    public IAnimation Animation { get; private set; } = null!;
    public bool IsPlaying { get; private set; }
    public float Time { get; private set; }
    public bool IsFinished => Time >= Total;
    /// <summary>Kept for the owner; the player does not use it.</summary>
    public CancellationTokenSource? CancellationTokenSource { get; private set; }

    float Total => Animation.Delay + Animation.Duration;

    public void Initialize(IAnimation animation, CancellationTokenSource? cancellationTokenSource = null)
    {
        Animation = animation;
        IsPlaying = false;
        CancellationTokenSource = cancellationTokenSource;
        animation.Setup();
        Reset();
    }

    public void Play() => IsPlaying = true;
    public void Stop() => IsPlaying = false;
    public void Reset() => SetTime(0);

    public void SetTime(float time)
    {
        Time = Math.Clamp(time, 0, Total);
        Animation.SetTime(Time);
        if (IsFinished) Stop();
    }

    public void Update(float deltaTime)
    {
        if (IsPlaying) SetTime(Time + deltaTime);
    }
}
