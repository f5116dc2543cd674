/*
 * Checks what begins anew with the day: the quests, the row of daily rewards and the count of days
 * since the first run. The tests move the device's clock, restart the world or report a server
 * time, and let frames run so that the managers can react. The world opens at 10:00, so 14 hours
 * later is midnight, which is where the rows change their result. Several tests also put the clock
 * wrong by days, months or a year and expect neither lost progress nor an endless wait.
 */
namespace Tavolix.PlayerState;

public class DailyTests
{
    static QuestManager Quests => QuestManager.Instance;

    /// <summary>
    /// Has to be called again after a Restart and before the quests are first used, as the first
    /// test does. Quest 1 is complete at 3 and quest 6 at 2, and the tests below reckon with these
    /// numbers.
    /// </summary>
    static void Configure() => QuestGlobalConfig.Instance.questDataConfigs =
    [
        new() { questID = 1, questRequire = 3, reward = new(CurrencyType.Money, 20) },
        new() { questID = 6, questRequire = 2, reward = new(CurrencyType.Money, 20) },
    ];

    /// <summary>Played at 10:00, then opened again so many hours later by the device's clock.</summary>
    [Theory]
    [InlineData(5, false)]
    [InlineData(13.99, false)]
    [InlineData(14, true)]      // midnight
    [InlineData(100, true)]
    [InlineData(-9, false)]
    [InlineData(-48, true)]     // turned back by days
    public void Quests_start_anew_at_midnight(double hours, bool isNew)
    {
        using var world = new EmptyWorld();
        Configure();
        world.Run.Frames();
        _ = Quests;
        world.Run.Frames();
        Quests.AddQuestProgress(1, 2);
        // Taken before the clock moves, since quests that carry on must still end at the first
        // day's midnight.
        var midnight = world.Clock.Now.Date.AddDays(1);

        world.Restart();
        Configure();
        // From 10:00, 13.99 hours lead to shortly before midnight and 14 to midnight itself. Going
        // back 9 hours stays within the day at 01:00 and changes nothing, but going back 48 lands
        // on an earlier date and starts the quests anew.
        world.Clock.Now = world.Clock.Now.AddHours(hours);
        _ = Quests;
        world.Run.Frames(2);
        Assert.Equal(isNew ? 0 : 2, Quests.GetQuestSaveData(1).progress);
        // New quests end at the midnight after the moved clock, also when it was turned back; kept
        // ones hold on to their old end.
        Assert.Equal(isNew ? world.Clock.Now.Date.AddDays(1) : midnight, DataTimeHelper.StringToDateTime(Quests.TimeTarget));
    }

    [Fact]
    public void A_clock_that_is_put_right_in_an_open_game_ends_the_quests_tonight()
    {
        using var world = new EmptyWorld();
        Configure();
        var today = world.Clock.Now;
        // With the clock three months ahead, the quests get an end that lies months away. Once the
        // clock is right again, the end must come back to tonight, with the progress of 2 kept.
        world.Clock.Now = today.AddMonths(3);
        Quests.AddQuestProgress(1, 2);
        world.Run.Frames();
        world.Clock.Now = today;
        world.Run.Frames(3);
        Assert.InRange(Quests.timeRemaining.Value, 1, 24 * 60 * 60);
        Assert.Equal((2, today.Date.AddDays(1)), (Quests.GetQuestSaveData(1).progress, DataTimeHelper.StringToDateTime(Quests.TimeTarget)));
    }

    [Fact]
    public void A_quest_counts_to_its_end_and_pays_once()
    {
        using var world = new EmptyWorld();
        world.AllowErrors("Cannot find any ActivityContainer");
        Configure();
        Quests.LoadData();
        Quests.AddQuestProgress(1, 2);
        // A negative step must not make the quest claimable. The 50 that follow end at the
        // required 3, so progress stops at the goal.
        Quests.AddQuestProgress(1, -3);
        Assert.False(Quests.IsCanClaim(1));
        Quests.AddQuestProgress(1, 50);
        Quests.AddQuestBooster(BoosterType.Pack);
        Quests.AddQuestBooster(BoosterType.ExtraTime);
        // Two different boosters were used but quest 6 stands at 1, so one of the two kinds
        // doesn't count for it.
        Assert.Equal((3, 1), (Quests.GetQuestSaveData(1).progress, Quests.GetQuestSaveData(6).progress));

        // Quest 1 is done with 3 of 3, quest 6 is not with 1 of 2. After the claim the quest can't
        // be claimed again, and the wallet holds its 20 coins once.
        Assert.Equal(1, Quests.CheckQuestDone());
        Quests.ClaimQuest(Quests.GetQuestDataConfig(1)!, Quests.GetQuestSaveData(1));
        Assert.False(Quests.IsCanClaim(1));
        Assert.Equal(20f, Wallet.Coins);
    }

