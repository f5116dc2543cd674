using System.Numerics;

namespace Tavolix.UiKit;

/// <summary>
/// A scrolling list of any length whose rows exist only while they are in sight. A row is as high as it makes itself in
/// <c>InitData</c>; those not seen yet count with the usual height.
/// </summary>
public sealed class RowList<TData>(ScrollView scroll, float usualHeight, float spacing) : Component
{
    const float Padding = 20, Margin = 60;

    sealed record Kind(Func<Node, SlotBase<TData>> Build, Predicate<TData>? When)
    {
        public Stack<SlotBase<TData>> Pool { get; } = new();
    }

    readonly List<Kind> kinds = [];
    readonly List<TData> items = [];
    readonly List<float> heights = [], tops = [];
    readonly Dictionary<int, (SlotBase<TData> Row, Kind Kind)> live = [];
    (float Offset, float Height) filledFor;
    TweenHandle glide;

    public ScrollView Scroll => scroll;
    public IReadOnlyList<TData> Items => items;
    /// <summary>A row's <c>btnChoose</c> was clicked.</summary>
    public event Action<SlotBase<TData>>? Chosen;

    float ViewHeight => Node.Rect.Height;
    float Offset => scroll.Offset.Y;

    /// <summary>Adds a kind of row. A record gets the first kind that takes it.</summary>
    public RowList<TData> Of(Func<Node, SlotBase<TData>> build, Predicate<TData>? when = null)
    {
        kinds.Add(new Kind(build, when));
        return this;
    }

    /// <summary>Replaces the records. The list stays scrolled as far as it was.</summary>
    /// <param name="keepPlace">Keeps the rows in sight where they are although others came above them. They are found by <c>Equals</c>.</param>
    public void Show(IEnumerable<TData> records, bool keepPlace = false)
    {
        var fresh = records.ToList();
        int before = FirstInSight(), after = keepPlace && before >= 0 ? fresh.IndexOf(items[before]) : -1;
        float offset = after < 0 ? Offset : Offset - tops[before];
        foreach (int index in live.Keys) Release(index);
        items.Clear();
        items.AddRange(fresh);
        heights.Clear();
        heights.AddRange(Enumerable.Repeat(usualHeight, items.Count));
        AddUp();
        Settle(() => Reachable(after < 0 ? offset : offset + tops[after]));
    }

    /// <summary>Draws the rows in sight again, after their records have changed.</summary>
    public void ReloadData() => Show(items, keepPlace: true);

    /// <summary>The row of that record, while it is in sight.</summary>
    public SlotBase<TData>? RowAt(int index) => live.GetValueOrDefault(index).Row;

    /// <summary>Brings a row into the middle as far as the ends allow, at once or gliding. A drag ends the glide.</summary>
    public void ScrollTo(int index, float seconds = 0, Ease ease = Ease.OutCubic)
    {
        glide.Cancel();
        scroll.Stop();
        float start = Offset;
        if (seconds <= 0) Settle(Target);
        else glide = Tween.Run(0f, 1f, seconds, share => Settle(() => float.Lerp(start, Target(), share)), ease, owner: this, unscaled: true);

        float Target() => index < 0 ? 0 : Reachable(index >= items.Count ? float.MaxValue : tops[index] + (heights[index] - ViewHeight) / 2);
    }

    public void ScrollToEnd(float seconds = 0) => ScrollTo(int.MaxValue, seconds);

    protected override void OnCreated() => scroll.DragBegan += () => glide.Cancel();

    protected override void OnFrameEnd()
    {
        if (filledFor != (Offset, ViewHeight)) Follow();
    }

    // Rows that come into sight above may be higher than assumed: what the player looks at must not move by that.
    void Follow()
    {
        int anchor = FirstInSight();
        float offset = anchor < 0 ? Offset : Offset - tops[anchor];
        Settle(() => anchor < 0 ? offset : offset + tops[anchor]);
    }

    /// <summary>Scrolls to an offset that depends on the rows' heights, until all rows there are measured.</summary>
    void Settle(Func<float> offset)
    {
        do scroll.Shift(new Vector2(0, offset() - Offset));
        while (FillSight());
        foreach (var (index, (row, _)) in live) row.Node.Rect.PlaceTopLeft(new((Node.Rect.Width - row.Node.Rect.Width) / 2, tops[index]));
        filledFor = (Offset, ViewHeight);
    }

    /// <returns>Whether a row turned out to have another height.</returns>
    bool FillSight()
    {
        foreach (int index in live.Keys)
            if (!IsInSight(index)) Release(index);
        bool changed = false;
        for (int i = 0; i < items.Count; i++)
        {
            if (!IsInSight(i) || live.ContainsKey(i)) continue;
            float height = Take(i).Node.Rect.Height;
            changed |= height != heights[i];
            heights[i] = height;
        }
        if (changed) AddUp();
        return changed;
    }

    bool IsInSight(int index) => tops[index] + heights[index] > Offset - Margin && tops[index] < Offset + ViewHeight + Margin;

    int FirstInSight()
    {
        int first = -1;
        foreach (int index in live.Keys)
            if (IsInSight(index) && (first < 0 || index < first)) first = index;
        return first;
    }

    float Reachable(float offset) => Math.Clamp(offset, 0, Math.Max(scroll.Content.Rect.Height - ViewHeight, 0));

    void AddUp()
    {
        tops.Clear();
        float top = Padding;
        foreach (float height in heights)
        {
            tops.Add(top);
            top += height + spacing;
        }
        scroll.Content.Rect.Height = top - spacing + Padding;
    }

    SlotBase<TData> Take(int index)
    {
        var kind = kinds.First(kind => kind.When?.Invoke(items[index]) ?? true);
        if (!kind.Pool.TryPop(out var row))
        {
            row = kind.Build(scroll.Content);
            row.SetActionCallBack(chosen => Chosen?.Invoke(chosen));
        }
        live[index] = (row, kind);
        row.Node.IsActive = true;
        row.InitData(items[index]);
        return row;
    }

    void Release(int index)
    {
        live.Remove(index, out var it);
        it.Row.Node.IsActive = false;
        it.Row.ResetSlot();
        it.Kind.Pool.Push(it.Row);
    }
}
