/*
 * Drives the five pages of the home screen by touch, key and button, and checks which page the bar
 * settles on. Each test starts a game of its own, mostly with At and a level, acts through
 * run.Hand, run.Play or raw pointer input, and then lets time run so that the sliding can end.
 * AssertRestsOn is the shared check for a page at rest, so it belongs after the wait and not
 * straight after the gesture.
 */
using SkiaSharp;
using Tavolix.Stage;
using static Tavolix.UiMenus.HomeRun;

namespace Tavolix.UiMenus;

public class TabBarTests
{
    /// <summary>
    /// These are positions in Bar.AllTabButton and Bar.OpenTabUI, from left to right as swipes see
    /// them, so they must follow the order of those lists.
    /// </summary>
    const int Shop = 0, Leaderboard = 1, Home = 2, Team = 3, Collection = 4;

    /// <summary>
    /// A finger going left leads to the next higher page: 400 to 200 turns page 2 into 3. From 300
    /// to 260 is a mere 40 pixels, and the bar falls back to 2.
    /// </summary>
    [Theory]
    [InlineData(400, 500, 200, 500, Team)]
    [InlineData(10, 500, 1200, 500, Leaderboard)]   // one page, however far
    [InlineData(300, 500, 260, 500, Home)]          // too short
    [InlineData(400, 500, 200, 200, Home)]          // more up than sideways
    [InlineData(530, 930, 130, 930, Home)]          // begun on the bar
    [InlineData(380, 770, 170, 770, Team)]          // begun and ended on Play, which is not clicked
    public void A_swipe_turns_one_page_at_most(int x, int y, int toX, int toY, int page)
    {
        using var run = At(8);
        run.Hand.Drag(new(x, y), new(toX, toY));
        run.Hand.Seconds(1);
        AssertRestsOn(page);
        Assert.False(run.Game.InGame);
    }

    [Theory]
    [InlineData(400, 500, 200, 500, Team)]
    [InlineData(100, 500, 300, 500, Leaderboard)]
    [InlineData(380, 770, 170, 770, Team)]          // begun and ended on Play, which is not clicked
    public void A_swipe_between_two_frames_counts_too(int x, int y, int toX, int toY, int page)
    {
        using var run = At(8);
        // Press, move and release arrive with no frame run between them, so the swipe has to be
        // recognised from the events and not from where the pointer is at each frame.
        run.World.Input.PointerPressed(x, y);
        run.World.Input.PointerMoved((x + toX) / 2, (y + toY) / 2);
        run.World.Input.PointerReleased(toX, toY);
        run.Hand.Seconds(1);
        AssertRestsOn(page);
        Assert.False(run.Game.InGame);
    }

    [Fact]
    public void A_drag_through_a_text_field_selects_and_turns_no_page()
    {
        using var run = new GameRun(new Options { Level = 30, Online = true, BuiltInServers = true }).Started();
        // The drag covers 370 pixels sideways, enough to turn a page elsewhere. Here it must
        // select the old text, so that typing replaces it; without a selection the field would
        // hold more than "grill".
        run.Play("dismiss; tap Tab team; tap Search; type old name; drag 400 212 30 212; wait 1; type grill");
        Assert.Equal("grill", run.World.Pointer.Selected!.Get<TextInput>()!.Text);
        AssertRestsOn(Team);
    }

    [Fact]
    public void Escape_goes_back_one_step_at_a_time_and_at_last_to_the_middle_page()
    {
        using var run = At(8);
        // The first Escape leaves the editing while the profile stays open, which "Playing since"
        // proves. The second closes the profile.
        run.Play("tap BtnProfile; tap Edit; wait 1; key Escape; wait 1; expect Playing since; key Escape; wait 1");
        // Escape closes the store window and leaves the shop page in place; another one is needed
        // to get back to Home.
        run.Play("tap Tab shop; wait 1; tap UIShopPack.PurchaseBtn; wait 1; expect window ModalPracticeStore; key Escape; wait 1");
        Assert.Null(HomeRun.Modal);
        AssertRestsOn(Shop);
        run.Play("key Escape; wait 1");
        AssertRestsOn(Home);
    }

    [Fact]
    public void Each_button_opens_its_page_also_while_swiping_is_off()
    {
        using var run = At(8);
        UIMainMenuTab.DisableMainMenuTab!();
        // The order jumps across several pages, and each button is followed by a drag of 300
        // pixels to the left, which must not move the bar while swiping is off.
        foreach (int page in new[] { 4, 0, 3, 1, 2 })
        {
            run.Click(Bar.AllTabButton[page]);
            run.Hand.Drag(new(400, 500), new(100, 500));
            run.Hand.Seconds(1);
            AssertRestsOn(page);
        }
        UIMainMenuTab.ActiveMainMenuTab!();
        ScreenHomeContext.Events.ShowModalTeam!();
        run.Hand.Seconds(1);
        AssertRestsOn(Team);
        ScreenHomeContext.Events.ShowModalShop!();
        run.Hand.Seconds(1);
        // Shop is page 0, so a swipe to the right has no page to lead to and the bar must come
        // back to it.
        run.Hand.Drag(new(100, 500), new(400, 500));
        run.Hand.Seconds(1);
        AssertRestsOn(Shop);
    }

