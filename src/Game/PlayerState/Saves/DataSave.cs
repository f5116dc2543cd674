using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Tavolix.PlayerState;

/// <summary>
/// A section of the player's save, stored on its own under its class name. Its stored members stand in the order in which
/// they are written, and their names are part of every save: neither may change.
/// </summary>
public abstract class DataSave<T> : IDataSave<T>, ISaveSection where T : DataSave<T>, new()
{
    /// <summary>The section as it is now. Ask anew each time: loading puts another object in its place.</summary>
    public static T Instance => InGameDataManager.Instance.InGameData.Get<T>();

    [field: JsonIgnore] public bool IsDirty { get; set; }

    public virtual T DefaultData() => (T)this;
    public virtual string ToJson() => FieldJson.Write(this);
    public virtual T FromJson(string json) => FieldJson.Read<T>(json)!;

    /// <summary>Puts values that the game cannot play with back into their range. Runs on all that is loaded or downloaded.</summary>
    public virtual void Mend() { }

    ISaveSection ISaveSection.FromPreferences() => DataSerializer.LoadDataFromPrefs<T>();
    ISaveSection ISaveSection.FromFile() => DataSerializer.LoadDataLocal<T>();
    void ISaveSection.Save() => ((T)this).SaveData();
}

/// <summary>A section that also travels between devices, as plain JSON by the names of its members.</summary>
public abstract class SharedDataSave<T> : DataSave<T> where T : SharedDataSave<T>, new()
{
    /// <summary>The members that the JSON gave a value; null for a section that was not read from any.</summary>
    HashSet<string>? given;

    public override string ToJson() => DataSerializer.ToJson(this);

    public override T FromJson(string json)
    {
        var section = DataSerializer.FromJson<T>(json);
        section?.given = [.. JsonNode.Parse(json)!.AsObject().Where(member => member.Value is not null).Select(member => member.Key)];
        return section!;
    }

    /// <summary>False for a member that was absent or null, and so holds a new player's value: a merge must not take that.</summary>
    protected bool Has(string member) => given?.Contains(member) ?? true;

    /// <summary>Takes over what is the player's for good, such as looks, from another save of theirs. The rest stays, and nothing is stored.</summary>
    /// <returns>Whether this section lacked any of it.</returns>
    public virtual bool TakeGoods(T other) => false;

    /// <summary>Takes over what another device has stored; without a source nothing changes.</summary>
    protected async Task Copy(T? source, Action<T> take, [System.Runtime.CompilerServices.CallerMemberName] string operation = "")
    {
        if (source is null) return;
        source.Mend();
        take(source);
        await Wait.Frame();
        ((T)this).SaveData();
        Log.Info($"{operation}: {typeof(T).Name} copied successfully");
    }
}

/// <summary>What the whole save needs of a section without knowing which it is.</summary>
interface ISaveSection
{
    ISaveSection FromPreferences();
    ISaveSection FromFile();
    void Mend();
    void Save();
}
