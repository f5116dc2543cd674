namespace Tavolix.UiMenus;

/// <summary>
/// The looks that all buttons beside the stall share. A feature builds one, adds the parts that it needs, and puts its own
/// component on <see cref="Node"/>. Parts lie above each other in the order in which they are added.
/// </summary>
public sealed class HomeButton
{
    public const float Width = 170, Height = 198;
    const float Body = 140;
    const int New = 1026;

    readonly Group marks;

    /// <param name="skin">The picture: a skin of the puppet "menu-icon".</param>
    public HomeButton(Place column, string skin, ShapeStyle style)
    {
        Node = Kit.Area(column, Width, Height).Named($"Button {skin}");
        Button = Kit.BareButton(Node, style with { Rim = Look.Cream.WithAlpha(170), RimWidth = 5 }, Body, Body).Top(20);
        Icon = Kit.Area(Button, 0, 0).At(0, 12).Add<Puppet>();
        Icon.Figure = "menu-icon";
        Icon.Skin = skin;
        Icon.Node.LocalScale = new(0.72f);
        marks = Kit.Area(Button, Body, Body).Add<Group>();
        Node.Add(new MenuBtnAnim { Graphic = Icon });
    }

    /// <summary>Hidden, it leaves no gap in its column.</summary>
    public Node Node { get; }
    public Button Button { get; }
    public Puppet Icon { get; }

    /// <summary>A word or a countdown on a capsule below the picture. Hide the capsule; write to its <c>Label()</c>.</summary>
    public Shape Caption(string text = "", ShapeStyle? style = null) => Capsule(Button, text, style).Bottom(-26);

    public Shape Caption(int textId)
    {
        var caption = Caption();
        caption.Label().Node.Add(new LocalizeText { textId = textId });
        return caption;
    }

    /// <summary>A thin bar between the picture and the caption.</summary>
    public Slider Progress() => Kit.Bar(Button, Body - 16, 28).Bottom(16);

    /// <summary>A red mark on the upper right corner, hidden at first: a call, or a count in its <c>Label()</c>.</summary>
    public Shape Badge(string text = "!") => Kit.Badge(marks, text).Hidden();

    /// <summary>"New!" across the upper left corner, hidden at first.</summary>
    public Node NewMark()
    {
        var mark = Capsule(marks, "", Look.Go).Size(124, 42).TopLeft(-22, -16).Turn(12).Hidden();
        mark.Label().Fill(new Edges(8, 0, 8, 2));
        mark.Label().Node.Add(new LocalizeText { textId = New });
        return mark.Node;
    }

    /// <summary>Darkens the button, hides its marks and covers its caption with the level to reach. Hidden at first.</summary>
    public (Node Frame, Label Condition) Lock()
    {
        var frame = Kit.Area(Button, Body, Body).Hidden().Named("Lock");
        frame.Add(new Hides(marks));
        Kit.Body(frame, Body, Body, Look.Colored(0x78584666, 0x983A2A4A).ForHeight(Body) with { Shine = default, Shadow = default, Depth = 0 });
        // On the corner, so that the picture still shows what is to come.
        Kit.Icon(frame, "lock", 68).TopRight(-14, -18);
        return (frame, Capsule(frame, "", null).Bottom(-26).Label());
    }

    /// <summary>Puts a <see cref="MenuBtn"/> on it, with the button and a lock frame filled in.</summary>
    public T As<T>(T menuBtn) where T : MenuBtn
    {
        menuBtn.mainButton = Button;
        (menuBtn.lockFrame, menuBtn.lockCondition) = Lock();
        return Node.Add(menuBtn);
    }

    /// <summary>A badge that shows a condition's number while it is above 0.</summary>
    public HomeButton Counting(ICountNotificationCondition condition)
    {
        CountNotification.Build(marks, condition);
        return this;
    }

    /// <summary>"New!" while a condition holds, until the button is pressed.</summary>
    public HomeButton NewWhile(INewNotificationCondition condition)
    {
        Node.Add(new NewNotification { Condition = condition, MainNotification = NewMark(), MainButton = Button });
        return this;
    }

    static Shape Capsule(Place parent, string text, ShapeStyle? style)
    {
        var capsule = Kit.Note(parent, text, style).Size(Width - 14, 46);
        capsule.Label().OneLine();
        return capsule;
    }

    sealed class Hides(Group group) : Component
    {
        protected override void OnEnabled() => group.Alpha = 0;
        protected override void OnDisabled() => group.Alpha = 1;
    }
}
