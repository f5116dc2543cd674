/*
 * Gives developers the ladder's points and the means to change them. The buttons act on the live
 * week through its manager, so its rules still hold: added wins, for one, are ignored unless the
 * week is in progress.
 */
namespace Tavolix.Events;

/// <summary>The ladder's section of the developer panel.</summary>
public static class DavovuzOradTool
{
    static DavovuzOradManager Ladder => DavovuzOradManager.Instance!;
    static DavovuzOradSaveModel Week => Ladder.DavovuzOradSaveModel;

    public static void Build(DeveloperSection section)
    {
        section.Status(static () => $"Point: {Week.curPoint}");
        section.Status(static () => $"Waiting Point: {Week.tempPoint}");
        section.Number("Wins", "Add wins", static wins => Ladder.SetWinPoint(wins));
        section.Button("Commit", CloseAction);
        section.Button("Random start", static () => Ladder.RandomTestdata());
        section.Button("Random climb", static () => Ladder.RandomPoint());
        section.Button("Reset prizes", ResetPrize, Look.Warning);
        section.Button("Reset ladder", static () => Ladder.StartEvent(), Look.Warning);
    }

    static void ResetPrize()
    {
        // Claim refuses a milestone listed here, so emptying the list lets passed ones be claimed
        // again.
        Week.claimIDs.Clear();
        Ladder.SaveData();
    }

    static async Task CloseAction()
    {
        // Needs pending wins and an existing home button, which takes over once the windows are
        // closed.
        if (Week.tempPoint <= 0 || HomeButtonDavovuzOrad.Instance is not { } button) return;
        await GameWindows.Modals.PopAllAsync();
        button.AddPoint();
    }
}
