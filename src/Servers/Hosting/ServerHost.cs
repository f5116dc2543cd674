using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Tavolix.Servers;

/// <param name="Folder">Holds the database and the files that are served. It is made if it is missing.</param>
public sealed record ServerOptions(string Folder)
{
    /// <summary>Port 0 takes a free one.</summary>
    public string Urls { get; init; } = "http://127.0.0.1:0";

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>A new database gets no residents.</summary>
    public bool Empty { get; init; }

    /// <summary>Told of the servers' own failures, on any thread. Refused requests are none.</summary>
    public Action<Exception> OnFailure { get; init; } = Console.Error.WriteLine;
}

/// <summary>The running servers: game commands, REST paths and plain reads on one port, over one database.</summary>
public sealed class ServerHost : IAsyncDisposable
{
    readonly ServerOptions options;
    readonly WebApplication web;

    ServerHost(ServerOptions options, Database database)
    {
        this.options = options;
        Database = database;

        var builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = AppContext.BaseDirectory });
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.AddServerHeader = false).UseUrls(options.Urls);
        builder.Services.AddRoutingCore().AddSingleton<IHostLifetime, NoSignals>();
        web = builder.Build();
        web.Use(Guard);
        new CommandEndpoints(database, options).Map(web);
        new RestEndpoints(database, options.Clock).Map(web);
        new PlainReads(options.Folder).Map(web);
    }

    /// <summary>Without a closing slash.</summary>
    public string Address => web.Urls.First();

    internal Database Database { get; }

    /// <summary>Completes once the servers listen. None of the work is done on the caller's thread.</summary>
    public static Task<ServerHost> Start(ServerOptions options) => Task.Run(async () =>
    {
        var database = new Database(options.Folder, whenNew: db =>
        {
            if (!options.Empty) Settlement.Found(db, options.Folder, options.Clock.Now());
        }, options.OnFailure);
        try
        {
            var host = new ServerHost(options, database);
            await host.web.StartAsync();
            return host;
        }
        catch
        {
            database.Dispose();
            throw;
        }
    });

    public async ValueTask DisposeAsync()
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(1));
        await web.StopAsync(patience.Token).ConfigureAwait(false);
        await web.DisposeAsync().ConfigureAwait(false);
        Database.Dispose();
    }

    /// <summary>Dates each reply by our clock, which games take as trusted time, and answers a failure of ours with HTTP 500.</summary>
    async Task Guard(HttpContext http, RequestDelegate next)
    {
        http.Response.Headers.Date = options.Clock.GetUtcNow().ToString("r");
        // Browsers name a page's origin with whatever it sends, and no page is a client of ours.
        if (http.Request.Headers.Origin.Count > 0)
        {
            await Envelope.Refuse(http, StatusCodes.Status403Forbidden, "Web pages are not answered");
            return;
        }
        try { await next(http); }
        catch (BadHttpRequestException bad) { await Envelope.Refuse(http, bad.StatusCode, bad.Message); }
        catch (Exception gone) when (gone is ConnectionResetException or OperationCanceledException) { http.Abort(); }
        catch (Exception failure)
        {
            options.OnFailure(failure);
            if (!http.Response.HasStarted) await Envelope.Refuse(http, StatusCodes.Status500InternalServerError, "The server failed");
        }
    }

    /// <summary>Leaves Ctrl+C and the other signals to the program that hosts the servers.</summary>
    sealed class NoSignals : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancel) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancel) => Task.CompletedTask;
    }
}
