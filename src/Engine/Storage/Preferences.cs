namespace Tavolix.Engine;

/// <summary>
/// Small values kept by key between runs: texts, whole numbers and floats. A key holds one value; asked for as another kind it
/// counts as absent. Changes stay in memory until <see cref="Flush"/>, which the world calls each frame.
/// </summary>
public sealed partial class Preferences : IDisposable
{
    /// <summary>About two seconds of frames.</summary>
    const int FlushesBetweenTries = 120;

    readonly string path, previousPath;
    readonly Lock disk = new();
    readonly PreferenceTables values, previous;
    PreferenceTables? waiting;
    bool isChanged;
    int flushesSinceTry;
    volatile bool isFailing, isWiped;

    /// <exception cref="UnusableFileException">The file cannot be read, and no copy serves in its place.</exception>
    public Preferences(string folder)
    {
        path = Path.Combine(folder, "preferences.json");
        previousPath = path + ".old";
        (values, previous) = Load();
    }

    /// <summary>Whether the last write failed. It is tried again until one succeeds.</summary>
    public bool IsFailing => isFailing;

    /// <summary>The text in the file's copy, one write older, as it was at the start: a second chance for a text that proves damaged.</summary>
    public string GetPreviousText(string key) => previous.Texts.GetValueOrDefault(key, "");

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
        previous.Texts.Clear();
        isChanged = isWiped = true;
    }

    /// <summary>Hands all changes to a worker that writes them to the disk; costs the frame a copy of the tables.</summary>
    public void Flush()
    {
        if (!isChanged && !(isFailing && ++flushesSinceTry >= FlushesBetweenTries)) return;
        isChanged = false;
        flushesSinceTry = 0;
        Volatile.Write(ref waiting, values.Copy());
        ThreadPool.QueueUserWorkItem(static me => me.Save(), this, preferLocal: false);
    }

    /// <summary>Writes all changes to the disk before it returns, unless the disk refuses.</summary>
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
            try
            {
                SafeFile.Write(path, newest.ToJson(), previousPath);
                if (isWiped) File.Delete(previousPath);   // else the next run would restore the deleted values from it
                isFailing = isWiped = false;
            }
            catch (Exception failure)   // on a worker, any that got away would end the process
            {
                if (!isFailing) Log.Error($"{path} cannot be written: {failure.Message}");
                Interlocked.CompareExchange(ref waiting, newest, null);   // for the next try, at the latest the one at exit
                isFailing = true;
            }
        }
    }
}
