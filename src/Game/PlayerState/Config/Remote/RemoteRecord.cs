using System.Text.Json;

namespace Tavolix.PlayerState;

/// <summary>Reads remote values that are JSON records. One that cannot be read leaves the values as they were.</summary>
public static class RemoteRecord
{
    /// <param name="key">One of <see cref="Keys"/>.</param>
    /// <param name="name">What the log calls it, unless it is the type's name.</param>
    /// <param name="looksValid">Tells whether a text is worth parsing.</param>
    public static void Read<T>(string key, ref T record, string? name = null, Predicate<string>? looksValid = null) where T : class
    {
        string raw = OrvexFirebaseManager.GetConfigString(key);
        if (raw == "")
        {
            Log.Warning($"key_{key} is null or empty, using default values");
            return;
        }
        string json = raw.Trim();
        if (looksValid?.Invoke(json) == false)
        {
            Log.Warning($"Invalid JSON format for key_{key}: {json}");
            return;
        }
        try
        {
            record = FieldJson.Read<T>(json) ?? record;
            Log.Info($"Successfully parsed {name ?? typeof(T).Name}: {json}");
        }
        catch (JsonException failure)
        {
            // A warning, not an error: the mistake is the sender's, and the game goes on.
            Log.Warning($"JSON parse error for key_{key}: {failure.Message}. Using default values. Problematic JSON: {raw}");
        }
        catch (Exception failure)
        {
            Log.Error($"Unexpected error parsing key_{key}: {failure.Message}");
        }
    }
}
