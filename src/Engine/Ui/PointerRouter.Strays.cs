using System.Numerics;

namespace Tavolix.Engine;

// Taps that were not meant. A hand taps on while windows come and go, and means what it saw before:
// 1. What a click has opened answers at once. Only the second half of a double click is ignored.
// 2. When what was clicked has gone, the buttons that lay behind it ignore the quick taps that follow at the same place.
// 3. A window that springs up while the player taps about answers half a second after it has opened, and so do those that take money in
//    the midst of play: see Group.SpringUp. Later too, a tap there that quickly follows one on no button counts only when it is repeated.
public sealed partial class PointerRouter
{
    /// <summary>Within this many canvas units, two taps are at the same place.</summary>
    const float FingerWidth = 100;
    /// <summary>Quick taps follow each other within the pause, and belong to the click before them for as long as a row lasts.</summary>
    const double DoubleClick = 0.3, LongestPause = 0.5, LongestRow = 1, Memory = 1;

    /// <param name="LastId">Nodes with a higher one came later.</param>
    readonly record struct Click(Node Node, Vector2 Place, double Time, int LastId);

    Click? clicked;
    (Vector2 Place, double Time, bool IsBeside) lastTap;

    /// <summary>Whether the player has just tapped something that is no button, such as the board.</summary>
    public bool IsTappingAbout => lastTap.IsBeside && Now - lastTap.Time < Memory;

    double Now => world.Unscaled.Seconds;

    /// <summary>After a drag or a key, which are meant.</summary>
    void ForgetTap() => lastTap.IsBeside = false;

    static bool IsButton(Node? node) => CanPress(node) || node?.Get<Button>() is not null;

    bool IsAtSamePlace(Vector2 place) => (press.Position - place).Length() < FingerWidth * world.Camera.PixelsPerCanvasUnit;

    bool IsStray(Node? target)
    {
        bool isQuick = Now - lastTap.Time < LongestPause;
        bool isSurprised = IsSurprised(target, isTappingOn: isQuick && lastTap.IsBeside && !IsAtSamePlace(lastTap.Place));
        lastTap = (press.Position, Now, isSurprised || !IsButton(Ear<IPointerClick>(target)));
        return isSurprised || IsMeantForWhatHasGone(target, isQuick);
    }

    bool IsMeantForWhatHasGone(Node? target, bool isQuick)
    {
        if (clicked is not { } click || !IsAtSamePlace(click.Place)) return false;
        double passed = Now - click.Time;
        bool layBehind = target?.Id <= click.LastId;
        return passed < (!layBehind ? DoubleClick : isQuick ? LongestRow : LongestPause)
            && Ear<IPointerClick>(Find(world.Camera.ScreenToWorld(click.Place))) != click.Node;
    }

    static bool IsSurprised(Node? target, bool isTappingOn)
    {
        for (; target is not null; target = target.Parent)
            if (target.Group is { IsSudden: true } window) return window.IsDeaf || isTappingOn;
        return false;
    }
}
