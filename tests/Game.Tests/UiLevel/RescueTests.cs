/*
 * Checks the windows that sell a way on: past an obstacle, after a guest or rider was let down, or
 * when lives are gone. The tests with a PlayedScreen open a window, directly or by ending the
 * game, click its buttons and compare coins, callbacks and the state of the game. The last two use
 * a WindowWorld and look at the rows that name what the player loses by leaving.
 */
namespace Tavolix.UiLevel;

/// <summary>What the windows ask for a way on, and what they give for it.</summary>
public class RescueTests
{
    const int Owned = 1000, GoOnQuest = 3;

    /// <summary>Window, step of the grill, way, coins spent, answer, and adverts counted.</summary>
    public static TheoryData<string, int?, string, int, string, int> Obstacles => new()
    {
        { nameof(ModalShipper), null, "coins", 360, "success", 0 },
        { nameof(ModalShipper), null, "advert", 0, "success", 1 },
        { nameof(ModalShipper), null, "no advert", 0, "", 1 },                  // one that was not there counts too
        { nameof(ModalShCustomer), null, "coins", 300, "success", 0 },
        { nameof(ModalShCustomer), null, "close", 0, "fail", 0 },
        { nameof(ModalUnlockGrill), null, "coins", 220, "all", 0 },
        { nameof(ModalUnlockGrill), null, "advert", 0, "success", 1 },
        { nameof(ModalUnlockGrill), null, "no advert", 0, "", 0 },
        { nameof(ModalUnlockSingleSlotGrill), 0, "coins", 120, "all", 0 },
        { nameof(ModalUnlockSingleSlotGrill), 0, "advert", 0, "success", 0 },
        { nameof(ModalUnlockSingleSlotGrill), 0, "no advert", 0, "fail", 0 },
        { nameof(ModalUnlockSingleSlotGrill), 2, "coins", 100, "all", 0 },
    };

    [Theory]
    [MemberData(nameof(Obstacles))]
    public void Past_an_obstacle(string window, int? step, string way, int spent, string answer, int counted)
    {
        using var played = new PlayedScreen();
        var modals = GameWindows.Modals;
        Wallet.Coins.Value = Owned;
        // Answers at once: the reward for "advert", the failure for the other ways. A caller may
        // pass no failure callback, hence the null check.
        InGameAdsController.EventShowAdsReward = (_, reward, _, fail) => (way == "advert" ? reward : fail)?.Invoke();
        var answers = new List<string>();
        var says = (Action)(() => answers.Add("success"));
        List<object?> args = [says, () => answers.Add("fail")];
        // The order of the arguments matters. The grill windows take "all" between success and
        // failure, and the step goes in front of them last, which gives step, success, all, fail.
        if (window.Contains("Grill")) args.Insert(1, () => answers.Add("all"));
        if (step is not null) args.Insert(0, step);
        modals.OpenAsync(window, [.. args]).Forget();
        played.Run.Seconds(1);
        Assert.True(played.Game.IsPauseGame);

        // The windows have different types, but each has a view that is a RescueView, so dynamic
        // saves a branch for each.
        RescueView view = ((dynamic)modals.Current!).UIPresenter.View;
        var button = way switch { "coins" => view.PurchaseByMoneyBtn, "close" => view.CloseBtn, _ => view.PurchaseByAdsBtn };
        // Clicked twice on purpose: a second click may not take coins, answer or count again.
        for (int i = 0; i < 2; i++)
        {
            button.Click();
            played.Run.Frames(2);
        }
        played.Run.Seconds(1);

        Assert.Equal(answer, string.Join(' ', answers));
        Assert.Equal(Owned - spent, Wallet.Coins.Value);
        Assert.Equal(answer == "", played.Game.IsPauseGame.Value);
        Assert.Equal(answer == "" ? 1 : 0, modals.Modals.Count);
        // The counters start at 0 and are added up, so one column serves all the windows.
        Assert.Equal(counted, played.Game.SkipShipperTime + played.Game.SkipCustomerTime + played.Game.AdditionalGrillAdsUnlockTime);
    }

