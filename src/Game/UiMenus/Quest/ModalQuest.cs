/*
 * Runs the quest window: it fills the rows with the quests that are available, sorts them once,
 * and keeps rows, quest badge and clock current while the window is open. Changes arrive through
 * subscriptions to the progress and claimed values of the saves, or from elsewhere through
 * Events.UpdateQuestAlert, which touches the badge alone. What is registered to Open ends with the
 * window.
 */
using R3;

namespace Tavolix.UiMenus;

/// <summary>The day's quests and the day's ladder of gifts, a tab each.</summary>
public sealed class ModalQuest : Modal<ModalQuestContext.UIPresenter>;

public static partial class ModalQuestContext
{
    /// <summary>Empty while the quest window is closed: call them with <c>?.Invoke</c>.</summary>
    public static class Events
    {
        /// <summary>
        /// Returned by ref, so that += and -= from outside change the stored delegate itself.
        /// </summary>
        public static ref Action? UpdateQuestAlert => ref updateQuestAlert.Value;

        static readonly PerWorld<Action?> updateQuestAlert = new(() => null);
    }

    public sealed class UIModel : IAModel
    {
        public List<QuestDataConfig> QuestDataConfigs => QuestGlobalConfig.Instance.questDataConfigs;
        public List<QuestSave> QuestDataSaves => QuestManager.Instance.QuestSaves;
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        static QuestManager Quests => QuestManager.Instance;

        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.MainContentQuest.SetActionSlotCallBack(ClaimQuest);
            View.MainContentQuest.InitData(Model.QuestDataConfigs.Where(Quests.CheckQuestAvailable));
            View.MainContentQuest.SortSlot();
            View.TimeLeft.CountDown(static () => TimeSpan.FromSeconds(Quests.timeRemaining));
            View.BtnClose.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            View.BtnExit.SetOnClickDestination(CloseAsync).RegisterTo(Open);

            DailyRewardDataSave.Instance.DailyRewardClaimed.Subscribe(View.UpdateDailyRewardAlert).RegisterTo(Open);
            foreach (var save in Model.QuestDataSaves)
            {
                // A ReactiveProperty sends its present value on subscribing; Skip(1) drops that,
                // or opening the window would redraw it twice for each save.
                save.progress.ReactiveProperty.Skip(1).Subscribe(_ => Redraw()).RegisterTo(Open);
                save.claimed.ReactiveProperty.Skip(1).Subscribe(_ => Redraw()).RegisterTo(Open);
            }
            Events.UpdateQuestAlert += View.UpdateQuestAlert;
            // The delegate outlives the window; left in, it would go on calling a view that is
            // gone.
            Open.Register(() => Events.UpdateQuestAlert -= View.UpdateQuestAlert);
            View.UpdateQuestAlert();
            View.Tabs.Show(0, playAnimation: false);
        }

        // Whichever way the window is left, the number on the quest button is brought up to date.
        public override Task WillPopExit(Args args)
        {
            Quests.CheckShowNoticeQuest();
            return Task.CompletedTask;
        }

        static void ClaimQuest(SlotBase<QuestDataConfig> row)
        {
            // Asks the manager again, as the row shows the state of its last filling. The cast
            // holds because SlotQuest.Build makes the rows of this list.
            if (Quests.IsCanClaim(row.slotData.questID)) Quests.ClaimQuest(row.slotData, ((SlotQuest)row).questSave);
        }

        void Redraw()
        {
            // Refills the rows without calling SortSlot, which Initialize does once.
            View.MainContentQuest.ReloadData();
            View.UpdateQuestAlert();
        }
    }
}
