/*
 * Builds the `StatePlayer` whose clips `PopupController` plays by name. Each show or hide clip
 * runs two tracks together, one for the panel's alpha and one for its scale or offset; the fade
 * moves alpha alone. The local functions capture the panel and its resting offset.
 */
using System.Numerics;

namespace Tavolix.Shell;

/// <summary>The ways in which popups come and go.</summary>
public static class PopupMotions
{
    public const float ShowSeconds = 0.28f;

    /// <summary>
    /// Keys are pairs of seconds and value: `grow` starts at 0.7, overshoots to 1.05 at 0.17
    /// seconds and settles at 1.
    /// </summary>
    static readonly Curve appear = Curve.Of((0, 0), (0.12f, 1)), vanish = Curve.Of((0, 1), (0.1f, 0)), fade = Curve.Of((0, 1), (0.25f, 0)),
        grow = Curve.Of((0, 0.7f), (0.17f, 1.05f), (0.26f, 1)), shrink = Curve.Of((0, 1), (0.1f, 0.85f)),
        come = Curve.Of((0, 1), (0.2f, -0.02f), (0.28f, 0)), leave = Curve.Of((0, 0), (0.1f, 1));

    /// <summary>Gives a popup's panel all motions. They run on while the game's time stands.</summary>
    public static StatePlayer AddTo(Group panel)
    {
        var node = panel.Node;
        // Read once, here, so the panel must already stand in its final place; the slides start
        // from or end at this offset.
        var rest = node.Rect.Offset;
        void Alpha(float alpha) => panel.Alpha = alpha;
        void Scale(float scale) => node.LocalScale = new Vector3(scale);
        void Height(float scale) => node.LocalScale = new Vector3(1, scale, 1);
        // A share of 1 is one canvas size away and 0 is at rest. With (0, -1), `come` starts a
        // full canvas height off and at -0.02 passes the resting place by 2% before it settles.
        Action<float> Away(float x, float y) =>
            share => node.Rect.Offset = rest + share * new Vector2(x * Camera.CanvasWidth, y * Camera.CanvasHeight);

        return node.Add(new StatePlayer
        {
            IsUnscaled = true,
            States =
            [
                Show(PopupController.SHOW_POPUP, grow, Scale), Hide(PopupController.HIDE_POPUP, shrink, Scale),
                Show(PopupController.SHOW_POPUP_ScaleHeight, grow, Height), Hide(PopupController.HIDE_POPUP_ScaleHeight, shrink, Height),
                Show(PopupController.SHOW_POPUP_BOTTOM, come, Away(0, -1)), Hide(PopupController.HIDE_POPUP_BOTTOM, leave, Away(0, -1)),
                Show(PopupController.SHOW_POPUP_LEFT, come, Away(-1, 0)), Hide(PopupController.HIDE_POPUP_LEFT, leave, Away(-1, 0)),
                Show(PopupController.SHOW_POPUP_RIGHT, come, Away(1, 0)), Hide(PopupController.HIDE_POPUP_RIGHT, leave, Away(1, 0)),
                new(PopupController.HIDE_POPUP_FADE, 0.25f, new StateTrack(fade, Alpha)),
            ],
        });

        StateClip Show(string name, Curve way, Action<float> apply) => new(name, ShowSeconds, new(appear, Alpha), new(way, apply));
        // The 0.1 seconds match the last keys of the hiding curves and the delay in
        // `PopupController.ClosePopup`; change them together.
        StateClip Hide(string name, Curve way, Action<float> apply) => new(name, 0.1f, new(vanish, Alpha), new(way, apply));
    }
}
