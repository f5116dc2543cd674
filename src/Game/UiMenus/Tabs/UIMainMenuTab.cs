using System.Numerics;

namespace Tavolix.UiMenus;

/// <summary>The home screen's bar of five buttons, and the five pages that lie side by side above it.</summary>
public sealed partial class UIMainMenuTab : CachedComponent, IStackLifecycleEvent
{
    const float SecondsPerPage = 0.3f, LongestSlide = 0.6f, TutorialDelay = 2;
    const int LeaderboardTutorialLevel = 10, TeamTutorialLevel = 20;

    static readonly PerWorld<Action?> disable = new(() => null), active = new(() => null);

    /// <summary>Switches swiping off; the buttons go on working. Empty without a home screen: call it with <c>?.Invoke</c>.</summary>
    public static ref Action? DisableMainMenuTab => ref disable.Value;
    public static ref Action? ActiveMainMenuTab => ref active.Value;

    /// <summary>Shop, Leaderboard, Home, Team, Collection.</summary>
    public required IReadOnlyList<UITab> OpenTabUI { get; init; }
    public required IReadOnlyList<TabButton> AllTabButton { get; init; }
    /// <summary>Where a swipe may start.</summary>
    public required UiRect SwipeRect { get; init; }
    /// <summary>Glides behind the buttons.</summary>
    public required Node SelectTab { get; init; }
    public required Node TutorialHand { get; init; }
    /// <summary>Shows through the Home page. The others cover it, so its parent moves with that page and cuts the rest away.</summary>
    public required Node Scenery { get; init; }
    /// <summary>Takes the place of the pages that are passed on the way to another: they are not shown.</summary>
    public required Node Wall { get; init; }

    public TabButton ButtonShop => AllTabButton[0];
    public TabButton ButtonLeaderboard => AllTabButton[1];
    public TabButton ButtonHome => AllTabButton[2];
    public TabButton ButtonTeam => AllTabButton[3];
    public TabButton ButtonCollection => AllTabButton[4];
    public UITab UIShop => OpenTabUI[0];
    public UITab UILeaderboard => OpenTabUI[1];
    public UITab UIHome => OpenTabUI[2];
    public UITab UITeam => OpenTabUI[3];
    public UITab UICollection => OpenTabUI[4];

    public UITab? CurrentTabUI { get; private set; }
    public UITab? LastTabUI { get; private set; }
    /// <summary>The page that is shown; between two while they move.</summary>
    public float CurrentTabIndex { get; private set; }
    public TweenHandle MotionHandle { get; private set; }
    public TutorialType CurrentTutorial { get; private set; }
    public bool IsDisableMainMenuTab { get; private set; }

    Task IWindowLifecycleEvent.Initialize(Args args)
    {
        foreach (var page in OpenTabUI) page.SetVisible(false).SetInteractable(false);
        CurrentTabUI = null;
        ButtonHome.ForceClick();
        return Task.CompletedTask;
    }

    protected override void OnCreated()
    {
        ButtonLeaderboard.AddListener(_ => EndTutorial(TutorialType.Leaderboard));
        ButtonTeam.AddListener(_ => EndTutorial(TutorialType.Team));
        foreach (var (button, page) in AllTabButton.Zip(OpenTabUI)) button.AddListener(_ => OpenTab(page));
        // On the pages' parent, so that Escape finds a page's own way back first.
        Node.Add(new BackKeyTarget { Dismiss = GoHome });
        DisableMainMenuTab += SwitchOff;
        ActiveMainMenuTab += SwitchOn;
    }

    protected override void OnEnabled() => ShowTutorial().Forget();

    protected override void OnDestroyed()
    {
        DisableMainMenuTab -= SwitchOff;
        ActiveMainMenuTab -= SwitchOn;
    }

    void GoHome()
    {
        bool isUncovered = World.Current.Pointer.Find(ButtonHome.Node.Position) == ButtonHome.Node;
        if (isUncovered && CurrentTabUI != UIHome) ButtonHome.ForceClick();
    }

    void SwitchOff() => IsDisableMainMenuTab = true;
    void SwitchOn() => IsDisableMainMenuTab = false;

    public void OpenTab(UITab page)
    {
        if (page != CurrentTabUI) SlideTo(page, null);
    }

    /// <summary>Settles back on the page that a short swipe started from.</summary>
    public void OpenTabSwipe(UITab page) => SlideTo(page, () =>
    {
        page.OnTabEnter();
        LastTabUI?.OnTabExit();
    });

    void SlideTo(UITab page, Action? arrived)
    {
        LastTabUI = CurrentTabUI;
        CurrentTabUI = page;
        SwipeState = SwipeStateType.Disable;
        IsSwiping = false;
        LastTabUI?.SetInteractable(false);
        page.SetVisible(true);
        MotionHandle.Cancel();
        UpdateTabUIPosition(CurrentTabIndex);
        float to = IndexOf(page), seconds = Math.Clamp(Math.Abs(to - CurrentTabIndex) * SecondsPerPage, SecondsPerPage, LongestSlide);
        MotionHandle = Tween.Run(CurrentTabIndex, to, seconds, UpdateTabUIPosition, Ease.OutQuart, this, onDone: () =>
        {
            foreach (var other in OpenTabUI) other.SetVisible(other == page);
            page.SetInteractable(true);
            SwipeState = SwipeStateType.Wait;
            arrived?.Invoke();
        });
    }

    public void UpdateTabUIPosition(float index)
    {
        CurrentTabIndex = index;
        for (int i = 0; i < OpenTabUI.Count; i++)
        {
            OpenTabUI[i].SetLocalPosition(new Vector3(WindowWide.Width * (i - index), 0, 0));
            AllTabButton[i].SetFlexible(Math.Abs(i - index));
        }
        Scenery.Parent!.LocalPosition = UIHome.Node.LocalPosition;
        Scenery.LocalPosition = -UIHome.Node.LocalPosition;
        Layout.ArrangeNow(ButtonHome.Node.Parent!);
        int left = (int)MathF.Floor(index);
        int right = (int)MathF.Ceiling(index);
        SelectTab.Position = Vector3.Lerp(AllTabButton[left].Node.Position, AllTabButton[right].Node.Position, index - left);
        Wall.IsActive = !OpenTabUI[left].IsVisible || !OpenTabUI[right].IsVisible;
    }

    int IndexOf(UITab page) => OpenTabUI.Index().First(it => it.Item == page).Index;

    async Task ShowTutorial()
    {
        await Wait.Seconds(TutorialDelay, Life);
        TutorialHand.IsActive = false;
        var (tutorial, button) = GameManager.Instance.Level.Value switch
        {
            LeaderboardTutorialLevel => (TutorialType.Leaderboard, ButtonLeaderboard),
            TeamTutorialLevel => (TutorialType.Team, ButtonTeam),
            _ => (TutorialType.None, null),
        };
        if (button is null || ResourceDataSave.Instance.CheckTutorialCompleted(tutorial)) return;
        CurrentTutorial = tutorial;
        // The buttons shift as the pages move, and the hand goes along.
        TutorialHand.SetParent(button.Node, keepWorldPose: false);
        TutorialHand.IsActive = true;
    }

    void EndTutorial(TutorialType tutorial)
    {
        if (CurrentTutorial != tutorial) return;
        CurrentTutorial = TutorialType.None;
        TutorialHand.IsActive = false;
        ResourceDataSave.Instance.AddTutorial(tutorial);
    }
}
