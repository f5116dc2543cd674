namespace Tavolix.UiKit;

public static partial class Kit
{
    /// <summary>One entry of a list.</summary>
    public static Shape ListItem(Place parent, float width, float height, bool isChosen = false) =>
        Body(parent, width, height, isChosen ? Look.ChosenItem : Theme.Of(parent).Item);

    /// <summary>A short list to scroll: what is put into its Content stands one below the other.</summary>
    public static ScrollView List(Place parent, float width, float height, float spacing = 20)
    {
        var view = Scroller(parent, width, height);
        view.Content.Add(new Column { Spacing = spacing, Fits = true, Padding = new(0, 20) });
        return view;
    }

    /// <summary>A long list to scroll. Tell it how its rows are built with <see cref="RowList{TData}.Of"/>.</summary>
    /// <param name="rowHeight">The height that most rows have.</param>
    public static RowList<TData> Rows<TData>(Place parent, float width, float height, float rowHeight, float spacing = 20)
    {
        var view = Scroller(parent, width, height);
        return view.Node.Add(new RowList<TData>(view, rowHeight, spacing));
    }

    /// <summary>A reward's picture and amount. Its parts follow its size, so a grid may resize it.</summary>
    /// <param name="onTile">Puts it on a tile of its own.</param>
    public static SlotReward Reward(Place parent, float size = 180, bool onTile = true, bool popsIn = false)
    {
        var cell = Area(parent, size, size).Named("Reward");
        var content = (onTile ? ListItem(cell, size, size).Node : Area(cell, size, size)).Fill();
        var icon = Icon(content, "gift").Span(0.17f, 0.3f, 0.83f, 0.96f);
        var amount = Text(content, "", Look.Amount with { Size = Math.Max(size * 0.26f, 30) }).Span(0.04f, 0.01f, 0.96f, 0.35f).OneLine();
        return cell.Add(new SlotReward { imgIcon = icon, txtReward = amount, trsContent = content, dontNeedAnim = !popsIn });
    }

    /// <summary>Reward cells, centred, in as many lines as the width asks for. It takes the height that they need.</summary>
    public static MainContentReward Rewards(Place parent, float width, float cell = 180, bool onTile = true, bool popsIn = false)
    {
        var grid = Grid(parent, width, cell, cell, onTile ? 16 : 4);
        grid.Fits = true;
        return grid.Node.Add(new MainContentReward { slotTemplate = it => Reward(it, grid.Cell.X, onTile, popsIn) });
    }

    static ScrollView Scroller(Place parent, float width, float height)
    {
        // A drag may also begin between the entries, where nothing is drawn.
        var view = Put(parent, width, height, new ScrollView()).Touchable();
        // A sunken body is known by its missing shadow. In one, the entries are clipped to its round corners.
        if (parent.Node.Get<Shape>()?.Style is { Form: RoundForm corners, Shadow.Alpha: 0 }) view.Node.GetOrAdd<Clip>().Radius = corners.TopLeft;
        view.Content = Area(view, width, 0).Top(0).Named("Content");
        view.Content.Rect.Pivot = new(0.5f, 1);
        view.Content.Rect.Offset = default;
        view.Content.FillWidth();
        return view;
    }
}
