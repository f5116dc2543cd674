using System.Text.Json;

namespace Tavolix.Servers;

/// <summary>The mail for everyone: a list of letters in mail.json, which is read again whenever it changes.</summary>
sealed class GlobalMail(string folder, Action<Exception> onFailure)
{
    public const string FileName = "mail.json";

    static readonly JsonSerializerOptions format = new() { RespectNullableAnnotations = true };

    sealed record Edition(DateTime Written, Letter[] Letters);

    readonly string file = Path.Combine(folder, FileName);
    Edition edition = new(default, []);

    /// <summary>Newest first. A letter with a time lasts from then as long as any mail; one without stays, dated as the file is.</summary>
    public List<Letter> Current(long now)
    {
        var (written, letters) = Load();
        long undated = Math.Min(now, new DateTimeOffset(written).ToUnixTimeMilliseconds());
        return [.. letters
            .Where(letter => letter.Time is not { } sent || (sent <= now && sent > now - Mailbox.Lifetime))
            .Select(letter => letter with { Global = true, Time = letter.Time ?? undated })
            .OrderByDescending(letter => letter.Time).Take(Mailbox.Capacity)];
    }

    Edition Load()
    {
        var known = edition;
        var written = File.GetLastWriteTimeUtc(file);
        if (written == known.Written) return known;
        try
        {
            var letters = File.Exists(file) ? JsonSerializer.Deserialize<Letter?[]>(File.ReadAllText(file), format) : null;
            return edition = new(written, [.. (letters ?? []).OfType<Letter>().DistinctBy(letter => letter.Id)]);
        }
        catch (Exception failure) when (failure is JsonException or IOException or UnauthorizedAccessException)
        {
            // A slip in the file must not take everyone's mailbox with it.
            onFailure(new InvalidDataException($"{file} is not used: {failure.Message}"));
            return edition = known with { Written = written };
        }
    }
}
