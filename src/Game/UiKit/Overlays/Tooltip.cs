using System.Numerics;

namespace Tavolix.UiKit;

/// <param name="IsBelow">It hangs below its anchor wherever there is room.</param>
/// <param name="StaysWhenTapped">Only a tap beside it closes it.</param>
/// <param name="Unfolds">It grows from nothing and shrinks away again. Taps on its anchor do not count meanwhile.</param>
public readonly record struct TooltipOptions(bool IsBelow = false, bool StaysWhenTapped = false, bool Unfolds = false);

/// <summary>
/// A bubble that points at an anchor from above, or from below where there is no room, and stays on the screen. There is one
/// at a time. It closes at a tap, at Escape, at a turn of the wheel, and when its anchor goes.
/// </summary>
public sealed class Tooltip : Control, IPointerClick
{
    const float Padding = 30, Tail = 34, TailWidth = Tail * 1.3f, ScreenMargin = 20, TextWidth = 620, Cell = 150;
    const float PopSeconds = 0.18f, UnfoldSeconds = 0.3f;
    const int CellsInLine = 4;

    Node? anchor;
    Node pivot = null!;
    Shape body = null!;
    TooltipOptions options;
    TweenHandle motion;
    long shownInFrame;
    bool isClosing;

    /// <summary>The one that is open.</summary>
    public static Tooltip? Current => Overlay.Find<Tooltip>();

    bool IsUnfolding => options.Unfolds && motion.IsActive;

    public static void Show(Place anchor, string text) => Show(anchor, [], text);

    /// <summary>Shows what a chest or bundle holds, with a line of text above if one is given.</summary>
    public static void Show(Place anchor, IReadOnlyCollection<GameResource> rewards, string? text = null, TooltipOptions options = default) =>
        Show(anchor, parent => Describe(parent, rewards, text), options);

    /// <summary>The same at a point of the world.</summary>
    public static void Show(Vector3 point, IReadOnlyCollection<GameResource> rewards, string? text = null, TooltipOptions options = default) =>
        Overlay.Show<Tooltip>(tooltip =>
        {
            tooltip.options = options;
            tooltip.PointAt(point, point, Describe(tooltip.Node, rewards, text));
        });

    /// <param name="build">Builds any content, buttons too, under the given parent. The bubble takes its size.</param>
    public static void Show(Place anchor, Func<Node, Node> build, TooltipOptions options = default)
    {
        var node = anchor.Node;
        if (Current is { IsUnfolding: true } shown && shown.anchor == node) return;
        var area = node.HasRect ? node.Rect.Area : default;
        Overlay.Show<Tooltip>(tooltip =>
        {
            tooltip.anchor = node;
            tooltip.options = options;
            tooltip.PointAt(node.ToWorld(new(area.MidX, -area.Top, 0)), node.ToWorld(new(area.MidX, -area.Bottom, 0)), build(tooltip.Node));
        });
    }

    public static void Hide() => Overlay.Hide<Tooltip>();

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (!options.StaysWhenTapped) Dismiss();
    }

    protected override void OnFrame()
    {
        var world = World.Current;
        if (world.FrameCount == shownInFrame) return;
        if (anchor is { IsActiveInTree: false }) Hide();
        else if (world.Input.Wheel != 0 || (world.Input.WasPressed && IsBeside(world.Camera.ScreenToWorld(world.Input.Position)))) Dismiss();
    }

    bool IsBeside(Vector3 point) => !body.Node.Rect.Contains(point) && !(IsUnfolding && anchor?.Rect.Contains(point) == true);

    void Dismiss()
    {
        if (!options.Unfolds) Hide();
        else if (!isClosing) Scale(pivot.LocalScale.X, 0, UnfoldSeconds, Ease.InBack, () => CloseAsync().Forget());
        isClosing = true;
    }

    void Scale(float from, float to, float seconds, Ease ease, Action? onDone = null)
    {
        motion.Cancel();
        pivot.LocalScale = new Vector3(from);
        motion = Tween.Run(from, to, seconds, scale => pivot.LocalScale = new Vector3(scale), ease, owner: this, onDone: onDone, unscaled: true);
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
        float reach = Tail + size.Y / 2;
        bool isBelow = options.IsBelow ? screen.ToLocal(anchorBottom).Y - reach >= -room.Y : screen.ToLocal(anchorTop).Y + reach > room.Y;
        int side = isBelow ? -1 : 1;
        var point = screen.ToLocal(side > 0 ? anchorTop : anchorBottom);
        var tip = new Vector2(point.X, point.Y);
        var middle = Vector2.Clamp(tip + new Vector2(0, side * reach), -room, room) - tip;

        // It grows from the tip of its tail. Below its anchor the body is drawn upside down.
        pivot = Kit.Area(this, 0, 0).At(tip.X, tip.Y);
        var form = new BubbleForm(40, (size.X / 2 - middle.X - TailWidth / 2) / size.X, new(TailWidth / 2, Tail));
        var style = Look.Panel with { Form = form, Bottom = Look.Cream, OutlineWidth = 7, Rim = default, Shadow = default };
        body = Kit.Body(pivot, size.X, size.Y, style, blocksPointer: true).At(middle.X, middle.Y).Named("Bubble");
        body.Node.LocalScale = new Vector3(1, side, 1);
        content.SetParent(pivot, keepWorldPose: false);
        content.At(middle.X, middle.Y);
        Scale(options.Unfolds ? 0 : 0.5f, 1, options.Unfolds ? UnfoldSeconds : PopSeconds, Ease.OutBack);
    }

    [Template(nameof(Tooltip))]
    static Node Build() => new Node(nameof(Tooltip)).Add<Tooltip>().Node.Add(new BackKeyTarget { Dismiss = Hide }).Node;
}
