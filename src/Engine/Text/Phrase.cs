using System.Runtime.CompilerServices;

namespace Tavolix.Engine;

/// <summary>Formats texts that are written far more often than they change, such as "4d11h" once a second. Only a new text allocates.</summary>
public static class Phrase
{
    const int MostKept = 256;

    [ThreadStatic] static HashSet<string>? recent;

    /// <summary>Takes an interpolated string, and returns the same instance as last time for the same letters.</summary>
    public static string Of(ref DefaultInterpolatedStringHandler letters)
    {
        recent ??= new(MostKept);
        if (!recent.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(letters.Text, out string? text))
        {
            if (recent.Count == MostKept) recent.Clear();
            text = letters.ToString();
            recent.Add(text);
        }
        letters.Clear();
        return text;
    }

    /// <summary>The same for a translated text with one place, "{0} left".</summary>
    public static string Fill(string pattern, string value) =>
        pattern.IndexOf("{0}", StringComparison.Ordinal) is >= 0 and var at ? Of($"{pattern.AsSpan(0, at)}{value}{pattern.AsSpan(at + 3)}") : pattern;
}
