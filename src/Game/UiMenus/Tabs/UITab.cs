using System.Numerics;
using R3;

namespace Tavolix.UiMenus;

/// <summary>Holds one page of the home screen. The page's window is never pushed: it lives as long as the screen.</summary>
public sealed class UITab : CachedComponent, IUITabLifecycleEvent
{
    static readonly PerWorld<List<ScrollView>> scrollRects = new(() => []);

    public required Window MainView { get; init; }
    public required Group CanvasGroup { get; init; }

    /// <summary>Whether any of the page can be seen: the moment to fetch or build what it shows.</summary>
    public ReactiveValue<bool> IsVisible { get; } = new();

    /// <summary>The lists of all pages. They hold still while the pages move.</summary>
    public static IReadOnlyList<ScrollView> ScrollRects => scrollRects.Value;

    /// <summary>Tells a part of a page whether the page can be seen, now and at each change. A page opened alone always can.</summary>
    public static void FollowVisibility(Component part, Action<bool> setVisible)
    {
        if (part.Node.GetInParents<UITab>() is { } tab) tab.IsVisible.ReactiveProperty.Subscribe(setVisible).RegisterTo(part.Life);
        else setVisible(true);
    }

    public static void RegisterScrollRect(ScrollView scrollView)
    {
        if (!scrollRects.Value.Contains(scrollView)) scrollRects.Value.Add(scrollView);
    }

    public static void UnregisterScrollRect(ScrollView scrollView) => scrollRects.Value.Remove(scrollView);

    public static void SetScrollRectsInteractable(bool value)
    {
        foreach (var scrollView in scrollRects.Value) scrollView.IsEnabled = value;
    }

    protected override void OnCreated() => Initialize();

    public void Initialize() => (MainView as IUITabLifecycleEvent)?.Initialize();
    public void OnTabEnter() => (MainView as IUITabLifecycleEvent)?.OnTabEnter();
    public void OnTabExit() => (MainView as IUITabLifecycleEvent)?.OnTabExit();

    public UITab SetVisible(bool value)
    {
        CanvasGroup.Alpha = value ? 1 : 0;
        IsVisible.Value = value;
        return this;
    }

    public UITab SetInteractable(bool value)
    {
        CanvasGroup.IsInteractable = CanvasGroup.BlocksPointer = value;
        SetScrollRectsInteractable(value);
        return this;
    }

    public void SetLocalPosition(Vector3 position) => Node.LocalPosition = position;

    /// <summary>A press that turns into a swipe does not end as a click.</summary>
    public void ReleaseUI() => World.Current.Pointer.LetGo();
}

/// <summary>Put beside a list on a page, so that it does not scroll during a swipe.</summary>
public sealed class UITabScrollRect : Component
{
    public ScrollView? ScrollRect { get; set; }

    protected override void OnCreated()
    {
        ScrollRect ??= Get<ScrollView>()!;
        UITab.RegisterScrollRect(ScrollRect);
    }

    protected override void OnDestroyed()
    {
        if (ScrollRect is not null) UITab.UnregisterScrollRect(ScrollRect);
    }
}
