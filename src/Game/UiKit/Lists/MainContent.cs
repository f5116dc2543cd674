namespace Tavolix.UiKit;

/// <summary>A list that a window's view holds as a plain object. Its records take the first slots; the others are hidden.</summary>
public class MainContent<TSlot, TData> where TSlot : SlotBase<TData>
{
    public Action<SlotBase<TData>>? ActionSlotCallBack { get; private set; }
    public required Node trsContentParents { get; init; }
    /// <summary>Builds one slot under the given parent.</summary>
    public required Func<Node, TSlot> slotPref { get; init; }
    /// <summary>The slot filled last.</summary>
    public TSlot? slotTemp { get; protected set; }
    /// <summary>Shown and hidden ones, in the order of their creation. A layout may add slots that it placed itself.</summary>
    public List<TSlot> slots { get; } = [];
    public SlotBase<TData>? currentSlotOnChoose { get; private set; }
    /// <summary>How many slots the last <see cref="InitData"/> filled.</summary>
    public int totalSlotUsing { get; protected set; }

    public virtual void InitData(IEnumerable<TData> data)
    {
        totalSlotUsing = 0;
        DeActiveSlotOut(0);
        foreach (var record in data)
        {
            AddSlot(record);
            totalSlotUsing++;
        }
    }

    /// <summary>Fills slots without showing or hiding any.</summary>
    public virtual void InitDataSlotExist(IEnumerable<TData> data)
    {
        foreach (var record in data) Fill(GetSlot(), record);
    }

    public virtual void AddSlot(TData record)
    {
        var slot = GetSlot();
        slot.Node.IsActive = true;
        Fill(slot, record);
    }

    /// <summary>The first hidden slot, or a new one.</summary>
    public virtual TSlot GetSlot()
    {
        if (slots.Find(slot => !slot.Node.IsActive) is { } hidden) return hidden;
        slots.Add(slotPref(trsContentParents));
        return slots[^1];
    }

    public virtual void DeActiveSlotOut(int totalSlotUse)
    {
        foreach (var slot in slots.Skip(totalSlotUse)) slot.Node.IsActive = false;
    }

    public virtual void SetActionSlotCallBack(Action<SlotBase<TData>>? callback) => ActionSlotCallBack = callback;

    public virtual void ActionCallBack(SlotBase<TData> slot)
    {
        currentSlotOnChoose = slot;
        ActionSlotCallBack?.Invoke(slot);
    }

    public virtual void ReloadData(int id) { }
    public virtual void ReloadData(TData record) { }

    public virtual void ReloadData()
    {
        foreach (var slot in slots) slot.ReloadData();
    }

    public virtual void SortSlot() { }
    public virtual void AnimOpen() { }

    void Fill(TSlot slot, TData record)
    {
        slotTemp = slot;
        slot.InitData(record);
        slot.SetActionCallBack(ActionCallBack);
    }
}
