using System.Collections.ObjectModel;
using System.Collections.Specialized;
using System.Text.Json.Serialization;

namespace Tavolix.Foundation;

/// <summary>A stored list that can be watched: change <see cref="ObservableList"/>, and <see cref="Value"/> follows.</summary>
public sealed class ReactiveList<T>
{
    ObservableCollection<T>? observed;

    public ReactiveList() : this([]) { }
    public ReactiveList(List<T> value) => Value = value;

    public List<T> Value { get; set; }

    /// <summary>A new object once <see cref="Value"/> was replaced by a list of another length, as loading a save does.</summary>
    [JsonIgnore]
    public ObservableCollection<T> ObservableList
    {
        get
        {
            if (observed?.Count == Value.Count) return observed;
            observed = new ObservableCollection<T>(Value);
            observed.CollectionChanged += Follow;
            return observed;
        }
    }

    void Follow(object? sender, NotifyCollectionChangedEventArgs change)
    {
        if (change.Action == NotifyCollectionChangedAction.Reset) Value.Clear();
        if (change.OldItems is not null) Value.RemoveAt(change.OldStartingIndex);
        if (change.NewItems is not null) Value.Insert(change.NewStartingIndex, (T)change.NewItems[0]!);
        Value.Capacity = Value.Count;
    }

    // An editor's hooks; they do nothing.
    public void OnValueChange() { }
    public void CustomAddFunction() { }
    public void CustomRemoveElementFunction(T element) { }
    public void CustomRemoveIndexFunction(int index) { }

    public static implicit operator List<T>(ReactiveList<T> reactive) => [.. reactive.ObservableList];
}
