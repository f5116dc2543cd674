/*
 * Builds the home screen's tab bar and its pages from one table, then hands them to the
 * UIMainMenuTab that moves them. Build stacks the wall, the scenery's opening, the pages and the
 * bar, using BuildPage and BuildButton once per table row. Positions and widths set here are only
 * a start: UpdateTabUIPosition changes them as pages slide.
 */
namespace Tavolix.UiMenus;

public sealed partial class UIMainMenuTab
{
    /// <summary>What the bar takes from the lower edge of every page.</summary>
    public const float BarHeight = 176;

    /// <summary>
    /// Order matters: button and page share an index, and ButtonHome and UIHome expect Home at 2.
    /// </summary>
    static readonly (string Template, string Icon, int Text)[] tabs =
    [
        (ModalShopContext.PageTemplate, "shop", 1100),
        (nameof(ModalLeaderBoard), "trophy", 1101),
        (nameof(ModalLevelSelect), "home", 1009),
        (nameof(ModalTeam), "team", 1102),
        (nameof(ModalEmpty), "book", 2300),
    ];

    public static UIMainMenuTab Build(Place screen, Node scenery)
    {
        var wall = TabPage.AddWall(screen).Hidden();
        var opening = Kit.Area(screen, 0, 0).Fill().AsWideAsWindow().Add<Clip>();
        // The opening moves with the Home page and the scenery by the opposite amount, so the view
        // stands still while its visible part slides away.
        scenery.SetParent(opening.Node, keepWorldPose: false);
        var root = Kit.Area(screen, 0, 0).Fill().Named(nameof(UIMainMenuTab));
        // Ends above the bar, because StartSwipe ignores a press outside this area.
        var swipeArea = Kit.Area(root, 0, 0).Fill(new Edges(0, 0, 0, BarHeight)).AsWideAsWindow();
        UITab[] pages = [.. tabs.Select(tab => BuildPage(root, tab.Template))];

        // Its ends and its foot lie beyond the window, so that only the upper edge has an outline.
        Kit.Body(root, 0, BarHeight + 20, Look.Board with { Rim = new(0xFFB5714D), RimWidth = 7 }, blocksPointer: true)
            .Bottom(-20).AsWideAsWindow(40);
        // UpdateTabUIPosition overwrites this node's position, so the visible body is a child that
        // keeps its own offset.
        var marker = Kit.Area(root, 0, 0).Bottom(0);
        Kit.Body(marker, 280, 280, Look.Reward with { Form = new RoundForm(56), Depth = 0 }).At(0, -16);
        var row = Kit.Row(root, Camera.CanvasWidth, BarHeight, 0).Bottom(0);
        row.Add<Group>().IsHarmless = true;
        // The hand points down from above a button, since there is no room for it below.
        var hand = Kit.Host(root, "hand", "press").At(0, 10).Turn(150).Hidden();
        return root.Add(new UIMainMenuTab
        {
            OpenTabUI = pages,
            AllTabButton = [.. tabs.Select(tab => BuildButton(row, tab.Icon, tab.Text))],
            SwipeRect = swipeArea.Rect,
            SelectTab = marker,
            TutorialHand = hand.Node,
            Scenery = scenery,
            Wall = wall,
        });
    }

    static UITab BuildPage(Node root, string template)
    {
        var page = Kit.Area(root, 0, 0).Fill().Named(template);
        return page.Add(new UITab { MainView = Template.Find(template).Create<Window>(page).Fill(), CanvasGroup = page.Add<Group>() });
    }

    static TabButton BuildButton(Place row, string icon, int textId)
    {
        // Width comes from shares: with one tab selected they are 1.5 and four times 1, giving it
        // 1.5 / 5.5, about 27% of the bar.
        var node = Kit.Area(row, 0, BarHeight).Share().Named($"Tab {icon}").Touchable();
        node.Add<ClickFeel>();
        var moving = Kit.Area(node, 124, 124);
        var small = Kit.Icon(moving, icon, 118);
        var large = Kit.Area(moving, 0, 0);
        Kit.Icon(large, icon, 140);
        Kit.Text(large, textId, Look.Small with { Size = 42 }).Size(250, 56).At(0, -92).OneLine();
        // Halfway between pages, at a share of 1.25, both looks are at half alpha and the picture
        // is raised to 19.
        return node.Add(new TabButton
        {
            MainButton = node.Add<Button>(),
            LayoutElement = node.Get<LayoutItem>()!,
            SelectGroup = large.Add<Group>(),
            DeselectGroup = small.Add<Group>(),
            MovingGroup = moving,
            DeselectMovePosition = new(0, -4),
            SelectMovePosition = new(0, 42),
        });
    }
}
