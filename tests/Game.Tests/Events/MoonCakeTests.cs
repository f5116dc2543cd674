/*
 * Checks the moon cake festival: how a level's food is turned into cakes, and how quests, gifts,
 * adverts and exchanges earn and spend them. The rewrite is tested on bare level data, which Layer
 * builds from a line of numbers and Food reads back. The other tests start a game on the Monday
 * below and work through the manager or through taps, then compare the number of cakes with the
 * save. Time is moved by Skip or Relaunch to reach the next day or window.
 */
using QuestType = Tavolix.PlayerState.MoonCake.QuestType;

namespace Tavolix.Events;

public class MoonCakeTests
{
    static readonly DateTime monday = new(2026, 9, 21, 12, 0, 0, DateTimeKind.Utc);

    static MoonCakeManager Manager => MoonCakeManager.Instance;
    static MoonCakeDataSave Save => MoonCakeDataSave.Instance;
    static int Cakes => (int)PlayerResourceManager.Instance.GetResourceValue(CurrencyType.MoonCake).Value;

    /// <summary>
    /// Kinds are ranked by where their third piece lies, and the middle and the last become cakes.
    /// In the first row the order is 4 7 2 9 5, so 2 and 5 change; in the second it is 3 2 1, so 2
    /// and 1 do. A kind with fewer than three pieces, a locked piece or an id such as 200 or -1 is
    /// not ranked, and two ranked kinds are not enough.
    /// </summary>
    [Theory]
    [InlineData("4 4 4 7 7 7 2 2 2 9 9 9 5 5 5", "", "4 4 4 7 7 7 C C C 9 9 9 C C C")]
    [InlineData("1 2 3 3 3 2 2 1 1", "", "C C 3 3 3 C C C C")]                            // by the third occurrence
    [InlineData("1 1 2 2 2 3 3 3", "1", "C C 2 2 2 C C C C")]                             // the conveyor counts last
    [InlineData("1 1 1 2 2 2 3 3 200 200 200 -1 -1 -1", "", "1 1 1 2 2 2 3 3 200 200 200 -1 -1 -1")]  // too few kinds
    [InlineData("4 4 4 7 7 7 2 2 2 9l 9 9", "", "4 4 4 C C C C C C 9 9 9")]               // never a kind with a chain
    public void Two_kinds_of_food_become_cakes(string onGrill, string onConveyor, string after)
    {
        var level = new LevelData { GrillDataArray = [new() { LayerDataArray = [Layer(onGrill)] }] };
        level.ConveyorData = new() { ConveyorLayerData = Layer(onConveyor) };
        MoonCakeRewrite.Apply(level);
        Assert.Equal(after.Replace("C", "151"), string.Join(' ', Food(level)));
    }

