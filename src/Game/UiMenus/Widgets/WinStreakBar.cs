/*
 * Draws a row of three flames and a count such as 2/3. Build lays out the bar, and its first run
 * fills it from the saved profile; a later change shows only when UpdateWinStreak is called.
 */
namespace Tavolix.UiMenus;

/// <summary>Shows how many of the three wins in a row the player had when it appeared.</summary>
public sealed class WinStreakBar : Component
{
    const int Most = 3;

    public required IReadOnlyList<Node> WinStreak { get; init; }
    public required Label WinStreakText { get; init; }

    public static WinStreakBar Build(Place parent)
    {
        var bar = Kit.Body(parent, 380, 84, Look.Counter);
        return bar.Node.Add(new WinStreakBar
        {
            WinStreak = [.. Enumerable.Range(0, Most).Select(Pip)],
            WinStreakText = Kit.Text(bar, "", Look.Number).Size(110, 64).Right(22),
        });

        Node Pip(int index)
        {
            // The faint flame marks the empty slot and stays; the one on top is returned, to be
            // switched on and off.
            var empty = Kit.Icon(bar, "flame", 68).Left(22 + 72 * index);
            empty.Alpha = 0.22f;
            return Kit.Icon(empty, "flame", 68).Node;
        }
    }

    protected override void OnFirstRun() => UpdateWinStreak(UserProfileDataSave.Instance.WinStreak);

    public void UpdateWinStreak(int winStreak)
    {
        for (int i = 0; i < WinStreak.Count; i++) WinStreak[i].IsActive = i < winStreak;
        // A streak of 5 lights all three flames and reads 3/3.
        WinStreakText.Text = $"{Math.Min(winStreak, Most)}/{Most}";
    }
}
