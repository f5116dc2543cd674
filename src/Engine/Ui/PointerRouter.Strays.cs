using System.Numerics;

namespace Tavolix.Engine;

// Taps that were not meant. A hand taps on while windows come and go, and means what it saw before:
// 1. What a click has opened answers at once. Only the second half of a double click is ignored.
// 2. When what was clicked has gone, the buttons that lay behind it ignore the quick taps that follow at the same place. Where a stray
//    tap does no harm, as on the home page, only the second half of a double click is ignored: see Group.IsHarmless.
// 3. A window that springs up while the player taps about answers half a second after it has opened. The store, the rescues, the lives and
//    the question for a permission always do: see Group.SpringUp. Later too, a tap there that quickly follows one on no button counts only
//    when it is repeated.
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

    /// <summary>A text field counts as one: whoever taps it means it.</summary>
    static bool IsButton(Node? target) =>
        Ear<TextInput>(target) is not null || Ear<IPointerClick>(target) is { } ear && (CanPress(ear) || ear.Get<Button>() is not null);

    bool IsTappingOn => Now - lastTap.Time < LongestPause;

    bool IsAtSamePlace(Vector2 place) => (press.Position - place).Length() < FingerWidth * world.Camera.PixelsPerCanvasUnit;

    void RecordTap(Node? target) => lastTap = (press.Position, Now, IsSurprised(target) || !IsButton(target));

    bool IsStray(Node? target) => IsSurprised(target) || IsMeantForWhatHasGone(target);

    bool IsMeantForWhatHasGone(Node? target)
    {
        if (clicked is not { } click || !IsAtSamePlace(click.Place)) return false;
        bool isHarmless = FindGroup(target, static group => group.IsHarmless) is not null;
        if (isHarmless && lastTap.Time > click.Time) return false;      // a third tap is meant
        bool layBehind = target?.Id <= click.LastId;
        return Now - click.Time < (isHarmless || !layBehind ? DoubleClick : IsTappingOn ? LongestRow : LongestPause)
            && Ear<IPointerClick>(Find(world.Camera.ScreenToWorld(click.Place))) != click.Node;
    }

    bool IsSurprised(Node? target) => FindGroup(target, static group => group.IsSudden) is { } window
        && (window.IsDeaf || IsTappingOn && lastTap.IsBeside && !IsAtSamePlace(lastTap.Place));

    static Group? FindGroup(Node? node, Func<Group, bool> fits)
    {
        for (; node is not null; node = node.Parent)
            if (node.Group is { } group && fits(group)) return group;
        return null;
    }
}
