/*
 * Plays the weekly offer and the pack in the shop, from the button to the goods, and checks when
 * each is on sale. FestivalRun starts on a chosen day or with a remote record, scripts tap through
 * window and store, and the coins show what was granted. A relaunch then tells whether a purchase
 * was stored.
 */
namespace Tavolix.Events;

public class EventOfferTests
{
    static EventOfferManager Offer => EventOfferManager.Instance;

    /// <summary>
    /// Three dollar signs make only triple braces insert a value, so the braces of the JSON can
    /// stand as they are.
    /// </summary>
    static string Record(string name, string key = "event_offer_a") =>
        $$$"""{"event_offer": {"EventName": "{{{name}}}", "EventBuySuccessKey": "{{{key}}}", "RemoteEndDate": "today+1d"}}""";

    [Theory]
    [InlineData(0, "ModalPackHalloween", 1300)]
    [InlineData(7, "ModalOktoberfest", 600)]
    public void Each_week_has_its_offer_until_that_is_bought(int days, string window, int bought)
    {
        using var run = FestivalRun.Start(now: FestivalRun.Wednesday.AddDays(days));
        int coins = HomeRun.Coins;
        run.Play($"tap EventOfferButton; expect window {window}; expect 4d11h left; tap ButtonPurchase; tap BtnCancel; expect window {window}");
        run.Play("tap ButtonPurchase; tap BtnBuy; until window ActivityShowReward");
        // The reward is shown as an activity, so no modal may be left: the offer's window has
        // closed itself.
        Assert.Null(HomeRun.Modal);
        run.Relaunch().Play("absent EventOfferButton");
        Assert.Equal(coins + bought, HomeRun.Coins);
    }

    [Theory]
    [InlineData(0, "Moon Cake Box", true)]
    [InlineData(7, "Street Party", false)]
    public void The_shop_sells_the_weeks_pack(int days, string name, bool staysOnSale)
    {
        using var run = FestivalRun.Start(now: FestivalRun.Wednesday.AddDays(days));
        int coins = HomeRun.Coins;
        run.Play($"tap Tab shop; wait 1; expect Warm Welcome; expect {name}");
        run.Play("tap EventOfferShopPack.ButtonPurchase; tap BtnBuy; wait 1");
        run.TakeReward();
        Assert.True(HomeRun.Coins > coins);
        // Of the two packs only the first can be bought again. Five days later the week has turned
        // and both are gone.
        run.Play($"{(staysOnSale ? "expect" : "absent")} {name}; skip 120; wait 0.1; absent {name}");
    }

    [Fact]
    public void Moon_cakes_are_not_sold_before_their_festival_is_reached()
    {
        using var run = FestivalRun.Start(level: 9);
        run.Play("tap Tab shop; wait 1; absent Moon Cake Box");
        // The festival's time has come, so it is the level of 9 that keeps the pack away.
        Assert.True(EventOfferShopManager.Instance.IsInOfferTime);
    }

    [Fact]
    public void The_window_closes_with_the_offer_and_a_purchase_under_way_is_paid()
    {
        using var run = FestivalRun.Start();
        int coins = HomeRun.Coins;
        run.Play("tap EventOfferButton; tap ButtonPurchase; skip 120; expect window ModalPracticeStore; tap BtnBuy; wait 0.1");
        // The window of the new week's offer is not paid here: the purchase begun before the turn
        // still brings the old offer's 1300 coins.
        Assert.Equal(coins + 1300, HomeRun.Coins);
        run.Play("until window ActivityShowReward; dismiss; tap EventOfferButton; expect window ModalOktoberfest; expect 6d11h left");
    }

    [Fact]
    public void Goods_are_granted_even_if_the_window_never_closes()
    {
        using var run = FestivalRun.Start();
        int coins = HomeRun.Coins;
        run.Play("tap EventOfferButton");
        // This task never completes, so anything granted only after the window's own steps would
        // never arrive.
        HomeRun.Modal!.Node.GetInChildren<EventOfferPack>()!.WithPurchaseSuccess(() => new TaskCompletionSource().Task);
        run.Play("tap ButtonPurchase; tap BtnBuy; wait 0.1");
        Assert.Equal((coins + 1300, true), (HomeRun.Coins, Offer.IsBuySuccess));
    }

    [Theory]
    [InlineData(nameof(UserProfileDataSave))]
    [InlineData("key_local_remove_ads")]
    public void A_record_cannot_name_what_others_have_stored(string key)
    {
        using var run = FestivalRun.Start(remote: Record("Oktoberfest", key));
        // A purchase under another offer's name must not mark this one as bought.
        Offer.OnBuySuccess("Halloween2025");
        Assert.False(Offer.IsBuySuccess);
        Offer.OnBuySuccess("Oktoberfest");
        run.Hand.Frames(2);
        // The key from the record stays untouched, yet the purchase survives the relaunch below,
        // so it is stored under something else.
        Assert.Equal(0, World.Current.Preferences.GetInt(key));
        run.Relaunch();
        Assert.True(Offer.IsBuySuccess);
    }

    [Fact]
    public void An_unknown_or_broken_record_offers_nothing()
    {
        // Names are matched by case: "Oktoberfest" is an offer, "oktoberfest" is not.
        using var unknown = FestivalRun.Start(remote: Record("oktoberfest"));
        unknown.Play("absent EventOfferButton");
        using var broken = FestivalRun.Start(remote: """{"event_offer": "{oops"}""");
        broken.Play("absent EventOfferButton");
    }

    [Fact]
    public void The_window_opens_by_itself_once_and_only_on_a_quiet_home_screen()
    {
        using var run = FestivalRun.Start();
        ComeHome();
        // Leaves at once for a level, and the window must not follow the player there.
        run.Game.PlayGame();
        run.Hand.Seconds(4);
        Assert.Null(HomeRun.Modal);

        ComeHome();
        // The settings are open while the offer would come. It neither covers them nor appears
        // after they close.
        run.Play("until BtnSetting; tap BtnSetting; wait 3; expect window ModalSetting; key Escape; wait 3");
        Assert.Null(HomeRun.Modal);

        ComeHome();
        run.Play("until window ModalPackHalloween; wait 1; key Escape; wait 1");
        ComeHome();
        run.Hand.Seconds(4);
        Assert.Null(HomeRun.Modal);

        void ComeHome()
        {
            // Enters a level first if none is running, so each call is a real return from play.
            if (!run.Game.InGame) run.Game.PlayGame();
            run.Settle();
            run.Game.BackToMenu().Forget();
            run.Await(() => run.Game.IsAtHome, "The home screen does not come");
        }
    }
}
