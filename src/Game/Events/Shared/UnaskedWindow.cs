namespace Tavolix.Events;

/// <summary>Keeps windows that open by themselves from piling up on coming home, and off the board.</summary>
public static class UnaskedWindow
{
    /// <summary>The home page is in front, has shown what the last level brought, and no window is on its way.</summary>
    public static bool IsHomeCalm => GameManager.Instance.IsIdleAtHome && !ModalLevelSelectContext.Events.IsShowingUpdate;

    /// <summary>
    /// Waits a second, and then until the home page has shown what the last level brought. On true, open the window
    /// at once. On false, another window or a level came first, and the next homecoming may ask again.
    /// </summary>
    public static async Task<bool> WaitForTurn(CancellationToken end)
    {
        var game = GameManager.Instance;
        await Wait.Seconds(1, end);
        await Wait.Until(() => game.InGame || game.IsAtHome, end);
        await Wait.Frame(end);  // the page begins its show when the curtain has gone
        await Wait.While(() => !game.InGame && ModalLevelSelectContext.Events.IsShowingUpdate, end);
        return IsHomeCalm;
    }
}
