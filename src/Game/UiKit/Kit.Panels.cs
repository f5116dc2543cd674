namespace Tavolix.UiKit;

public static partial class Kit
{
    const float RibbonHeight = 140;

    /// <summary>
    /// A window with a card in its middle. Fill the references of the view's record with what is put on the card, then return
    /// the window from its template.
    /// </summary>
    public static T Modal<T>(float width, float height, int title, out Shape card, Theme? theme = null) where T : Window, new()
    {
        var window = Window<T>(theme);
        card = Card(window, width, height, title);
        return window;
    }

    public static T Modal<T>(float width, float height, out Shape card, Theme? theme = null) where T : Window, new()
    {
        var window = Window<T>(theme);
        card = Card(window, width, height);
        return window;
    }

    /// <summary>A window without anything in it yet: a screen, an activity. Its container fits it to the game's own window.</summary>
    public static T Window<T>(Theme? theme = null) where T : Window, new() => Root<T>(theme).Add<T>();

    /// <summary>An empty popup as large as the game's window, with its panel and motions. It is destroyed once it is closed.</summary>
    public static T Popup<T>(Theme? theme = null, PoopupType type = PoopupType.PopupFullScene) where T : BasePopup, new()
    {
        var node = Root<T>(theme).FillParent();
        var motions = PopupMotions.AddTo(node.Add<Group>());
        node.Add<PopupSounds>();
        node.Add(new PopupController { curPopupType = type, _anim = motions, _destroy = true });
        return node.Add(new T { animator = motions, showAnimationClip = PopupController.SHOW_POPUP, hideAnimationClip = PopupController.HIDE_POPUP });
    }

    /// <summary>The cream card on which a window's content lies. A title hangs on a ribbon over its upper edge, 70 units into the card.</summary>
    public static Shape Card(Place parent, float width, float height)
    {
        var theme = Theme.Of(parent);
        var card = Body(parent, width, height, theme.Card, blocksPointer: true).Named("Card");
        // A card on a card gets no second header.
        if (theme.Header is { } header && parent.Node.GetInParents<Shape>() is null) AddHeader(card, Picture(header));
        return card;
    }

    public static Shape Card(Place parent, float width, float height, int title) =>
        WithRibbon(Card(parent, width, height), it => Text(it, title, Look.Title));

    public static Shape Card(Place parent, float width, float height, string title) =>
        WithRibbon(Card(parent, width, height), it => Text(it, title, Look.Title));

    /// <summary>A sunken part of a card.</summary>
    public static Shape Field(Place parent, float width, float height) => Body(parent, width, height, Theme.Of(parent).Field);

    /// <summary>A speech bubble. Its tail hangs below, towards the speaker.</summary>
    public static Shape Bubble(Place parent, float width, float height, float tailAt = 0.2f) =>
        Body(parent, width, height, Look.Panel with { Form = new BubbleForm(44, tailAt, new(-10, 40)), OutlineWidth = 7 });

    /// <summary>Tabs along the upper edge and their pages beneath, 20 units apart.</summary>
    public static Pages Pages(Place parent, float width, float height, float tabHeight = 110)
    {
        var area = Area(parent, width, height).Named("Pages");
        var sheets = Put(area, 0, 0, new SheetContainer()).Fill(new Edges(0, tabHeight + 20, 0, 0));
        return area.Add(new Pages(Row(area, width, tabHeight, spacing: 16).Top(0).FillWidth(), sheets));
    }

    /// <summary>Covers its parent while that waits; hidden at first. Put it in last.</summary>
    public static BusyCover Busy(Place parent, float radius = 44)
    {
        var veil = Look.Dim.WithAlpha(80);
        var cover = Body(parent, 0, 0, new ShapeStyle { Form = new RoundForm(radius), Top = veil, Bottom = veil }, blocksPointer: true);
        var well = Body(cover.Fill().Named("Busy").Hidden(), 240, 120, Look.Counter);
        var dots = new[] { Look.Warning, Look.Reward, Look.Go }
            .Select((style, i) => Body(well, 42, 42, style.ForHeight(42) with { Form = Form.Capsule }).At(60 * (i - 1), 0).Node);
        return cover.Node.Add(new BusyCover([.. dots]));
    }

    static Node Root<T>(Theme? theme)
    {
        var node = new Node(typeof(T).Name);
        node.Rect.Size = new(Camera.CanvasWidth, Camera.CanvasHeight);
        if (theme is not null) node.Add(new Theme.Mark(theme));
        return node;
    }

    static void AddHeader(Shape card, Picture picture)
    {
        const float inset = 20, radius = 52;
        float width = card.Node.Rect.Width - 2 * inset, height = width * picture.Size.Height / picture.Size.Width;
        var header = Area(card, width, height).Top(inset).Named(nameof(Header));
        var opening = Put(header, width, height, new Clip { Radius = radius });
        Put(opening, width, height, new Image { Picture = picture, BlocksPointer = false });
        var clear = SkiaSharp.SKColors.Transparent;
        Body(header, width, height, new() { Form = new RoundForm(radius), Top = clear, Bottom = clear, Outline = Look.Outline, OutlineWidth = 7 });
    }

    static Shape WithRibbon(Shape card, Func<Shape, Label> write)
    {
        float width = Math.Min(card.Node.Rect.Width - 20, 900);
        var ribbon = Body(card, width, RibbonHeight, Theme.Of(card).Ribbon).Top(-RibbonHeight / 2 - 10).Named("Ribbon");
        // The ribbon arches over its own height, and a close button sits on its end.
        write(ribbon).Size(width - 260, RibbonHeight - 30).At(0, 20).Named("Title");
        return card;
    }
}
