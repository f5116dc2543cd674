namespace Tavolix.Stage;

/// <summary>The network of a stage: it reaches the game's servers unless the stage is disconnected, and no other host but this machine.</summary>
sealed class StageNetwork(GameStage stage, Task<string?> servers) : DelegatingHandler(new SocketsHttpHandler { UseProxy = false, AllowAutoRedirect = false })
{
    Task last = Task.CompletedTask;

    /// <summary>Requests take turns, so that the servers see them in the same order in every run.</summary>
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
    {
        var reply = SendAfter(last, request, end);
        last = reply;
        return reply;
    }

    async Task<HttpResponseMessage> SendAfter(Task earlier, HttpRequestMessage request, CancellationToken end)
    {
        await earlier.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        var address = request.RequestUri!;
        bool isForServers = await servers is { } known && new Uri(known).Authority == address.Authority;
        if (isForServers ? stage.IsDisconnected || stage.AreServersDown : !address.IsLoopback)
            throw new HttpRequestException("The network is unreachable");
        return await base.SendAsync(request, end);
    }
}
