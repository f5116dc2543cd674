namespace Tavolix.UiKit;

public static partial class Kit
{
    const float RibbonHeight = 140;

    /// <summary>
    /// A window with a card in its middle. Fill the references of the view's record with what is put on the card, then return
    /// the window from its template.
    /// </summary>
    public static T Modal<T>(float width, float height, int title, out Shape card) where T : Window, new()
    {
        var window = Window<T>();
        card = Card(window, width, height, title);
        return window;
    }

    public static T Modal<T>(float width, float height, out Shape card) where T : Window, new()
    {
        var window = Window<T>();
        card = Card(window, width, height);
        return window;
    }

    /// <summary>A window without anything in it yet: a screen, an activity. Its container fits it to the game's own window.</summary>
    public static T Window<T>() where T : Window, new()
    {
        var node = new Node(typeof(T).Name);
        node.Rect.Size = new(Camera.CanvasWidth, Camera.CanvasHeight);
        return node.Add<T>();
    }

    /// <summary>The cream card that a window is. A title hangs on a ribbon over its upper edge, 70 units into the card.</summary>
    public static Shape Card(Place parent, float width, float height) => Body(parent, width, height, Look.Panel, blocksPointer: true).Named("Card");
    public static Shape Card(Place parent, float width, float height, int title) => WithRibbon(Card(parent, width, height), it => Text(it, title, Look.Title));
    public static Shape Card(Place parent, float width, float height, string title) => WithRibbon(Card(parent, width, height), it => Text(it, title, Look.Title));

    /// <summary>A sunken part of a card.</summary>
    public static Shape Field(Place parent, float width, float height) => Body(parent, width, height, Look.Field);

    /// <summary>What somebody says. Its tail hangs below, towards the speaker.</summary>
    public static Shape Bubble(Place parent, float width, float height, float tailAt = 0.2f) =>
        Body(parent, width, height, Look.Panel with { Form = new BubbleForm(44, tailAt, new(-10, 40)), OutlineWidth = 7 });

    /// <summary>One entry of a list.</summary>
    public static Shape ListItem(Place parent, float width, float height, bool isChosen = false) =>
        Body(parent, width, height, isChosen ? Look.ChosenItem : Look.Item);

    /// <summary>A list to scroll: what is put into its Content stands one below the other.</summary>
    public static ScrollView List(Place parent, float width, float height, float spacing = 20)
    {
        // Fingers land between the entries too.
        var view = Put(parent, width, height, new ScrollView());
        view.Add<ColorRect>().Color = SkiaSharp.SKColors.Transparent;
        view.Content = Area(view, width, 0).Top(0).Named("Content");
        view.Content.Rect.Pivot = new(0.5f, 1);
        view.Content.Rect.Offset = default;
        view.Content.Add(new Column { Spacing = spacing, Fits = true, Padding = new(0, 20) });
        return view;
    }

    static Shape WithRibbon(Shape card, Func<Shape, Label> write)
    {
        float width = Math.Min(card.Node.Rect.Width - 20, 900);
        var ribbon = Body(card, width, RibbonHeight, Look.Ribbon).Top(-RibbonHeight / 2 - 10).Named("Ribbon");
        // The ribbon arches over its own height, and a close button sits on its end.
        write(ribbon).Size(width - 230, RibbonHeight - 30).At(0, 20).Named("Title");
        return card;
    }
}
