using System.Numerics;

namespace Tavolix.Engine;

/// <summary>The state of one press of the pointer, passed to its handlers for as long as it lasts.</summary>
public sealed class PointerEvent
{
    /// <summary>Pixels from the lower left corner.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 Pressed { get; internal set; }
    public Vector2 Moved { get; internal set; }
    /// <summary>Pixels a second at which the finger let go; known at the end of a drag.</summary>
    public Vector2 Speed { get; internal set; }
    /// <summary>Steps the wheel was turned, up is positive.</summary>
    public float Wheel { get; internal set; }
    public Vector3 World => Engine.World.Current.Camera.ScreenToWorld(Position);
    /// <summary>The foremost node under the pointer when it was pressed.</summary>
    public Node? Target { get; internal set; }
    public bool IsDragging { get; internal set; }
    /// <summary>Whether the release will count as a click; clear it to cancel the click.</summary>
    public bool MayClick { get; set; }
}

// A component that implements one of these hears what happens on its node and on everything below that has no such component.
public interface IPointerDown { void OnPointerDown(PointerEvent pointer); }
public interface IPointerUp { void OnPointerUp(PointerEvent pointer); }
public interface IPointerClick
{
    /// <summary>Whether it can be pressed now, so that the pointer becomes a hand. False for handlers that only listen along.</summary>
    bool CanClick => false;
    void OnPointerClick(PointerEvent pointer);
}
public interface IPointerDrag
{
    /// <summary>
    /// Called for a press that may become a drag, before anybody else hears of it. Nobody will if it clears
    /// <see cref="PointerEvent.MayClick"/>.
    /// </summary>
    void OnDragPossible(PointerEvent pointer) { }
    void OnDragBegin(PointerEvent pointer) { }
    void OnDrag(PointerEvent pointer);
    void OnDragEnd(PointerEvent pointer) { }
}
public interface IPointerWheel { void OnWheel(PointerEvent pointer); }
