namespace Tavolix.Foundation;

public enum AnimationStatus : byte { None, Scheduled, Delayed, Playing, Completed, Canceled, Disposed }

/// <summary>The progress of one animation, as plain numbers that lie side by side for all that play.</summary>
public struct AnimationState
{
    const int NoFrameYet = -1;

    internal int SparseIndex;
    public AnimationStatus Status;
    public int SpriteCount, Loops, CompletedLoops, CurrentFrameIndex, LastFrameIndex;
    public float PlaybackSpeed, FrameRate, TimeSinceStart, TimeInProgress;
    /// <summary>In the running loop, from 0 to 1.</summary>
    public float Progress;

    internal AnimationState(AnimationBuffer settings, int sparseIndex)
    {
        SparseIndex = sparseIndex;
        Status = AnimationStatus.Scheduled;
        SpriteCount = settings.SpriteFrames!.Length;
        Loops = settings.Loops;
        PlaybackSpeed = settings.PlaybackSpeed;
        FrameRate = settings.FrameRate;
        CurrentFrameIndex = LastFrameIndex = NoFrameYet;
    }

    readonly float LoopSeconds => (SpriteCount - 1) / FrameRate;

    /// <summary>The last frame is shown when the loop ends. One step ends at most one loop.</summary>
    internal void Update(float time)
    {
        if (Status == AnimationStatus.Scheduled) Status = AnimationStatus.Playing;
        TimeSinceStart += Math.Max(time, 0);
        TimeInProgress += PlaybackSpeed * time;
        Progress = TimeInProgress / LoopSeconds;
        if (Progress >= 1)
        {
            if (++CompletedLoops < Loops || Loops < 0)
            {
                TimeInProgress -= LoopSeconds;
                Progress = TimeInProgress / LoopSeconds;
            }
            else Status = AnimationStatus.Completed;
        }
        LastFrameIndex = CurrentFrameIndex;
        CurrentFrameIndex = (int)Math.Clamp(Progress * (SpriteCount - 1), 0, SpriteCount - 1);
    }
}

/// <summary>The object that an animation works on.</summary>
readonly record struct AnimationTarget(Sprite Sprite, Picture[] Frames, Action?[] OnFrame, Action? OnComplete, Action? OnCancel)
{
    public AnimationTarget(AnimationBuffer settings)
        : this(settings.SpriteTarget!, settings.SpriteFrames!, settings.OnFrame, settings.OnComplete, settings.OnCancel) { }
}
