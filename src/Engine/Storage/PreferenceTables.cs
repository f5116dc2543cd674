using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.RegularExpressions;

namespace Tavolix.Engine;

/// <summary>The contents of the preferences' file, and their recovery from a damaged one.</summary>
sealed partial record PreferenceTables(Dictionary<string, string> Texts, Dictionary<string, int> Ints, Dictionary<string, float> Floats)
{
    static readonly JsonSerializerOptions format = new()
    {
        WriteIndented = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
    };

    public static PreferenceTables Empty() => new([], [], []);

    public PreferenceTables Copy() => new(new(Texts), new(Ints), new(Floats));

    public byte[] ToJson() => JsonSerializer.SerializeToUtf8Bytes(this, format);

    /// <summary>Null for a damaged file; one that lacks a table is damaged too.</summary>
    public static PreferenceTables? TryParse(byte[] file) =>
        TryParse<PreferenceTables>(file) is { } tables && !tables.Texts.ContainsValue(null!) ? tables : null;

    /// <summary>Takes over the texts that still stand whole in a damaged file. Numbers are left: nothing shows whether one was cut.</summary>
    public PreferenceTables Salvage(byte[] file)
    {
        foreach (Match entry in TextEntry().Matches(Encoding.UTF8.GetString(file)))
            if (Unquote(entry.Groups[1]) is { } key && Unquote(entry.Groups[2]) is { } text && !Floats.ContainsKey(key)) Texts[key] = text;
        return this;

        static string? Unquote(Capture quoted) => TryParse<string>(Encoding.UTF8.GetBytes(quoted.Value));
    }

    static T? TryParse<T>(byte[] json) where T : class
    {
        try { return JsonSerializer.Deserialize<T>(json, format); }
        catch (JsonException) { return null; }
    }

    [GeneratedRegex("""("[^"\n]*") *: *("(?:[^"\\\n]|\\.)*")""")]
    private static partial Regex TextEntry();
}
