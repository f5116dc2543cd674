using System.Numerics;

namespace Tavolix.Engine;

/// <summary>What a key means, together with those held beside it: Shift and the left arrow are <see cref="SelectLeft"/>.</summary>
public enum Key
{
    Back, Enter, Backspace, Delete, Left, Right, Home, End, Tab,
    SelectLeft, SelectRight, SelectHome, SelectEnd, SelectAll, Copy, Cut,
}

/// <summary>
/// The pointer (mouse or one finger), typed text and keys, as they stand in this frame. The window reports events in its own
/// pixels with y down; <see cref="Position"/> is in pixels with y up, like the world.
/// </summary>
public sealed class Input
{
    readonly Queue<(bool? Press, float X, float Y)> moves = new();
    readonly Queue<(Key? Key, string Text)> strokes = new();
    float comingWheel;

    public Vector2 Position { get; private set; }
    public bool IsHeld { get; private set; }
    public bool WasPressed { get; private set; }
    public bool WasReleased { get; private set; }
    public float Wheel { get; private set; }
    public string Text { get; private set; } = "";
    public List<Key> Keys { get; } = [];

    public void PointerMoved(float x, float y) => moves.Enqueue((null, x, y));
    public void PointerPressed(float x, float y) => moves.Enqueue((true, x, y));
    public void PointerReleased(float x, float y) => moves.Enqueue((false, x, y));
    public void WheelTurned(float steps) => comingWheel += steps;
    public void KeyPressed(Key key) => strokes.Enqueue((key, ""));
    public void TextTyped(string text) => strokes.Enqueue((null, text));

    /// <summary>
    /// Takes over what was reported since the last frame. A press and a release that came together are spread over two
    /// frames, so that nobody misses a quick tap.
    /// </summary>
    internal void BeginFrame(IScreen screen)
    {
        (WasPressed, WasReleased) = (false, false);
        while (moves.TryPeek(out var next))
        {
            if (next.Press is { } press && press != IsHeld)
            {
                if (WasPressed || WasReleased) break;
                IsHeld = press;
                (WasPressed, WasReleased) = (press, !press);
            }
            moves.Dequeue();
            Position = new Vector2(next.X, screen.Height - next.Y);
        }

        (Wheel, comingWheel, Text) = (comingWheel, 0, "");
        Keys.Clear();
        // A frame's text counts as typed before its keys, so text that follows a key waits for the next frame.
        while (strokes.TryPeek(out var stroke) && (stroke.Key is not null || Keys.Count == 0))
        {
            strokes.Dequeue();
            if (stroke.Key is { } key) Keys.Add(key);
            else Text += stroke.Text;
        }
    }
}
