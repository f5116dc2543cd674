using System.Numerics;

namespace Tavolix.Engine;

/// <summary>Routes pointer events: finds the foremost node under the pointer and calls the nearest handler from there up.</summary>
public sealed partial class PointerRouter(World world)
{
    /// <summary>The distance in canvas units from which a press becomes a drag.</summary>
    const float Slip = 14;

    readonly PointerEvent press = new();
    Node? up, click, drag;

    /// <summary>Whether the interface, and not the board, lies under the pointer.</summary>
    public bool IsOverInterface { get; private set; }

    /// <summary>The object of the last press, until another is pressed.</summary>
    public Node? Selected { get; set; }

    /// <summary>Cancels the present press: what is pressed is released, and no click follows.</summary>
    public void LetGo()
    {
        CancelClick();
        Selected = null;
    }

    internal void CancelClick()
    {
        press.MayClick = false;
        LiftFinger();
    }

    internal void Run()
    {
        var input = world.Input;
        press.Moved = input.Position - press.Position;
        press.Position = input.Position;
        press.Wheel = input.Wheel;
        var target = Find(world.Camera.ScreenToWorld(input.Position));
        IsOverInterface = target is not null;
        IsOverPressable = CanPress(Ear<IPointerClick>(target));
        if (input.Keys.Contains(Key.Back)) PressBack();

        if (input.Wheel != 0) Tell<IPointerWheel>(Ear<IPointerWheel>(target), static (ear, press) => ear.OnWheel(press));
        if (input.WasPressed)
        {
            if (IsStray(target)) input.IgnorePress();
            RecordTap(target);
        }
        if (input.WasPressed) Press(target);
        else if (press.Target is not null && press.Moved != Vector2.Zero) Move();
        if (input.WasReleased) Release(target);
    }

    void Press(Node? target)
    {
        press.Target = Selected = target;
        press.Pressed = press.Position;
        press.IsDragging = false;
        press.MayClick = true;
        click = Ear<IPointerClick>(target);
        drag = Ear<IPointerDrag>(target);
        Tell<IPointerDrag>(drag, static (ear, press) => ear.OnDragPossible(press));
        if (!press.MayClick)
        {
            Selected = null;
            return;
        }
        up = Ear<IPointerUp>(target);
        Tell<IPointerDown>(Ear<IPointerDown>(target), static (ear, press) => ear.OnPointerDown(press));
    }

    void Move()
    {
        if (drag is null) return;
        if (!press.IsDragging)
        {
            float slip = Slip * world.Camera.PixelsPerCanvasUnit, way = (press.Position - press.Pressed).Length();
            if (way < slip) return;
            press.IsDragging = true;
            ForgetTap();
            // What was pressed inside of something that now moves is let go.
            if (drag != click) CancelClick();
            // The drag begins where the finger passed the slip, however far it has come since the last frame.
            press.Position = Vector2.Lerp(press.Pressed, press.Position, slip / way);
            Tell<IPointerDrag>(drag, static (ear, press) => ear.OnDragBegin(press));
            press.Position = world.Input.Position;
        }
        Tell<IPointerDrag>(drag, static (ear, press) => ear.OnDrag(press));
    }

    void Release(Node? target)
    {
        press.Speed = world.Input.ReleaseSpeed;
        LiftFinger();
        if (press.MayClick && click is not null && click == Ear<IPointerClick>(target))
        {
            clicked = new Click(click, press.Position, Now, Node.LastId);
            Tell<IPointerClick>(click, static (ear, press) => ear.OnPointerClick(press));
        }
        if (press.IsDragging) Tell<IPointerDrag>(drag, static (ear, press) => ear.OnDragEnd(press));
        press.Target = null;
        press.IsDragging = false;
        up = null;
        click = null;
        drag = null;
    }

    void LiftFinger()
    {
        Tell<IPointerUp>(up, static (ear, press) => ear.OnPointerUp(press));
        up = null;
    }

    static Node? Ear<T>(Node? node) where T : class
    {
        for (; node is not null; node = node.Parent)
            foreach (var component in node.Components)
                if (component is T && component.IsRunning) return node;
        return null;
    }

    // Every handler on the node is called: a button and its animation, say.
    void Tell<T>(Node? node, Action<T, PointerEvent> what) where T : class
    {
        for (int i = 0; node is { IsDestroyed: false } && i < node.Components.Length; i++)
            if (node.Components[i] is T ear && node.Components[i].IsRunning)
                try { what(ear, press); }
                catch (Exception failure) { Log.Error(failure, $"{ear.GetType().Name} failed on the pointer"); }
    }

    /// <summary>The foremost node under a point of the world that does not let the pointer through.</summary>
    public Node? Find(Vector3 point)
    {
        var drawList = world.DrawList;
        for (int i = drawList.Length - 1; i >= 0; i--)
            if (drawList[i].Graphic is null && !drawList[i].Node.IsDestroyed && LetsPointerIn(drawList[i].Node)
                && Find(drawList[i].Node, point, isRoot: true) is { } found)
                return found;
        return null;
    }

    static Node? Find(Node node, Vector3 point, bool isRoot = false)
    {
        if (!node.IsActiveInTree || !isRoot && node.Canvas is { SortsItself: true, IsRunning: true }) return null;
        if (node.Group is { IsRunning: true, BlocksPointer: false }) return null;
        if (node.Clip is { IsRunning: true } && !node.Rect.Contains(point)) return null;
        var children = node.Children;
        for (int i = children.Length - 1; i >= 0; i--)
            if (Find(children[i], point) is { } found) return found;
        if (node.Graphics is { } graphics)
            foreach (var graphic in graphics)
                if (graphic is { IsRunning: true, BlocksPointer: true } && graphic.Contains(point)) return node;
        return null;
    }

    // A canvas that sorts itself inside another still obeys the groups above it.
    static bool LetsPointerIn(Node canvas)
    {
        for (var node = canvas.Parent; node is not null; node = node.Parent)
            if (node.Group is { IsRunning: true, BlocksPointer: false }) return false;
        return true;
    }
}
