/*
 * Pairs each contribution with a countdown that withdraws it from the modifier. The subclasses add
 * the contribution first and then call Start, which cancels a running countdown of the same source
 * and begins a new one.
 */
namespace Tavolix.Foundation;

/// <summary>Removes contributions after a while. Adding a source again restarts its countdown; all end when the context is destroyed.</summary>
public abstract class ModifierCountdown(Component context, Action<int> removeModifier)
{
    readonly Dictionary<int, CancellationTokenSource> countdowns = [];

    protected void Start(int source, float duration)
    {
        if (countdowns.Remove(source, out var running)) running.Cancel();
        Run(source, duration).Forget();
    }

    async Task Run(int source, float duration)
    {
        // Linked to the context's life, so its end cancels the wait as well.
        using var countdown = CancellationTokenSource.CreateLinkedTokenSource(context.Life);
        countdowns[source] = countdown;
        // The comparison keeps a cancelled countdown that finishes late from deleting the entry of
        // its successor.
        try { await Wait.Seconds(duration, countdown.Token); }
        finally { if (countdowns.GetValueOrDefault(source) == countdown) countdowns.Remove(source); }
        // Stands after the finally block, so a wait that ends in an exception leaves the
        // contribution in place.
        removeModifier(source);
    }
}

public sealed class ModifierFloatCountdown(Component context, FloatModifierWithRegisteredSource modifier)
    : ModifierCountdown(context, modifier.RemoveModifier)
{
    public void Add(int source, float value, float duration)
    {
        modifier.AddModifier(source, value);
        Start(source, duration);
    }
}

public sealed class ModifierBoolCountdown(Component context, BoolModifierWithRegisteredSource modifier)
    : ModifierCountdown(context, modifier.RemoveModifier)
{
    public void Add(int source, float duration)
    {
        modifier.AddModifier(source);
        Start(source, duration);
    }
}
