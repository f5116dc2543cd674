/*
 * Shows the day's quests as rows and puts them in order. SlotQuest.Build makes a row, InitData
 * fills it from the quest's config and its save, and MainContentQuest holds the rows and sorts
 * them. The claim button, the go button and the claimed mark share one corner of the row, and
 * InitData decides by the quest's state which of them is seen.
 */
using System.Globalization;
using R3;

namespace Tavolix.UiMenus;

/// <summary>One quest: what to do, how far it is, and its reward.</summary>
public sealed class SlotQuest : SlotBase<QuestDataConfig>
{
    const int Play = 1000, Claimed = 1010;

    public required Label TxtName { get; init; }
    public required Label TxtDes { get; init; }
    public required Label TxtProgress { get; init; }
    public required Label TxtReward { get; init; }
    public required ProgressBar ProgressBar { get; init; }
    /// <summary>Leads to the next level while the quest is not done.</summary>
    public required Button BtnGo { get; init; }
    public required Node ObjClaimed { get; init; }
    /// <summary>Lights the row up while its reward waits.</summary>
    public required Node ObjNotice { get; init; }

    /// <summary>
    /// An empty save until InitData puts the quest's own in its place, so IsClaimed can be asked
    /// before that without a null.
    /// </summary>
    public QuestSave questSave { get; private set; } = new();

    public bool IsClaimed() => questSave.claimed;
    /// <summary>
    /// Reads the state of the claim button, not the manager, so the answer is as old as the last
    /// InitData.
    /// </summary>
    public bool IsCanClaim() => btnChoose!.IsInteractable;

    /// <summary>
    /// Registered once for the life of the row, not in InitData, which would add another handler at
    /// each refill.
    /// </summary>
    protected override void OnFirstRun() => BtnGo.SetOnClickDestination(Go).RegisterTo(Life);

    public override void InitData(QuestDataConfig quest)
    {
        base.InitData(quest);
        questSave = QuestManager.Instance.GetQuestSaveData(quest.questID);
        GameManager.Instance.GetLocalizeTxt(TxtName, quest.questName);
        GameManager.Instance.GetLocalizeTxt(TxtDes, quest.questDes, quest.questRequire);
        TxtProgress.Text = $"{new BigNumber(questSave.progress.Value)}/{new BigNumber(quest.questRequire)}";
        // The cast makes this a division of floats: 3 of 10 gives 0.3, where whole numbers would
        // give 0.
        ProgressBar.ChangeValue(questSave.progress.Value / (float)quest.questRequire);
        int sprite = Cache.GetIndexInSprite(quest.reward.Type, quest.reward.SpecificType);
        TxtReward.Text = $"<sprite={sprite}>{quest.reward.Value.Value.ToString(CultureInfo.InvariantCulture)}";
        imgIcon!.Picture = quest.icon;

        // One answer from the manager sets the button's visibility, its interactability and the
        // glow. It must come before the next line, because IsCanClaim reads the interactability
        // set here.
        btnChoose!.Node.IsActive = btnChoose.IsInteractable = ObjNotice.IsActive = QuestManager.Instance.IsCanClaim(quest.questID);
        BtnGo.Node.IsActive = !IsCanClaim() && !IsClaimed();
        // Cleared first, so that a row filled anew does not keep the mark of an earlier filling.
        ObjClaimed.IsActive = false;
        if (IsClaimed()) ActionCallBackClaimed();
    }

    /// <summary>Marks the row as claimed and moves it to the end of the list.</summary>
    public void ActionCallBackClaimed()
    {
        ObjClaimed.IsActive = true;
        Node.ToFront();
    }

    public async Task Go()
    {
        // The window closes before the game starts. The row must lie inside a Modal, and nothing
        // of the row is used after the wait.
        await Node.GetInParents<Modal>()!.CloseAsync();
        await GameManager.Instance.TryPlayGame();
    }

    public static SlotQuest Build(Node list)
    {
        const float width = 860, height = 210, textLeft = 180, textWidth = 420, buttonWidth = 216;
        var row = Kit.ListItem(list, width, height);
        // Has the size of the row and is made before the texts and buttons, so it lies beneath
        // them when it lights up.
        var notice = Kit.ListItem(row, width, height, isChosen: true);
        var bar = Kit.Bar(row, textWidth, 44).BottomLeft(textLeft, 20);
        var claimed = Kit.Area(row, buttonWidth, 96).BottomRight(22, 20);
        Kit.Icon(claimed, "tick", 66).Top(-6);
        Kit.Text(claimed, Claimed, Look.SmallText with { Size = 30 }).Size(buttonWidth, 40).Bottom(-4);
        return row.Node.Add(new SlotQuest
        {
            imgIcon = Kit.Icon(Kit.Field(row, 140, 140).Left(22), "star", 112),
            TxtName = Kit.Text(row, "", Look.Text).Leftwards().Size(textWidth, 54).TopLeft(textLeft, 12),
            TxtDes = Kit.Text(row, "", Look.SmallText with { Size = 31 }).Leftwards().Size(textWidth, 70).TopLeft(textLeft, 65),
            ProgressBar = bar.Node.Add(new ProgressBar { progressSlider = bar }),
            TxtProgress = Kit.Text(row, "", Look.Small with { Size = 30 }).Size(textWidth, 44).BottomLeft(textLeft, 21),
            TxtReward = Kit.Text(row, "", Look.Amount with { Size = 52 }).Size(buttonWidth, 74).TopRight(22, 14),
            btnChoose = Kit.Button(row, Look.Go, Words.Claim, width: buttonWidth, height: 92).BottomRight(22, 22),
            BtnGo = Kit.Button(row, Look.Second, Play, width: buttonWidth, height: 92).BottomRight(22, 22),
            ObjClaimed = claimed,
            ObjNotice = notice.Node,
        });
    }
}

public sealed class MainContentQuest : MainContent<SlotQuest, QuestDataConfig>
{
    /// <summary>
    /// Refills the first active row with this quest and does nothing if there is none.
    /// </summary>
    public override void ReloadData(int id) => slots.Find(slot => slot.Node.IsActive && slot.slotData.questID == id)?.ReloadData();

    /// <summary>What can be claimed comes first, what has been claimed last.</summary>
    public override void SortSlot()
    {
        // Goes backwards because a claimable row is put at index 0: with A, B and C claimable, C,
        // B and A are moved in turn and end as A, B, C.
        foreach (var slot in Enumerable.Reverse(slots))
        {
            if (slot.IsClaimed()) slot.Node.ToFront();
            if (slot.IsCanClaim()) slot.Node.SiblingIndex = 0;
        }
    }
}
