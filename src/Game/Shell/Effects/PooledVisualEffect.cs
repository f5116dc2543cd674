namespace Tavolix.Shell;

/// <summary>An effect that waits in a pool, plays once when it is asked to, and goes back by itself.</summary>
public abstract class PooledVisualEffect<T> : Component, IPoolAble<T> where T : PooledVisualEffect<T>
{
    TweenHandle visualEffectHandle;
    Action Return => field ??= () => PoolAbleExtension.Despawn((T)this);

    public T OnSpawn() => (T)this;
    public void OnDespawn() { }

    /// <summary>Plays for that time, then returns the effect to its pool. A new call before the end starts the time anew.</summary>
    protected void RunFor(float seconds, Action<float>? update = null)
    {
        visualEffectHandle.TryStop();
        visualEffectHandle = Tween.Run(0f, 1f, seconds, update, owner: this, onDone: Return);
    }
}
