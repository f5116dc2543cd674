/*
 * Plays the battle pass on the home screen with scripted taps and checks stars, steps, rewards,
 * premium and the change of season. A test starts a FestivalRun, may write to the save directly,
 * and then plays a script whose commands run in order. Pass, Save and Progress look up the current
 * instances at each use, so they also hold after a relaunch, which shows what was really stored.
 * The skip command counts hours, and 28 * 24 of them take the game exactly one season on.
 */
namespace Tavolix.Events;

public class BattlePassTests
{
    static BattlePassManager Pass => BattlePassManager.Instance;
    static BattlePassDataSave Save => BattlePassDataSave.Instance;
    /// <summary>
    /// Compared as one value because the parts belong together: the next step is one above the
    /// current one, and the stars are what is left after paying for steps.
    /// </summary>
    static (int Step, int Next, int Stars) Progress => (Save.CurrentIndexProcessBar, Save.BattlePassIndexNext, Save.CurrentVantryStar);

    [Theory]
    [InlineData("""{"battle_pass_session": 2}""")]
    [InlineData("""{"battle_pass_event": {"BattlePassRemoteEndDate": "today"}}""")]
    public void The_remote_values_can_switch_it_off(string remote)
    {
        using var run = FestivalRun.Start(remote: remote);
        run.Play("absent BattlePassBtn");
        Assert.Equal((false, ""), (Pass.IsBattlePassActive(), Save.LastStartServiceTime));
    }

    [Theory]
    [InlineData(0, 0, 0, 0, "0/1")]
    [InlineData(0, 10, 8, 1, "1/2")]
    [InlineData(12, 0, 12, 0, "0/2")]
    [InlineData(29, 9, 30, 0, "6/6")]   // the rest is dropped
    [InlineData(30, 3, 30, 3, "6/6")]
    public void Opening_turns_stars_into_steps(int step, int stars, int reached, int left, string bar)
    {
        using var run = FestivalRun.Start();
        // Step and next step are set as a pair, or the window would open on a state that play does
        // not produce.
        Save.CurrentIndexProcessBar = step;
        Save.BattlePassIndexNext = step + 1;
        Save.CurrentVantryStar = stars;
        // The wait covers the counting of the stars. Ten stars from step 0 lead to step 8 with 1
        // left, so those eight steps cost 9 together, and the bar then shows 1/2 towards the
        // ninth.
        run.Play($"tap BattlePassBtn; wait 9; expect {bar}; expect Claim");
        Assert.Equal((reached, reached + 1, left), Progress);
        var body = World.Current.Find<BattlePassMain>()!;
        // Single demands that just one row carries the lock, and Same that it is the row of the
        // step reached.
        Assert.Same(body.BattlePassElementsPool[reached], Assert.Single(body.BattlePassElementsPool, row => row.isLockReward));
        // Rows count from 0, so reaching step 8 leaves nine rows with a button to claim.
        Assert.Equal(reached + 1, body.BattlePassElementsPool.Count(row => row.FreeBattlePassElement.buttonReceive is not null));
        Assert.True(run.See().Shows(body.BattlePassElementsPool[reached].Medal.Node));
        Assert.True(body.ScrollRect.IsEnabled);
    }

    [Fact]
    public void Leaving_while_the_stars_are_counted_spends_each_once()
    {
        using var run = FestivalRun.Start();
        Save.OnSetCurrentVantryStar(30);
        run.Play("tap BattlePassBtn; wait 0.5; tap BtnExit; tap BattlePassBtn; wait 0.5");
        var spent = Progress;
        // What the steps up to the next one cost, plus the stars left, must give the 30 put in. A
        // star lost or counted twice breaks the sum wherever the counting was interrupted.
        Assert.Equal(30, BattlePassManager.Steps.Take(spent.Next).Sum(step => step.requireVantryStar) + spent.Stars);
        // After a relaunch and ample time nothing more may move: the spending was complete in the
        // save and did not hang on the animation.
        run.Relaunch().Play("tap BattlePassBtn; wait 6");
        Assert.Equal(spent, Progress);
    }

    [Fact]
    public void A_reward_is_claimed_once_and_premium_only_after_its_purchase()
    {
        using var run = FestivalRun.Start();
        int coins = HomeRun.Coins;
        run.Play("tap BattlePassBtn; wait 1; tap Claim; wait 1");
        run.TakeReward();
        run.Play("absent Claim; tap showRewardDetailBtn; tap btnBuy; tap BtnCancel; expect window ModalConfirmBattlePass");
        // The free reward brings 30 coins; the cancelled purchase brings neither premium nor
        // coins.
        Assert.Equal((coins + 30, false), (HomeRun.Coins, Save.BattlePassPremium));

        run.Play("tap btnBuy; tap BtnBuy; wait 2; absent Get Premium; tap Claim");
        run.Relaunch().Play("tap BattlePassBtn; wait 1; absent Claim; absent Get Premium");
        // 30 from the free reward and 150 from the premium one. The last reward window was not
        // dismissed before the relaunch, so the coins have to be stored with the claim.
        Assert.Equal(coins + 180, HomeRun.Coins);
    }

    [Fact]
    public void Premium_is_recorded_in_the_moment_it_is_paid()
    {
        using var run = FestivalRun.Start();
        bool isRecorded = false;
        InGameIAPController.EventPurchaseIAPProduct = (_, paid) =>
        {
            // The flag is read right after the callback, before any frame can run. Premium that
            // was recorded only later would be lost if the game closed in between.
            paid();
            isRecorded = Save.BattlePassPremium;
        };
        run.Play("tap BattlePassBtn; tap Get Premium; tap btnBuy");
        Assert.True(isRecorded);
    }

