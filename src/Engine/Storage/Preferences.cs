using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tavolix.Engine;

/// <summary>
/// Small values kept by key between runs: texts, whole numbers and floats. A key holds one value; asked for as another kind it
/// counts as absent. Changes stay in memory until <see cref="Flush"/>, which the world calls each frame.
/// </summary>
public sealed class Preferences : IDisposable
{
    sealed record Values(Dictionary<string, string> Texts, Dictionary<string, int> Ints, Dictionary<string, float> Floats)
    {
        public Values() : this([], [], []) { }
        public Values Copy() => new(new(Texts), new(Ints), new(Floats));
    }

    static readonly JsonSerializerOptions format = new()
    {
        WriteIndented = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        RespectNullableAnnotations = true,
    };

    readonly string path, previousPath;
    readonly Lock disk = new();
    readonly Values values;
    Values? waiting;
    bool isChanged;

    public Preferences(string folder)
    {
        path = Path.Combine(folder, "preferences.json");
        previousPath = path + ".old";
        values = Load(path) ?? Load(previousPath) ?? new Values();
    }

    public string GetText(string key, string fallback = "") => values.Texts.GetValueOrDefault(key, fallback);
    public int GetInt(string key, int fallback = 0) => values.Ints.GetValueOrDefault(key, fallback);
    public float GetFloat(string key, float fallback = 0) => values.Floats.GetValueOrDefault(key, fallback);

    public void SetText(string key, string? value) => Set(values.Texts, key, value ?? "");
    public void SetInt(string key, int value) => Set(values.Ints, key, value);
    public void SetFloat(string key, float value) => Set(values.Floats, key, value);

    public bool Has(string key) => values.Texts.ContainsKey(key) || values.Ints.ContainsKey(key) || values.Floats.ContainsKey(key);

    public void Delete(string key) => isChanged |= values.Texts.Remove(key) | values.Ints.Remove(key) | values.Floats.Remove(key);

    public void DeleteAll()
    {
        values.Texts.Clear();
        values.Ints.Clear();
        values.Floats.Clear();
        isChanged = true;
    }

    /// <summary>Hands all changes to a worker that writes them to the disk; costs the frame a copy of the tables.</summary>
    public void Flush()
    {
        if (!isChanged) return;
        isChanged = false;
        Volatile.Write(ref waiting, values.Copy());
        ThreadPool.UnsafeQueueUserWorkItem(static me => me.Save(), this, preferLocal: false);
    }

    /// <summary>Everything is on the disk when this returns.</summary>
    public void Dispose()
    {
        if (isChanged) Volatile.Write(ref waiting, values.Copy());
        isChanged = false;
        Save();
    }

    void Set<T>(Dictionary<string, T> table, string key, T value)
    {
        if (table.TryGetValue(key, out var old) && EqualityComparer<T>.Default.Equals(old, value)) return;
        Delete(key);
        table[key] = value;
        isChanged = true;
    }

    // Takes the newest state only once it holds the disk: so an older one can never overwrite it, and whoever comes second
    // finds nothing left to do.
    void Save()
    {
        lock (disk)
        {
            if (Interlocked.Exchange(ref waiting, null) is not { } newest) return;
            try { SafeFile.Write(path, JsonSerializer.SerializeToUtf8Bytes(newest, format), previousPath); }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                Log.Error(failure, "Preferences could not be written");
                Interlocked.CompareExchange(ref waiting, newest, null);   // for the next save, at the latest the one at exit
            }
        }
    }

    static Values? Load(string path)
    {
        if (!File.Exists(path)) return null;
        try { return JsonSerializer.Deserialize<Values>(File.ReadAllBytes(path), format) ?? throw new JsonException("It is empty"); }
        catch (JsonException failure)
        {
            string aside = path + ".damaged";
            File.Move(path, aside, overwrite: true);
            Log.Error(failure, $"Preferences are damaged and were set aside as {aside}");
            return null;
        }
    }
}
