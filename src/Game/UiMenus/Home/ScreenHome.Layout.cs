/*
 * Assembles the home screen: the stall scene first, then the chef's clip and the rider in it, then
 * the bar of pages. The bar's buttons become the view that the presenter works with.
 */
namespace Tavolix.UiMenus;

public static partial class ScreenHomeContext
{
    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required TabButton ShopButton { get; init; }
        public required TabButton TeamButton { get; init; }
    }

    [Template(nameof(ScreenHome))]
    static ScreenHome Build()
    {
        var screen = Kit.Window<ScreenHome>();
        var scene = StallScene.Build(screen);
        // Searched before the rider, who is a Puppet too, joins the scene, so the search cannot
        // return him.
        var chef = scene.GetInChildren<Puppet>(alsoInactive: true)!;
        chef.Node.Add(new DelayTriggerAnim { Graphic = chef, TriggerAnim = "cook", DelayTime = 9 });
        ShipperHomeAnim.Build(scene);
        var bar = UIMainMenuTab.Build(screen, scene);
        screen.UIMainMenuTab = bar;
        LeaderboardNotification.Build(bar.ButtonLeaderboard.MovingGroup);
        screen.UIPresenter.View = new() { MainView = screen.CanvasGroup, ShopButton = bar.ButtonShop, TeamButton = bar.ButtonTeam };
        return screen;
    }
}