    [Fact]
    public void A_lid_that_waited_for_the_replaced_food_waits_for_cakes()
    {
        GrillData[] grills =
        [
            new() { LayerDataArray = [Layer("1 1 1 2 2 2 3 3 3")], OrderUnlockID = 3 },
            new() { GrillStartState = GrillState.LockByOrder, OrderUnlockID = 3 },
            new() { GrillStartState = GrillState.LockByOrder, OrderUnlockID = 1 },
        ];
        MoonCakeRewrite.Apply(new() { GrillDataArray = grills });
        // Of the foods 1, 2 and 3 the last two become cakes. The lid that waited for 3 now waits
        // for 151, the one that waited for 1 is left alone, and the first grill keeps its 3
        // because it is not locked by an order.
        Assert.Equal([3, 151, 1], grills.Select(grill => grill.OrderUnlockID));
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void Each_set_of_cakes_served_earns_one(int level, bool hasCakes)
    {
        using var run = FestivalRun.Start(level, now: monday);
        int sets = 0;
        // Attached before the level is created, to count its cakes in threes. Each set served
        // should then earn one cake.
        FactoryManager.OnCreatLevelData += data => sets = Food(data).Count(id => id == GameStaticData.MoonCakeSkewerIndex) / 3;
        run.Play("tap BtnPlay; win");
        Assert.Equal((hasCakes, sets), (sets > 0, Cakes));
    }

    [Fact]
    public void The_notice_comes_with_served_cakes_and_stays_while_more_follow()
    {
        using var run = FestivalRun.Start(10, now: monday);
        run.Play("tap BtnPlay; wait 3");
        var notice = run.World.Find<UIMoonCakeNotification>()!;
        for (int i = 0; i < 2; i++)
        {
            Manager.OnDelivery(new DeliveryInfo { SkewerID = GameStaticData.MoonCakeSkewerIndex });
            run.Hand.Seconds(2);
        }
        // Two seconds after the second delivery the notice still shows the total of 2, and after
        // 3.5 it is gone: each delivery starts its time anew.
        Assert.Equal(("2", 1), (notice.NotificationTxt.Text, notice.CurrentProgress));
        run.Hand.Seconds(1.5);
        Assert.False(notice.MainNotification.IsActive);
    }

    [Fact]
    public void Gifts_come_one_a_day_until_the_last_and_return_with_the_next_window()
    {
        using var run = FestivalRun.Start(30, now: monday);
        var gifts = MoonCakeGlobalConfig.Instance.MoonCakeDailyGift;
        // Cut down to two gifts, so that the end of the row is reached within one window.
        gifts.DailyGiftConfigArray = gifts.DailyGiftConfigArray[..2];
        var badge = run.World.Find<MoonCakeMenuButton>()!.Node.GetInChildren<CountNotification>()!.MainNotification;
        run.Play("tap MoonCakeMenuButton; tap Tab1; wait 0.5; tap ButtonClaim");
        run.TakeReward();
        Assert.Equal((5, false, false), (Cakes, badge.IsActive, Manager.CanClaimDailyGift(2)));

        // Two days are skipped, but the next gift is still the second: a missed day delays the row
        // and does not lose a gift.
        run.Skip(TimeSpan.FromDays(2));
        Assert.True(badge.IsActive);
        run.Play("tap ButtonClaim");
        run.Skip(TimeSpan.FromDays(1));
        Assert.Equal((50, false), (HomeRun.Coins, badge.IsActive));

        // With the two days and the one before, this makes seven, and the festival's window is
        // over. The button stays away until the game is started again, which opens the next window
        // with the first gift.
        run.Skip(TimeSpan.FromDays(4));
        Assert.Null(run.World.Find<MoonCakeMenuButton>());
        run.Relaunch();
        Assert.True(Manager.CanClaimDailyGift(1));
    }

    [Fact]
    public void A_quest_pays_once_a_day()
    {
        using var run = FestivalRun.Start(30, now: monday);
        for (int i = 0; i < 4; i++) GameGlobalEvent.OnLevelComplete!();
        // Four levels are counted, but one quest stops at its target of 3 while two others go on
        // to 4.
        Assert.Equal([3, 4, 4], Save.QuestDataSaveArray.Select(quest => quest.CurrentProgress).Where(progress => progress > 0));
        run.Play("tap MoonCakeMenuButton; wait 0.5; tap ButtonClaim");
        run.Relaunch();
        Assert.Equal((8, 0), (Cakes, Manager.GetNotificationCountQuest()));

        run.Relaunch(daysLater: 1);
        Manager.TryAddQuestProgress(QuestType.CompleteLevel, 3);
        Assert.True(Manager.CanClaimQuest(QuestType.CompleteLevel));
    }

    [Fact]
    public void The_exchange_takes_its_price_and_stops_at_its_limit()
    {
        using var run = FestivalRun.Start(30, now: monday);
        var swap = Offer(5);
        PlayerResourceManager.Instance.SetResourceValue(CurrencyType.MoonCake, 17);
        // One cake short of the price of 18.
        Assert.False(Manager.CanExchangeGift(swap.ExchangeId));

        PlayerResourceManager.Instance.SetResourceValue(CurrencyType.MoonCake, 100);
        var swaps = ResourceDataSave.Instance.GetReactiveValue(BoosterType.Swap);
        float before = swaps.Value;
        // The third try is refused by the limit and not by the price, as 64 cakes are still left.
        for (int i = 0; i < 3; i++) run.Finish(Manager.ExchangeGift(swap));
        Assert.Equal((100 - 2 * 18, before + 2), (Cakes, swaps.Value));
    }

    [Theory]
    [InlineData(9)]
    [InlineData(10)]
    public void A_look_that_is_owned_stays_sold_out_in_the_next_window(int offer)
    {
        using var run = FestivalRun.Start(30, now: monday);
        PlayerResourceManager.Instance.SetResourceValue(CurrencyType.MoonCake, 1000);
        run.Finish(Manager.ExchangeGift(Offer(offer)));
        run.TakeReward();
        run.Relaunch(daysLater: 7);
        // Read after the relaunch, so that only the refused exchange could make a difference.
        // Offer 7 has its 5 exchanges in the new window, which shows that the others are closed
        // for being owned.
        int before = Cakes;
        run.Finish(Manager.ExchangeGift(Offer(offer)));
        Assert.Equal((before, 0, 5), (Cakes, MoonCakeManager.ExchangesLeft(Offer(offer)), MoonCakeManager.ExchangesLeft(Offer(7))));
    }

    [Fact]
    public void Two_adverts_asked_for_at_once_do_not_pass_the_limit()
    {
        using var run = FestivalRun.Start(30, now: monday);
        var watched = new List<Action>();
        // Keeps the rewards instead of paying them, so that both adverts are under way before
        // either has counted.
        InGameAdsController.EventShowAdsReward = (_, reward, _, _) => watched.Add(reward!);
        Offer(1).MaxExchange = 1;
        run.Finish(Manager.ExchangeGift(Offer(1)));
        run.Finish(Manager.ExchangeGift(Offer(1)));
        Assert.Equal((2, 0), (watched.Count, Cakes));
        watched.ForEach(reward => reward());
        // Both rewards have been called, but only the first pays its 4 cakes: the limit is checked
        // again on payment, not just on the request.
        Assert.Equal(4, Cakes);
        Assert.Equal(0, ResourceDataSave.Instance.GetReactiveValue(SpecialResourceType.AdsReward).Value);   // an advert is watched, not owed
    }

    [Fact]
    public void The_first_adverts_question_takes_a_quick_answer()
    {
        using var run = FestivalRun.Start(30, now: monday);
        run.Play("tap MoonCakeMenuButton; wait 1; tap Tab2; wait 1; tap Free; tap BtnYes; wait 6; tap BtnClaim; wait 1");
        Assert.Equal(4, Cakes);
    }

    [Fact]
    public void A_second_switch_of_tabs_fades_on_from_where_the_first_was()
    {
        using var run = FestivalRun.Start(30, now: monday);
        run.Play("tap MoonCakeMenuButton; wait 1");
        var tabs = run.World.Find<MoonCakeTab>()!;
        tabs.OpenTab(1);
        run.Hand.Seconds(0.15);
        float reached = tabs.TabContents[1].Alpha;
        tabs.OpenTab(2);
        run.Hand.Frames(2);
        // The first tab must fade down from the value it had reached. A jump to full would exceed
        // the upper bound, and a jump to nothing would fall below the lower one.
        Assert.InRange(tabs.TabContents[1].Alpha, 0.1f, reached);
        Assert.DoesNotContain(tabs.TabContents, content => content.IsInteractable);
        run.Hand.Seconds(0.4);
        Assert.Equal([(0, false), (0, false), (1, true)], tabs.TabContents.Select(content => (content.Alpha, content.IsInteractable)));
    }

    [Fact]
    public void A_link_opens_the_festival()
    {
        using var run = FestivalRun.Start(30, now: monday);
        run.World.OpenLink("tavolix://event?eventId=MoonCakeFestival");
        run.Play("wait 3; expect window ModalMoonCake");
    }

    /// <summary>
    /// Returns the shared config entry itself, so a limit changed on it holds for later calls too.
    /// An unknown or doubled id throws.
    /// </summary>
    static MoonCake.ExchangeGiftConfig Offer(int id) =>
        MoonCakeGlobalConfig.Instance.MoonCakeExchangeGift.ExchangeGiftConfigArray.Single(gift => gift.ExchangeId == id);

    /// <summary>
    /// Lists the grills' food first and the conveyor's last, which is the order of the expected
    /// strings. A missing conveyor or layer adds nothing.
    /// </summary>
    static IEnumerable<int> Food(LevelData level) => level.GrillDataArray.SelectMany(grill => grill.LayerDataArray)
        .Append(level.ConveyorData?.ConveyorLayerData).SelectMany(layer => layer?.SkewerDataArray ?? []).Select(skewer => skewer.SkewerID);

    /// <summary>
    /// An empty string gives a layer without food; without RemoveEmptyEntries its one empty part
    /// would fail to parse.
    /// </summary>
    static GrillLayerData Layer(string ids) => new() { SkewerDataArray = [.. ids.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Skewer)] };

    /// <summary>
    /// A trailing l marks a locked piece: 9l is food 9 with IsLocked set.
    /// </summary>
    static SkewerData Skewer(string id) => new() { SkewerID = int.Parse(id.TrimEnd('l')), IsLocked = id.EndsWith('l') };
}
