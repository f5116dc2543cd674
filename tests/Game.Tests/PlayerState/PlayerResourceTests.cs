/*
 * Checks what the player holds: lives that come back with time, things that run for a time,
 * prices, rewards and what is reported about them. PlayerResourceManager applies the rules,
 * ResourceDataSave holds the amounts, and RewardManager pays out at once or puts a reward off.
 * Many tests write a starting amount straight into the save and then go through the manager. Lives
 * wait for DateTimeManager to be given a time, so the order of sync, first use of the manager and
 * frames matters. The last tests put the clock wrong and expect neither gain nor loss.
 */
namespace Tavolix.PlayerState;

public class PlayerResourceTests
{
    static PlayerResourceManager Manager => PlayerResourceManager.Instance;

    /// <summary>With a cap of 5 lives and 10 minutes for each; the clock stands 35 minutes after the last one was counted.</summary>
    [Theory]
    [InlineData(2, 35, 5, 5)]      // three frames give three lives, and a rest of five minutes stays
    [InlineData(4, 10, 5, 0)]
    [InlineData(4, 9.9, 4, 9.9)]
    [InlineData(4.5f, 10, 5, 0)]   // rounds to 4: not yet full
    [InlineData(5, 35, 5, 35)]
    [InlineData(7, 35, 7, 35)]     // rewarded ones stay
    public void Lives_come_back_one_by_one(float lives, double minutesAway, float expected, double minutesLeftOver)
    {
        using var world = new EmptyWorld();
        // The stamp and the lives are written into the save before the manager is first used, so
        // that it finds them as if left by an earlier run.
        ResourceDataSave.Instance.LastAutoLifeAdd = DataTimeHelper.DateTimeToString(world.Clock.Now.AddMinutes(-minutesAway));
        ResourceDataSave.Instance.SetResourceValue(CurrencyType.Life, lives);
        _ = Manager;
        world.Run.Frames(10);
        Assert.Equal(lives, Manager.CurrentLife);   // nobody has told the time yet

        // The device's own time is enough to start the count. With 2 lives and 35 minutes, three
        // lives fill up to 5, use up 30 minutes and leave 5 on the stamp. Who is already at or
        // above the cap gets nothing, and the stamp stays where it was.
        DateTimeManager.SyncWithLocal(world.Clock.Now);
        world.Run.Frames(10);
        Assert.Equal(expected, Manager.CurrentLife);
        Assert.Equal(minutesLeftOver, (world.Clock.Now - Manager.LastAutoLifeAdd).TotalMinutes, 0.02);
    }

    [Theory]
    [InlineData(5, 4, true)]
    [InlineData(6, 4, false)]   // only a drop from exactly full starts the clock
    [InlineData(4, 3, false)]
    public void The_wait_for_a_life_starts_when_they_are_no_longer_full(float before, float after, bool starts)
    {
        using var world = new EmptyWorld();
        ResourceDataSave.Instance.SetResourceValue(CurrencyType.Life, before);
        Manager.SubResourceValue(CurrencyType.Life, before - after);
        // The stamp equals the present moment if this very drop started the wait. From 5 to 4 it
        // does; from 6 to 4 it doesn't, although the cap is crossed; from 4 to 3 a wait is already
        // running and must not begin again.
        Assert.Equal(starts, Manager.LastAutoLifeAdd == world.Clock.Now);
        world.Restart();
        // No frame was run since the drop, and the stamp must be there after the restart all the
        // same.
        Assert.Equal(starts, Manager.LastAutoLifeAdd == world.Clock.Now);
    }

    [Theory]
    [InlineData(4, 3, 5)]
    [InlineData(5, 1, 5)]
    [InlineData(7, 1, 7)]   // rewarded ones stay
    public void Lives_are_added_up_to_the_cap(float held, float added, float expected)
    {
        using var world = new EmptyWorld();
        ResourceDataSave.Instance.SetResourceValue(CurrencyType.Life, held);
        // 4 + 3 stops at 5. With 7 held, the cap neither takes the surplus away nor lets one more
        // in.
        Manager.AddResourceValue(CurrencyType.Life, added);
        Assert.Equal(expected, Manager.CurrentLife);
    }

