namespace Tavolix.Foundation;

/// <summary>A manager of which the scene has one: found, or made when it is first asked for.</summary>
public abstract class Singleton<T> : CachedComponent where T : Component, new()
{
    public static T Instance => TheOne<T>.Instance;

    /// <summary>The first of a kind stays; every later one takes its object away again.</summary>
    protected override void OnCreated()
    {
        if (Instance != this) Node.Destroy();
    }
}

/// <summary>A singleton made on demand, for long-lived services whose work ends with them.</summary>
public abstract class DDOLSingleton<T> : AwaitableCachedComponent where T : Component, new()
{
    public static T Instance => TheOne<T>.Instance;

    protected override void OnCreated()
    {
        if (Instance != this) Node.Destroy();
    }
}

static class TheOne<T> where T : Component, new()
{
    static readonly PerWorld<T?> instance = new(() => null);

    /// <summary>Nothing while the game quits: whoever cleans up then must not bring managers back to life.</summary>
    public static T Instance
    {
        get
        {
            if (!instance.Value.IsMissing()) return instance.Value;
            var world = World.Current;
            if (world.IsQuitting) return null!;
            instance.Value = world.Find<T>();
            // The new component asks for this property while it is being created. World.Find then returns that component, so no second one is made.
            return instance.Value ??= new Node($"{typeof(T).FullName} (Singleton)", world.Scene).Add<T>();
        }
    }
}

/// <summary>A singleton that is never made on demand. The last one created counts; earlier ones stay.</summary>
public abstract class SingletonComponent<T> : Component where T : Component
{
    static readonly PerWorld<T?> current = new(() => null);

    /// <summary>Keeps the object when another scene is loaded.</summary>
    public bool isDontDestroy;

    public static T? Instance => current.Value.IsMissing() ? null : current.Value;
    public static T? instance => Instance;
    public static bool Exists() => Instance is not null;

    protected override void OnCreated()
    {
        current.Value = (T)(Component)this;
        if (isDontDestroy) Node.SetParent(Node.World.Persistent);
    }
}

/// <summary>A singleton that is never made on demand. While one exists, a second one is destroyed.</summary>
public abstract class MonoSingleton<T> : Component where T : Component
{
    static readonly PerWorld<T?> current = new(() => null);

    public static T? Instance => current.Value.IsMissing() ? null : current.Value;
    public static bool IsExistInstance => Instance is not null;

    protected override void OnCreated()
    {
        if (IsExistInstance) Node.Destroy();
        else current.Value = (T)(Component)this;
    }
}
