namespace Tavolix.Shell;

/// <summary>Base of popups: shown on the stack, and destroyed when hidden.</summary>
public abstract class BasePopup : Component
{
    Action? hideCompletedCallback, showCompletedCallback;

    /// <summary>Plays the two clips. Without it the popup comes and goes at once.</summary>
    public StatePlayer? animator { get; set; }
    public string? showAnimationClip { get; set; }
    public string? hideAnimationClip { get; set; }
    public bool IsShowed { get; private set; }

    PopupStack Stack => Node.GetInParents<PopupStack>() ?? HomePopupController.Instance;
    internal float HideSeconds => GetAnimationClipDuration(hideAnimationClip);

    /// <param name="overlay">Leaves the popups below as they are. Otherwise they are hidden first.</param>
    public void Show(Action? showCompletedCallback = null, bool overlay = false, Action? hideCompletedCallback = null)
    {
        float wait = 0;
        if (!IsShowed)
        {
            this.showCompletedCallback = showCompletedCallback;
            this.hideCompletedCallback = hideCompletedCallback;
            IsShowed = true;
            if (!overlay) wait = Stack.ForceHideAllCurrent(this);
        }
        Stack.ChangeTransparentOrder(Node, true);
        Node.IsActive = wait == 0;
        if (wait == 0) AnimateShow();
        else CallLater(wait, AnimateShow);
    }

    /// <summary>Closes the popup in the way that fits how it was shown: by the stack, or by its panel.</summary>
    public void Close()
    {
        if (IsShowed) Hide();
        else Get<PopupController>()?.ClosePopup();
    }

    /// <summary>Its place on the stack, from the back; -1 while it is not shown.</summary>
    public int SortOrder() => Stack.IndexOf(Node);

    public void OnCloseClick() => Close();

    public void Hide(Action hideCompletedCallback)
    {
        this.hideCompletedCallback = hideCompletedCallback;
        Hide();
    }

    public virtual void Hide()
    {
        if (!IsShowed) return;
        IsShowed = false;
        CancelCalls();
        AnimateHide();
    }

    void AnimateHide() => Animate(hideAnimationClip, () =>
    {
        Node.Destroy();
        hideCompletedCallback?.Invoke();
    });

    void AnimateShow()
    {
        Node.IsActive = true;
        Animate(showAnimationClip, OnShowFinish);
    }

    void OnShowFinish() => showCompletedCallback?.Invoke();

    void Animate(string? clip, Action done)
    {
        if (animator is null || clip is null)
        {
            done();
            return;
        }
        animator.Play(clip);
        CallLater(animator.Length(clip), done);
    }

    float GetAnimationClipDuration(string? clip) => animator is null || clip is null ? 0 : animator.Length(clip);
}

/// <summary>A popup of which there is one; it is made when it is first asked for.</summary>
public abstract class SingletonPopup<T> : BasePopup where T : SingletonPopup<T>
{
    static readonly PerWorld<T?> instance = new(() => null);

    public static T Instance => instance.Value.IsMissing()
        ? instance.Value = World.Current.Find<T>() ?? Layer.CheckInstancePopupPrebab<T>()
        : instance.Value;

    static PopupStack Layer => Popups.PopupManager.Instance ?? (PopupStack)HomePopupController.Instance;
}
