namespace Tavolix.Foundation;

public static class AAnimation
{
    /// <summary>A new animation of pictures: 30 a second, once, unless told otherwise.</summary>
    public static AnimationBuilder Create() => AnimationBuilder.Rent();
}

/// <summary>The settings of an animation that has not started yet. Copies share them, and all are spent when one starts.</summary>
public readonly struct AnimationBuilder : IDisposable
{
    [ThreadStatic] static Stack<AnimationBuffer>? spare;

    readonly AnimationBuffer? buffer;
    readonly ushort version;

    AnimationBuilder(AnimationBuffer buffer)
    {
        this.buffer = buffer;
        version = buffer.Version;
    }

    internal static AnimationBuilder Rent() => new(spare is not null && spare.TryPop(out var buffer) ? buffer : new AnimationBuffer());

    internal AnimationBuffer Buffer => buffer?.Version == version
        ? buffer
        : throw new InvalidOperationException("AnimationBuilder is either not initialized or has already been used.");

    /// <exception cref="InvalidOperationException">The builder is spent.</exception>
    public void CheckBuffer() => _ = Buffer;

    public AnimationBuilder WithSpriteFrames(Picture[] spriteFrames) { Buffer.SpriteFrames = spriteFrames; return this; }
    public AnimationBuilder WithSpriteTarget(Sprite spriteTarget) { Buffer.SpriteTarget = spriteTarget; return this; }
    public AnimationBuilder WithFrameRate(float frameRate) { Buffer.FrameRate = frameRate; return this; }
    public AnimationBuilder WithPlaybackSpeed(float playbackSpeed) { Buffer.PlaybackSpeed = playbackSpeed; return this; }
    /// <summary>Below 0 it plays without end.</summary>
    public AnimationBuilder WithLoop(int loops) { Buffer.Loops = loops; return this; }
    public AnimationBuilder WithOnComplete(Action onComplete) { Buffer.OnComplete = onComplete; return this; }
    public AnimationBuilder WithOnCancel(Action onCancel) { Buffer.OnCancel = onCancel; return this; }
    /// <summary>Sets what moves the animation on, in place of the game's own time.</summary>
    public AnimationBuilder WithScheduler(IAnimationScheduler scheduler) { Buffer.Scheduler = scheduler; return this; }

    /// <summary>Runs when that frame is left or skipped; one call a frame.</summary>
    public AnimationBuilder WithOnFrame(int frame, Action onFrame)
    {
        var calls = Buffer.OnFrame;
        if (frame >= calls.Length) Array.Resize(ref calls, frame + 1);
        calls[frame] = onFrame;
        Buffer.OnFrame = calls;
        return this;
    }

    public AnimationHandle Bind(Picture[] spriteFrames, Sprite spriteTarget) =>
        WithSpriteFrames(spriteFrames).WithSpriteTarget(spriteTarget).PlayWithoutBind();

    /// <summary>Starts with the frames and the target that are already set.</summary>
    public AnimationHandle PlayWithoutBind() => ScheduleAnimation();

    public AnimationHandle ScheduleAnimation()
    {
        if (Buffer is not { SpriteTarget: not null, SpriteFrames.Length: > 0 })
            throw new InvalidOperationException("An animation needs pictures and a sprite that shows them.");
        var builder = this;
        var handle = (Buffer.Scheduler ?? AnimationScheduler.DefaultScheduler).Schedule(ref builder);
        Dispose();
        return handle;
    }

    /// <summary>Gives the settings back; a spent builder has none.</summary>
    public void Dispose()
    {
        if (buffer?.Version != version) return;
        buffer.Reset();
        // Once its versions are used up, a buffer is not used again: counting anew would match what an old builder still holds.
        if (buffer.Version < ushort.MaxValue) (spare ??= new()).Push(buffer);
    }
}

sealed class AnimationBuffer
{
    public ushort Version { get; private set; }
    public Sprite? SpriteTarget;
    public Picture[]? SpriteFrames;
    public float PlaybackSpeed = 1, FrameRate = 30;
    public int Loops = 1;
    public Action?[] OnFrame = [];
    public Action? OnComplete, OnCancel;
    public IAnimationScheduler? Scheduler;

    public void Reset()
    {
        Version++;
        SpriteTarget = null;
        SpriteFrames = null;
        OnFrame = [];
        OnComplete = null;
        OnCancel = null;
        Scheduler = null;
        PlaybackSpeed = 1;
        FrameRate = 30;
        Loops = 1;
    }
}
