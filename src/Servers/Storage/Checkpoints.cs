namespace Tavolix.Servers;

/// <summary>
/// Copies the write-ahead log into the database once a second, on a thread of its own. Left to SQLite, the writer would do it
/// and keep every request waiting for the disk: under load after each commit, since readers never let the log start over.
/// </summary>
sealed class Checkpoints : IDisposable
{
    /// <summary>About 128 MB.</summary>
    const int MostPages = 32_000;

    readonly ManualResetEventSlim closing = new();
    readonly Thread thread;

    public Checkpoints(string file, Action<Exception> onFailure)
    {
        thread = new Thread(() =>
        {
            Sql? db = null;
            while (!closing.Wait(TimeSpan.FromSeconds(1)))
            {
                try
                {
                    db ??= new Sql(file);
                    Run(db);
                }
                catch (Microsoft.Data.Sqlite.SqliteException failure) { onFailure(failure); }
            }
            db?.Dispose();
        })
        { IsBackground = true, Name = "Database checkpoints" };
        thread.Start();
    }

    public void Dispose()
    {
        closing.Set();
        thread.Join();
    }

    static void Run(Sql db)
    {
        var (_, pages) = db.Row<(bool Busy, int Pages)>($"pragma wal_checkpoint(passive)");
        if (pages <= MostPages) return;
        // The log starts over only in a moment without writes. Waiting for one holds the writer up, so first leave little to copy.
        db.Run($"pragma wal_checkpoint(passive); pragma wal_checkpoint(restart)");
    }
}
