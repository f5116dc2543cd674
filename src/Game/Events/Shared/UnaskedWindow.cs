namespace Tavolix.Events;

/// <summary>Keeps windows that open by themselves from piling up on coming home, and off the board.</summary>
public static class UnaskedWindow
{
    /// <summary>The home screen is in front, has shown what the last level brought, and no window is on its way.</summary>
    public static bool IsHomeCalm => GameManager.Instance.IsIdleAtHome && !IsShowingLevel;
    /// <summary>The same on the Home page: on the others the player may be reading or writing, and a window would cover that.</summary>
    public static bool IsHomePageCalm => IsHomeCalm && IsHomePageInFront;
    /// <summary>The Home page answers again, though won coins may still fly in: who hurries on to the next level leaves before they land.</summary>
    public static bool IsHomePageFree => GameManager.Instance.IsIdleAtHome && !ModalLevelSelectContext.Events.IsShowingUpdate && IsHomePageInFront;

    static bool IsShowingLevel => ModalLevelSelectContext.Events.IsShowingUpdate || UICurrencyCoin.AreCoinsComing;
    static bool IsHomePageInFront => World.Current.Find<UIMainMenuTab>() is { } pages && pages.CurrentTabUI == pages.UIHome;

    /// <summary>
    /// Waits a second, and then until the Home page is in front and has shown what the last level brought. On true, open the
    /// window at once. On false, another window or a level came first, and the next homecoming may ask again.
    /// </summary>
    public static async Task<bool> WaitForTurn(CancellationToken end)
    {
        var game = GameManager.Instance;
        await Wait.Seconds(1, end);
        await Wait.Until(() => game.InGame || game.IsAtHome, end);
        await Wait.Frame(end);  // the page begins its show when the curtain has gone
        await Wait.While(() => !game.InGame && (IsShowingLevel || !IsHomePageInFront), end);
        await Wait.Frame(end);  // a gift that waited for the same moment comes first
        return IsHomeCalm;
    }
}
