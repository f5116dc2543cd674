namespace Tavolix.Foundation;

/// <summary>What a cancelled token does to an awaited animation, and to whoever waits.</summary>
public enum CancelBehaviour { CancelAndCancelAwait, CompleteAndCancelAwait, CancelAwait, Cancel, Complete }

/// <summary>A started animation. Safe to keep after its end; so is <see cref="None"/>, which never names one.</summary>
public readonly record struct AnimationHandle(AnimationRunner? Runner, int Index, uint Version)
{
    public static AnimationHandle None => default;

    bool IsKnown => Runner?.Knows(Index, Version) == true;

    public AnimationState State => IsKnown ? Runner!.State(Index) : default;
    public AnimationStatus Status => State.Status;
    public int CompletedLoops => State.CompletedLoops;
    public int CurrentFrameIndex => Math.Max(0, State.CurrentFrameIndex);
    public float Progress => State.Progress;
    public float TimeInProgress => State.TimeInProgress;

    public float TimeSinceStart
    {
        get => State.TimeSinceStart;
        set
        {
            if (IsKnown) Runner!.State(Index).TimeSinceStart = value;
        }
    }

    public float PlaybackSpeed
    {
        get => State.PlaybackSpeed;
        set
        {
            if (IsKnown) Runner!.State(Index).PlaybackSpeed = value;
        }
    }

    public AnimationStatus GetStatus() => Status;
    public bool IsPlaying() => Status == AnimationStatus.Playing;
    public bool IsActive() => Status is AnimationStatus.Scheduled or AnimationStatus.Playing;

    /// <summary>Cancels the animation: the next step removes it and runs its cancel call.</summary>
    public bool TryCancel() => TrySet(AnimationStatus.Canceled);

    /// <summary>Completes the animation: the next step ends it and runs its end call.</summary>
    public bool TryComplete() => TrySet(AnimationStatus.Completed);

    public void Cancel() => TryCancel();
    public void Complete() => TryComplete();

    bool TrySet(AnimationStatus status)
    {
        if (!IsKnown) return false;
        Runner!.State(Index).Status = status;
        return true;
    }

    /// <summary>Done when the animation has ended; cancelled when the animation is.</summary>
    public async Task ToAwaitable(CancellationToken cancellationToken = default, CancelBehaviour behaviour = default)
    {
        if (!IsActive()) return;
        var handle = this;
        var end = new TaskCompletionSource();
        ref var target = ref Runner!.Target(Index);
        target = target with { OnComplete = target.OnComplete + Completed, OnCancel = target.OnCancel + Canceled };
        using var registration = cancellationToken.Register(() =>
        {
            if (behaviour is CancelBehaviour.CancelAwait) Canceled();
            else if (behaviour is CancelBehaviour.Complete or CancelBehaviour.CompleteAndCancelAwait) handle.Complete();
            else handle.Cancel();
        });
        cancellationToken.ThrowIfCancellationRequested();
        await end.Task;

        void Canceled() => end.TrySetCanceled(CancellationToken.None);

        void Completed()
        {
            if (cancellationToken.IsCancellationRequested && behaviour is not (CancelBehaviour.Cancel or CancelBehaviour.Complete)) Canceled();
            else end.TrySetResult();
        }
    }
}
