/*
 * Tests the background loading that LoadingManager runs behind the home page, and the offers and
 * gifts that come out of it. The first two tests call the chain directly in an EmptyWorld, which
 * is offline unless Online is set. The others play a started GameRun by script and check that
 * windows open on the home page and at the right moment.
 */
using Tavolix.Stage;

namespace Tavolix.Shell;

public class BackgroundLoadingTests
{
    [Fact]
    public void Without_a_connection_the_next_visit_tries_again()
    {
        using var world = new EmptyWorld(content: ContentFolder.Find());
        var loading = LoadingManager.Instance;
        loading.BackGroundLoadProgressAsync().Forget();
        Assert.Equal("No internet connection. Cannot load progress.", Assert.Single(world.Logged));
        // The flag has to stay false, or the next visit would take the loading for done.
        Assert.False(loading.IsBackGroundLoadComplete);
    }

    [Fact]
    public void A_failing_step_does_not_keep_the_others()
    {
        using var world = new EmptyWorld(content: ContentFolder.Find()) { Online = true };
        DateTimeManager.SyncWithServer(new DateTime(2026, 5, 4, 0, 0, 0, DateTimeKind.Utc));
        PlayerState.OfferManager.OnInitializeComplete += () => throw new InvalidOperationException("no offers today");
        var chain = LoadingManager.Instance.BackGroundLoadProgressAsync();
        // Only completion is asked for: the chain has to reach its end although a listener throws
        // on the way, and the events after it must still load.
        Assert.True(world.Run.Until(() => chain.IsCompleted, 60));
        world.ExpectError("no offers today");
        Assert.Contains("Loading Events...", world.Logged);
        Assert.True(LoadingManager.Instance.IsBackGroundLoadComplete);
    }

    [Fact]
    public void What_a_slow_network_brings_on_a_new_day_covers_no_other_page()
    {
        using var run = new GameRun(new Options { Level = 30, Online = true, BuiltInServers = true }).Started();
        run.Play("dismiss");
        // With two seconds of lag the answers arrive after the player has moved to the Team page
        // at 0.8 seconds. Nothing may open there for 15 seconds, and the rewards come on the
        // return to Home.
        Http.Shared.Lag = TimeSpan.FromSeconds(2);
        run.Play("skip 48; wait 0.8; tap TeamButton; wait 15; absent Rewards; absent Special offer; tap ButtonHome; until Rewards");
    }

    [Fact]
    public void The_first_offer_opens_when_the_last_coins_have_come()
    {
        using var run = new GameRun(new Options { Level = 5, Online = true }).Started();
        run.Play("wait 2");
        GamePlayManager.Instance.GameComplete();
        run.Play("tap BtnNext");
        run.Await(static () => GameWindows.Modals.Modals.Any(modal => modal is ModalOfferLimitPack1), "The offer does not come");
        // When the offer opens, the counter already shows all 40 coins of the win and none are
        // still to be collected.
        Assert.Equal((40, 0), (UiMenus.HomeRun.Coins, UICurrencyCoin.CoinFakeUnclaim));
    }

    [Fact]
    public void An_offer_that_has_ended_before_the_player_comes_to_the_Home_page_does_not_open()
    {
        using var run = new GameRun(new Options { Level = 30, Online = true }).Started();
        // A press each day, so that no gift for days away comes first.
        run.Play("dismiss; tap TeamButton; skip 24; tap 270 20; skip 25; tap 270 20");
        // The offer begins while the player is on the Team page, where its window does not open.
        // The next skip of 25 hours then outlasts it.
        OfferManager.Instance.Initialize();
        run.Play("skip 25; tap 270 20");
        // Makes sure that the offer is still the current one and only its time is over; otherwise
        // the missing window below would prove nothing.
        Assert.True(OfferManager.Instance is { CurrentOffer.OfferModal: nameof(ModalOfferLimitPack2), IsInOfferTime: false });
        World.Current.Find<UIMainMenuTab>()!.ButtonHome.ForceClick();
        Assert.False(run.Hand.Until(static () => GameWindows.Modals.Modals.Any(modal => modal is ModalOfferLimitPack2), 3));
    }
}
