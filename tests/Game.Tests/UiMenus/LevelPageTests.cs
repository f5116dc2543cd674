/*
 * Tests the home page: the show after a level, the quest button, the column of buttons, the level
 * road and the streak bar. Most tests start a whole game through At and read the page through
 * Page. The show is started by hand with ShowLevelUpdateInfo, after the win flag or a replacement
 * for ShowFeatureProgress has been set, and its steps are then checked by letting game time pass.
 * The streak bar needs no game and is built alone in a WindowWorld.
 */
using System.Numerics;
using static Tavolix.UiMenus.HomeRun;

namespace Tavolix.UiMenus;

public class LevelPageTests
{
    [Fact]
    public void After_a_win_icons_fly_to_their_button_then_the_coins_come_and_only_then_Play_answers()
    {
        using var run = At(8);
        // What a link asks to show counts as running.
        GameFeatureManager.Instance.SetShowCaseFeature(FeatureName.BattlePass);
        // The settings button stands in as the place the icons fly to, and the same node is kept
        // to measure their distance from it.
        var target = Page.Page.IconTargets[FeatureName.BattlePass] = Page.BtnSetting.Node;
        var counter = Page.MainView.Node.GetInChildren<UICurrencyCoin>()!.txtResource;
        // The 40 coins are both owned and marked as unclaimed, which is why the counter can still
        // read 0 while the icons fly and reach 40 only later.
        UICurrencyCoin.AddCoinFakeUnclaim(40);
        PlayerResourceManager.Instance.AddResourceValue(CurrencyType.Money, 40);
        run.Game.WinLastGame = true;
        ModalLevelSelectContext.Events.ShowLevelUpdateInfo!();

        // The checks fall at 1.3, 3.4 and 3.7 seconds: icons arrived, coins counted with Play
        // still locked, then Play open. Changing one wait shifts the later ones.
        run.Hand.Seconds(1.3);
        Assert.Equal(3, Icons().Count(icon => Vector3.Distance(icon.ItemImage.Node.Position, target.Position) < 0.01f));
        Assert.Equal("0", counter.Text);
        run.Hand.Seconds(2.1);
        Assert.Equal(("40", false), (counter.Text, Page.BtnPlay.IsInteractable));
        Assert.Empty(Icons());
        run.Hand.Seconds(0.3);
        Assert.Equal((true, FeatureName.None), (Page.BtnPlay.IsInteractable, GameFeatureManager.Instance.ShowCaseFeatures));

        static List<MenuBtnAlert> Icons()
        {
            var icons = new List<MenuBtnAlert>();
            Page.AlertParrent.GetAllInChildren(icons);
            return icons;
        }
    }

    [Fact]
    public void A_press_on_the_locked_Play_hurries_the_show_and_nothing_after_it()
    {
        using var run = At(8);
        // A progress step of 5 seconds would hold Play far beyond the 1.2 seconds that pass here,
        // so only the hurrying can have opened it.
        ModalLevelSelectContext.Events.ShowFeatureProgress = static async () => await Wait.Seconds(5);
        ModalLevelSelectContext.Events.ShowLevelUpdateInfo!();
        run.Click(Page.BtnPlay);
        run.Hand.Seconds(0.2);
        // The press that hurried the show must not also start the level, and time must be back at
        // its normal speed.
        Assert.Equal((true, false, 1), (Page.BtnPlay.IsInteractable, run.Game.InGame.Value, Time.Scale));
    }

    [Theory]
    [InlineData(8, true, true)]
    [InlineData(8, false, false)]   // home again after a loss
    [InlineData(9, true, false)]
    [InlineData(15, true, false)]   // offline the pass does not run
    public void The_win_that_opens_a_feature_announces_it(int level, bool hasWon, bool isAnnounced)
    {
        using var run = At(level);
        run.Game.WinLastGame = hasWon;
        ModalLevelSelectContext.Events.ShowLevelUpdateInfo!();
        run.Hand.Seconds(1);
        // The news must be there after one second and gone after three; for the cases without news
        // both lookups find nothing.
        Assert.Equal(isAnnounced, Page.Page.Overlay.Find(nameof(FeatureNews)) is not null);
        run.Hand.Seconds(2);
        Assert.Null(Page.Page.Overlay.Find(nameof(FeatureNews)));
    }

