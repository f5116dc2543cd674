/*
 * Follows a link from its text to the event it opens, with the link given at launch, during a
 * level, during an advert, or before the events have started. A link first marks a feature in
 * GameFeatureManager, which Asked reads, and the event's window comes later, once the home page is
 * free. The launch cases set OpeningLink before the game starts, while the others call OpenLink on
 * a running world.
 */
namespace Tavolix.Services;

public class LinkTests
{
    static FeatureName Asked => GameFeatureManager.Instance.ShowCaseFeatures;

    /// <summary>
    /// Host names match in any case, and with three slashes the name is found in the path instead.
    /// In the second row %43 decodes to C, so the id is MoonCakeFestival, and the first eventId
    /// wins over the second. The id itself is case-sensitive, and an unknown host, an empty id or a
    /// link that can't be parsed leaves None.
    /// </summary>
    [Theory]
    [InlineData("tavolix://event?eventId=ServiceTime", FeatureName.RodudiVodu)]
    [InlineData("tavolix://EVENT_PAGE?x&eventId=Moon%43akeFestival&eventId=ServiceTime", FeatureName.MoonCake)]
    [InlineData("tavolix:///event?eventId=ServiceTime", FeatureName.RodudiVodu)]
    [InlineData("tavolix://event?eventId=servicetime", FeatureName.None)]
    [InlineData("tavolix://shop?eventId=ServiceTime", FeatureName.None)]
    [InlineData("tavolix://event?eventId=", FeatureName.None)]
    [InlineData("tavolix://[event", FeatureName.None)]
    public void A_link_marks_its_event(string link, FeatureName feature)
    {
        using var run = new GameRun(() => World.Current.OpeningLink = link).Started();
        Assert.Equal(feature, Asked);
    }

    [Theory]
    [InlineData(9)]     // before the hunt is unlocked
    [InlineData(30)]
    public void A_link_that_comes_during_a_level_opens_its_event_at_home(int level)
    {
        using var run = FestivalRun.Start(level);
        run.Game.PlayGame();
        run.Hand.Seconds(4);
        run.World.OpenLink("tavolix://event?eventId=ServiceTime");
        run.Hand.Seconds(2);
        // The link must not interrupt the level; only after the windows are closed and the menu is
        // back may the event appear.
        Assert.DoesNotContain("Rodudi", run.Play("see"));
        run.Finish(GameWindows.Modals.PopAllAsync());
        run.Finish(run.Game.BackToMenu());
        run.Play("wait 4; expect window ModalRodudiVodu");
    }

    [Fact]
    public void A_link_that_comes_during_an_advert_opens_its_event_after_it()
    {
        using var run = FestivalRun.Start(30);
        World.Current.Preferences.SetInt(AdConsent.Key, 0);
        InGameAdsController.EventShowAdsReward!("Test", null, null, null);
        run.Play("until window ActivityAdvert");
        run.World.OpenLink("tavolix://event?eventId=ServiceTime");
        run.Play("wait 1; tap BtnClose; until window ModalRodudiVodu");
    }

    [Fact]
    public void The_event_of_a_launch_link_waits_until_the_events_have_started()
    {
        var servers = new TaskCompletionSource<string?>();
        using var run = new EmptyWorld(content: ContentFolder.Find());
        UserProfileDataSave.Instance.Level.Value = 7;
        run.World.OpeningLink = "tavolix://event?eventId=ServiceTime";
        DateTimeManager.SyncWithServer(Sandbox.DefaultStart);
        run.Hand.Patience = TimeSpan.FromSeconds(1);   // the address is held back on purpose
        GameLaunch.Start(new() { ServerAddress = servers.Task });
        // The server address is still pending, so the player reaches the home page while the
        // feature stays marked and unopened.
        run.Hand.Seconds(6);
        Assert.True(GameManager.Instance.IsIdleAtHome);
        Assert.Equal(FeatureName.RodudiVodu, Asked);

        servers.SetResult(null);
        // Either sign will do: the mark is cleared, or something has opened over the home page.
        // The next check shows that the events had been loaded by then.
        Assert.True(run.Hand.Until(() => Asked == FeatureName.None || !GameManager.Instance.IsIdleAtHome, 2));
        Assert.True(LoadingManager.Instance.HasLoadedEvents);
    }
}
