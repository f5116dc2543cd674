/*
 * Keeps all running animations packed side by side and moves them on by one time step. Schedule
 * turns a builder's settings into a state and a target and returns a handle that names them by id
 * and version. Update steps the entries, marks the ended ones as Disposed and removes them after
 * the pass. Between steps, handles read and change entries through Knows, State and Target.
 */
namespace Tavolix.Foundation;

/// <summary>Moves many short animations on together, without allocating while they play.</summary>
public sealed class AnimationRunner : IAnimationScheduler
{
    readonly SparseSetDual<AnimationState, AnimationTarget> animations = new(SparseIndex.DefaultCapacity);

    public int Count => animations.Count;

    public AnimationHandle Schedule(ref AnimationBuilder builder)
    {
        // Read before an id is taken: a spent builder throws here and leaves no half-filled entry
        // behind.
        var settings = builder.Buffer;
        animations.CreateEmptyRef(out int index, out _);
        animations.GetRef1(index) = new AnimationState(settings, index);
        animations.GetRef2(index) = new AnimationTarget(settings);
        return new AnimationHandle(this, index, animations.GetVersion(index));
    }

    // Calls may start further animations, which move the store to another place: look each one up again after a call.
    public void Update(float time)
    {
        // Animations started by a call during the pass land behind this count and take their first
        // step in the next Update.
        int known = animations.Count;
        try
        {
            for (int i = 0; i < known; i++) Step(i, time);
        }
        finally
        {
            // Backwards, because Remove fills the gap with the last entry: with places 0 and 2
            // over out of three, 2 goes first, then 0 receives the entry of place 1, which was
            // already checked. The finally block clears ended entries even when a call throws.
            for (int i = known - 1; i >= 0; i--)
                if (StateAt(i) is { Status: AnimationStatus.Disposed } over) animations.Remove(over.SparseIndex);
        }
    }

    void Step(int i, float time)
    {
        var target = animations.GetSpan2()[i];
        ref var state = ref StateAt(i);
        if (target.Sprite.IsDestroyed) state.Status = AnimationStatus.Canceled;
        if (state.Status == AnimationStatus.Canceled)
        {
            // Set before the call, so that the handle no longer knows the animation while the call
            // runs.
            state.Status = AnimationStatus.Disposed;
            target.OnCancel?.Invoke();
            return;
        }
        state.Update(time);
        var (last, current) = (state.LastFrameIndex, state.CurrentFrameIndex);
        if (last != current)
        {
            target.Sprite.Picture = target.Frames[current];
            // Runs the calls of the frames left behind, wrapping at the end: from 3 to 1 of five
            // frames it takes 3, 4 and 0.
            for (int frame = Math.Max(last, 0); frame != current; frame = (frame + 1) % target.Frames.Length)
                if (frame < target.OnFrame.Length) target.OnFrame[frame]?.Invoke();
        }
        // Looked up anew, since a frame call may have cancelled the animation; its cancel call
        // then follows in the next step.
        if (StateAt(i).Status != AnimationStatus.Completed) return;
        StateAt(i).Status = AnimationStatus.Disposed;
        target.OnComplete?.Invoke();
    }

    ref AnimationState StateAt(int place) => ref animations.GetSpan1()[place];

    /// <summary>
    /// The order matters, as GetVersion throws for an id that is not in use. The version keeps an
    /// old handle away from a later animation with the same id.
    /// </summary>
    internal bool Knows(int index, uint version) =>
        animations.ContainsSparseIndex(index) && animations.GetVersion(index) == version && State(index).Status != AnimationStatus.Disposed;

    internal ref AnimationState State(int index) => ref animations.GetRef1(index);
    internal ref AnimationTarget Target(int index) => ref animations.GetRef2(index);
}

/// <summary>Moves animations on with the game's time.</summary>
public sealed class AnimationDefaultUpdate : Singleton<AnimationDefaultUpdate>
{
    public AnimationRunner Runner { get; } = new();

    protected override void OnCreated()
    {
        base.OnCreated();
        Node.SetParent(Node.World.Persistent);
    }

    protected override void OnFrame() => Runner.Update(Time.Delta);
}
