namespace Tavolix.UiKit;

/// <summary>A row that fades in when its list is filled, a little after the one above it.</summary>
public abstract class EnteringRow<TData> : SlotBase<TData>
{
    const float Seconds = 0.3f, Stagger = 0.1f;

    TweenHandle entrance;

    /// <summary>Fills the list from its top, and lets the rows in sight come one by one.</summary>
    /// <param name="grows">They also grow from nothing.</param>
    public static void Fill(RowList<TData> rows, IEnumerable<TData> records, bool grows = false)
    {
        rows.Show(records);
        rows.ScrollTo(-1);
        for (int i = 0; rows.RowAt(i) is EnteringRow<TData> row; i++) row.Enter(i, grows);
    }

    public void Enter(int place, bool grows)
    {
        var group = Node.GetOrAdd<Group>();
        Pose(0);
        entrance = Tween.Run(0f, 1f, Seconds, Pose, Ease.OutBack, owner: this, delay: place * Stagger, unscaled: true);

        void Pose(float share)
        {
            group.Alpha = Math.Min(share, 1);
            Node.LocalScale = new(grows ? share : 1);
        }
    }

    public override void ResetSlot() => entrance.Complete();
}
