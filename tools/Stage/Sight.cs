using System.Numerics;
using System.Text.RegularExpressions;
using Tavolix.Engine;
using Tavolix.Server;
using Tavolix.Shell;
using Tavolix.UiFramework;

namespace Tavolix.Stage;

/// <summary>Something that a pointer could press now.</summary>
/// <param name="Names">What it answers to; the first is the one printed.</param>
/// <param name="At">In window pixels.</param>
/// <param name="IsWayOut">Escape presses it.</param>
sealed record Pressable(IReadOnlyList<string> Names, string Caption, Vector2 At, bool IsWayOut)
{
    public bool AnswersTo(string name) => Names.Contains(name) || Caption.Equals(name, StringComparison.OrdinalIgnoreCase);

    public override string ToString() => $"button {Names[0]}{(Caption == "" ? "" : $" \"{Caption}\"")} at {At.X:0} {At.Y:0}";
}

/// <summary>What a player sees in this frame: the window on top, the texts that nothing covers, and what can be pressed.</summary>
sealed partial class Sight
{
    /// <summary>Where a button is tried, as shares of its size: its middle may lie under something else.</summary>
    static readonly float[] shares = [0.5f, 0.25f, 0.75f, 0.05f, 0.95f];

    readonly World world;
    readonly Driver hand;
    readonly List<Graphic> graphics;

    public Sight(World world)
    {
        world.Enter();
        this.world = world;
        hand = new Driver(world);
        graphics = world.SeenGraphics();
    }

    /// <summary>The window on top, followed by the page that it shows, if it has pages.</summary>
    public List<Node> Windows => field ??= graphics.Select(graphic => WindowOf(graphic.Node)).LastOrDefault(window => window is not null) is { } top
        ? [top, .. graphics.Select(graphic => WindowOf(graphic.Node)).OfType<Node>().Where(page => page != top && page.IsUnder(top)).Distinct()]
        : [];

    public List<Label> Labels => field ??= [.. graphics.OfType<Label>().Where(label => Plain(label) != "" && IsInSight(label))];

    public List<Pressable> Buttons => field ??= [.. graphics.Where(graphic => graphic.BlocksPointer)
        .Select(graphic => ControlOf(graphic.Node)).OfType<Component>().Distinct().Where(IsLive).Select(Reach).OfType<Pressable>()];

    /// <summary>Whether any part of that window can be seen.</summary>
    public bool Shows(Node window) => graphics.Any(graphic => graphic.Color.Alpha > 0 && IsPartOf(graphic.Node, window) && IsInSight(graphic));

    public override string ToString() => string.Join('\n',
    [
        .. Windows.Select(window => $"window {window.Name}"),
        .. Labels.Select(label => $"text {Plain(label)}"),
        .. Buttons.Select(button => button.ToString()),
    ]);

    static bool IsPartOf(Node node, Node whole) => node == whole || node.IsUnder(whole);

    static Node? WindowOf(Node? node)
    {
        while (node is not null && !IsWindow(node)) node = node.Parent;
        return node;

        static bool IsWindow(Node node) =>
            node.Get<Window>() is Modal or Screen or Activity || node.Get<BasePopup>() is not null || node.Get<ServerPopup>() is not null;
    }

    static string Plain(Label label) => (label.Block.Rich ? Tags.Replace(label.Text, "") : label.Text).ReplaceLineEndings(" ").Trim();

    // Within one window nothing counts as covering: its unseen buttons and swipe areas lie over its own texts.
    bool IsInSight(Graphic graphic)
    {
        var point = PointOf(graphic.Node, 0.5f, 0.5f);
        if (!IsOnScreen(point) || graphic.Node.IsClippedAt(point)) return false;
        if (world.Pointer.Find(point) is not { } hit) return true;
        bool isSameWindow = WindowOf(hit) is { } window && IsPartOf(graphic.Node, window);
        return isSameWindow || graphics.FindIndex(other => other.Node == hit) < graphics.IndexOf(graphic);
    }

    bool IsOnScreen(Vector3 point) => hand.PixelsOf(point) is { X: >= 0, Y: >= 0 } at && at.X < world.Screen.Width && at.Y < world.Screen.Height;

    static Vector3 PointOf(Node node, float x, float y)
    {
        if (!node.HasRect) return node.Position;
        Span<Vector3> corners = stackalloc Vector3[4];
        node.Rect.GetWorldCorners(corners);
        return corners[0] + x * (corners[3] - corners[0]) + y * (corners[1] - corners[0]);
    }

    /// <summary>The control that a press on this node goes to.</summary>
    static Component? ControlOf(Node? node)
    {
        for (; node is not null; node = node.Parent)
            foreach (var component in node.Components)
                if (component is (IPointerClick or TextInput) and { IsRunning: true }) return node.Get<Button>() ?? component;
        return null;
    }

    static bool IsLive(Component control) =>
        Engine.Group.Allows(control.Node)
        && control is not (Button { IsInteractable: false } or Toggle { IsInteractable: false } or TextInput { IsInteractable: false })
        && control is not ModalBackdrop { ClosesOnClick: false };

    Pressable? Reach(Component control)
    {
        foreach (var point in shares.SelectMany(y => shares.Select(x => PointOf(control.Node, x, y))))
        {
            if (!IsOnScreen(point) || ControlOf(world.Pointer.Find(point)) != control) continue;
            string[] texts = [.. Labels.Where(label => ControlOf(label.Node) == control).Select(Plain)];
            bool isWayOut = control.Node.Get<BackKeyTarget>() is not null;
            return new Pressable([.. ControlNames.Of(control), .. texts], string.Join(' ', texts), hand.PixelsOf(point), isWayOut);
        }
        return null;
    }

    [GeneratedRegex("<[^<>]+>")]
    private static partial Regex Tags { get; }
}
