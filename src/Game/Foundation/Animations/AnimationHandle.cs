namespace Tavolix.Foundation;

/// <summary>A started animation. Safe to keep after its end; so is <c>default</c>, which never names one.</summary>
public readonly record struct AnimationHandle(AnimationRunner? Runner, int Index, uint Version)
{
    bool IsKnown => Runner?.Knows(Index, Version) == true;

    public AnimationState State => IsKnown ? Runner!.State(Index) : default;
    public AnimationStatus Status => State.Status;

    public float PlaybackSpeed
    {
        get => State.PlaybackSpeed;
        set
        {
            if (IsKnown) Runner!.State(Index).PlaybackSpeed = value;
        }
    }

    public bool IsActive() => Status is AnimationStatus.Scheduled or AnimationStatus.Playing;

    /// <summary>It goes in the next step, and its cancel call runs.</summary>
    public bool TryCancel() => TrySet(AnimationStatus.Canceled);

    /// <summary>It ends in the next step, and its end call runs.</summary>
    public bool TryComplete() => TrySet(AnimationStatus.Completed);

    bool TrySet(AnimationStatus status)
    {
        if (!IsKnown) return false;
        Runner!.State(Index).Status = status;
        return true;
    }

    /// <summary>Done when the animation has ended. A cancelled token cancels the animation, and whoever waits hears of it.</summary>
    public async Task ToAwaitable(CancellationToken cancellationToken = default)
    {
        if (!IsActive()) return;
        var (handle, end) = (this, new TaskCompletionSource());
        ref var target = ref Runner!.Target(Index);
        target = target with { OnComplete = target.OnComplete + end.SetResult, OnCancel = target.OnCancel + end.SetCanceled };
        using var cancelled = cancellationToken.Register(() => handle.TryCancel());
        await end.Task;
    }
}