    [Theory]
    [InlineData("shipper_order_timeout", 360, 0, true)]
    [InlineData("missed_shipper_order", 360, 2, false)]
    [InlineData("customer_order_timeout", 300, 0, true)]
    [InlineData("missed_customer_order", 300, 2, false)]
    public void A_let_down_character_costs_the_level_or_coins(string context, int price, int advertsWatched, bool offersAdvert)
    {
        using var played = new PlayedScreen();
        var game = played.Game;
        bool isShipper = context.Contains("shipper");
        // Two adverts counted beforehand use up the offer, so the window may then sell for coins
        // only.
        for (int i = 0; i < advertsWatched; i++)
        {
            if (isShipper) game.AddSkipShipperTime();
            else game.AddSkipCustomerTime();
        }
        // Holds exactly the price, so the purchase must succeed and leave 0.
        Wallet.Coins.Value = price;
        string? lost = null;
        InGameAnalyticController.EventTrackGameOver += why => lost = why;
        // Taken before the window opens. It must be nearly the same at the end, although a second
        // passes in between: the clock stands while the player decides.
        float time = game.RemainingTime;
        (context switch
        {
            "shipper_order_timeout" => game.GameOverByShipper,
            "missed_shipper_order" => game.GameOverByMissedShipper,
            "customer_order_timeout" => game.GameOverByCustomer,
            _ => (Action)game.GameOverByMissedCustomer,
        })();
        played.Run.Seconds(1);

        var modals = GameWindows.Modals;
        RescueView view = ((dynamic)modals.Current!).UIPresenter.View;
        Assert.Equal(context, lost);
        Assert.Equal(offersAdvert, view.PurchaseByAdsBtn.Node.IsActive);
        Assert.Equal(context.StartsWith("missed") ? "The ordered skewers are no longer on the grills!" : "They have waited too long!",
            view.ReasonTxt.Text);
        // Buying the way on must leave this count as it was.
        int revives = game.DeadCountRemain;
        view.PurchaseByMoneyBtn.Click();
        played.Run.Frames(4);

        Assert.Equal(1, QuestManager.Instance.GetQuestSaveData(GoOnQuest).progress.Value);
        Assert.Equal((0f, revives), (Wallet.Coins.Value, game.DeadCountRemain.Value));
        Assert.Empty(modals.Modals);
        Assert.False(game.LevelCompleted);
        Assert.Equal(time, game.RemainingTime, 0.2);
    }

    /// <summary>Coins are taken for lives only.</summary>
    [Theory]
    [InlineData(5, 0, 500, 5, 0)]
    [InlineData(5, 4, 550, 5, 50)]
    [InlineData(5, 0, 499, 0, 499)]
    [InlineData(6, 2, 500, 5, 0)]
    [InlineData(8, 6, 500, 6, 500)]
    [InlineData(3, 2, 500, 3, 0)]
    public void Lives_for_coins(int cap, int lives, int coins, int livesAfter, int coinsAfter)
    {
        // The rows fit one price of 500 that fills up to five lives, or to the cap if that is
        // lower. With a cap of 6, two lives become 5; with a cap of 8 and six lives held, nothing
        // would be gained, so no coins are taken. 499 coins buy nothing.
        using var played = new PlayedScreen();
        DefaultGlobalConfig.Instance.DefaultLife = cap;
        var held = PlayerResourceManager.Instance.GetResourceValue(CurrencyType.Life);
        held.Value = lives;
        Wallet.Coins.Value = coins;
        var modals = GameWindows.Modals;
        modals.OpenAsync(nameof(ModalFillHeart)).Forget();
        played.Run.Seconds(1);
        var window = (ModalFillHeart)modals.Current!;
        window.UIPresenter.View.BtnFillCoin.Click();
        played.Run.Seconds(1);
        Assert.Equal(((float)livesAfter, (float)coinsAfter), (held.Value, Wallet.Coins.Value));
        // The window closes only when the cap is reached, so with a cap of 6 it stays open even
        // after a purchase that gave 5.
        Assert.Equal(livesAfter < cap, modals.Modals.Contains(window));
    }

    /// <summary>Endless lives that run out during the level, or are bought in it, change nothing.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Giving_up_costs_the_life_that_the_level_took(bool areEndless)
    {
        using var test = new WindowWorld();
        // What counts is the moment of the stake. Endless lives come before it in one case and run
        // out a minute later; in the other they are added after it.
        if (areEndless) PlayerResourceManager.Instance.AddInfiniteLife(30);
        PlayerResourceManager.Instance.StakeLife();
        if (areEndless) test.Clock.Passed += TimeSpan.FromMinutes(1);
        else PlayerResourceManager.Instance.AddInfiniteLife(30);
        // Makes sure that the state has turned round since the stake, or the test would prove
        // nothing.
        Assert.NotEqual(areEndless, PlayerResourceManager.Instance.HasInfiniteLife);
        test.Finish(test.Modals.PushAsync(nameof(ModalLeaveGame)));
        var rows = test.Modals.Current!.Node.GetInChildren<UILoseResourceContainer>()!.LoseResource;
        // The first row names a lost life, the second stands for a level begun with endless lives.
        Assert.Equal((!areEndless, areEndless), (rows[0].Node.IsActive, rows[1].Node.IsActive));
    }

    [Fact]
    public void At_most_three_things_to_lose_are_named()
    {
        using var test = new WindowWorld();
        // Four of the five are at stake. The fifth must stay hidden, because the first, third and
        // fourth fill the three places.
        bool[] atStake = [true, false, true, true, true];
        // Inactive until the container has its rows, so that it does not start with an incomplete
        // list.
        var list = new Engine.Node("list") { IsActive = false };
        UILoseResource[] rows =
            [.. atStake.Select(answer => new Engine.Node("row", list).Add(new UILoseResource { LoseResourceBehaviour = new Rule(answer) }))];
        list.Add(new UILoseResourceContainer { LoseResource = rows });
        list.IsActive = true;
        test.Run.Frames(2);
        Assert.Equal([true, false, true, true, false], rows.Select(row => row.Node.IsActive));
    }

    /// <summary>
    /// A rule with a fixed answer, so a row's visibility depends only on the test's array and the
    /// limit.
    /// </summary>
    sealed class Rule(bool isAtStake) : ILoseResourceBehaviour
    {
        public bool Setup() => isAtStake;
    }
}
