using System.Text;
using System.Text.Json;

namespace Tavolix.Foundation;

// Where sections are kept: in the preferences under their class name. Older versions had a file for each.
public static partial class DataSerializer
{
    static Preferences Preferences => World.Current.Preferences;

    /// <summary>A section that cannot be encoded leaves what is stored as it is.</summary>
    public static void SaveDataPrefs<T>(T obj) where T : class
    {
        try { Preferences.SetText(typeof(T).Name, Serialize(obj)); }
        catch (Exception failure) { Log.Error(failure, $"{typeof(T).Name} could not be saved"); }
    }

    /// <summary>
    /// The stored section, else the one in the save's copy, else the defaults. What cannot be read is set aside, since the next
    /// save takes its place.
    /// </summary>
    public static T LoadDataFromPrefs<T>() where T : class, IDataSave<T>, new()
    {
        string key = typeof(T).Name, stored = Preferences.GetText(key), spare = Preferences.GetPreviousText(key);
        var data = TryRead<T>(stored);
        if (data is not null && BeginsSoundly(stored, data)) return data;
        if (stored != "") Preferences.SetText(key + ".damaged", stored);
        if (TryRead<T>(spare) is { } copy)
        {
            Log.Warning($"The stored {key} cannot be read; its copy serves");
            Preferences.SetText(key, spare);
            return copy;
        }
        if (data is null && stored != "") Log.Error($"The stored {key} cannot be read and starts anew");
        return data ?? new T().DefaultData();
    }

    /// <summary>The section in its file. Without a readable one, what the preferences hold stays.</summary>
    public static T LoadDataLocal<T>() where T : class, IDataSave<T>, new()
    {
        string path = GetPath(typeof(T).Name);
        if (!File.Exists(path)) return LoadDataFromPrefs<T>();
        if (TryRead<T>(File.ReadAllText(path)) is { } data) return data;
        Log.Error($"{path} holds no {typeof(T).Name}");
        return LoadDataFromPrefs<T>();
    }

    public static Task<T> GetDataLocal<T>() where T : class, IDataSave<T>, new() => Task.FromResult(LoadDataLocal<T>());

    public static Task SaveLocal<T>(object o) => File.WriteAllTextAsync(GetPath(typeof(T).Name), Serialize(o));

    public static string GetPath(string sClassName) =>
        $"{World.Current.DataFolder}/{Convert.ToBase64String(Encoding.UTF8.GetBytes(sClassName))}.data";

    static T? TryRead<T>(string text) where T : class
    {
        try { return text == "" ? null : Deserialize<T>(text); }
        catch (JsonException) { return null; }
    }

    // A text whose salt is damaged still decrypts, but with a wrong letter in the first member's name, so that reading skips its value.
    static bool BeginsSoundly(string stored, object data) =>
        Decrypt(stored).Split('"', 3) is [_, var name, _] && FieldJson.Write(data).Contains($"\"{name}\":", StringComparison.Ordinal);
}
