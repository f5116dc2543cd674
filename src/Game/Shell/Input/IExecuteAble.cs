/*
 * Wraps handlers as queue entries that the runner awaits: a plain action has finished when Execute
 * returns, while a task holds the queue until it ends.
 */
namespace Tavolix.Shell;

/// <summary>Something the player asked for, waiting its turn in the <see cref="ActionExecuteRunner"/>.</summary>
public interface IExecuteAble
{
    /// <summary>
    /// Each emptying of the queue starts with a bar of -1: after a 0 has run, another 0 is dropped,
    /// but a 1 still runs.
    /// </summary>
    int Priority { get; }
    Task Execute();
}

public sealed class PlayerAction(int priority, Action action) : IExecuteAble
{
    public int Priority => priority;

    public Task Execute()
    {
        action();
        return Task.CompletedTask;
    }
}

public sealed class PlayerToggleAction(int priority, Action<bool> action, bool value) : IExecuteAble
{
    public int Priority => priority;
    public bool Value => value;

    public Task Execute()
    {
        action(value);
        return Task.CompletedTask;
    }
}

public sealed class PlayerTask(int priority, Func<Task> task) : IExecuteAble
{
    public int Priority => priority;
    public Task Execute() => task();
}
