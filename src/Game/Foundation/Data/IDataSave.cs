namespace Tavolix.Foundation;

/// <summary>One section of the player's save. Its constructor gives every stored member its default.</summary>
public interface IDataSave<T>
{
    bool IsDirty { get; set; }
    T DefaultData();
    string ToJson();
    T FromJson(string json);
}