    [Fact]
    public void What_runs_for_a_time_is_free_and_adds_up()
    {
        using var world = new EmptyWorld();
        var spent = new List<string>();
        // Subscribed before anything is spent. The text joins the arguments in their order, so the
        // assertion below also notices two that have changed places.
        InGameAnalyticController.EventTrackResourceSpend += (kind, name, placement, type, amount) =>
            spent.Add($"{kind} {name} {placement} {type} {amount}");
        Manager.AddInfiniteLife(3600);
        Manager.AddResourceValue(new GameResource(SpecialResourceType.InfiniteLife, 3600), "shop", "buy");
        // Two hours of 3600 seconds, one given directly and one as a resource, follow each other
        // instead of overlapping.
        Assert.Equal(world.Clock.Now.AddHours(2), Manager.InfinityLifeExpireTime);

        // While life is infinite the 5 lives stay untouched, but the spending is still reported
        // with its amount of 1.
        Manager.ConsumeResource(new GameResource(CurrencyType.Life, 1), "ingame", "play");
        Assert.Equal(5f, Manager.CurrentLife);
        Assert.Equal(["Currency Life ingame play 1"], spent);

        world.Clock.Now = world.Clock.Now.AddHours(3);
        Assert.False(Manager.HasInfiniteLife);
        // The two hours ended an hour ago. The new minute counts from now; added to the old end it
        // would be over already.
        Manager.AddInfiniteLife(60);
        Assert.Equal(TimeSpan.FromMinutes(1), Manager.InfinityLifeExpire);
    }

    [Theory]
    [InlineData(CurrencyType.Money, 99.995f, 100, true)]
    [InlineData(CurrencyType.Money, 99.98f, 100, false)]
    [InlineData(BoosterType.Wand, 2, 3, false)]
    [InlineData(SpecialResourceType.AdsReward, 0, 1000, true)]
    public void A_price_is_met_within_a_hundredth(Enum type, float held, float price, bool isEnough)
    {
        using var world = new EmptyWorld();
        ResourceDataSave.Instance.SetResourceValue(type, held);
        // 99.995 misses the price by 0.005 and passes, 99.98 misses it by 0.02 and doesn't.
        // AdsReward isn't held as an amount, so a price in it is met with 0.
        Assert.Equal(isEnough, Manager.IsEnoughResource(new GameResource(type, price)));
    }

    [Fact]
    public void Reports_round_what_is_earned_and_cut_what_is_put_off()
    {
        using var world = new EmptyWorld();
        var earned = new List<int>();
        InGameAnalyticController.EventTrackResourceEarn += (_, _, _, _, amount) => earned.Add(amount);
        foreach (float amount in new[] { 2.5f, 3.5f, 2.9f })
            RewardManager.Instance.AddReward(new GameResource(CurrencyType.Money, amount), "quest", "reward_claim");
        RewardManager.Instance.AddDelayReward(new GameResource(CurrencyType.Money, 2.9f), "skewer_hunt", "reward_claim");

        // Halves go to the even number, so 2.5 is reported as 2 and 3.5 as 4, while 2.9 becomes 3.
        // The same 2.9, when put off, is cut to 2.
        Assert.Equal([2, 4, 3, 2], earned);
        // The running total cuts each amount, 2.5 to 2, 3.5 to 3 and 2.9 to 2, and leaves out the
        // reward that was put off. The balance of 8.9 keeps the fractions and has not received
        // that reward either.
        Assert.Equal(2 + 3 + 2, UserProfileDataSave.Instance.TotalCoinEarn);
        Assert.Equal(8.9f, Manager.GetResourceValue(CurrencyType.Money), 0.001f);
    }

    [Fact]
    public void A_reward_whose_animation_never_ended_is_paid_out_at_the_next_start()
    {
        using var world = new EmptyWorld();
        _ = Manager;   // stands from the start
        var coins = new GameResource(CurrencyType.Money, 50);
        RewardManager.Instance.AddDelayReward([coins, new GameResource(BoosterType.Wand, 2), new GameResource(BoosterType.Pack, 0.05f)],
            "skewer_hunt", "reward_claim");
        // Claiming pays the 50 coins now and takes them off the waiting list. The wands still
        // wait, so the count stays at the 1 of a new save.
        DelayResourceDataSave.Instance.ClaimDelayResource(coins);
        Assert.Equal((50f, 1f), (Manager.GetResourceValue(CurrencyType.Money), ResourceDataSave.Instance.GetReactiveValue(BoosterType.Wand)));

        world.Restart();
        // The restart pays out what was left, 1 + 2 wands, and the coins not a second time. The
        // 0.05 of a Pack is too little to add anything, yet it leaves the list like the rest.
        Assert.Equal((50f, 3f), (Manager.GetResourceValue(CurrencyType.Money), ResourceDataSave.Instance.GetReactiveValue(BoosterType.Wand)));
        Assert.Equal(1f, ResourceDataSave.Instance.GetReactiveValue(BoosterType.Pack));
        Assert.Empty(DelayResourceDataSave.Instance.Resources);
    }

