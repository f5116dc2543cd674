namespace Tavolix.UiKit;

/// <summary>Fills a row, column or grid with one slot for each record, and keeps the slots that are left over in a pool.</summary>
public class MainContentBase<TSlot, TData> : Component where TSlot : SlotBase<TData>
{
    /// <summary>Builds one slot under the given parent.</summary>
    public required Func<Node, TSlot> slotTemplate { get; init; }
    /// <summary>Receives the slots; the list's own node unless set.</summary>
    public Node parents { get => field ?? Node; init; }
    /// <summary>The slot filled last.</summary>
    public TSlot? slotTemp { get; protected set; }
    public List<TSlot> slotActive { get; } = [];
    public List<TSlot> slotDeActive { get; } = [];
    public Action<SlotBase<TData>>? ActionCallBack { get; private set; }

    /// <summary>Holds for the slots that are filled from now on.</summary>
    public void SetActionCallBack(Action<SlotBase<TData>>? callback) => ActionCallBack = callback;

    public virtual void InitData(IEnumerable<TData> data)
    {
        for (int i = slotActive.Count - 1; i >= 0; i--) DeSpawnSlot(slotActive[i]);
        foreach (var record in data)
        {
            slotTemp = SpawnSlot();
            slotTemp.InitData(record);
            slotTemp.SetActionCallBack(ActionCallBack);
        }
    }

    public virtual TSlot SpawnSlot()
    {
        var slot = slotDeActive.FirstOrDefault() ?? slotTemplate(parents);
        slotDeActive.Remove(slot);
        slotActive.Add(slot);
        slot.Node.IsActive = true;
        slot.Node.ToFront();
        return slot;
    }

    public virtual void DeSpawnSlot(TSlot slot)
    {
        if (!slotActive.Remove(slot))
        {
            Log.Info($"None slot {slot.Node.Name} in slotActive");
            return;
        }
        slot.Node.IsActive = false;
        slot.ResetSlot();
        slotDeActive.Add(slot);
    }

    public virtual void ReloadData()
    {
        foreach (var slot in slotActive) slot.ReloadData();
    }

    public virtual void ReloadData(int id) { }
}
