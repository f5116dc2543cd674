/*
 * Draws the day's quests as a scrolling list and pays their rewards. MoonCakeQuestTab builds one
 * MoonCakeQuestElement for each row of the quest table. The element redraws from the save whenever
 * the manager sends a refresh, so a claim updates its own row without further calls.
 */
using R3;

namespace Tavolix.Events;

/// <summary>One quest of the day, written on a scroll.</summary>
public sealed class MoonCakeQuestElement : MoonCakeRow
{
    public required MoonCake.QuestConfig QuestConfig { get; init; }
    public required Label TextQuestProgress { get; init; }
    public required Slider QuestProgress { get; init; }
    /// <summary>The seal on a quest that has been claimed.</summary>
    public required Node BlockObject { get; init; }
    public required Button ButtonClaim { get; init; }

    public Task OnClickClaim()
    {
        var type = QuestConfig.QuestType;
        // This test guards the payment: ClaimQuest refuses a bad claim silently, so its outcome
        // can't tell whether to pay. A second click after a claim stops here.
        if (!Manager.CanClaimQuest(type)) return Task.CompletedTask;
        RewardManager.Instance.AddReward(QuestConfig.Rewards, "mooncake_quest", $"quest_{type}_claim");
        Manager.ClaimQuest(type);
        return RewardManager.Instance.ShowReward();
    }

    protected override void OnFirstRun()
    {
        // The base subscribes to refreshes and draws the row for the first time.
        base.OnFirstRun();
        ButtonClaim.SetOnClickDestination(OnClickClaim).RegisterTo(Life);
    }

    protected override void UpdateUI()
    {
        // Outside the festival, or when the save has no entry for this type, a fresh record stands
        // in so that the row can still be drawn.
        var quest = Manager.IsInitialize && MoonCakeDataSave.Instance.TryGetQuestData(QuestConfig.QuestType, out var saved) ? saved : new();
        TextQuestProgress.Text = $"{quest.CurrentProgress}/{QuestConfig.TargetProgress}";
        QuestProgress.MaxValue = QuestConfig.TargetProgress;
        QuestProgress.Value = quest.CurrentProgress;
        BlockObject.IsActive = quest.IsClaimed;
        // The button gives way to the seal once claimed. Until the target is reached it is visible
        // but can't be pressed, as at 2/3.
        ButtonClaim.Node.IsActive = !quest.IsClaimed;
        ButtonClaim.IsInteractable = Manager.CanClaimQuest(QuestConfig.QuestType);
    }

    public static Node Build(Place list, MoonCake.QuestConfig quest)
    {
        const float textLeft = 196, textWidth = 400;
        var row = Kit.Icon(list, "mooncake/scroll").Size(870, 190).Named("Quest");
        // Only the first reward is pictured, though a claim pays the whole list. An empty list
        // leaves the space blank.
        if (quest.Rewards is [var reward, ..]) Kit.Reward(row, 136, onTile: false).Left(52, 2).InitData(reward);
        Kit.Text(row, quest.DescriptionId, Look.Text with { Size = 38 }, quest.TargetProgress)
            .Leftwards().Size(textWidth, 76).TopLeft(textLeft, 28);
        var bar = Kit.Bar(row, textWidth, 46, Look.Reward).BottomLeft(textLeft, 38);
        row.Node.Add(new MoonCakeQuestElement
        {
            QuestConfig = quest,
            QuestProgress = bar,
            TextQuestProgress = Kit.Text(bar, "", Look.Small with { Size = 30 }).Fill(),
            BlockObject = Kit.Icon(row, "mooncake/seal", 124).Right(96).Turn(10).Node,
            ButtonClaim = Kit.Button(row, Look.Go, Words.Claim, width: 196, height: 96).Right(58, 4),
        });
        return row.Node;
    }
}

/// <summary>The day's quests. The list opens on the first reward that waits, so that the tab's badge never points below the edge.</summary>
public sealed class MoonCakeQuestTab(ScrollView list) : Component
{
    protected override void OnFirstRun()
    {
        Node? waiting = null;
        foreach (var quest in MoonCakeGlobalConfig.Instance.MoonCakeDailyQuest.QuestConfigArray)
        {
            var row = MoonCakeQuestElement.Build(list.Content, quest);
            // The assignment keeps the first claimable row and ignores later ones.
            if (MoonCakeManager.Instance.CanClaimQuest(quest.QuestType)) waiting ??= row;
        }
        // Scrolling waits until the loop has added all the rows. With nothing to claim, the list
        // stays where it opened.
        if (waiting is not null) list.ShowInMiddle(waiting);
    }

    public static void Build(Node page) => page.Add(new MoonCakeQuestTab(Kit.List(page, page.Rect.Width, page.Rect.Height, spacing: 6)));
}
