/*
 * Wraps SimplePool so that a component hears when it is taken and given back; SimplePool itself
 * calls neither hook.
 */
using System.Numerics;

namespace Tavolix.Foundation;

/// <summary>A pooled component that wants to know when it is taken and given back.</summary>
public interface IPoolAble<T>
{
    T OnSpawn();
    void OnDespawn();
}

public static class PoolAbleExtension
{
    public static T Spawn<T>(this Template template, Vector3 position = default, Quaternion? rotation = null, Node? parent = null)
        where T : Component, IPoolAble<T>
    {
        var copy = SimplePool.Spawn<T>(template, position, rotation, parent);
        // Runs once the copy is placed and active; its return value is not used.
        copy.OnSpawn();
        return copy;
    }

    public static void Despawn<T>(this T poolAble) where T : Component, IPoolAble<T>
    {
        // Runs before the pool hides and moves the node.
        poolAble.OnDespawn();
        SimplePool.DeSpawn(poolAble.Node);
    }

    public static bool IsActive<T>(this T poolAble) where T : Component, IPoolAble<T> => poolAble.Node.IsActive;
}
