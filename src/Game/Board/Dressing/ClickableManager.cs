/*
 * Keeps a table from colliders to clickables, one for each World, which pieces enter and leave by
 * registering and unregistering and which look-ups read. Null arguments and double or missing
 * entries are logged, not thrown.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tavolix.Board;

/// <summary>Finds the clickable behind a box that the pointer has hit.</summary>
public static class ClickableManager
{
    static readonly PerWorld<Dictionary<BoxCollider, IClickable>> clickables = new(() => []);

    static Dictionary<BoxCollider, IClickable> ClickableDic => clickables.Value;

    public static void RegisterClickable(BoxCollider? collider, IClickable? clickable)
    {
        // A second clickable for the same collider is turned away, and the first one stays.
        if (collider is null || clickable is null) Log.Error("Collider or Clickable is null.");
        else if (!ClickableDic.TryAdd(collider, clickable)) Log.Warning("Collider already registered.");
    }

    public static void UnregisterClickable(BoxCollider? collider)
    {
        if (collider is null) Log.Error("Collider is null.");
        else if (!ClickableDic.Remove(collider)) Log.Warning("Collider not found.");
    }

    public static bool TryGetClickable(BoxCollider? collider, [NotNullWhen(true)] out IClickable? clickable)
    {
        clickable = null;
        if (collider is null) Log.Error("Collider is null.");
        // An unregistered collider gives false without a log entry; only null counts as an error.
        return collider is not null && ClickableDic.TryGetValue(collider, out clickable);
    }
}
