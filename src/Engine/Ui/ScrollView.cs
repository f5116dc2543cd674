using System.Numerics;

namespace Tavolix.Engine;

/// <summary>
/// Scrolls a content that is larger than its own rectangle, and clips it. The content follows the finger, glides on,
/// and springs back at its ends. Switched off, it stays where it is and lets drags through to what lies behind.
/// </summary>
public sealed class ScrollView : Component, IPointerDrag, IPointerWheel
{
    /// <summary>The share of the finger's speed that a flicked list takes over.</summary>
    const float Swing = 0.7f;
    /// <summary>How fast a glide slows down: after half a second 37 % of its speed are left.</summary>
    const float Friction = 2;
    /// <summary>How long a glide runs on past its end before it springs back.</summary>
    const float OverrunSeconds = 1 / 120f;
    /// <summary>In units a second. A glide that becomes slower ends.</summary>
    const float SlowestGlide = 10;
    /// <summary>A list that glides more slowly than this seems to rest, and is pressed as if it did.</summary>
    const float SlowestSeen = 60;
    const float SpringSpeed = 14, WheelStep = 180, WheelSpeed = 16;

    Vector2 speed, dragStart, scrollStart;
    float wheelWay;
    bool isDragged;
    TweenHandle glide;

    /// <summary>The child node that is scrolled.</summary>
    public Node Content { get; set; } = null!;
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    /// <summary>Can be pulled beyond its ends and springs back.</summary>
    public bool Elastic { get; set; } = true;
    /// <summary>Glides on when let go.</summary>
    public bool Inertia { get; set; } = true;

    public event Action? DragBegan;
    public event Action? DragEnded;
    /// <summary>Raised when the content has moved, by hand or by code.</summary>
    public event Action? Scrolled;

