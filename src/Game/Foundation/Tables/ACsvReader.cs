namespace Tavolix.Foundation;

/// <summary>Tables as plain comma-separated text, the first line naming the columns. Quotes do not protect a comma.</summary>
public static class ACsvReader
{
    static readonly string[] lineBreaks = ["\r\n", "\n\r", "\n", "\r"];

    /// <summary>Reads the text of a file. Lines whose first cell is empty are skipped.</summary>
    public static List<Dictionary<string, string>> Read(string? data) => Read(data, line => line[0] != ',');

    public static List<Dictionary<string, string>> ReadDataFromString(string? data) => Read(data, _ => true);

    static List<Dictionary<string, string>> Read(string? data, Predicate<string> counts)
    {
        string[] lines = (data ?? "").Split(lineBreaks, StringSplitOptions.RemoveEmptyEntries);
        if (lines.Length < 2) return [];
        string[] header = lines[0].Split(',');
        return [.. lines.Skip(1).Where(line => counts(line)).Select(line => ReadRow(header, line.Split(',')))];
    }

    static Dictionary<string, string> ReadRow(string[] header, string[] cells)
    {
        var row = new Dictionary<string, string>();
        foreach (var (column, cell) in header.Zip(cells)) row[column] = cell.Trim('"');
        return row;
    }
}