    [Fact]
    public void Rewards_to_be_shown_add_up_one_by_one_and_a_list_takes_their_place()
    {
        using var world = new EmptyWorld();
        var coin = new GameResource(CurrencyType.Money, 1);
        var rewards = RewardManager.Instance;
        rewards.AddReward(coin, "", "");
        rewards.AddReward(coin, "", "");
        Assert.Equal(2, rewards.Rewards.Count);
        // The single rewards before it gathered to two entries, even for the same object. A reward
        // given as a list replaces them, so one entry remains.
        rewards.AddReward([coin], "", "");
        Assert.Same(coin, Assert.Single(rewards.Rewards));
    }

    [Fact]
    public void Spending_never_goes_below_nothing_for_currencies_alone()
    {
        using var world = new EmptyWorld();
        var held = ResourceDataSave.Instance;
        held.SetResourceValue(CurrencyType.Money, 20);
        held.SubResourceValue(CurrencyType.Money, 30);
        held.SubResourceValue(BoosterType.Pack, 2);
        held.AddResourceValue(SpecialResourceType.NoAds, 5);
        // 20 - 30 stops at 0 for money, but a booster may go below: 1 - 2 leaves -1. NoAds is held
        // or not held, so adding 5 gives 1.
        Assert.Equal((0f, -1f, 1f),
            (held.GetReactiveValue(CurrencyType.Money), held.GetReactiveValue(BoosterType.Pack), held.GetReactiveValue(SpecialResourceType.NoAds)));
        // The whole 30 count as spent, although the player had 20.
        Assert.Equal(30, UserProfileDataSave.Instance.TotalCoinSpend);
        Assert.Throws<ArgumentException>(() => new GameResource(CurrencyType.Money, -1));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_clock_that_was_ahead_once_makes_nothing_last_longer(bool isTrusted)
    {
        using var world = new EmptyWorld();
        var today = world.Clock.Now;
        world.Clock.Now = today.AddYears(1);
        // Each of these four steps stores a moment that lies a year ahead: the start of the wait
        // for a life, the end of the extra pack, the end of a package and the day of the claim.
        Manager.SubResourceValue(CurrencyType.Life, 1);
        Manager.AddInfiniteExtraPack(3600);
        ResourceDataSave.Instance.SetPackageCondition(default, DataTimeHelper.DateTimeToString(world.Clock.Now.AddMinutes(10)));
        DailyRewardManager.Instance.ClaimDailyReward(3);

        world.Clock.Now = today;
        // The clock is right before the restart, so the next run meets the stored moments as lying
        // far in the future.
        world.Restart();
        if (isTrusted) DateTimeManager.SyncWithServer(today);
        else DateTimeManager.SyncWithLocal(today);
        _ = Manager;
        world.Run.Frames(2);
        // What is left must be the length that was given, a wait of 10 minutes and a pack of 60,
        // and not a year on top. The package has its 10 minutes, told as 600 seconds, and the
        // claim is moved to today. The server's time and the device's must lead to the same
        // result.
        Assert.Equal((10, 60), (Manager.TimeToNextLife.TotalMinutes, Manager.InfinityExtraPackExpire.TotalMinutes));
        Assert.Equal(600, ResourceDataSave.Instance.GetPackageCondion(default));
        Assert.Equal(today.Date, DailyRewardManager.Instance.LastDayClaimReward);
    }

    [Fact]
    public void A_clock_that_is_behind_takes_nothing_that_was_bought_and_brings_no_life()
    {
        using var world = new EmptyWorld();
        var now = world.Clock.Now;
        Manager.SubResourceValue(CurrencyType.Life, 3);
        Manager.AddInfiniteLife(3600);
        // Seven hours back, so the hour that was bought seems to end eight hours from now. It must
        // not be cut down for that.
        world.Clock.Now = now.AddHours(-7);
        world.Restart();
        DateTimeManager.SyncWithLocal(world.Clock.Now);
        _ = Manager;
        world.Run.Frames(2);
        // The server's time jumps seven hours ahead of the device's. At 10 minutes a life,
        // counting that jump as waiting would fill all lives, so the 2 that are left show that it
        // wasn't counted.
        DateTimeManager.SyncWithServer(now);
        world.Run.Frames(3);
        Assert.Equal((TimeSpan.FromHours(1), 2f), (Manager.InfinityLifeExpire, Manager.CurrentLife.Value));
    }
}
