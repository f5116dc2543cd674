namespace Tavolix.UiKit;

/// <summary>One row or cell of a list: it draws one record and reports a tap. Lists reuse it, so InitData sets everything it shows.</summary>
public abstract class SlotBase<TData> : Component
{
    public TData slotData = default!;
    public Image? imgIcon;
    public Button? btnChoose;
    public Node? trsContent;
    public Action<SlotBase<TData>>? actionChooseCallBack;

    public virtual void SetActionCallBack(Action<SlotBase<TData>>? callback) => actionChooseCallBack = callback;

    /// <summary>An override calls this, then draws the record.</summary>
    public virtual void InitData(TData data) => slotData = data;
    public virtual void ReloadData() => InitData(slotData);
    public virtual void OnChoose() => actionChooseCallBack?.Invoke(this);
    public virtual void AnimOpen() { }
    public virtual void AnimDone() { }
    /// <summary>Runs when the slot goes back to its list's pool.</summary>
    public virtual void ResetSlot() { }

    protected override void OnCreated() => btnChoose?.Clicked += OnChoose;
}
