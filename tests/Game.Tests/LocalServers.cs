using System.Collections.Concurrent;
using Tavolix.Servers;

namespace Tavolix;

/// <summary>The real servers on a database of their own, for the games of one test. A failure of theirs fails the test.</summary>
sealed class LocalServers : IDisposable
{
    readonly ConcurrentQueue<Exception> failures = [];
    readonly ServerOptions options;
    BuiltInServers running;

    /// <param name="residents">Fills the database with made-up players and teams, as the game's own is.</param>
    public LocalServers(bool residents = false)
    {
        options = new(Folder) { Clock = Clock, Empty = !residents, OnFailure = failures.Enqueue };
        running = new(options);
        Address = Started();
    }

    /// <summary>Stands still until a test adds to <see cref="DeviceClock.Passed"/>. The games that play here share it.</summary>
    public DeviceClock Clock { get; } = new(Sandbox.DefaultStart);
    /// <summary>Where mail.json, remote-config.json and the sheets go.</summary>
    public string Folder { get; } = Directory.CreateTempSubdirectory("tavolix-servers-").FullName;
    public string Address { get; }
    string Database => Path.Combine(Folder, "tavolix.db");
    string Backup => Database + ".backup";
    public LaunchOptions LaunchOptions => new() { ServerAddress = Task.FromResult<string?>(Address) };

    /// <summary>Requests find nobody until <see cref="Resume"/>.</summary>
    public void Stop() => running.Dispose();

    /// <summary>Starts again, on the same database and address.</summary>
    public void Resume()
    {
        running = new(options with { Urls = Address });
        Started();
    }

    /// <summary>Keeps a copy of the database, which <see cref="PutBack"/> puts in its place.</summary>
    public void BackUp() => CopyDatabase(Database, Backup);

    public void PutBack() => CopyDatabase(Backup, Database);

    /// <summary>Starts on a new database, as with a folder that was mistyped.</summary>
    public void Empty()
    {
        Stop();
        File.Delete(Database);
        Resume();
    }

    public void Dispose()
    {
        Stop();
        Directory.Delete(Folder, recursive: true);
        Assert.Empty(failures);
    }

    void CopyDatabase(string from, string to)
    {
        Stop();
        File.Copy(from, to, overwrite: true);
        Resume();
    }

    string Started()
    {
        running.Start();
#pragma warning disable RS0030 // they start on threads of their own
        return running.Address.Result ?? throw new AggregateException(failures);
#pragma warning restore RS0030
    }
}
