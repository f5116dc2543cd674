/*
 * Reads the command line, starts the server host with it and keeps the process alive until it is
 * told to stop. The exit code is 0 after a normal stop and 1 after one of the expected failures,
 * which is reported as a single line.
 */
using System.CommandLine;
using Microsoft.Data.Sqlite;
using Tavolix.Servers;

var urls = new Option<string>("--urls") { Description = "Where to listen", DefaultValueFactory = _ => "http://127.0.0.1:3000" };
var data = new Option<string>("--data") { Description = "The folder of the database and the served files", Required = true };
var empty = new Option<bool>("--empty") { Description = "Give a new database no residents" };
var command = new RootCommand("The servers of Tavolix") { urls, data, empty };
command.SetAction(async (given, stop) =>
{
    var options = new ServerOptions(given.GetRequiredValue(data)) { Urls = given.GetRequiredValue(urls), Empty = given.GetValue(empty) };
    try
    {
        await using var host = await ServerHost.Start(options);
        Console.WriteLine($"Listening on {host.Address}");
        // Cancelling the token ends this endless wait without an exception, so the method goes on
        // to return 0 and the host is disposed on the way out.
        await Task.Delay(Timeout.Infinite, stop).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        return 0;
    }
    catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or SqliteException or FormatException
        or InvalidOperationException or ArgumentException or System.Net.Sockets.SocketException)
    {
        Console.Error.WriteLine($"Cannot start: {failure.Message}");
        return 1;
    }
});
return await command.Parse(args).InvokeAsync();