    [Theory]
    [InlineData(13, 3)]
    [InlineData(14, 0)]
    public void The_daily_row_starts_anew_on_the_next_day(int hours, int expected)
    {
        using var world = new EmptyWorld();
        DailyRewardManager.Instance.ClaimDailyReward(3);
        world.Restart();
        // 10:00 and 13 hours make 23:00 on the day of the claim, which keeps the 3. One hour more
        // is the next date and clears the row, though no full day has gone by.
        world.Clock.Now = world.Clock.Now.AddHours(hours);
        DailyRewardManager.Instance.LoadData();
        Assert.Equal(expected, DailyRewardManager.Instance.DailyRewardClaimed.Value);
    }

    /// <summary>Claimed at 10:00. The next launch finds the device's clock moved, and then hears the trusted one.</summary>
    [Theory]
    [InlineData(24, 1, 3)]
    [InlineData(-24, 1, 3)]
    [InlineData(0, 24, 0)]
    public void The_trusted_clock_has_the_last_word_on_the_daily_row(int deviceHours, int trustedHours, int expected)
    {
        using var world = new EmptyWorld();
        var claimed = world.Clock.Now;
        DailyRewardManager.Instance.ClaimDailyReward(3);
        // The second launch starts from what the first one stored, so a wrong reset that was put
        // right on screen but saved would show here.
        for (int launch = 0; launch < 2; launch++)
        {
            world.Restart();
            world.Clock.Now = claimed.AddHours(deviceHours);
            // The row is fetched before the server's time arrives, so it first has the moved
            // device clock to go by. A device that is a day off in either direction may not clear
            // it if the server says that one hour has passed; a server that says 24 hours clears
            // it although the device stands still.
            var ladder = DailyRewardManager.Instance;
            DateTimeManager.SyncWithServer(claimed.AddHours(trustedHours));
            world.Run.Frames(2);
            Assert.Equal(expected, ladder.DailyRewardClaimed.Value);
        }
    }

    [Fact]
    public void A_claim_stamped_a_year_ahead_holds_only_until_the_next_midnight()
    {
        using var world = new EmptyWorld();
        var today = world.Clock.Now;
        world.Clock.Now = today.AddYears(1);
        DailyRewardManager.Instance.ClaimDailyReward(3);
        world.Restart();
        var ladder = DailyRewardManager.Instance;
        DateTimeManager.SyncWithServer(today);
        world.Run.Frames(2);
        Assert.Equal(3, ladder.DailyRewardClaimed.Value);
        // A day is added to Passed and the device's date is not set, so the time heard from the
        // server has to run on with it. That crosses midnight and ends a claim whose own stamp
        // still lay a year ahead.
        world.Clock.Passed += TimeSpan.FromDays(1);
        world.Run.Frames(2);
        Assert.Equal(0, ladder.DailyRewardClaimed.Value);
    }

    [Fact]
    public void Days_since_the_first_run_are_counted_by_the_date()
    {
        using var world = new EmptyWorld();
        var profile = UserProfileDataSave.Instance;
        // 23:59 and 00:01 are two minutes apart yet count as one day, because dates are compared
        // and not hours.
        world.Clock.Now = new(2025, 12, 15, 23, 59, 0);
        Assert.Equal(0, profile.GetDayRetentionIgnoreEmpty());
        world.Clock.Now = new(2025, 12, 16, 0, 1, 0);
        Assert.Equal(1, profile.GetDayRetentionIgnoreEmpty());
        Assert.Equal("2025-12-16", profile.GetLastDate());
        world.Clock.Now = new(2025, 12, 1);
        // 1 December lies 14 days before the first day, the 15th. Retention reports the -14 as it
        // is, while the method stops at 0.
        Assert.Equal((0, -14), (profile.GetDayRetentionIgnoreEmpty(), profile.Retention));
    }
}
