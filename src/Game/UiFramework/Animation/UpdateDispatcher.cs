namespace Tavolix.UiFramework;

public interface IUpdatable
{
    void Update(float deltaTime);
}

/// <summary>Turns a frame's seconds into those that one target is to advance by.</summary>
public delegate float CalcDeltaTime(float deltaTime);

public enum DeltaTimeType { Unscaled, Timescaled }

/// <summary>Steps all registered targets once a frame, in the order of their registration. It outlives scenes.</summary>
public sealed class UpdateDispatcher : Component
{
    static readonly PerWorld<UpdateDispatcher> instance =
        new(() => new Node(nameof(UpdateDispatcher), World.Current.Persistent).Add<UpdateDispatcher>());

    // Replaced on each change, so that a target may register and unregister from inside its step.
    (IUpdatable Target, CalcDeltaTime? Calc)[] targets = [];

    public static UpdateDispatcher Instance => instance.Value;
    public DeltaTimeType DeltaTimeType { get; private set; }

    public void SetDeltaTime(DeltaTimeType type) => DeltaTimeType = type;

    public void Register(IUpdatable target, CalcDeltaTime? calcDeltaTime = null)
    {
        ArgumentNullException.ThrowIfNull(target);
        targets = [.. targets, (target, calcDeltaTime)];
    }

    public void Unregister(IUpdatable target)
    {
        int at = Array.FindIndex(targets, entry => entry.Target == target);
        if (at >= 0) targets = [.. targets[..at], .. targets[(at + 1)..]];
    }

    protected override void OnFrame()
    {
        float seconds = DeltaTimeType == DeltaTimeType.Timescaled ? Time.Delta : Time.UnscaledDelta;
        foreach (var (target, calc) in targets) target.Update(calc?.Invoke(seconds) ?? seconds);
    }
}

public static class AnimationUpdateDeltaTime
{
    public static DeltaTimeType Get() => UpdateDispatcher.Instance.DeltaTimeType;
    public static void Set(DeltaTimeType type) => UpdateDispatcher.Instance.SetDeltaTime(type);
}
