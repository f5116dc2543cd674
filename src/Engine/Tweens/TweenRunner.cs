namespace Tavolix.Engine;

/// <summary>Steps all tweens once a frame, in the order in which they were started.</summary>
public sealed class TweenRunner
{
    readonly List<Motion> motions = [];

    /// <summary>The current world's runner, where new tweens start.</summary>
    public static TweenRunner Current => World.Current.Tweens;

    /// <summary>How many tweens are running.</summary>
    public int Count => motions.Count(static motion => !motion.IsOver);

    public void Step(float scaledSeconds, float unscaledSeconds)
    {
        int known = motions.Count;
        for (int i = 0; i < known; i++)
            if (!motions[i].IsLed) motions[i].Step(motions[i].IsUnscaled ? unscaledSeconds : scaledSeconds);

        // Tweens that a callback has just started show their first value in this frame already, or their objects would flash up in
        // the wrong state. Those that they start in turn wait, so that a chain of empty tweens cannot hold up the frame.
        int started = motions.Count;
        for (int i = known; i < started; i++)
            if (!motions[i].IsLed) motions[i].Step(0);

        Sweep();
    }

    /// <summary>Cancels whatever is tied to that owner.</summary>
    public void CancelAll(IAlive owner)
    {
        for (int i = 0; i < motions.Count; i++)
            if (motions[i].BelongsTo(owner)) motions[i].Cancel();
    }

    internal void Add(Motion motion) => motions.Add(motion);

    void Sweep()
    {
        int kept = 0;
        for (int i = 0; i < motions.Count; i++)
            if (motions[i].IsOver) motions[i].Recycle();
            else motions[kept++] = motions[i];
        motions.RemoveRange(kept, motions.Count - kept);
    }
}
