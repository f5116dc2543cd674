/*
 * Tests quests and daily gifts, mostly in a whole game at level 11. Progress is added straight to
 * QuestManager, while rewards are taken through the quest window and the reward screen that
 * follows. The badge at home adds finished quests to daily steps not yet taken, so a fresh day
 * shows 5 and one finished quest makes it 6. Adverts are held back by storing their reward
 * callback, which lets a test decide when, and how often, an advert ends.
 */
using static Tavolix.UiMenus.HomeRun;

namespace Tavolix.UiMenus;

public class QuestTests
{
    /// <summary>
    /// These must match the questID values in the quest configuration.
    /// </summary>
    const int WinLevels = 1, ServeDishes = 5, UseTorch = 7, SendRidersOn = 10;

    static ModalQuestContext.UIView View => ((ModalQuest)HomeRun.Modal!).UIPresenter.View;
    static string Badge => Page.BtnQuest.Node.GetInChildren<CountNotification>()!.CountText.Text;

    [Fact]
    public void A_quest_finished_in_a_level_is_counted_at_home_comes_first_and_pays_once()
    {
        using var run = At(11);
        // Four of five wins leaves this quest one short, so the level won below finishes it; the
        // 40 dishes finish the other at once.
        QuestManager.Instance.AddQuestProgress(WinLevels, 4);
        QuestManager.Instance.AddQuestProgress(ServeDishes, 40);
        run.Click(Page.BtnQuest.mainButton);
        Assert.Equal([ServeDishes, WinLevels], Rows().Take(2).Select(row => row.slotData.questID));
        Assert.DoesNotContain(Rows(), row => row.slotData.questID == UseTorch);
        Assert.Equal(("4/5", "1"), (Rows()[1].TxtProgress.Text, View.QuestAlert.Label().Text));

        run.Click(Rows()[1].BtnGo);
        Assert.True(run.Hand.Until(() => run.Screen == nameof(ScreenInGame), 5));
        run.Hand.Seconds(3);
        GamePlayManager.Instance.GameComplete();
        run.Hand.Seconds(2);
        run.Finish(GameWindows.Modals.PopAllAsync());
        run.Finish(run.Game.BackToMenu());
        run.Hand.Seconds(6);
        // Two finished quests and five daily steps make 7.
        Assert.Equal("7", Badge);

        int before = Coins;
        run.Click(Page.BtnQuest.mainButton);
        var won = Rows()[0];
        run.Click(won.btnChoose!);
        // The second claim skips the button and calls the handler directly; it must not pay again,
        // so the coins rise by 60 once.
        won.OnChoose();
        run.TakeReward();
        // The claimed row moves to the end, and the alert counts only the quest still to be
        // collected.
        Assert.Equal((before + 60, won, true, "1"), (Coins, Rows()[^1], won.ObjClaimed.IsActive, View.QuestAlert.Label().Text));
        run.Click(View.BtnClose);
        Assert.Equal("6", Badge);

        // Rows are sorted by their place on screen and read afresh on each call, since claiming
        // moves them.
        static SlotQuest[] Rows() => [.. View.MainContentQuest.slots.OrderBy(row => row.Node.SiblingIndex)];
    }

    [Fact]
    public void The_badge_at_home_counts_todays_quests_after_midnight()
    {
        using var run = At(11);
        QuestManager.Instance.AddQuestProgress(ServeDishes, 40);
        QuestManager.Instance.CheckShowNoticeQuest();
        Assert.Equal("6", Badge);
        // Yesterday's finished quest no longer counts after the skip, which leaves the five new
        // daily steps.
        run.Skip(TimeSpan.FromDays(1));
        run.Hand.Frames(3);
        Assert.Equal("5", Badge);
    }

    [Fact]
    public void The_daily_steps_are_taken_in_turn_the_first_for_nothing_and_the_others_for_an_advert()
    {
        using var run = At(11);
        var adverts = new List<Action>();
        InGameAdsController.EventShowAdsReward = (_, reward, _, _) => adverts.Add(reward!);
        run.Click(Page.BtnQuest.mainButton);
        run.Click(View.Tabs.TabAt(1));
        var steps = View.DailyRewardTab.DailyRewardItems;
        // The second step is tapped before the first is taken, and must not even ask for an
        // advert.
        run.Click(steps[1].GetBtn);
        Assert.Empty(adverts);

        foreach (var (index, step) in steps.Index())
        {
            // Badge and alert count the steps left, from 5 before the first down to 1 before the
            // last.
            Assert.Equal(($"{5 - index}", $"{5 - index}"), (Badge, View.DailyRewardAlert.Label().Text));
            // Asked for twice, it is still given once.
            run.Click(step.GetBtn);
            if (index > 0) run.Click(step.GetBtn);
            Assert.Equal(index > 0 ? 2 : 0, adverts.Count);
            // The first step has no callback to run. For the others both stored callbacks run, yet
            // one reward is paid, and the total of 80 coins at the end would show a double one.
            adverts.ForEach(reward => reward());
            adverts.Clear();
            run.Hand.Seconds(1);
            run.TakeReward();
        }
        Assert.Equal((80, "", false), (Coins, Badge, View.DailyRewardAlert.Node.IsActive));
        Assert.Equal([1, 1, 1, 1, 0], steps.Select(step => step.Marker!.Fill));
    }

    [Fact]
    public void An_advert_that_runs_past_midnight_pays_the_step_that_was_on_offer_and_leaves_the_new_day_alone()
    {
        using var run = At(11);
        Action? watched = null;
        InGameAdsController.EventShowAdsReward = (_, reward, _, _) => watched = reward;
        // The script takes the free step, closes its reward and asks for the second, whose advert
        // is then still running at midnight.
        run.Play("tap Quests; tap Daily gifts; tap GetBtn; tap Claim; tap GetBtn");
        int before = Coins;
        run.Skip(TimeSpan.FromDays(1));
        run.Hand.Frames(2);
        // The late advert reports twice, but pays its 50 coins once and must not mark a step of
        // the new day as claimed.
        for (int i = 0; i < 2; i++) watched!();
        run.Hand.Seconds(1);
        run.TakeReward();
        Assert.Equal((before + 50, 0), (Coins, DailyRewardManager.Instance.DailyRewardClaimed.Value));
        run.Play("tap GetBtn; until window ActivityShowReward");
    }

    [Theory]
    [InlineData(17, false)]
    [InlineData(18, true)]
    public void The_quest_for_riders_waits_until_they_come(int level, bool isListed)
    {
        using var test = new WindowWorld();
        GameManager.Instance.SetLevel(level);
        var quests = QuestManager.Instance;
        Assert.Equal(isListed, quests.CheckQuestAvailable(quests.GetQuestDataConfig(SendRidersOn)));
    }

    [Fact]
    public void Every_quest_reward_has_an_inline_picture_of_its_own()
    {
        using var test = new WindowWorld();
        // Special resources must have a picture from 13 to 19, others from 0 to 19, so a special
        // one that falls back to a lower index fails.
        Assert.All(QuestGlobalConfig.Instance.questDataConfigs.Select(quest => quest.reward), reward =>
            Assert.InRange(Cache.GetIndexInSprite(reward.Type, reward.SpecificType), reward.Type == ResourceType.Special ? 13 : 0, 19));
    }
}
