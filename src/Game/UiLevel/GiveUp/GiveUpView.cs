/*
 * Builds the card of a give-up question, with the list of what is at stake above two buttons, and
 * hands the buttons to the presenter that binds them.
 */
namespace Tavolix.UiLevel;

public sealed class GiveUpView : IAView
{
    const int YouWillLose = 1062, Stay = 1061;

    public required Group MainView { get; init; }
    public required Button ConfirmButton { get; init; }
    public required Button CloseButton { get; init; }

    /// <summary>Staying is the green button.</summary>
    public static GiveUpView Build<T>(T window, int title, int confirm) where T : Modal
    {
        var card = Kit.HostedCard(window.SteppingAside(), 860, title, "chef", "sad", out _);
        Kit.Text(card, YouWillLose).Top(100);
        LoseResources.Build(Kit.Field(card, 800, 330).Top(175));
        // OnEscape belongs to the staying button, so escaping closes the question and does not
        // give the level up.
        return new()
        {
            MainView = window.CanvasGroup,
            ConfirmButton = Kit.Button(card, Look.Warning, confirm, width: 390, height: 180).BottomLeft(55, 65),
            CloseButton = Kit.Button(card, Look.Go, Stay, width: 390, height: 180).BottomRight(55, 65).OnEscape(),
        };
    }
}