    [Fact]
    public void A_feature_that_fails_to_show_its_progress_does_not_keep_Play_locked()
    {
        using var run = At(8);
        run.ExpectError("broken bar");
        ModalLevelSelectContext.Events.ShowFeatureProgress = static async () =>
        {
            await Wait.Seconds(1);
            throw new InvalidOperationException("broken bar");
        };
        ModalLevelSelectContext.Events.ShowLevelUpdateInfo!();
        // At 0.8 seconds the progress step is still in its one-second wait, so Play is locked. At
        // 1.3 it has thrown, and the press that follows must start the level.
        run.Hand.Seconds(0.8);
        Assert.False(Page.BtnPlay.IsInteractable);
        run.Hand.Seconds(0.5);
        run.Click(Page.BtnPlay);
        Assert.True(run.Game.InGame);
    }

    [Fact]
    public void The_quest_button_is_locked_before_its_level_and_new_at_it()
    {
        using var run = At(7);
        var quests = Page.BtnQuest;
        // These nodes are taken once and read again after the level changes, so the button has to
        // update itself in place.
        var (isNew, count) = (quests.Get<NewNotification>()!.MainNotification, quests.Node.GetInChildren<CountNotification>()!.CountText);
        run.Click(quests.mainButton);
        Assert.Equal((null, true, "Level 8", false, ""),
            (HomeRun.Modal, quests.lockFrame.IsActive, quests.lockCondition.Text, isNew.IsActive, count.Text));

        // Only the level value changes here, with no reload of the page; opening the quest window
        // is what later clears the new mark.
        run.Game.Level.Value = 8;
        Assert.Equal((false, true, "5"), (quests.lockFrame.IsActive, isNew.IsActive, count.Text));
        run.Click(quests.mainButton);
        Assert.IsType<ModalQuest>(HomeRun.Modal);
        Assert.False(isNew.IsActive);
    }

    [Fact]
    public void However_many_buttons_stand_in_a_column_they_keep_off_each_other_and_off_the_bar()
    {
        using var run = At(8);
        // The fourth of the eleven buttons is hidden and dropped from the list, so the third is
        // compared with the fifth and the hidden one must leave no gap.
        var buttons = Enumerable.Range(0, 11).Select(_ => new HomeButton(Page.Page.Right, "gift", Look.Go).Node).ToList();
        buttons[3].IsActive = false;
        buttons.RemoveAt(3);
        run.Hand.Frames(3);
        // Corner 0 gives the lower edge and corner 1 the upper, so neighbours must touch within
        // 0.001: no overlap and no space between.
        foreach (var (upper, lower) in buttons.Zip(buttons.Skip(1))) Assert.Equal(Edge(upper, 0), Edge(lower, 1), 0.001f);
        Assert.True(Edge(buttons[^1], 0) > Edge(Bar.ButtonCollection.Node, 1));

        static float Edge(Node node, int corner)
        {
            var corners = new Vector3[4];
            node.Rect.GetWorldCorners(corners);
            return corners[corner].Y;
        }
    }

    [Fact]
    public void The_road_shows_a_hard_level_before_it_is_reached()
    {
        using var run = At(13);
        // The picture names are compared without their common prefix; the hard level shows as hard
        // although a locked one stands before it.
        Assert.Equal(["played", "normal", "locked", "hard", "locked"],
            run.World.Find<LevelRoad>()!.slotActive.Select(slot => slot.imgIcon!.Picture!.Name["home/level-".Length..]));
    }

    /// <summary>
    /// A streak beyond three is capped in both places: 5 lights three pips and reads 3/3.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "0/3")]
    [InlineData(2, 2, "2/3")]
    [InlineData(5, 3, "3/3")]
    public void The_streak_bar_counts_to_three(int streak, int pips, string text)
    {
        using var test = new WindowWorld();
        UserProfileDataSave.Instance.WinStreak.Value = streak;
        var bar = WinStreakBar.Build(test.Screens);
        test.Hand.Frames(2);
        Assert.Equal((pips, text), (bar.WinStreak.Count(pip => pip.IsActive), bar.WinStreakText.Text));
    }
}
