namespace Tavolix.UiMenus;

/// <summary>The places that the level page keeps for features. What is hidden in a column or among the bars leaves no gap.</summary>
public sealed class LevelPage
{
    /// <summary>The size of a bar, and of one that hangs below it for a while.</summary>
    public const float BarWidth = 660, BarHeight = 116;

    /// <summary>The columns beside the stall, for <see cref="HomeButton"/>s. Always active: what must tick while hidden goes on them.</summary>
    public required Node Left { get; init; }
    public required Node Right { get; init; }
    /// <summary>Between the columns, above the stall.</summary>
    public required Node Bars { get; init; }
    /// <summary>Fills the page, above all else on it: for what flies or darkens.</summary>
    public required Node Overlay { get; init; }

    /// <summary>Where rewards fly to.</summary>
    public required Node Play { get; init; }
    public required Node Coins { get; init; }
    public required Node Lives { get; init; }

    /// <summary>Where a feature's icons fly to after a won level, and its news when it opens.</summary>
    public Dictionary<FeatureName, Node> IconTargets { get; } = [];

    /// <summary>A bar with an event's picture on its left end, a reward's place on its right one and the time left below.</summary>
    public HomeBar Bar(string icon, ShapeStyle style) => new(Bars, icon, style);
}

/// <summary>The looks that the events' bars above the stall share.</summary>
public sealed class HomeBar
{
    internal HomeBar(Place bars, string icon, ShapeStyle style)
    {
        const float height = 84;
        Node = Kit.Area(bars, LevelPage.BarWidth, LevelPage.BarHeight).Named($"Bar {icon}");
        Button = Kit.BareButton(Node, style with { Form = Form.Capsule }, LevelPage.BarWidth - 40, height).Top(8);
        Progress = Kit.Bar(Button, LevelPage.BarWidth - 200, 48, Look.Go).At(0, 4);
        ProgressText = Kit.Text(Button, "", Look.Small).Size(400, 48).At(0, 5);
        Time = Kit.Note(Button, "").Size(180, 40).Bottom(-26);
        Icon = Kit.Icon(Button, icon, 116).Left(-26, 4);
        RewardPlace = Kit.Area(Button, 110, 110).Right(-22, 4);
    }

    public Node Node { get; }
    /// <summary>The whole bar.</summary>
    public Button Button { get; }
    public Image Icon { get; }
    public Slider Progress { get; }
    public Label ProgressText { get; }
    /// <summary>Hide the capsule; write to its <c>Label()</c>.</summary>
    public Shape Time { get; }
    public Node RewardPlace { get; }

    /// <summary>One reward with its amount, in <see cref="RewardPlace"/>.</summary>
    public UIItemInfo Reward()
    {
        var place = Kit.Area(RewardPlace, 110, 110);
        return place.Add(new UIItemInfo
        {
            ImageItem = Kit.Icon(place, "gift", 96),
            TxtItemAmount = Kit.Text(place, "", Look.Small).Size(130, 46).Bottom(-16),
        });
    }
}
