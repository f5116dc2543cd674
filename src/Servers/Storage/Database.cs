using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;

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
    /// <summary>In bytes. Up to here a full check takes some milliseconds; beyond, it could hold up the start for seconds.</summary>
    const long MostToCheckInFull = 16 << 20;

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
        try { (writer, Id) = Open(whenNew); }
        // Only a damaged file is replaced. One that is newer, locked or out of reach stays where it is, and the start fails.
        catch (SqliteException damage) when (damage.SqliteErrorCode is SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB)
        {
            string aside = SetAside();
            onFailure(new IOException($"{file} is damaged and was set aside as {aside}; a new one takes its place"));
            (writer, Id) = Open(whenNew);
        }
        catch (SqliteException failure) { throw new IOException($"{file} cannot be opened: {failure.Message}", failure); }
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

    (Sql Writer, string Id) Open(Action<Sql> whenNew)
    {
        var db = new Sql(file);
        try
        {
            // A commit survives a killed process at once, and a power cut from the next checkpoint on.
            db.Run($"""
                pragma journal_mode = wal; pragma synchronous = normal; pragma wal_autocheckpoint = 0;
                pragma cache_size = -65536; pragma temp_store = memory
                """);
            return (db, db.Transaction(writes: true, opened => Prepare(opened, whenNew)));
        }
        catch
        {
            db.Dispose();
            throw;
        }
    }

    /// <summary>Gives the database's id.</summary>
    string Prepare(Sql db, Action<Sql> whenNew)
    {
        int found = db.Row<int>($"pragma user_version");
        if (found is not (0 or Version)) throw new IOException($"{file} has version {found}, and this program knows only version {Version}");
        if (found == 0)
        {
            db.CreateTables();
            whenNew(db);
        }
        else
        {
            bool isLarge = new FileInfo(file).Length > MostToCheckInFull;
            string? fault = isLarge ? db.Row<string>($"pragma quick_check(1)") : db.Row<string>($"pragma integrity_check(1)");
            if (fault != "ok") throw new SqliteException(fault, SQLitePCL.raw.SQLITE_CORRUPT);
        }
        // A later table. It raises no version: older servers, which do not know it, can play on with this database.
        db.Run($"create table if not exists event_veterans (player integer primary key references members on delete cascade)");
        return db.Row<string>($"select id from meta")!;
    }

    /// <summary>Moves the file away together with its log, which would be written into a new one. Nothing set aside before is lost.</summary>
    string SetAside()
    {
        string aside = file + ".damaged";
        for (int i = 2; File.Exists(aside); i++) aside = $"{file}.damaged{i}";
        foreach (string part in new[] { "-wal", "-shm", "" })
            if (File.Exists(file + part)) File.Move(file + part, aside + part, overwrite: true);
        return aside;
    }
}
