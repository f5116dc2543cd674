/*
 * Walks through a chain of reward pans that are taken strictly in order, some free, some for an
 * advert and some for a purchase. The saved index names the next pan, so a test sets it to reach a
 * certain kind directly and then checks coins and index together. Adverts and the store are
 * replaced by callbacks that the test answers itself, which lets an answer come twice, late or not
 * at all.
 */
namespace Tavolix.Events;

public class VovadeZazuzazoTests
{
    static VovadeZazuzazoManager Chain => VovadeZazuzazoManager.Instance;
    static VovadeZazuzazoDataSave Save => VovadeZazuzazoDataSave.Instance;
    static int Index { get => Save.currentRewardIndex.Value; set => Save.currentRewardIndex.Value = value; }
    /// <summary>
    /// Works only while the window is open; otherwise Find gives null and the access throws.
    /// </summary>
    static List<ElementVovadeZazuzazo> Row => World.Current.Find<ModalVovadeZazuzazo>()!.UIPresenter.View.elementVovadeZazuzazos;

    [Fact]
    public void The_whole_chain_can_be_taken_and_comes_back_on_Monday()
    {
        using var run = FestivalRun.Start();
        // Grants the reward at once, so advert pans need no step of their own in the loop below.
        InGameAdsController.EventShowAdsReward = (_, reward, _, _) => reward!();
        int coins = HomeRun.Coins;
        run.Play("tap VovadeZazuzazoBtn");
        foreach (var (index, pan) in VovadeZazuzazoManager.Pans.Index())
        {
            // The row shows the current pan and the five after it. Past the end ElementAtOrDefault
            // gives null, so with 20 pans index 17 expects three pans and three empty places.
            Assert.Equal(Enumerable.Range(index, 6).Select(VovadeZazuzazoManager.Pans.ElementAtOrDefault),
                Row.Select(it => it.vovadeZazuzazoRewardConfig));
            run.Play(pan.isIAP ? "tap receiveItemBtn; tap BtnBuy; wait 1.5" : "tap receiveItemBtn; wait 1.5");
            run.TakeReward();
            run.Hand.Seconds(0.5);
        }
        run.Play("expect every treasure; absent receiveItemBtn");
        var money = VovadeZazuzazoManager.Pans.SelectMany(pan => pan.rewards).Where(reward => reward.GetSpecificType() is CurrencyType.Money);
        Assert.Equal(coins + money.Sum(reward => reward.IntValue), HomeRun.Coins);

        // Four days on, the finished chain still stands at 20. A fifth day brings the remaining
        // time to zero, and after the next launch the index is 0 again.
        run.Relaunch(daysLater: 4);
        Assert.Equal(20, Index);
        run.Skip(TimeSpan.FromDays(1));
        Assert.Equal("0D 0H", Chain.FormatTimeRemaining());
        run.Relaunch();
        Assert.Equal(0, Index);
    }

    /// <summary>
    /// The scripts tap again during the motion, leave it with Escape, or close the game in the
    /// middle of it. Each must end with one payment of 30 coins and one step forward.
    /// </summary>
    [Theory]
    [InlineData("tap receiveItemBtn; tap receiveItemBtn")]
    [InlineData("tap receiveItemBtn; key Escape; wait 1; expect window ActivityShowReward")]
    [InlineData("tap receiveItemBtn")]
    public void A_pan_is_paid_once_however_its_motion_ends(string script)
    {
        using var run = FestivalRun.Start();
        int coins = HomeRun.Coins;
        run.Play($"tap VovadeZazuzazoBtn; {script}");
        run.Relaunch();
        Assert.Equal((coins + 30, 1), (HomeRun.Coins, Index));
    }

    [Fact]
    public void Taps_wait_for_the_adverts_answer()
    {
        using var run = FestivalRun.Start();
        List<(Action Reward, Action Close)> shown = [];
        InGameAdsController.EventShowAdsReward = (_, reward, close, _) => shown.Add((reward!, close!));
        Index = 3;
        int coins = HomeRun.Coins;
        run.Play("tap VovadeZazuzazoBtn; tap receiveItemBtn; tap receiveItemBtn");
        // The second tap opened no second advert. Closing without a reward makes the pan tappable
        // again but must not advance it.
        Assert.Single(shown).Close();
        run.Play("tap receiveItemBtn");
        Assert.Equal((2, 3), (shown.Count, Index));
        // Both adverts now report a reward, including the one closed earlier, yet the pan's 60
        // coins are paid once and the index moves one step.
        shown.ForEach(advert => advert.Reward());
        Assert.Equal((coins + 60, 4), (HomeRun.Coins, Index));
    }

    [Fact]
    public void A_cancelled_purchase_leaves_the_pan_to_be_bought()
    {
        using var run = FestivalRun.Start();
        Index = 4;
        int coins = HomeRun.Coins;
        // Pan 4 is bought with money. Cancelling must change neither coins nor index, so that the
        // same pan can be tapped again.
        run.Play("tap VovadeZazuzazoBtn; tap receiveItemBtn; tap BtnCancel");
        Assert.Equal((coins, 4), (HomeRun.Coins, Index));
        run.Play("tap receiveItemBtn; tap BtnBuy; wait 0.1");
        Assert.Equal((coins + 400, 5), (HomeRun.Coins, Index));
    }

    /// <summary>
    /// The purchase is begun at index 4 and answered after 120 hours. By then the index has been
    /// set to 1, a value that neither a reset (0) nor a step from the bought pan (5) would give, so
    /// finding 1 shows that the late grant of 400 coins leaves the new chain alone.
    /// </summary>
    [Fact]
    public void A_pan_that_was_bought_is_granted_though_the_store_answers_in_the_next_week()
    {
        using var run = FestivalRun.Start();
        var store = new SlowStore();
        InGameIAPController.Store = store;
        Index = 4;
        run.Play("tap VovadeZazuzazoBtn; tap receiveItemBtn; key Escape; skip 120; dismiss");
        (Index, int coins) = (1, HomeRun.Coins);
        store.Answer!(new("$2", 2, "USD"));
        Assert.Equal((coins + 400, 1), (HomeRun.Coins, Index));
    }

    /// <summary>
    /// A store that stays silent until the test invokes Answer. It keeps only the latest success
    /// callback and drops onFail, so a failure cannot be played with it.
    /// </summary>
    sealed class SlowStore : IPurchaseService
    {
        public Action<StorePrice>? Answer { get; private set; }
        public void Buy(string productId, Action<StorePrice> onSuccess, Action onFail) => Answer = onSuccess;
        public StorePrice GetPrice(string productId) => new("$2", 2, "USD");
    }

    [Fact]
    public void Outside_its_window_a_launch_changes_nothing()
    {
        using var run = FestivalRun.Start(remote: """{"jungle_treasure_event": {}}""");
        run.Play("absent VovadeZazuzazoBtn");
        Assert.Equal(0, Index);
    }
}
