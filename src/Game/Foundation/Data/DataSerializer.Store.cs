using System.Text;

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

    /// <summary>What cannot be read is set aside, since the next save takes its place.</summary>
    public static T LoadDataFromPrefs<T>() where T : class, IDataSave<T>, new()
    {
        string key = typeof(T).Name, stored = Preferences.GetText(key);
        if (stored == "") return new T().DefaultData();
        if (TryRead<T>(stored) is { } data) return data;
        Preferences.SetText(key + ".damaged", stored);
        return new T().DefaultData();
    }

    public static T LoadDataLocal<T>() where T : class, IDataSave<T>, new()
    {
        string path = GetPath(typeof(T).Name);
        return (File.Exists(path) ? TryRead<T>(File.ReadAllText(path)) : null) ?? new T().DefaultData();
    }

    public static Task<T> GetDataLocal<T>() where T : class, IDataSave<T>, new() => Task.FromResult(LoadDataLocal<T>());

    public static Task SaveLocal<T>(object o) => File.WriteAllTextAsync(GetPath(typeof(T).Name), Serialize(o));

    public static string GetPath(string sClassName) =>
        $"{World.Current.DataFolder}/{Convert.ToBase64String(Encoding.UTF8.GetBytes(sClassName))}.data";

    static T? TryRead<T>(string text) where T : class
    {
        try
        {
            if (Deserialize<T>(text) is { } data) return data;
            Log.Error($"The stored {typeof(T).Name} does not decrypt");
        }
        catch (Exception failure) { Log.Error(failure, $"The stored {typeof(T).Name} cannot be read"); }
        return null;
    }
}
