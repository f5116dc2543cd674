namespace Tavolix.Servers;

/// <summary>The servers inside a game's own process, on a free loopback port. Their address can be handed out before they start.</summary>
public sealed class BuiltInServers(ServerOptions options) : IDisposable
{
    readonly TaskCompletionSource<string?> address = new(TaskCreationOptions.RunContinuationsAsynchronously);
    Task<ServerHost?>? host;
    Task? closing;

    /// <summary>Completes once they listen; null when they could not start, and the game plays without them.</summary>
    public Task<string?> Address => address.Task;

    /// <summary>The longest that <see cref="Dispose"/> waits: a database that another program has locked is hard to close.</summary>
    public TimeSpan ClosingLimit { get; set; } = Timeout.InfiniteTimeSpan;

    /// <summary>Returns at once. Further calls do nothing.</summary>
    public void Start() => host ??= Task.Run(async () =>
    {
        ServerHost? started = null;
        try { started = await ServerHost.Start(options); }
        catch (Exception failure) { options.OnFailure(failure); }
        address.TrySetResult(started?.Address);
        return started;
    });

    /// <summary>
    /// Returns when the database is closed, so that its folder may be deleted or opened again. After <see cref="ClosingLimit"/> the rest
    /// is left to threads that do not keep the process alive. What was answered is stored by then.
    /// </summary>
    public void Dispose()
    {
        address.TrySetResult(null);
        if (host is null) return;
        closing ??= Task.Run(async () => await ((await host)?.DisposeAsync() ?? default));
        closing.Wait(ClosingLimit);   // it needs nothing of the game's thread, so to block that thread cannot deadlock
    }
}
