/*
 * Loads and stores the save of the calling account together with its version. Store compares
 * versions and replaces the row within the one write transaction that SignedIn runs it in, so no
 * other save can come between. Both methods answer in the same form through Wire.
 */
using System.Globalization;

namespace Tavolix.Servers;

/// <summary>The one cloud save of an account. The document is kept as sent, unread.</summary>
static class Saves
{
    sealed record Slot(string Document, string Version);

    /// <summary>
    /// An account without a save gets empty texts, not a refusal.
    /// </summary>
    public static object Load(RestCall call) =>
        Wire(call, call.Db.Row<Slot>($"select document, version from saves where account = {call.Account}") ?? new Slot("", ""));

    /// <summary>Without force, a version below the stored one is refused.</summary>
    public static object Store(RestCall call)
    {
        var slot = new Slot(call.Body.OptionalText("data") ?? "", call.Body.Text("version", Fields.NameLength));
        // Parsed even when forced, so that each version stored here can be parsed again by the
        // next comparison.
        long version = Number(slot.Version);
        // With "9" stored, 8 is refused, while 9 and 10 replace it; compared as text, "10" would
        // count as lower.
        if (call.Body.Flag("force") != true && call.Db.Row<string>($"select version from saves where account = {call.Account}") is { } stored
            && version < Number(stored)) throw RestCall.Conflict("A newer save is stored");
        call.Db.Run($"replace into saves (account, document, version) values ({call.Account}, {slot.Document}, {slot.Version})");
        return Wire(call, slot);
    }

    static long Number(string version) =>
        long.TryParse(version, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long number) ? number : throw Fields.Bad("version");

    static object Wire(RestCall call, Slot slot) => new { playerId = call.Account, data = slot.Document, version = slot.Version };
}