    /// <summary>0 to 1: left to right, and bottom to top, so that a list begins at 1.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            Layout.ArrangeNow(Content);
            var at = Scroll;
            var hidden = Hidden;
            return new(hidden.X > 0 ? at.X / hidden.X : 0, hidden.Y > 0 ? 1 - at.Y / hidden.Y : 1);
        }
        set
        {
            Layout.ArrangeNow(Content);
            speed = Vector2.Zero;
            Scroll = new Vector2(value.X, 1 - value.Y) * Hidden;
        }
    }

    public float HorizontalPosition { get => NormalizedPosition.X; set => NormalizedPosition = NormalizedPosition with { X = value }; }
    public float VerticalPosition { get => NormalizedPosition.Y; set => NormalizedPosition = NormalizedPosition with { Y = value }; }

    /// <summary>How far the content has gone to the left and up.</summary>
    public Vector2 Offset => Scroll;

    /// <summary>Brings an item of the content into the middle, as far as the ends allow.</summary>
    public void ShowInMiddle(Node item)
    {
        Stop();
        Scroll = OffsetOf(item);
    }

    /// <summary>Scrolls an item into the middle smoothly; a drag stops that.</summary>
    public TweenHandle GlideTo(Node item, float seconds, Ease ease = Ease.OutCubic)
    {
        Stop();
        return glide = Tween.Run(Scroll, OffsetOf(item), seconds, at => Scroll = at, ease, owner: this, unscaled: true);
    }

    /// <summary>Moves the content without disturbing a drag or a swing: for content that has grown above what is in sight.</summary>
    public void Shift(Vector2 way)
    {
        scrollStart += way;
        Scroll += way;
    }

    /// <summary>Ends a swing or a glide.</summary>
    public void Stop()
    {
        speed = Vector2.Zero;
        wheelWay = 0;
        glide.Cancel();
    }

    Vector2 OffsetOf(Node item)
    {
        Layout.ArrangeNow(Content);
        // Not by way of the world, where a window that is about to open has no size.
        var middle = Middle(item.Rect);
        for (var node = item; node != Node; node = node.Parent!)
            middle = node.LocalPosition + Vector3.Transform(middle * node.LocalScale, node.LocalRotation);
        var view = Middle(Node.Rect);
        return Vector2.Clamp(Scroll + new Vector2(middle.X - view.X, view.Y - middle.Y), Vector2.Zero, Hidden);
    }

    void IPointerDrag.OnDragPossible(PointerEvent pointer)
    {
        // A press that stops a gliding list is not meant for the item that happens to lie under it.
        if (speed.Length() > SlowestSeen) pointer.MayClick = false;
        Stop();
    }

    void IPointerDrag.OnDragBegin(PointerEvent pointer)
    {
        isDragged = true;
        dragStart = InView(pointer.Position);
        scrollStart = Scroll;
        DragBegan?.Invoke();
    }

    void IPointerDrag.OnDrag(PointerEvent pointer)
    {
        if (!isDragged) return;
        var way = InView(pointer.Position) - dragStart;
        var wanted = scrollStart + new Vector2(-way.X, way.Y) * Freedom;
        var inside = Vector2.Clamp(wanted, Vector2.Zero, Hidden);
        Scroll = Elastic ? inside + Stretch(wanted - inside) : inside;
    }

    void IPointerDrag.OnDragEnd(PointerEvent pointer)
    {
        if (!isDragged) return;
        var way = InView(pointer.Position + pointer.Speed) - InView(pointer.Position);
        speed = Swing * new Vector2(-way.X, way.Y) * Freedom;
        EndDrag();
    }

    void IPointerWheel.OnWheel(PointerEvent pointer)
    {
        speed = Vector2.Zero;
        wheelWay -= WheelStep * pointer.Wheel;
    }

    protected override void OnCreated() => Node.GetOrAdd<Clip>();

    protected override void OnDisabled()
    {
        speed = Vector2.Zero;
        wheelWay = 0;
        if (isDragged) EndDrag();
    }

    protected override void OnFrame()
    {
        if (isDragged) return;
        float seconds = Time.UnscaledDelta;
        if (wheelWay != 0) TurnOn(seconds);
        var at = Scroll;
        var hidden = Hidden;
        var inside = Vector2.Clamp(at, Vector2.Zero, hidden);
        if (at == inside && speed == Vector2.Zero) return;

        var next = new Vector2(Go(at.X, inside.X, hidden.X, ref speed.X), Go(at.Y, inside.Y, hidden.Y, ref speed.Y));
        Scroll = Elastic ? next : Vector2.Clamp(next, Vector2.Zero, hidden);

        float Go(float at, float inside, float hidden, ref float speed)
        {
            if (at != inside)
            {
                speed = 0;
                float left = (at - inside) * MathF.Exp(-SpringSpeed * seconds);
                return MathF.Abs(left) < 0.5f ? inside : inside + left;
            }
            if (!Inertia || MathF.Abs(speed) < SlowestGlide) speed = 0;
            float before = speed;
            speed *= MathF.Exp(-Friction * seconds);
            // Neither this way nor the overrun depends on the frame's length.
            float next = at + (before - speed) / Friction, end = Math.Clamp(next, 0, hidden);
            if (next == end) return next;
            speed = 0;
            return end + before * OverrunSeconds;
        }
    }

    // Spreads a step of the wheel over several frames, so that the list glides instead of jumping.
    void TurnOn(float seconds)
    {
        float step = MathF.Abs(wheelWay) < 1 ? wheelWay : wheelWay * (1 - MathF.Exp(-WheelSpeed * seconds));
        wheelWay -= step;
        Scroll = Vector2.Clamp(Scroll + (Vertical ? new Vector2(0, step) : new Vector2(step, 0)), Vector2.Zero, Hidden);
    }

    void EndDrag()
    {
        isDragged = false;
        DragEnded?.Invoke();
    }

    Vector2 Scroll
    {
        get
        {
            var (view, content) = (Node.Rect.Area, Content.Rect.Area);
            var place = Content.LocalPosition;
            return new(view.Left - content.Left * Content.LocalScale.X - place.X, view.Top - content.Top * Content.LocalScale.Y + place.Y);
        }
        set
        {
            var way = value - Scroll;
            if (way == Vector2.Zero) return;
            Content.LocalPosition += new Vector3(-way.X, way.Y, 0);
            Scrolled?.Invoke();
        }
    }

    /// <summary>How much of the content does not fit.</summary>
    Vector2 Hidden
    {
        get
        {
            var scale = Content.LocalScale;
            return Vector2.Max(Content.Rect.Size * new Vector2(scale.X, scale.Y) - Node.Rect.Size, Vector2.Zero);
        }
    }

    Vector2 Freedom => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    // The further it is pulled, the harder it gets; never more than half of the view.
    Vector2 Stretch(Vector2 beyond)
    {
        var size = Node.Rect.Size;
        return new(Pull(beyond.X, size.X), Pull(beyond.Y, size.Y));

        static float Pull(float way, float size) => size <= 0 ? 0 : MathF.Sign(way) * (1 - 1 / (MathF.Abs(way) * 0.55f / size + 1)) * size / 2;
    }

    Vector2 InView(Vector2 pixels)
    {
        var local = Node.ToLocal(World.Current.Camera.ScreenToWorld(pixels));
        return new(local.X, local.Y);
    }

    static Vector3 Middle(UiRect rect)
    {
        var area = rect.Area;
        return new(area.MidX, -area.MidY, 0);
    }
}
