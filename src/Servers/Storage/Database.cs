using System.Collections.Concurrent;

namespace Tavolix.Servers;

/// <summary>
/// The SQLite file. Writes take turns on one thread, so a check and the change that follows it cannot be raced; reads run beside
/// them and each other, each on a snapshot.
/// </summary>
sealed class Database : IDisposable
{
    public const string FileName = "tavolix.db";

    /// <summary>The version that Schema.sql sets.</summary>
    const int Version = 1;

    readonly string file;
    readonly Sql writer;
    readonly Thread writing;
    readonly Checkpoints checkpoints;
    readonly BlockingCollection<Action> writes = [];
    readonly ConcurrentStack<Sql> idleReaders = [];

    /// <param name="whenNew">Fills a new database, in the transaction that makes its tables.</param>
    public Database(string folder, Action<Sql> whenNew, Action<Exception> onFailure)
    {
        Directory.CreateDirectory(folder);
        file = Path.Combine(folder, FileName);
        writer = new Sql(file);
        try { Id = Open(whenNew); }
        catch
        {
            writer.Dispose();
            throw;
        }
        writing = new Thread(() =>
        {
            foreach (var write in writes.GetConsumingEnumerable()) write();
        })
        { IsBackground = true, Name = "Database writer" };
        writing.Start();
        checkpoints = new Checkpoints(file, onFailure);
    }

    /// <summary>Random, and the same for life. It tells a game whether its server id came from this database.</summary>
    public string Id { get; }

    /// <summary>Completes when the change is stored.</summary>
    public Task<T> Write<T>(Func<Sql, T> work)
    {
        var done = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        writes.Add(() =>
        {
            try { done.SetResult(writer.Transaction(writes: true, work)); }
            catch (Exception failure) { done.SetException(failure); }
        });
        return done.Task;
    }

    public Task Write(Action<Sql> work) => Write(db =>
    {
        work(db);
        return true;
    });

    public T Read<T>(Func<Sql, T> work)
    {
        if (!idleReaders.TryPop(out var reader))
        {
            reader = new Sql(file);
            reader.Run($"pragma query_only = on");
        }
        try { return reader.Transaction(writes: false, work); }
        finally { idleReaders.Push(reader); }
    }

    public void Dispose()
    {
        writes.CompleteAdding();
        writing.Join();
        checkpoints.Dispose();
        while (idleReaders.TryPop(out var reader)) reader.Dispose();
        writer.Dispose();
    }

    string Open(Action<Sql> whenNew)
    {
        // A commit survives a killed process at once, and a power cut from the next checkpoint on.
        writer.Run($"""
            pragma journal_mode = wal; pragma synchronous = normal; pragma wal_autocheckpoint = 0;
            pragma cache_size = -65536; pragma temp_store = memory
            """);
        return writer.Transaction(writes: true, db =>
        {
            int found = db.Row<int>($"pragma user_version");
            if (found > Version) throw new IOException($"{file} has version {found}, and this program knows only version {Version}");
            if (found == 0)
            {
                db.CreateTables();
                whenNew(db);
            }
            return db.Row<string>($"select id from meta")!;
        });
    }
}
