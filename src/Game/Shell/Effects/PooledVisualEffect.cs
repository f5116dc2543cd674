namespace Tavolix.Shell;

/// <summary>An effect that waits in a pool, plays once when it is asked to, and goes back by itself.</summary>
public abstract class PooledVisualEffect<T> : Component, IPoolAble<T> where T : PooledVisualEffect<T>
{
    TweenHandle visualEffectHandle;
    Action Return => field ??= () => PoolAbleExtension.Despawn((T)this);

    public T OnSpawn() => (T)this;
    public void OnDespawn() { }

    /// <summary>Started again before its end, it has its whole time once more and goes back once.</summary>
    protected void RunFor(float seconds, Action<float>? update = null)
    {
        visualEffectHandle.TryStop();
        visualEffectHandle = Tween.Run(0f, 1f, seconds, update, owner: this, onDone: Return);
    }
}
