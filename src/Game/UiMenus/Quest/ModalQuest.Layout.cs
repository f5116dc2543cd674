/*
 * Builds the quest window: a card with two tabs, the quests with a clock beneath them and the
 * daily gifts, each tab with an alert badge. The View gives the presenter the parts it fills and
 * wires, and its update methods turn counts into badges. The quest rows are not built here: the
 * list is given SlotQuest.Build to make them.
 */
namespace Tavolix.UiMenus;

public static partial class ModalQuestContext
{
    const int Title = 1103, DailyGifts = 1104, NewQuestsIn = 1105, Today = 417;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        /// <summary>The quests, then the gifts.</summary>
        public required Pages Tabs { get; init; }
        public required MainContentQuest MainContentQuest { get; init; }
        public required DailyRewardTab DailyRewardTab { get; init; }
        public required Label TimeLeft { get; init; }
        public required Shape QuestAlert { get; init; }
        public required Shape DailyRewardAlert { get; init; }
        public required Button BtnClose { get; init; }
        public required Button BtnExit { get; init; }

        public void UpdateQuestAlert() => Count(QuestAlert, QuestManager.Instance.CheckQuestDone());
        /// <summary>
        /// Counts the gifts still to be claimed: once claimed equals DailySteps the count is 0 and
        /// the badge goes.
        /// </summary>
        public void UpdateDailyRewardAlert(int claimed) => Count(DailyRewardAlert, QuestNotificationCondition.DailySteps - claimed);

        static void Count(Shape alert, int count)
        {
            alert.Node.IsActive = count > 0;
            alert.Label().Text = $"{count}";
        }
    }

    [Template(nameof(ModalQuest))]
    static ModalQuest Build()
    {
        const float width = 900, height = 1300;
        var window = Kit.Window<ModalQuest>();
        var around = Kit.Around(window);
        var card = Kit.Card(window, 980, 1590, Today).At(0, -50);
        var tabs = Kit.Pages(card, width, height + 130).Top(116);
        // The order of adding sets the index of a tab: quests are 0 and gifts 1, which TabAt below
        // and Tabs.Show in the presenter rely on.
        var quests = tabs.Add(Title);
        var gifts = tabs.Add(DailyGifts);

        var clock = Kit.Row(quests, width, 70, 36).Bottom(0);
        Kit.Text(clock, NewQuestsIn).FitWidth(560);
        // The field is 1300 - 86 = 1214 high and the list in it 1208, which leaves room for the
        // clock, 70 high, at the bottom.
        var list = Kit.List(Kit.Field(quests, width, height - 86).Top(0), width, height - 92, 18);
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            Tabs = tabs,
            MainContentQuest = new() { trsContentParents = list.Content, slotPref = SlotQuest.Build },
            DailyRewardTab = DailyRewardTab.Build(gifts),
            TimeLeft = Kit.Timer(clock).Label(),
            QuestAlert = Kit.Badge(tabs.TabAt(0)),
            DailyRewardAlert = Kit.Badge(tabs.TabAt(1)),
            BtnClose = Kit.CloseButton(card),
            BtnExit = around,
        };
        return window;
    }
}
