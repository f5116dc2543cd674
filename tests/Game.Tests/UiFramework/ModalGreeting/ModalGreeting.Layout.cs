/*
 * Lays out the greeting's card and gives the presenter its view before the window is returned,
 * because the presenter's Initialize already writes to the label and binds the button.
 */
namespace Tavolix.UiFramework;

static partial class ModalGreetingContext
{
    public sealed class UIView : IAView
    {
        public required Label TxtGreeting { get; init; }
        public required Button BtnClose { get; init; }
    }

    [Template(nameof(ModalGreeting))]
    static ModalGreeting Build()
    {
        var window = Kit.Modal<ModalGreeting>(860, 460, out var card);
        window.UIPresenter.View = new()
        {
            TxtGreeting = Kit.Text(card).Top(110),
            BtnClose = Kit.Button(card, Look.Go, "Good night").Bottom(60),
        };
        return window;
    }
}