    [Fact]
    public void Nothing_shows_through_between_pages_that_lie_apart()
    {
        using var run = At(8);
        // Magenta shows wherever no page covers the background, so a single such pixel gives away
        // a gap.
        run.World.Background = SKColors.Magenta;
        run.Play("tap BtnPlay; until SettingBtn");
        run.Game.BackToMenu().Forget();
        run.Await(() => run.Screen == nameof(ScreenHome), "The game does not come home");
        AssertCovered();
        // From Home at 2 the jumps go to 0, then 4, then 2, so at least one page lies between
        // start and goal each time.
        foreach (int page in new[] { Shop, Collection, Home })
        {
            run.Hand.Tap(Bar.AllTabButton[page].Node);
            AssertCovered();
            AssertRestsOn(page);
        }

        void AssertCovered()
        {
            // Forty pictures follow the slide, each sampled at every ninth pixel along its middle
            // row. AssertRestsOn comes after them with no further wait, so the slide has to be
            // over by then.
            for (int frame = 0; frame < 40; frame++)
            {
                using var picture = ((StageScreen)run.World.WholeScreen).Draw(run.Hand);
                using var image = picture.Snapshot();
                using var pixels = image.PeekPixels();
                for (int x = 0; x < picture.Width; x += 9) Assert.NotEqual(SKColors.Magenta, pixels.GetPixelColor(x, picture.Height / 2));
            }
        }
    }

    [Fact]
    public void A_window_that_opens_in_the_middle_of_a_swipe_ends_it()
    {
        using var run = At(8);
        run.Hand.Press(400, 500);
        run.World.Input.PointerMoved(200, 500);
        run.Hand.Frames(2);
        // The finger has gone 200 pixels and is still down, so the bar stands about a third of the
        // way from page 2 to page 3.
        Assert.InRange(Bar.CurrentTabIndex, 2.3, 2.4);
        // The window opens before the finger is lifted. The bar may not stay at its fraction: it
        // must finish the turn to page 3 although the release comes under a window.
        run.Finish(GameWindows.Modals.PushAsync<ModalSetting>());
        run.Hand.Release(200, 500);
        run.Hand.Seconds(1);
        AssertRestsOn(Team);
    }

    [Theory]
    [InlineData(10, Leaderboard)]
    [InlineData(20, Team)]
    [InlineData(11, null)]
    public void The_hand_points_at_a_new_page_until_it_is_tapped(int level, int? page)
    {
        using var run = At(level);
        run.Hand.Seconds(1.5);
        Assert.Equal(page is not null, Bar.TutorialHand.IsActive);
        if (page is null) return;
        var button = Bar.AllTabButton[page.Value];
        Assert.True(Bar.TutorialHand.IsUnder(button.Node));
        run.Click(button);
        Assert.False(Bar.TutorialHand.IsActive);
        // Opening the home screen anew must not bring the hand back once the page has been
        // visited.
        run.Finish(GameManager.OpenScreen<ScreenHome>());
        run.Hand.Seconds(3);
        Assert.False(Bar.TutorialHand.IsActive);
    }

    [Fact]
    public void The_picture_book_names_every_dish()
    {
        using var run = At(8);
        run.Click(Bar.ButtonCollection);
        var book = run.World.Find<RowList<Picture[]>>()!;
        var names = new HashSet<string>();
        for (int shelf = 0; shelf < book.Items.Count; shelf++)
        {
            // The shelf is scrolled to first so that RowAt has a row to give for it.
            book.ScrollTo(shelf);
            var labels = new List<Label>();
            book.RowAt(shelf)!.Node.GetAllInChildren(labels);
            names.UnionWith(labels.Select(label => label.Text));
        }
        // The set drops repeated names, so two dishes with the same label would make the count too
        // small, and a label that names no dish would make it too large.
        Assert.Equal(SkewerSetGlobalConfig.Instance.SkewerSetCount + SkewerSetGlobalConfig.Instance.BonusSkewerSprites.Length, names.Count);
    }

    static void AssertRestsOn(int page)
    {
        // The index is compared exactly, so a bar that stopped at 2.99 fails. Exactly one page may
        // be visible and take input, and the lists inside the pages must be enabled again after a
        // swipe.
        Assert.Equal((page, UIMainMenuTab.SwipeStateType.Wait), (Bar.CurrentTabIndex, Bar.SwipeState));
        Assert.Same(Bar.OpenTabUI[page], Assert.Single(Bar.OpenTabUI, tab => tab.IsVisible));
        Assert.Same(Bar.OpenTabUI[page], Assert.Single(Bar.OpenTabUI, tab => tab.CanvasGroup.IsInteractable));
        Assert.All(UITab.ScrollRects, list => Assert.True(list.IsEnabled));
    }
}
