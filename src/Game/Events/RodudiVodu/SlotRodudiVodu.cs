/*
 * Draws the hunt's stages as rows of a list, from the manager's saved progress. Each row gets its
 * stage's config, and InitData derives the rest: the index from the config's place in the
 * manager's list, then points, trail and state. The rows keep no progress of their own, so they
 * show a change only once their data is loaded again.
 */
namespace Tavolix.Events;

/// <summary>One stage on the hunt's trail: its number on a target, and a signboard with its points and prize.</summary>
public sealed class SlotRodudiVodu : SlotBase<RodudiVoduDataConfig>
{
    public const float Spacing = 16;

    public required Slider slider { get; init; }
    public required Label progressTxt { get; init; }
    public required Label slotStageTxt { get; init; }
    /// <summary>The trail to the next stage.</summary>
    public required Node bar { get; init; }
    /// <summary>Light up the trail and the target once the stage is reached.</summary>
    public required Node activeProgressBar { get; init; }
    public required Node activeBtnIndex { get; init; }
    /// <summary>Lights up the board of the stage that is being filled.</summary>
    public required Node aura { get; init; }
    public required RodudiVoduSlotBtn slotBtn { get; init; }
    public required Node lockObj { get; init; }
    public required Node vTick { get; init; }

    /// <summary>
    /// Is -1 for a config that is not in the manager's list, and InitData would then fail in
    /// ShowProgress, so a row's data has to come from that list.
    /// </summary>
    public int Index => Hunt.RodudiVoduDataConfigs.IndexOf(slotData);

    static RodudiVoduManager Hunt => RodudiVoduManager.Instance;

    public override void InitData(RodudiVoduDataConfig data)
    {
        base.InitData(data);
        int index = Index;
        // With stages of 10 and 20 points and a total of 25, the first two rows show 10 / 10 and
        // 15 / 20.
        Hunt.ShowProgress(slider, progressTxt, index, Hunt.HuntSave.totalProgress);
        slotStageTxt.Text = $"{data.rodudiVoduID}";
        ActiveBar(index < Hunt.RodudiVoduDataConfigs.Count - 1);
        UpdateUIStates(index);
        slotBtn.Init(data);
    }

    public void ActiveBar(bool isActive) => bar.IsActive = isActive;

    void UpdateUIStates(int index)
    {
        // With currentStageIndex at 2 and stages 0 and 1 claimed, those two show the tick, row 2
        // the aura, and the rows after it the lock. A stage that is claimable also has its trail
        // and target lit, and shows the claim button.
        bool isLocked = Hunt.IsLocked(index), canClaim = !isLocked && Hunt.CanClaim(index), isClaimed = Hunt.HuntSave.IsClaimed(index);
        activeBtnIndex.IsActive = activeProgressBar.IsActive = canClaim || isClaimed;
        lockObj.IsActive = isLocked;
        aura.IsActive = !isLocked && !isClaimed;
        vTick.IsActive = isClaimed;
        btnChoose!.Node.IsActive = canClaim;
        slotBtn.Node.IsActive = !isClaimed;
    }

    public static SlotRodudiVodu Build(Node list)
    {
        const float height = 176, trailX = -352, barX = -88;
        var row = Kit.Area(list, 880, height).Named("Stage");
        // Reaches from the middle of this row to the middle of the next: 176 + 16 = 192 long,
        // centred 96 below. That holds only if the list sets its rows Spacing apart.
        var trail = Kit.Body(row, 34, height + Spacing, Look.DarkWell with { Top = new(0xFF7A5230), Bottom = new(0xFF7A5230) })
            .At(trailX, -(height + Spacing) / 2);
        // A child of the trail, so ActiveBar(false) hides it too, even on a claimed last stage.
        var walked = Kit.Body(trail, 34, height + Spacing, Look.DarkWell with { Top = Look.Reward.Top, Bottom = Look.Reward.Bottom });
        Kit.Icon(row, "rodudi/target-waiting", 136).At(trailX, 0);
        var hit = Kit.Icon(row, "rodudi/target-hit").NativeSize().At(trailX, 0);
        var board = Kit.Icon(row, "rodudi/board").NativeSize().Right(6);
        var aura = Kit.Icon(board, "rodudi/board-lit").NativeSize();
        var bar = Kit.Bar(board, 380, 56).At(barX, 4);
        return row.Add(new SlotRodudiVodu
        {
            bar = trail.Node,
            activeProgressBar = walked.Node,
            activeBtnIndex = hit.Node,
            aura = aura.Node,
            slotStageTxt = Kit.Text(row, "", Look.Number).Size(76, 62).At(trailX, 2),
            slider = bar,
            progressTxt = Kit.Text(bar, "", Look.Small).Fill(),
            lockObj = Kit.Icon(bar, "lock", 72).Left(-20, 4).Node,
            slotBtn = RodudiVoduSlotBtn.Build(board, 140).At(236, 4),
            vTick = Kit.Icon(board, "tick", 100).At(236, 4).Node,
            btnChoose = Kit.Button(board, Look.Go, Words.Claim, width: 400, height: 100).At(barX, 4),
        });
    }
}

/// <summary>The list of the hunt's stages.</summary>
public sealed class MainContentRodudiVodu : MainContent<SlotRodudiVodu, RodudiVoduDataConfig>
{
    public List<SlotRodudiVodu> GetSlots() => slots;

    /// <summary>
    /// Goes by the stage's number, not its index; without an active row of that number nothing
    /// happens.
    /// </summary>
    public override void ReloadData(int id) => slots.Find(slot => slot.Node.IsActive && slot.slotData.rodudiVoduID == id)?.ReloadData();

    /// <summary>Destroys all rows.</summary>
    public void ClearTempSlots()
    {
        // Loops over a copy, because destroying a row changes the children.
        foreach (var row in trsContentParents.Children.ToArray()) row.DestroyNow();
        slots.Clear();
        totalSlotUsing = 0;
    }
}
