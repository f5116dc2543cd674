using System.Numerics;

namespace Tavolix.Engine;

/// <summary>What the pointer does to an object. One record a press, handed on while it lasts.</summary>
public sealed class PointerEvent
{
    /// <summary>Pixels from the lower left corner.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 Pressed { get; internal set; }
    public Vector2 Moved { get; internal set; }
    /// <summary>Steps the wheel was turned, up is positive.</summary>
    public float Wheel { get; internal set; }
    public Vector3 World => Engine.World.Current.Camera.ScreenToWorld(Position);
    /// <summary>What lay foremost under the pointer when it was pressed.</summary>
    public Node? Target { get; internal set; }
    public bool IsDragging { get; internal set; }
    /// <summary>Still counts as a click when released; clear it to take the press back.</summary>
    public bool MayClick { get; set; }
}

// A component that implements one of these hears what happens on its node and on everything below that has no ear of its own.
public interface IPointerDown { void OnPointerDown(PointerEvent pointer); }
public interface IPointerUp { void OnPointerUp(PointerEvent pointer); }
public interface IPointerClick
{
    /// <summary>Offers itself to be pressed now, so that the pointer becomes a hand. Those that only listen along do not.</summary>
    bool CanClick => false;
    void OnPointerClick(PointerEvent pointer);
}
public interface IPointerDrag
{
    /// <summary>The press that may become a drag.</summary>
    void OnDragPossible(PointerEvent pointer) { }
    void OnDragBegin(PointerEvent pointer) { }
    void OnDrag(PointerEvent pointer);
    void OnDragEnd(PointerEvent pointer) { }
}
public interface IPointerWheel { void OnWheel(PointerEvent pointer); }
