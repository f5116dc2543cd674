using System.Reflection;
using Microsoft.Data.Sqlite;

namespace Tavolix.Servers;

/// <summary>
/// Reads a row as a plain value, or as a record or tuple whose constructor takes the columns in their order. A record inside a record
/// takes as many columns as it needs.
/// </summary>
static class RowReader<T>
{
    delegate object? Part(SqliteDataReader row, ref int column);

    static readonly Part whole = PartFor(typeof(T));

    public static T Read(SqliteDataReader row)
    {
        int column = 0;
        return (T)whole(row, ref column)!;
    }

    static Part PartFor(Type declared)
    {
        var type = Nullable.GetUnderlyingType(declared) ?? declared;
        if (type == typeof(long)) return Column((row, column) => row.GetInt64(column));
        if (type == typeof(int)) return Column((row, column) => row.GetInt32(column));
        if (type == typeof(bool)) return Column((row, column) => row.GetBoolean(column));
        if (type == typeof(string)) return Column((row, column) => row.GetString(column));
        if (type == typeof(byte[])) return Column((row, column) => row.GetValue(column));

        var constructor = type.GetConstructors().Single();
        var invoker = ConstructorInvoker.Create(constructor);
        Part[] parts = [.. constructor.GetParameters().Select(parameter => PartFor(parameter.ParameterType))];
        return (row, ref column) =>
        {
            object?[] values = new object?[parts.Length];
            for (int i = 0; i < parts.Length; i++) values[i] = parts[i](row, ref column);
            return invoker.Invoke(values.AsSpan());
        };
    }

    static Part Column(Func<SqliteDataReader, int, object> read) => (row, ref column) =>
    {
        int own = column++;
        return row.IsDBNull(own) ? null : read(row, own);
    };
}
