/*
 * Lays out the window of a failed level: a card with a line of comfort, a retry button inside it
 * and a home button hung below its edge. Build hands these parts to the presenter as its view, and
 * the presenter binds both buttons and decides when the home button shows.
 */
namespace Tavolix.UiLevel;

public static partial class ModalFailedContext
{
    const int LevelFailed = 1054, Comfort = 1082, PlayAgain = 304, Home = 1009;

    /// <summary>
    /// The members are required, so Build does not compile if one of them is left out.
    /// </summary>
    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required Button BtnRetry { get; init; }
        public required Button BtnClose { get; init; }
        public required Label TxtFailLevel { get; init; }
    }

    [Template(nameof(ModalFailed))]
    static ModalFailed Build()
    {
        var window = Kit.Window<ModalFailed>();
        var card = Kit.HostedCard(window, 780, LevelFailed, "chef", "sad", out _);
        var field = Kit.Field(card, 800, 340).Top(120);
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            TxtFailLevel = Kit.Text(field, Comfort, Look.Text with { Size = 56 }).Fill(40),
            // Home comes later, or never: below the card it leaves no gap, and pushes nothing from under the pointer.
            BtnClose = Kit.Button(card, Look.Second, Home, "home", 560, 140).Bottom(-170).OnEscape(),
            BtnRetry = Kit.Button(card, Look.Go, PlayAgain, width: 560, height: 180).Bottom(65),
        };
        return window.SteppingAside();
    }
}
