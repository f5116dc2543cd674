using System.Text.Json;

namespace Tavolix.Server;

/// <summary>The records that the boards keep in the preferences, beside the save.</summary>
static class StoredBoard
{
    /// <returns>Nothing when there is none or it cannot be read: the server knows all that matters, so a fresh one will do.</returns>
    public static T? Read<T>(string key) where T : class
    {
        try { return World.Current.Preferences.GetText(key) is not "" and var text ? FieldJson.Read<T>(text) : null; }
        catch (JsonException failure)
        {
            Log.Warning($"The stored \"{key}\" cannot be read and is started afresh: {failure.Message}");
            return null;
        }
    }

    public static void Write(string key, object record) => World.Current.Preferences.SetText(key, FieldJson.Write(record));
}
