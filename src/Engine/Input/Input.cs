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
    /// <summary>How many pixels a finger may slip while it taps.</summary>
    const float Jitter = 4;

    readonly Queue<(bool? Press, Vector2 Place, Vector2 Speed)> moves = new();
    readonly Queue<(Key? Key, string Text)> strokes = new();
    readonly FingerSpeed finger = new();
    float comingWheel;

    public Vector2 Position { get; private set; }
    public bool IsHeld { get; private set; }
    public bool WasPressed { get; private set; }
    public bool WasReleased { get; private set; }
    /// <summary>How fast the finger moved as it let go, in pixels a second.</summary>
    public Vector2 ReleaseSpeed { get; private set; }
    public float Wheel { get; private set; }
    public string Text { get; private set; } = "";
    public List<Key> Keys { get; } = [];

    public void PointerMoved(float x, float y)
    {
        finger.Place = new Vector2(x, y);
        moves.Enqueue((null, finger.Place, Vector2.Zero));
    }

    public void PointerPressed(float x, float y)
    {
        finger.Place = new Vector2(x, y);
        finger.Press();
        moves.Enqueue((true, finger.Place, Vector2.Zero));
    }

    public void PointerReleased(float x, float y)
    {
        finger.Place = new Vector2(x, y);
        var speed = finger.Release();
        moves.Enqueue((false, finger.Place, speed));
    }

    /// <summary>The button is let go where nobody reports it, as over another window.</summary>
    internal void PointerLost() => PointerReleased(finger.Place.X, finger.Place.Y);

    public void WheelTurned(float steps) => comingWheel += steps;
    public void KeyPressed(Key key) => strokes.Enqueue((key, ""));
    public void TextTyped(string text) => strokes.Enqueue((null, text));

    /// <summary>
    /// Takes over what was reported since the last frame. A press and a release count where they were made, and each has a
    /// frame of its own: what came after them waits for the next.
    /// </summary>
    /// <param name="seconds">How long the last frame took.</param>
    internal void BeginFrame(IScreen screen, double seconds)
    {
        finger.BeginFrame(seconds);
        WasPressed = false;
        WasReleased = false;
        var before = Position;
        while (!WasPressed && !WasReleased && moves.TryPeek(out var next))
        {
            Position = new Vector2(next.Place.X, screen.Height - next.Place.Y);
            if (next.Press is { } press && press != IsHeld)
            {
                // When a finger has moved and let go within one frame, this frame shows the move and the next one the release.
                if (!press && Vector2.Distance(before, Position) > Jitter) break;
                IsHeld = press;
                WasPressed = press;
                WasReleased = !press;
                ReleaseSpeed = next.Speed * new Vector2(1, -1);
            }
            moves.Dequeue();
        }

        Wheel = comingWheel;
        comingWheel = 0;
        Text = "";
        Keys.Clear();
        // A frame's text counts as typed before its keys, so text that follows a key waits for the next frame.
        while (strokes.TryPeek(out var stroke) && (stroke.Key is not null || Keys.Count == 0))
        {
            strokes.Dequeue();
            if (stroke.Key is { } key) Keys.Add(key);
            else Text += stroke.Text;
        }
    }

    /// <summary>Hides this frame's press from all who read the input after this call, and its release too.</summary>
    internal void IgnorePress()
    {
        IsHeld = false;
        WasPressed = false;
    }
}
