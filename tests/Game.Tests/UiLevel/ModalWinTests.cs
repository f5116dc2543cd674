/*
 * Checks what a won level pays and what its window offers. Win ends the running level and hands
 * back the view of the ModalWin that opens; the tests then tap its buttons or let an advert report
 * back, and compare wallet, screen and windows. The last two tests need no level: they set the
 * player's level in a WindowWorld, push the window and read its buttons and the bar for the next
 * novelty.
 */
namespace Tavolix.UiLevel;

public class ModalWinTests
{
    const float Reward = 40;

    [Fact]
    public void From_a_won_level_straight_into_the_next()
    {
        using var run = new GameRun().Started();
        var view = Win(run);
        Assert.Equal("40 <sprite=0>", view.DefaultMoneyReward.Text);
        Assert.True(view.BtnNext.Node.IsActive);
        Assert.False(view.BtnNextWithAds.Node.IsActive);

        run.Hand.Tap(view.BtnNext.Node);
        run.Hand.Seconds(3);
        Assert.Equal(("ScreenInGame", 2), (run.Screen, GamePlayManager.Instance.CurrentLevelConfig.level));
        // The wallet holds the coins already, and the same sum is noted as not yet shown.
        Assert.Equal((Reward, Reward), (Coins, UICurrencyCoin.CoinFakeUnclaim));     // they fly in at the first homecoming
        Assert.Null(GameWindows.Modals.Current);
        Assert.Empty(run.Errors);
    }

    /// <summary>
    /// Steps taken in the win window, and the coins they must bring in total.
    /// </summary>
    public static TheoryData<string[], float> Claims => new()
    {
        { ["next", "next"], Reward },
        { ["advert", "watched"], 2 * Reward },                         // in place of the plain reward
        { ["advert", "watched", "watched"], 2 * Reward },
        { ["advert", "none", "next"], Reward },
        { ["advert", "next", "watched"], Reward },                     // the answer comes when the player has gone on
    };

    [Theory]
    [MemberData(nameof(Claims))]
    public void A_level_pays_once(string[] steps, float pays)
    {
        using var run = GameRun.AtLevel(10);
        Action? watched = null;
        // Stands in for the advert service: it keeps the reward callback, so a step can fire it
        // later, twice or not at all.
        InGameAdsController.EventShowAdsReward = (_, reward, _, _) => watched = reward;
        run.Game.PlayGame();
        run.Hand.Seconds(3);
        var view = Win(run);
        run.Hand.Seconds(1);

        foreach (string step in steps)
        {
            // The step "none" matches no branch and just lets time pass, like an advert that gives
            // no answer. "watched" must come after "advert", for the callback is null until then.
            ButtonExtensions.ReleaseAction();
            if (step == "next") run.Hand.Tap(view.BtnNext.Node);
            if (step == "advert") run.Hand.Tap(view.BtnNextWithAds.Node);
            if (step == "watched") watched!();
            run.Hand.Frames();
        }
        Assert.Equal((pays, pays), (Coins, UICurrencyCoin.CoinFakeUnclaim));            // the counter at home lets them fly in
        run.Hand.Seconds(4);
        Assert.Equal("ScreenHome", run.Screen);
        // Still the same sum after the flight: the coins that fly in at home are shown there, not
        // paid a second time.
        Assert.Equal(pays, Coins);
        Assert.Null(GameWindows.Modals.Current);
    }

    [Theory]
    [InlineData(8, false, true)]
    [InlineData(9, true, false)]
    public void The_better_offer_is_seen_first(int levelAfterTheWin, bool offersAdvert, bool hasNextAtOnce)
    {
        using var test = new WindowWorld();
        UserProfileDataSave.Instance.Level.Value = levelAfterTheWin;
        UserProfileDataSave.Instance.GameRated = true;
        test.Finish(test.Modals.PushAsync(nameof(ModalWin)));
        var view = ((ModalWin)test.Modals.Current!).UIPresenter.View;
        Assert.Equal((offersAdvert, hasNextAtOnce), (view.BtnNextWithAds.Node.IsActive, view.BtnNext.Node.IsActive));
        // With an advert on offer the plain button comes later, but within 1.1 seconds.
        test.Run.Seconds(1.1f);
        Assert.True(view.BtnNext.Node.IsActive);
    }

    [Theory]
    [InlineData(2, "Level 3", 1 / 2f)]
    [InlineData(3, "New!", 1)]
    [InlineData(4, "Level 7", 1 / 4f)]
    [InlineData(8, null, 0)]
    public void It_shows_how_far_the_next_novelty_is(int levelAfterTheWin, string? text, float share)
    {
        using var test = new WindowWorld();
        // Both tables are replaced before the window opens, so novelties come at levels 3 and 7
        // only. The share runs from one to the next: at level 4, one of the four levels from 3 to
        // 7 is done, so 1/4; at level 2 it is one of the two from 1 to 3. At 8 nothing is left and
        // the bar is hidden.
        ItemGlobalConfig.Instance.BoosterDatas = [new() { UnlockLevel = 7 }];
        ItemGlobalConfig.Instance.BlockDatas = [new() { unlockLevel = 3 }];
        UserProfileDataSave.Instance.Level.Value = levelAfterTheWin;
        UserProfileDataSave.Instance.GameRated = true;
        test.Finish(test.Modals.PushAsync(nameof(ModalWin)));
        test.Run.Seconds(3);
        var news = ((ModalWin)test.Modals.Current!).UIPresenter.View.News;
        Assert.Equal(text is not null, news.Node.IsActive);
        if (text is not null) Assert.Equal((text, share), (news.Text.Text, news.Bar.Share));
    }

    static float Coins => Wallet.Coins.Value;

    /// <summary>
    /// Completes the level that is running and waits until the window has opened fully, so its
    /// buttons can be tapped at once. Fails after five seconds without it.
    /// </summary>
    static ModalWinContext.UIView Win(GameRun run)
    {
        UserProfileDataSave.Instance.GameRated = true;
        GamePlayManager.Instance.GameComplete();
        Assert.True(run.Hand.Until(() => GameWindows.Modals.Current is ModalWin { IsTransitioning: false }, 5));
        run.Hand.Frames(3);
        return ((ModalWin)GameWindows.Modals.Current!).UIPresenter.View;
    }
}
