/*
 * Holds named actions and, when an animation reports an event by name, runs the first one that
 * matches; a name without a match is ignored.
 */
namespace Tavolix.Shell;

public readonly record struct MGAnimEventRemoteMethod(string name, Action action);

/// <summary>Relays an animation's events, by name, to their actions.</summary>
public sealed class MGAnimEventRemote : Component
{
    public MGAnimEventRemoteMethod[] methods { get; set; } = [];

    public void RemoteInvoke(string methodName)
    {
        foreach (var method in methods)
        {
            if (method.name != methodName) continue;
            method.action();
            return;
        }
    }
}
