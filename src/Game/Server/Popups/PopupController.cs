/*
 * Shows and hides a popup by switching its background and content on or off, at once or with a
 * motion of a quarter of a second. The public variants only pick a PopupAction and end in Run,
 * which brings the popup into its open state, starts the tweens and leaves it to Finish to settle
 * the end state and call back. OnAction is the lock between them, held while a motion runs. The
 * content needs its resting place before the first Open or Close, which remembers it.
 */
using System.Numerics;

namespace Tavolix.Server.Utils;

/// <summary>
/// Directions name the motion, not the side: OpenMoveUp rises from the bottom margin, CloseMoveUp
/// leaves towards the top one.
/// </summary>
public enum PopupAction
{
    None, OpenScale, OpenMoveUp, OpenMoveDown, OpenMoveLeft, OpenMoveRight, CloseScale, CloseMoveUp, CloseMoveDown, CloseMoveLeft, CloseMoveRight,
}

/// <summary>Opens and closes a popup of the server features. While it moves, further calls are dropped with their callbacks.</summary>
public sealed class PopupController : Component
{
    public const float Seconds = 0.25f;
    const float PopSeconds = 0.05f, Tiny = 0.1f, Swollen = 1.1f;

    /// <summary>
    /// Taken once and not refreshed, so content that is moved later is put back here by the next
    /// Open or Close that runs.
    /// </summary>
    Vector3? rest;

    /// <summary>What dims the screen.</summary>
    public Group? bgAlpha { get; set; }
    /// <summary>The panel that grows or slides.</summary>
    public Node? content { get; set; }
    /// <summary>Places off the screen, where slides begin and end.</summary>
    public Node? marginTop { get; set; }
    public Node? marginBottom { get; set; }
    public Node? marginLeft { get; set; }
    public Node? marginRight { get; set; }
    /// <summary>
    /// When false, a closed popup is only switched off and can be opened again.
    /// </summary>
    public bool closeDestroy { get; set; } = true;
    /// <summary>
    /// PopupAlert reads it before closing, to know whether its Close will be dropped.
    /// </summary>
    public bool OnAction { get; private set; }
    /// <summary>
    /// Asks the first part that exists, since Settle switches the background and the content but
    /// not the popup's own node.
    /// </summary>
    public bool IsActive => (bgAlpha?.Node ?? content ?? Node).IsActive;

    // In the popup's own space, since the camera may move the whole canvas meanwhile.
    Vector3 Rest => rest ??= content!.LocalPosition;

    /// <summary>A popup that fills the screen: a dimmed background, and in its middle an empty <see cref="content"/> to put a card into.</summary>
    public static PopupController Build(string name, bool isDimmed)
    {
        var popup = new Node(name).FillParent().Add<PopupController>();
        if (isDimmed) popup.bgAlpha = Kit.Dim(popup).Add<Group>();
        popup.content = Kit.Area(popup, 0, 0).Fill();
        popup.content.Add<Utils.SafeArea>();
        // The side margins lie two canvas widths from the middle, the upper and lower ones a
        // single canvas height.
        popup.SetMarginPos(Margin(0, 1), Margin(0, -1), Margin(-1, 0), Margin(1, 0));
        return popup;

        Node Margin(int x, int y) => Kit.Area(popup, 0, 0).At(x * 2 * Camera.CanvasWidth, y * Camera.CanvasHeight);
    }

    public void SetMarginPos(Node top, Node bottom, Node left, Node right)
    {
        marginTop = top;
        marginBottom = bottom;
        marginLeft = left;
        marginRight = right;
    }

    public void Open() => OpenPopup();
    public void OpenImmediate(Action? callback = null) => Open(PopupAction.None, callback);
    public void OpenPopup(Action? callback = null) => Open(PopupAction.OpenScale, callback);
    public void OpenMoveUp(Action? callback = null) => Open(PopupAction.OpenMoveUp, callback);
    public void OpenMoveDown(Action? callback = null) => Open(PopupAction.OpenMoveDown, callback);
    public void OpenMoveLeft(Action? callback = null) => Open(PopupAction.OpenMoveLeft, callback);
    public void OpenMoveRight(Action? callback = null) => Open(PopupAction.OpenMoveRight, callback);

