/*
 * Builds the window that explains the win streak and hands its buttons to a presenter that only
 * closes. Build draws one step for each entry of ExtraTimeOnWinStreak, so the configuration
 * decides how many steps appear and what they say.
 */
namespace Tavolix.UiLevel;

public static partial class ModalStartGameInfoContext
{
    const int WinStreak = 1063, Explanation = 1081;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required Button BtnClose1 { get; init; }
        public required Button BtnClose2 { get; init; }
        /// <summary>
        /// Closes the window like the other two; it starts no level.
        /// </summary>
        public required Button BtnPlay { get; init; }
    }

    [Template(nameof(ModalStartGameInfo))]
    static ModalStartGameInfo Build()
    {
        var window = Kit.Window<ModalStartGameInfo>();
        var around = Kit.Around(window);
        var card = Kit.HostedCard(window, 1010, WinStreak, "chef", "happy", out _);
        Kit.Text(card, Explanation, Look.Text with { Size = 48 }).Size(800, 150).Top(110);
        var steps = Kit.Row(Kit.Field(card, 800, 330).Top(275), 800, 330);
        var times = DefaultGlobalConfig.Instance.ExtraTimeOnWinStreak;
        // The list counts from 0 and wins from 1: times[0] is the bonus shown on the flame with a
        // 1.
        for (int i = 0; i < times.Count; i++) Step(i + 1, times[i]);
        WinStreakBar.Build(card).Top(636);
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            BtnClose1 = Kit.CloseButton(card),
            BtnClose2 = around,
            BtnPlay = Kit.Button(card, Look.Go, Words.GotIt, width: 460, height: 180).Bottom(65),
        };
        return window;

        // A step is 240 wide, so three take 720 of the row's 800 and a fourth would need 960.
        // Seconds are rounded to a whole number for display only, a half going to the even
        // neighbour: 12.5 shows as +12s.
        void Step(int wins, float seconds)
        {
            var step = Kit.ListItem(steps, 240, 280);
            var flame = Kit.Icon(step, "flame", 150).Top(20);
            Kit.Text(flame, $"{wins}", Look.Heading).Fill(new Edges(0, 40, 0, 0));
            Kit.Text(step, $"+{MathF.Round(seconds)}s", Look.Amount with { Size = 60 }).Size(220, 90).Bottom(14);
        }
    }
}
