using Microsoft.Data.Sqlite;

namespace Tavolix.Servers;

/// <summary>
/// One connection to the database. Statements are interpolated strings whose holes always become parameters, so no value can
/// change what a statement does. Each is prepared once and kept.
/// </summary>
sealed class Sql : IDisposable
{
    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> prepared = [];

    // SQLite counts its memory behind one lock for all connections, unless told otherwise before the first one opens.
    static Sql()
    {
        const int memoryStatistics = 9;
        SQLitePCL.Batteries_V2.Init();
        SQLitePCL.raw.sqlite3_config(memoryStatistics, 0);
    }

    public Sql(string file)
    {
        connection = new(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, ForeignKeys = true }.ToString());
        connection.Open();
        Run($"pragma busy_timeout = 1000");
    }

    /// <returns>How many rows were changed.</returns>
    public int Run(FormattableString statement) => Prepare(statement).ExecuteNonQuery();

    /// <summary>The first row, or the default of <typeparamref name="T"/> when there is none.</summary>
    public T? Row<T>(FormattableString query)
    {
        using var reader = Prepare(query).ExecuteReader();
        return reader.Read() ? RowReader<T>.Read(reader) : default;
    }

    public List<T> Rows<T>(FormattableString query)
    {
        using var reader = Prepare(query).ExecuteReader();
        List<T> rows = [];
        while (reader.Read()) rows.Add(RowReader<T>.Read(reader));
        return rows;
    }

    public bool Any(FormattableString query) => Row<long?>(query) is not null;

    /// <summary>Numbers that only grow. They record who reached a score first, which a clock cannot tell within its tick.</summary>
    /// <returns>The first of <paramref name="count"/> numbers that are now taken.</returns>
    public long NextInOrder(int count = 1) => Row<long>($"update meta set sequence = sequence + {count} returning sequence - {count}");

    /// <summary>Keeps all that <paramref name="work"/> changes, or nothing if it throws.</summary>
    public T Transaction<T>(bool writes, Func<Sql, T> work)
    {
        if (writes) Run($"begin immediate");
        else Run($"begin");
        try
        {
            var result = work(this);
            Run($"commit");
            return result;
        }
        finally
        {
            // After some failures, such as a full disk, SQLite has rolled back by itself.
            if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0) Run($"rollback");
        }
    }

    public void CreateTables()
    {
        using var schema = new StreamReader(typeof(Sql).Assembly.GetManifestResourceStream("Schema.sql")!);
        using var command = new SqliteCommand(schema.ReadToEnd(), connection);
        command.ExecuteNonQuery();
    }

    public void Dispose()
    {
        foreach (var command in prepared.Values) command.Dispose();
        connection.Dispose();
    }

    SqliteCommand Prepare(FormattableString statement)
    {
        if (!prepared.TryGetValue(statement.Format, out var command))
        {
            string[] names = [.. Enumerable.Range(0, statement.ArgumentCount).Select(i => $"@p{i}")];
            prepared[statement.Format] = command = new SqliteCommand(string.Format(statement.Format, names), connection);
            foreach (string name in names) command.Parameters.Add(new SqliteParameter { ParameterName = name });
        }
        for (int i = 0; i < statement.ArgumentCount; i++) command.Parameters[i].Value = statement.GetArgument(i) ?? DBNull.Value;
        return command;
    }
}
