/*
 * Fills three sections of the developer list with controls over the running game. The buttons read
 * the game and the dishes field when they are pressed, not when the list is built. Loading and
 * winning a level both wait until the modals are closed, and only then start or finish play.
 */
namespace Tavolix.UiMenus;

/// <summary>Jumps between levels, wins them, wipes the save, and asks for adverts as the game does.</summary>
static class SettingCheatObject
{
    static GameManager Game => GameManager.Instance;

    public static void Build(DeveloperSection levels, DeveloperSection saves, DeveloperSection adverts)
    {
        levels.Status(static () => $"Level {Game.Level.Value}");
        levels.Number("Level", "Load", LoadLevel);
        levels.Button("Next", static () => LoadLevel(Game.Level + 1));
        var served = levels.Input("Dishes");
        levels.Button("Win", () => WinLevel(served.Text), Look.Go);
        levels.Button("Previous", static () => LoadLevel(Game.Level - 1));
        saves.Button("Delete local", DeleteDataLocal, Look.Warning);
        saves.Button("Delete on server", static () => CloudActions.DeleteDataServer().Forget(), Look.Warning);
        // With no subscriber the event is null, and the press does nothing.
        adverts.Button("Interstitial", static () => InGameAdsController.EventShowAdsInter?.Invoke("TestInter", null, null, null, true));
        adverts.Button("Show banner", static () => InGameAdsController.EventShowBanner?.Invoke());
        adverts.Button("Hide banner", static () => InGameAdsController.EventHideBanner?.Invoke());
    }

    static async Task LoadLevel(int level)
    {
        // "Previous" on level 1 asks for level 0 and ends here, before any window is closed.
        if (level < 1) return;
        await GameWindows.Modals.PopAllAsync();
        Game.Level.Value = level;
        Game.PlayGame();
    }

    /// <param name="served">How many dishes the events shall count, if it is a number.</param>
    static async Task WinLevel(string served)
    {
        if (!Game.InGame) return;
        // "12" sets the count to 12 before GameComplete runs. Text that is not a whole number, an
        // empty field included, leaves the count as it is.
        if (int.TryParse(served, out int count)) GamePlayManager.Instance.SetSkewerResolveCount(count);
        await GameWindows.Modals.PopAllAsync();
        GamePlayManager.Instance.GameComplete();
    }

    static void DeleteDataLocal()
    {
        Log.Info("DeleteDataLocal");
        InGameDataManager.Instance.ClearData();
    }
}
