/*
 * Carries one mail both to the client and out of mail.json, mapping the short keys of the wire to
 * readable properties. Its properties are fixed once set, so the mail code makes a changed copy
 * for each player.
 */
using System.Text.Json.Serialization;

namespace Tavolix.Servers;

/// <summary>One mail, with the keys that it has on the wire and in mail.json.</summary>
sealed record Letter
{
    /// <summary>
    /// Without this key, reading mail.json fails as a whole and GlobalMail keeps its earlier
    /// letters.
    /// </summary>
    [JsonPropertyName("_id")] public required string Id { get; init; }
    [JsonPropertyName("id")] public string Sender { get; init; } = "";
    [JsonPropertyName("tId")] public string Receiver { get; init; } = "";
    [JsonPropertyName("name")] public string SenderName { get; init; } = "Tavolix";
    [JsonPropertyName("ava")] public int SenderAvatar { get; init; }
    [JsonPropertyName("title")] public string Title { get; init; } = "";
    [JsonPropertyName("content")] public string Content { get; init; } = "";
    [JsonPropertyName("lkA")] public string Link { get; init; } = "";
    [JsonPropertyName("itsT")] public long[] ItemTypes { get; init; } = [];
    [JsonPropertyName("itsA")] public long[] ItemAmounts { get; init; } = [];
    [JsonPropertyName("read")] public bool Read { get; init; }
    [JsonPropertyName("clm")] public bool Claimed { get; init; }
    [JsonPropertyName("glb")] public bool Global { get; init; }
    /// <summary>
    /// Null only until GlobalMail.Current dates the letter; personal mail has its time from the
    /// database.
    /// </summary>
    [JsonPropertyName("time")] public long? Time { get; init; }
}
