/*
 * Checks that coins are shown in one place at a time and that the plus beside them leads to the
 * shop. Owners searches the home page and the open windows for visible counters and names the
 * window of each, and the tests open and close windows over the home page to see the owner change.
 */
using Tavolix.Stage;

namespace Tavolix.UiMenus;

public class CoinCounterTests
{
    /// <summary>
    /// Goes down the tree and stops at a counter that is active and not faded out. A hidden one is
    /// passed over, but its children are still searched.
    /// </summary>
    static IEnumerable<Node> InSight(Node node) => node.Get<CoinCounter>() is { Chip.Alpha: > 0 } && node.IsActiveInTree
        ? [node]
        : node.Children.ToArray().SelectMany(InSight);

    static Window?[] Owners() =>
    [
        .. new[] { HomeRun.Page.MainView.Node, GameWindows.Modals.Node }.SelectMany(InSight).Select(chip => chip.GetInParents<Window>()),
    ];

    [Fact]
    public void Only_the_foremost_window_shows_its_coins()
    {
        // Takes two lives away, so there is something to fill up.
        using var run = HomeRun.At(10, static () => PlayerResourceManager.Instance.SubResourceValue(CurrencyType.Life, 2));
        var modals = GameWindows.Modals;
        run.Finish(modals.PushAsync<ModalFillHeart>());
        Assert.IsType<ModalFillHeart>(Assert.Single(Owners()));
        run.Finish(modals.PushAsync<ModalShop>());
        Assert.IsType<ModalShop>(Assert.Single(Owners()));
        run.Finish(modals.PopAllAsync());
        run.Hand.Frames(2);
        Assert.IsType<ModalLevelSelect>(Assert.Single(Owners()));
    }

    [Fact]
    public void The_plus_above_the_lives_window_closes_it_and_turns_to_the_shop()
    {
        using var run = HomeRun.At(10, static () => PlayerResourceManager.Instance.SubResourceValue(CurrencyType.Life, 2));
        run.Play("tap UICurrenctLife.btnAdd; expect ModalFillHeart; tap UICurrencyCoin.btnAdd; wait 1");
        Assert.Equal((null, HomeRun.Bar.UIShop), (HomeRun.Modal, HomeRun.Bar.CurrentTabUI));
    }
}
