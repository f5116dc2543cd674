namespace Tavolix.Servers;

/// <summary>The servers inside a game's own process, on a free loopback port. Their address can be handed out before they start.</summary>
public sealed class BuiltInServers(ServerOptions options) : IDisposable
{
    readonly TaskCompletionSource<string?> address = new(TaskCreationOptions.RunContinuationsAsynchronously);
    Task<ServerHost?>? host;

    /// <summary>Completes once they listen; null when they could not start, and the game plays without them.</summary>
    public Task<string?> Address => address.Task;

    /// <summary>Returns at once. Further calls do nothing.</summary>
    public void Start() => host ??= Task.Run(async () =>
    {
        ServerHost? started = null;
        try { started = await ServerHost.Start(options); }
        catch (Exception failure) { options.OnFailure(failure); }
        address.TrySetResult(started?.Address);
        return started;
    });

    /// <summary>Returns when the database is closed, so that its folder may be deleted or opened again.</summary>
    public void Dispose()
    {
        address.TrySetResult(null);
        if (host is not { } stopping) return;
        host = Task.FromResult<ServerHost?>(null);
#pragma warning disable RS0030 // Stopping needs nothing of the game's thread, so to block that thread cannot deadlock.
        Task.Run(async () => await ((await stopping)?.DisposeAsync() ?? default)).Wait();
#pragma warning restore RS0030
    }
}