    public void Close() => ClosePopup();
    public void CloseImmediate(Action? callback = null) => Close(PopupAction.None, callback);
    public void ClosePopup(Action? callback = null) => Close(PopupAction.CloseScale, callback);
    public void CloseMoveUp(Action? callback = null) => Close(PopupAction.CloseMoveUp, callback);
    public void CloseMoveDown(Action? callback = null) => Close(PopupAction.CloseMoveDown, callback);
    public void CloseMoveLeft(Action? callback = null) => Close(PopupAction.CloseMoveLeft, callback);
    public void CloseMoveRight(Action? callback = null) => Close(PopupAction.CloseMoveRight, callback);

    public void Open(PopupAction action, Action? callback) => Run(action, isOpening: true, callback);

    /// <summary>
    /// The callback runs while the node still exists. A Close that is dropped during a motion
    /// destroys nothing either.
    /// </summary>
    public void Close(PopupAction action, Action? callback) => Run(action, isOpening: false, () =>
    {
        callback?.Invoke();
        if (closeDestroy) Node.Destroy();
    });

    void Run(PopupAction action, bool isOpening, Action? done)
    {
        if (OnAction) return;
        if (action == PopupAction.None || content is null)
        {
            Finish();
            return;
        }
        // Closing needs this too: both motions start with the parts active, at home and at full
        // scale, whatever state they were in.
        Settle(isOpen: true);
        OnAction = true;
        // It has no end action of its own: it lasts as long as the content's motion, which alone
        // calls Finish.
        if (bgAlpha is { } background) Animate(isOpening ? 0 : 1, isOpening ? 1 : 0, Seconds, alpha => background.Alpha = alpha);
        if (MarginOf(action) is { } margin)
        {
            // The margin's position is converted to the space of the content's parent, as the
            // tween sets local positions. Share 0 is home and 1 is away, so opening runs from 1 to
            // 0.
            var (home, away) = (Rest, content.Parent!.ToLocal(margin.Position));
            Animate(isOpening ? 1 : 0, isOpening ? 0 : 1, Seconds, share => content.LocalPosition = Vector3.Lerp(home, away, share), Finish);
        }
        else
        {
            // Also the way of a slide whose margin is not set. Opening goes from 0.1 to 1.1 in
            // 0.05 s, then to 1 in the remaining 0.2 s; closing swells from 1 to 1.1 first, then
            // shrinks to 0.1.
            var (from, to) = isOpening ? (Tiny, 1f) : (1f, Tiny);
            Animate(from, Swollen, PopSeconds, Scale, () => Animate(Swollen, to, Seconds - PopSeconds, Scale, Finish));
        }

        void Finish()
        {
            // Released before the callback, which may then start the next motion without being
            // dropped.
            OnAction = false;
            Settle(isOpening);
            done?.Invoke();
        }
    }

    Node? MarginOf(PopupAction action) => action switch
    {
        PopupAction.OpenMoveDown or PopupAction.CloseMoveUp => marginTop,
        PopupAction.OpenMoveUp or PopupAction.CloseMoveDown => marginBottom,
        PopupAction.OpenMoveRight or PopupAction.CloseMoveLeft => marginLeft,
        PopupAction.OpenMoveLeft or PopupAction.CloseMoveRight => marginRight,
        _ => null,
    };

    // Unscaled, so that a popup can be closed while the game's time stands.
    void Animate(float from, float to, float seconds, Action<float> apply, Action? onDone = null)
    {
        // Applied at once, or the open state that Settle has just set could show before the
        // tween's first step.
        apply(from);
        Tween.Run(from, to, seconds, apply, Ease.OutQuad, owner: this, onDone: onDone, unscaled: true);
    }

    void Scale(float scale) => content!.LocalScale = new Vector3(scale);

    void Settle(bool isOpen)
    {
        if (bgAlpha is not null)
        {
            bgAlpha.Alpha = isOpen ? 1 : 0;
            bgAlpha.Node.IsActive = isOpen;
        }
        if (content is null) return;
        // Read before the content is switched on or off, which may move it.
        var home = Rest;
        content.IsActive = isOpen;
        content.LocalPosition = home;
        Scale(isOpen ? 1 : Tiny);
    }
}
