using System.Reflection;
using R3;

namespace Tavolix.UiFramework;

/// <summary>Counts what is alive: what a closed window must not add to.</summary>
sealed record Traces(int Objects, int Tweens, int Waits, int Subscriptions, int Listeners)
{
    public static int Nodes => Count(World.Current.Scene) + Count(World.Current.Persistent);

    /// <param name="earlier">The rounds before this one.</param>
    public static Traces Now(List<Traces> earlier)
    {
        // The tracker still knows subscriptions that went with their objects. Collecting is slow, and after one round without growth needless.
        if (Rises(earlier.ConvertAll(round => round.Subscriptions))) GC.Collect();
        int subscriptions = 0;
        ObservableTracker.ForEachActiveTask(_ => subscriptions++);
        return new(Nodes, TweenRunner.Current.Count, World.Current.PendingWaits, subscriptions, hubs.Sum(CountListeners));
    }

    /// <summary>The counts that rose in every round. Others may sway with what the game does by itself, or rise once for a cache.</summary>
    public static IEnumerable<string> Growing(List<Traces> rounds) =>
        from count in typeof(Traces).GetProperties(BindingFlags.Public | BindingFlags.Instance)
        let values = rounds.ConvertAll(round => (int)count.GetValue(round)!)
        where Rises(values)
        select $"{count.Name} pile up: {string.Join(", ", values)}";

    static bool Rises(List<int> values) => values.Zip(values.Skip(1)).All(step => step.Second > step.First);

    static int Count(Node node)
    {
        int count = 1 + node.Components.Length;
        foreach (var child in node.Children) count += Count(child);
        return count;
    }

    // Wherever code can leave a handler behind: static delegates, kept plainly or for each world.
    static readonly MemberInfo[] hubs = [.. new[] { typeof(Launcher), typeof(Traces) }
        .SelectMany(type => type.Assembly.GetTypes())
        .Where(type => !type.ContainsGenericParameters && !type.Name.StartsWith('<'))
        .SelectMany(type => type.GetMembers(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
        .Where(member => typeof(Delegate).IsAssignableFrom(member switch
        {
            FieldInfo { IsInitOnly: false } field => field.FieldType,
            PropertyInfo { PropertyType.IsByRef: true } property => property.PropertyType.GetElementType(),
            _ => null,
        }))];

    static int CountListeners(MemberInfo hub)
    {
        object? handlers = hub is FieldInfo field ? field.GetValue(null) : ((PropertyInfo)hub).GetValue(null);
        return ((Delegate?)handlers)?.GetInvocationList().Length ?? 0;
    }
}