    [Fact]
    public void Premium_is_off_sale_once_its_season_has_ended()
    {
        using var run = FestivalRun.Start();
        run.Play($"tap BattlePassBtn; tap Get Premium; skip {28 * 24}; tap btnBuy; expect window ModalBattlePass; absent Get Premium");
        // The other two ways to the purchase must stay in the pass window as well.
        run.Play("tap BtnPremiumPass; tap showRewardDetailBtn; expect window ModalBattlePass");
    }

    [Fact]
    public void Premium_that_is_paid_after_the_seasons_end_is_the_next_seasons()
    {
        using var run = FestivalRun.Start();
        Save.OnSetCurrentVantryStar(30);
        // The purchase window is opened in the old season and paid in the new one, so the thirty
        // stars counted before must not carry over.
        run.Play($"tap BattlePassBtn; wait 9; tap Get Premium; tap btnBuy; skip {28 * 24}; tap BtnBuy; wait 2");
        // The open window shows the new season: of that only the first step is reached.
        run.Play("expect 25d11h; expect 0/1; tap Claim; wait 1");
        run.TakeReward();
        run.Play("tap Claim; wait 1");
        run.TakeReward();
        run.Play("absent Claim; absent Get Premium");
        run.Relaunch();
        Assert.Equal((true, (0, 1, 0)), (Save.BattlePassPremium, Progress));
    }

    [Fact]
    public void Premium_opens_its_rewards_at_once_in_the_second_season_of_a_game_left_open_too()
    {
        using var run = FestivalRun.Start();
        Pass.GrantPremium();
        // Premium of the first season does not reach into the second: a single reward can be
        // claimed until premium is bought again.
        run.Play($"skip {28 * 24}; wait 1; dismiss; tap BattlePassBtn; wait 1; tap Claim; wait 1");
        run.TakeReward();
        run.Play("absent Claim; tap Get Premium; tap btnBuy; tap BtnBuy; wait 2; expect Claim");
    }

    [Fact]
    public void Each_premium_step_gives_something_new_in_a_second_season_too()
    {
        using var run = FestivalRun.Start();
        // The first round hands out everything, so whatever can be owned only once is already
        // there when the second season begins.
        ClaimAll();
        run.Relaunch(daysLater: 28);
        Assert.All(ClaimAll(), shown =>
        {
            Assert.NotEmpty(shown);
            Assert.DoesNotContain(shown, reward => reward.GetSpecificType() is SpecialResourceType.AvatarProfile
                or SpecialResourceType.FrameProfile or SpecialResourceType.NameProfile);
        });

        static List<GameResource[]> ClaimAll()
        {
            Pass.GrantPremium();
            // Marks all steps as reached, since Claim has to succeed for each of them.
            Save.BattlePassIndexNext = BattlePassManager.Steps.Count;
            List<GameResource[]> shown = [];
            foreach (var step in BattlePassManager.Steps)
            {
                Assert.True(Pass.Claim(step.premiumBattlePassDetail));
                // A copy, because the manager's list is cleared at the end.
                shown.Add([.. RewardManager.Instance.Rewards]);
            }
            RewardManager.Instance.ClearRewards();
            return shown;
        }
    }

    [Fact]
    public void The_badge_counts_what_waits_and_a_new_season_clears_it_all()
    {
        using var run = FestivalRun.Start();
        Save.OnSetCurrentVantryStar(2);
        var button = World.Current.Find<BattlePassBtn>()!;
        Assert.Equal((true, false), (button.newFeatureIcon.IsActive, button.notifyCountIcon.IsActive));
        Pass.GrantPremium();
        run.Play("tap BattlePassBtn; tap BtnExit; wait 1.1");
        // Two stars reach step 2, and steps 0 to 2 hold a free and a premium reward each, which
        // makes 6.
        Assert.Equal((false, true, "6"), (button.newFeatureIcon.IsActive, button.notifyCountIcon.IsActive, button.textNotify.Text));

        run.Play($"skip {28 * 24}; wait 1.1");
        Assert.Equal("25d11h", button.TextTime.Text);
        Assert.Equal(((0, 1, 0), false, false), (Progress, Save.BattlePassPremium, Save.IsFirstOpenEvent.Value));
    }

    [Theory]
    [InlineData(25, 2, 440)]
    [InlineData(8, 0, 0)]
    public void Hunt_pass_rows_mark_the_highest_reached_level(int level, int reached, float background)
    {
        using var run = FestivalRun.Start(level);
        var list = MainContentHuntPass.Build(HomeRun.Page.Page.Overlay);
        int claimed = 0;
        list.SetActionClaimPremium(row => claimed = row.slotData.level);
        List<GameResource> coins = [new(CurrencyType.Money, 10)];
        list.InitData(((int[])[10, 20, 30]).Select(at => new HuntPassConfig { level = at, commonReward = coins, premiumReward = coins }));
        // Rows run from the highest level down. At level 25 the rows 20 and 10 are reached, but
        // only 20, the highest of them, carries the line; at level 8 no row is marked.
        Assert.Equal([(30, false, false), (20, reached > 0, reached > 0), (10, reached > 0, false)],
            list.slotActive.Select(row => (row.slotData.level, row.objProgress.IsActive, row.objLineLock.IsActive)));
        // The second row is level 20. Its click reaches the callback at level 8 too, where that
        // row is not reached.
        list.slotActive[1].btnClaimPremium.Click();
        Assert.Equal((background, 20), (list.rectBg.Rect.Height, claimed));
    }
}
