using System.Numerics;

namespace Tavolix.UiKit;

/// <summary>
/// A bubble that points at an anchor from above, or from below where there is no room, and stays on the screen. There is one
/// at a time. It closes at a tap, at Escape, at a turn of the wheel, and when its anchor goes.
/// </summary>
public sealed class Tooltip : Control, IPointerClick
{
    const float Padding = 30, Tail = 34, TailWidth = Tail * 1.3f, ScreenMargin = 20, TextWidth = 620, Cell = 150;
    const int CellsInLine = 4;

    Node? anchor;
    Shape body = null!;
    long shownInFrame;
    bool staysWhenTapped;

    /// <summary>The one that is open.</summary>
    public static Tooltip? Current => Overlay.Find<Tooltip>();

    public static void Show(Place anchor, string text) => Show(anchor, [], text);

    /// <summary>Shows what a chest or bundle holds, with a line of text above if one is given.</summary>
    public static void Show(Place anchor, IReadOnlyCollection<GameResource> rewards, string? text = null) =>
        Show(anchor, parent => Describe(parent, rewards, text));

    /// <summary>The same at a point of the world.</summary>
    /// <param name="staysWhenTapped">Only a tap beside it closes it.</param>
    public static void Show(Vector3 point, IReadOnlyCollection<GameResource> rewards, string? text = null, bool staysWhenTapped = false) =>
        Overlay.Show<Tooltip>(tooltip =>
        {
            tooltip.staysWhenTapped = staysWhenTapped;
            tooltip.PointAt(point, point, Describe(tooltip.Node, rewards, text));
        });

    /// <param name="build">Builds any content, buttons too, under the given parent. The bubble takes its size.</param>
    public static void Show(Place anchor, Func<Node, Node> build) => Overlay.Show<Tooltip>(tooltip =>
    {
        var node = tooltip.anchor = anchor.Node;
        var area = node.HasRect ? node.Rect.Area : default;
        tooltip.PointAt(node.ToWorld(new(area.MidX, -area.Top, 0)), node.ToWorld(new(area.MidX, -area.Bottom, 0)), build(tooltip.Node));
    });

    public static void Hide() => Overlay.Hide<Tooltip>();

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (!staysWhenTapped) Hide();
    }

    protected override void OnFrame()
    {
        var world = World.Current;
        if (world.FrameCount == shownInFrame) return;
        bool pressedBeside = world.Input.WasPressed && !body.Node.Rect.Contains(world.Camera.ScreenToWorld(world.Input.Position));
        if (pressedBeside || world.Input.Wheel != 0 || anchor is { IsActiveInTree: false }) Hide();
    }

    static Node Describe(Node parent, IReadOnlyCollection<GameResource> rewards, string? text)
    {
        var column = Kit.Column(parent, Math.Min(rewards.Count, CellsInLine) * (Cell + 4), 0, spacing: 6);
        column.Fits = true;
        if (!string.IsNullOrEmpty(text))
        {
            var label = Kit.Text(column, text, Look.Text with { Size = 38 });
            column.Node.Rect.Width = label.Node.Rect.Width = Math.Max(column.Node.Rect.Width, Math.Min(label.PreferredWidth + 2, TextWidth));
            label.Node.Rect.Height = label.PreferredHeight;
        }
        if (rewards.Count > 0) Kit.Rewards(column, column.Node.Rect.Width, Cell, onTile: false).InitData(rewards);
        return column.Node;
    }

    void PointAt(Vector3 anchorTop, Vector3 anchorBottom, Node content)
    {
        shownInFrame = World.Current.FrameCount;
        Layout.ArrangeNow(content);
        var screen = Node.Parent!;
        var size = content.Rect.Size + new Vector2(2 * Padding);
        var room = Vector2.Max((screen.Rect.Size - size) / 2 - new Vector2(ScreenMargin), Vector2.Zero);
        int side = screen.ToLocal(anchorTop).Y + Tail + size.Y / 2 <= room.Y ? 1 : -1;
        var point = screen.ToLocal(side > 0 ? anchorTop : anchorBottom);
        var tip = new Vector2(point.X, point.Y);
        var middle = Vector2.Clamp(tip + new Vector2(0, side * (Tail + size.Y / 2)), -room, room) - tip;

        // It grows from the tip of its tail. Below its anchor the body is drawn upside down.
        var pivot = Kit.Area(this, 0, 0).At(tip.X, tip.Y);
        var form = new BubbleForm(40, (size.X / 2 - middle.X - TailWidth / 2) / size.X, new(TailWidth / 2, Tail));
        var style = Look.Panel with { Form = form, Bottom = Look.Cream, OutlineWidth = 7, Rim = default, Shadow = default };
        body = Kit.Body(pivot, size.X, size.Y, style, blocksPointer: true).At(middle.X, middle.Y).Named("Bubble");
        body.Node.LocalScale = new Vector3(1, side, 1);
        content.SetParent(pivot, keepWorldPose: false);
        content.At(middle.X, middle.Y);
        Tween.Run(0.5f, 1f, 0.18f, scale => pivot.LocalScale = new Vector3(scale), Ease.OutBack, owner: this, unscaled: true);
    }

    [Template(nameof(Tooltip))]
    static Node Build() => new Node(nameof(Tooltip)).Add<Tooltip>().Node.Add(new BackKeyTarget { Dismiss = Hide }).Node;
}
