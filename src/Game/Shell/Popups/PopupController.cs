/*
 * Turns a popup's kind into the name of a motion, plays it on the node's `StatePlayer`, and
 * switches the node off after a delay. Showing activates the node first. The closing methods that
 * play a motion go through `Close`, which schedules `HidePopup`, and that destroys the node later
 * if `_destroy` is set.
 */
namespace Tavolix.Shell;

public enum PoopupType { PopupCenter, PopupFullScene, PopupScaleHeight, PopupBottom, PopupLeft, PopupRight, NoAnim }

/// <summary>Opens and closes the popup it sits on by the motions of its kind.</summary>
public sealed class PopupController : Component
{
    /// <summary>
    /// These names are the keys under which `PopupMotions` registers its clips, so both sides must
    /// use the same constants.
    /// </summary>
    public const string SHOW_POPUP = "ShowPopup", HIDE_POPUP = "HidePopup",
        SHOW_POPUP_ScaleHeight = "ShowPopupCenter", HIDE_POPUP_ScaleHeight = "HidePopupCenter",
        SHOW_POPUP_BOTTOM = "ShowPopupBottom", HIDE_POPUP_BOTTOM = "HidePopupBottom",
        SHOW_POPUP_LEFT = "ShowPopupLeft", HIDE_POPUP_LEFT = "HidePopupLeft",
        SHOW_POPUP_RIGHT = "ShowPopupRight", HIDE_POPUP_RIGHT = "HidePopupRight", HIDE_POPUP_FADE = "HidePopupFade";

    const float DestroyAfter = 0.5f;

    public StatePlayer? _anim { get => field ?? Get<StatePlayer>(); set; }
    public PoopupType curPopupType { get; set; }
    /// <summary>Destroys the popup once it is hidden.</summary>
    public bool _destroy { get; set; }
    /// <summary>The time that its motions run on. Unscaled, they play while the game stands still.</summary>
    public DeltaTimeType _updateMode { get; set; }

    public void ShowPopup()
    {
        Node.IsActive = true;
        // Center and full-scene popups share the default motion; `NoAnim` yields null, which
        // `Play` ignores.
        Play(curPopupType switch
        {
            PoopupType.PopupScaleHeight => SHOW_POPUP_ScaleHeight,
            PoopupType.PopupBottom => SHOW_POPUP_BOTTOM,
            PoopupType.PopupLeft => SHOW_POPUP_LEFT,
            PoopupType.PopupRight => SHOW_POPUP_RIGHT,
            PoopupType.NoAnim => null,
            _ => SHOW_POPUP,
        });
    }

    public void ClosePopup()
    {
        // The `or` belongs to the pattern, so both kinds need a player to be hidden at once.
        // `Close` then gets no motion for them and calls `HidePopup` again after 0.1 seconds.
        if (_anim is not null && curPopupType is PoopupType.PopupCenter or PoopupType.NoAnim) HidePopup();
        Close(0.1f, curPopupType switch
        {
            PoopupType.PopupFullScene => HIDE_POPUP,
            PoopupType.PopupScaleHeight => HIDE_POPUP_ScaleHeight,
            PoopupType.PopupBottom => HIDE_POPUP_BOTTOM,
            PoopupType.PopupLeft => HIDE_POPUP_LEFT,
            PoopupType.PopupRight => HIDE_POPUP_RIGHT,
            _ => null,
        });
    }

    /// <summary>
    /// The delay equals the length of the fade clip, so the node stays active until the fade ends.
    /// </summary>
    public void ClosePopupFade() => Close(0.25f, HIDE_POPUP_FADE);

    /// <summary>Closes the popup and hides it half a second later.</summary>
    /// <param name="hideBlackFilter">Not used.</param>
    public void ClosePopup(int hideBlackFilter) => Close(0.5f, curPopupType == PoopupType.PopupCenter ? HIDE_POPUP : HIDE_POPUP_ScaleHeight);

    public void HidePopup()
    {
        Node.IsActive = false;
        // Counted from the hiding: a bottom popup is hidden after 0.1 seconds and destroyed 0.5
        // seconds later.
        if (_destroy) CallLater(DestroyAfter, Node.Destroy);
    }

    void Close(float seconds, string? motion)
    {
        Play(motion);
        // Drops calls still pending, including a destruction that `HidePopup` has just scheduled,
        // so the new delay starts the sequence afresh.
        CancelCalls();
        CallLater(seconds, HidePopup);
    }

    void Play(string? motion)
    {
        if (motion is null || _anim is null) return;
        _anim.IsUnscaled = _updateMode == DeltaTimeType.Unscaled;
        _anim.Play(motion);
    }
}
