/*
 * Tests the activities that lie over the game: the blocking overlay with its notices, the tooltip
 * that lists a bundle, and the window that shows rewards. The overlay is driven through static
 * callbacks in ActivityBlockContext.Events, which are set only once it has been shown, so each
 * test that uses them shows it first. Rewards are collected in RewardManager and leave it when
 * ShowReward opens their window.
 */
using System.Numerics;

namespace Tavolix.Shell;

public class ActivityTests
{
    [Fact]
    public void The_overlay_tells_and_blocks_as_it_is_asked()
    {
        using var test = new WindowWorld();
        Assert.Null(ActivityBlockContext.Events.CallAdsUnAvailable);
        test.Finish(test.Activities.ShowAsync("ActivityBlock"));
        var view = ((ActivityBlock)test.Activities.Activities["ActivityBlock"]).UIPresenter.View;

        ActivityBlockContext.Events.CallAdsUnAvailable!();
        test.Run.Seconds(0.6);
        float risen = view.AdsUnAvailable.Node.Position.Y;
        ActivityBlockContext.Events.CallAdsUnAvailable!();
        // At 0.4 seconds into its second run the notice has to be fully visible and lower than it
        // was at 0.6 seconds of the first. After 0.6 seconds more it has faded out.
        test.Run.Seconds(0.4);
        Assert.True(view.AdsUnAvailable is { IsRunning: true, Alpha: 1 } && view.AdsUnAvailable.Node.Position.Y < risen, "it starts anew");
        test.Run.Seconds(0.6);
        Assert.Equal(0, view.AdsUnAvailable.Alpha);

        ActivityBlockContext.Events.WaitForPurchase!(true);
        ActivityBlockContext.Events.LoadingData!(true);
        // The two waiting signs are independent: ending the purchase leaves the loading sign on.
        ActivityBlockContext.Events.WaitForPurchase!(false);
        Assert.Equal((false, true), (view.WaitPurchasingGroup.IsActive, view.LoadingDataGroup.IsActive));
    }

    [Fact]
    public void A_bundle_shows_what_it_holds_until_a_tap_beside_it()
    {
        using var test = new WindowWorld();
        test.Finish(test.Activities.ShowAsync("ActivityBlock"));
        GameResource coins = new(CurrencyType.Money, 250), swap = new(BoosterType.Swap, 3);
        ActivityBlockContext.Events.ShowInfo!(true, [coins, swap, coins], Vector3.Zero);
        // The second call replaces the first bundle, so one cell with 3 is left and none of the
        // three from before.
        ActivityBlockContext.Events.ShowInfo!(true, [swap], Vector3.Zero);
        test.Run.Frames(2);
        var cell = Assert.Single(Tooltip.Current!.Node.GetInChildren<MainContentReward>()!.slotActive);
        Assert.Equal("3", cell.txtReward.Text);

        test.Run.Tap(cell.Node);
        Assert.NotNull(Tooltip.Current);
        // A tap on the cell itself keeps the tooltip; this one, near the corner of the screen,
        // closes it.
        test.Run.Tap(5, 5);
        Assert.Null(Tooltip.Current);
    }

    /// <summary>
    /// Two rewards get cells of 350, three to five get 250, and from six on they get 200.
    /// </summary>
    [Theory]
    [InlineData(2, 350)]
    [InlineData(3, 250)]
    [InlineData(5, 250)]
    [InlineData(6, 200)]
    [InlineData(13, 200)]
    public void What_was_won_is_shown_once_in_fitting_cells(int rewards, float cell)
    {
        using var test = new WindowWorld();
        var manager = RewardManager.Instance;
        // All are of the same currency in different amounts, and they still have to keep a cell
        // each instead of being added up.
        manager.AddReward(Enumerable.Range(1, rewards).Select(amount => new GameResource(CurrencyType.Money, amount)), "test", "test");
        test.Finish(manager.ShowReward());
        var window = (ActivityShowReward)test.Activities.Activities["ActivityShowReward"];
        var view = window.UIPresenter.View;
        Assert.Equal((rewards, cell), (view.GridLayoutGroup.Node.Children.Length, view.GridLayoutGroup.Cell.X));
        // Showing the rewards empties the list, which is why the second ShowReward below opens no
        // window.
        Assert.Empty(manager.Rewards);
        Assert.True(view.GridLayoutGroup.Node.Rect.Height < view.GridLayoutGroup.Node.Parent!.Rect.Height);

        test.Run.Tap(view.BtnClose.Node);
        // A value strictly between 0 and 1 proves that the window fades before it is removed.
        Assert.True(test.Run.Until(() => window.Alpha is > 0 and < 1, 2), "It vanishes at once");
        Assert.True(test.Run.Until(() => test.Activities.Activities.Count == 0, 2));
        test.Finish(manager.ShowReward());
        Assert.Empty(test.Activities.Activities);
    }
}
