namespace Tavolix.Shell;

public enum PoopupType { PopupCenter, PopupFullScene, PopupScaleHeight, PopupBottom, PopupLeft, PopupRight, NoAnim }

/// <summary>Opens and closes the popup it sits on by the motions of its kind.</summary>
public sealed class PopupController : Component
{
    public const string SHOW_POPUP = "ShowPopup", HIDE_POPUP = "HidePopup",
        SHOW_POPUP_ScaleHeight = "ShowPopupCenter", HIDE_POPUP_ScaleHeight = "HidePopupCenter",
        SHOW_POPUP_BOTTOM = "ShowPopupBottom", HIDE_POPUP_BOTTOM = "HidePopupBottom",
        SHOW_POPUP_LEFT = "ShowPopupLeft", HIDE_POPUP_LEFT = "HidePopupLeft",
        SHOW_POPUP_RIGHT = "ShowPopupRight", HIDE_POPUP_RIGHT = "HidePopupRight", HIDE_POPUP_FADE = "HidePopupFade";

    const float DestroyAfter = 0.5f;

    public StatePlayer? _anim { get; set; }
    public PoopupType curPopupType { get; set; }
    /// <summary>Goes for good once it is hidden.</summary>
    public bool _destroy { get; set; }

    protected override void OnCreated() => _anim ??= Get<StatePlayer>();

    public void ShowPopup()
    {
        Node.IsActive = true;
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

    public void ClosePopupFade() => Close(0.25f, HIDE_POPUP_FADE);

    /// <summary>The slow way to close.</summary>
    /// <param name="hideBlackFilter">Not used.</param>
    public void ClosePopup(int hideBlackFilter) => Close(0.5f, curPopupType == PoopupType.PopupCenter ? HIDE_POPUP : HIDE_POPUP_ScaleHeight);

    public void HidePopup()
    {
        Node.IsActive = false;
        if (_destroy) CallLater(DestroyAfter, Node.Destroy);
    }

    void Close(float seconds, string? motion)
    {
        Play(motion);
        CancelCalls();
        CallLater(seconds, HidePopup);
    }

    void Play(string? motion)
    {
        if (motion is not null) _anim?.Play(motion);
    }
}
