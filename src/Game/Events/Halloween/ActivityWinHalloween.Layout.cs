/*
 * Builds the streak overlay shown at the end of a level: a panel along the top with the witch, a
 * line of text and the streak bar, and a row of cheat buttons. Build collects the parts in a
 * UIView and gives it to the presenter, which reaches them through View alone.
 */
namespace Tavolix.Events;

public static partial class ActivityWinHalloweenContext
{
    const int PointsForNextWin = 3000;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required HalloweenStreakBar HalloweenStreakBar { get; init; }
        public required Puppet Host { get; init; }
        public required Button Cheat100 { get; init; }
        public required Button Cheat500 { get; init; }
    }

    [Template(nameof(ActivityWinHalloween))]
    static ActivityWinHalloween Build()
    {
        var window = Kit.Window<ActivityWinHalloween>();
        // Flat, so that it stays above the win window's cook.
        var panel = Kit.Body(window, 1050, 140, HalloweenLook.Theme.Card with { Form = new RoundForm(56) }).Top(16);
        var witch = Kit.Host(Kit.Icon(panel, "halloween/moon", 170).Left(-4), "witch", "idle", 0.36f).Bottom(18);
        Kit.Text(panel, PointsForNextWin, Look.Small with { Size = 30 }).Size(210, 116).Left(154, 2);
        var streak = HalloweenStreakBar.Build(panel).At(176, -2);
        streak.Node.LocalScale = new(0.78f);

        // The negative offset hangs the cheat row below the panel.
        var cheats = Kit.Row(panel, 440, 80).Bottom(-100);
        cheats.Add<CheatObject>();
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            HalloweenStreakBar = streak,
            Host = witch,
            Cheat100 = Kit.Button(cheats, Look.Second, "+100", width: 200, height: 80),
            Cheat500 = Kit.Button(cheats, Look.Second, "+500", width: 200, height: 80),
        };
        return window;
    }

    /// <summary>
    /// The old step comes first and the new one second, as UIModel reads them. These show a win; a
    /// second value of 0 would show a lost streak.
    /// </summary>
    [Sample(nameof(ActivityWinHalloween))]
    static Args Sample() => [2, 3];
}
