using System.Collections.Concurrent;
using System.Reflection;

namespace Tavolix.Engine;

/// <summary>
/// Behaviour on a <see cref="Engine.Node"/>. Hooks, in the order of a life: <see cref="OnCreated"/> inside the creating
/// call (or when its node first becomes active), <see cref="OnEnabled"/>, <see cref="OnFirstRun"/> before the first
/// frame step, <see cref="OnFrame"/> and <see cref="OnFrameEnd"/> each frame, <see cref="OnDisabled"/>, <see cref="OnDestroyed"/>.
/// </summary>
public abstract partial class Component : IAlive
{
    bool isEnabled = true;
    bool isRunning;
    CancellationTokenSource? life;

    public Node Node { get; internal set; } = null!;
    public bool IsDestroyed { get; private set; }
    internal bool IsCreated { get; private set; }
    internal bool HasFirstRun { get; set; }
    internal Hooks Steps => Hooks.Of(GetType());

    /// <summary>Whether it is enabled and its node is active in the tree.</summary>
    public bool IsRunning => isRunning;

    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            isEnabled = value;
            if (IsCreated) FollowNode();
        }
    }

    /// <summary>A token that is cancelled when the component is destroyed; pass it to waits and tasks.</summary>
    public CancellationToken Life
    {
        get
        {
            if (IsDestroyed) return new CancellationToken(true);
            return (life ??= new CancellationTokenSource()).Token;
        }
    }

    public T? Get<T>() where T : class => Node.Get<T>();
    public T Add<T>() where T : Component, new() => Node.Add<T>();

    /// <summary>Removes this component alone, at the end of the frame.</summary>
    public void Destroy() => Node.World.Destroy(this);

    protected virtual void OnCreated() { }
    protected virtual void OnEnabled() { }
    protected virtual void OnFirstRun() { }
    protected virtual void OnFrame() { }
    protected virtual void OnFrameEnd() { }
    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }

    internal void RunFirst() => OnFirstRun();
    internal void RunFrame() => OnFrame();
    internal void RunFrameEnd() => OnFrameEnd();

    /// <summary>Calls the hooks that are due after the component or its node was switched on or off.</summary>
    internal void FollowNode()
    {
        if (IsDestroyed) return;
        if (!IsCreated)
        {
            if (!Node.IsActiveInTree) return;
            IsCreated = true;
            Guard(OnCreated, nameof(OnCreated));
        }

        bool run = isEnabled && Node.IsActiveInTree && !IsDestroyed;
        if (run == isRunning) return;
        isRunning = run;
        if (run)
        {
            Node.World.Loop.Add(this);
            Guard(OnEnabled, nameof(OnEnabled));
        }
        else
        {
            Node.World.Loop.Remove(this);
            Guard(OnDisabled, nameof(OnDisabled));
        }
    }

    internal void Die()
    {
        if (IsDestroyed) return;
        if (isRunning)
        {
            isRunning = false;
            Node.World.Loop.Remove(this);
            Guard(OnDisabled, nameof(OnDisabled));
        }
        IsDestroyed = true;
        if (IsCreated) Guard(OnDestroyed, nameof(OnDestroyed));
        life?.Cancel();
        life?.Dispose();
    }

    // One component's fault must not keep the others from their hooks.
    void Guard(Action hook, string name)
    {
        try { hook(); }
        catch (Exception failure) { Log.Error(failure, $"{GetType().Name}.{name}"); }
    }

    /// <summary>The hooks that a type overrides, so that a frame calls no empty ones.</summary>
    internal sealed record Hooks(int Order, bool Frame, bool FrameEnd)
    {
        static readonly ConcurrentDictionary<Type, Hooks> known = new();

        public static Hooks Of(Type type) => known.GetOrAdd(type, static type => new Hooks(
            type.GetCustomAttribute<ScriptOrderAttribute>()?.Order ?? 0,
            Overrides(type, nameof(OnFrame)), Overrides(type, nameof(OnFrameEnd))));

        static bool Overrides(Type type, string hook) =>
            type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic, Type.EmptyTypes)!.DeclaringType != typeof(Component);
    }
}
