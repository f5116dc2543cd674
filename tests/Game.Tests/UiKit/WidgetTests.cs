/*
 * Tests the small widgets in a WindowWorld, driving time and taps by hand: tooltip, toast, pages,
 * countdown and busy cover. What is open is read from Tooltip.Current or looked up in the world,
 * and the waits between steps decide whether an opening or closing has finished.
 */
using System.Numerics;

namespace Tavolix.UiKit;

public sealed class WidgetTests
{
    /// <summary>
    /// The anchors stand in the middle and in two corners. At y 900 the anchor's top is at 950 of
    /// 960, so the bubble has to go below; at -900 it has to go above.
    /// </summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(-490, 900, false)]
    [InlineData(490, -900, true)]
    public void A_tooltip_stays_on_the_screen_and_off_its_anchor_until_a_tap(float x, float y, bool isAbove)
    {
        using var test = new WindowWorld();
        var anchor = Kit.Area(test.Screens, 100, 100).At(x, y);
        Tooltip.Show(anchor, "An earlier one");
        Tooltip.Show(anchor, [.. Enumerable.Repeat(new GameResource(CurrencyType.Money, 5), 6)], "Reach stage 5");
        test.Run.Seconds(0.5);

        var corners = new Vector3[4];
        Tooltip.Current!.Node.GetInChildren<Shape>()!.Node.Rect.GetWorldCorners(corners);
        Assert.All(corners, corner => Assert.True(test.Screens.Node.Rect.Contains(corner)));
        // The anchor is 100 high, so a corner more than 50 from its middle is clear of it. The
        // sign turns the test round for a bubble below.
        Assert.All(corners, corner => Assert.True(anchor.ToLocal(corner).Y * (isAbove ? 1 : -1) > 50));
        test.Run.Tap(5, 5);
        Assert.Null(Tooltip.Current);

        Tooltip.Show(anchor, "It goes with its anchor");
        anchor.Destroy();
        test.Run.Frames(3);
        Assert.Null(Tooltip.Current);
    }

    [Fact]
    public void A_prizes_bubble_opens_once_for_two_quick_taps_and_a_later_tap_closes_it()
    {
        using var test = new WindowWorld();
        var prize = RewardRing.Build(test.Screens, 200);
        prize.Show([new(CurrencyType.Money, 5), new(BoosterType.Swap, 1)], Kit.Picture("gift"));
        prize.showRewardDetailBtn.Clicked += prize.ShowRewardDetail;
        test.Run.Frames();

        test.Run.Tap(prize.Node);
        var bubble = Assert.IsType<Tooltip>(Tooltip.Current);
        // No time is run between the taps, so this one comes while the bubble is still opening and
        // must neither close nor replace it.
        test.Run.Tap(prize.Node);
        test.Run.Seconds(0.5);
        Assert.Same(bubble, Tooltip.Current);

        test.Run.Tap(prize.Node);
        // Closing takes a while: right after the tap the same bubble is still there, and half a
        // second later it is gone.
        Assert.Same(bubble, Tooltip.Current);
        test.Run.Seconds(0.5);
        Assert.Null(Tooltip.Current);
    }

    [Fact]
    public void A_toast_replaces_the_last_one_and_goes_by_itself()
    {
        using var test = new WindowWorld();
        Toast.Show("First");
        test.Run.Seconds(1);
        Toast.Show("Second");
        test.Run.Seconds(1);
        Assert.Equal("Second", World.Current.Find<Toast>()!.Label().Text);
        // Two seconds after it was shown, the second toast has gone without a tap.
        test.Run.Seconds(1);
        Assert.Null(World.Current.Find<Toast>());
    }

    [Fact]
    public void Pages_follow_the_last_tab_however_fast_it_is_chosen()
    {
        using var test = new WindowWorld();
        var pages = Kit.Pages(test.Screens, 900, 900);
        Node[] nodes = [pages.Add(1000), pages.Add(1001), pages.Add(1002)];
        var heard = new List<int>();
        pages.Changed += heard.Add;
        test.Run.Frames(2);
        Assert.Equal([true, false, false], nodes.Select(node => node.IsActive));

        test.Run.Tap(pages.TabAt(1).Node);
        // Asks for page 2 while the change to page 1 has just begun. Both changes are heard in
        // order, but page 2 alone may stay visible.
        pages.Show(2);
        test.Run.Seconds(0.5);
        Assert.Equal([false, false, true], nodes.Select(node => node.IsActive));
        Assert.Equal([1, 2], heard);
        Assert.True(pages.TabAt(2).IsOn);
    }

    [Fact]
    public void A_countdown_stops_at_zero_and_says_so_once()
    {
        using var test = new WindowWorld();
        var label = Kit.Text(test.Screens);
        double end = Time.Now + 2;
        int ends = 0;
        label.CountDown(() => TimeSpan.FromSeconds(end - Time.Now), ended: () => ends++);
        test.Run.Seconds(1.5);
        // Half a second is left and reads 1s, so the rest is rounded up and 0s comes only at the
        // end.
        Assert.Equal(("1s", 0), (label.Text, ends));
        test.Run.Seconds(3);
        // The function now answers about -2.5 seconds; the label holds at 0s, and the end is not
        // reported again.
        Assert.Equal(("0s", 1), (label.Text, ends));
    }

    [Fact]
    public void A_busy_cover_blocks_until_the_last_wait_has_ended_even_badly()
    {
        using var test = new WindowWorld();
        var button = Kit.Button(test.Screens, Look.Go, "Join");
        int clicks = 0;
        button.Clicked += () => clicks++;
        var busy = Kit.Busy(test.Screens);
        TaskCompletionSource first = new(), second = new();
        // Not awaited, because the test itself has to run the frames in which the waits end.
        _ = busy.During(first.Task);
        _ = busy.During(second.Task);
        first.SetResult();
        test.Run.Frames(2);
        test.Run.Tap(button.Node);
        // A cancelled wait must lift the cover as a finished one does. The tap before it was
        // blocked, so one click is counted, not two.
        second.SetCanceled();
        test.Run.Frames(2);
        test.Run.Tap(button.Node);
        Assert.Equal(1, clicks);
    }
}
