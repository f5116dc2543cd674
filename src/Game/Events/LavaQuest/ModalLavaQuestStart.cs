/*
 * Shows the Lava Quest invitation with its play button switched off. Build takes the time label
 * and the two buttons from an EventPoster and passes them on as the view. Initialize then writes a
 * fixed text and links the close button. The model is empty, since the window counts and saves
 * nothing.
 */
using R3;

namespace Tavolix.Events;

/// <summary>The event's invitation. Without rules there is no time to count and nothing to start: it can only be closed.</summary>
public sealed class ModalLavaQuestStart : Modal<ModalLavaQuestStartContext.UIPresenter>;

public static class ModalLavaQuestStartContext
{
    /// <summary>
    /// Ids of texts; Play is the wording on the button, while poster.Play is the button itself.
    /// </summary>
    const int Title = 3480, Invitation = 3481, Play = 1000, ComingSoon = 1020;

    public sealed class UIModel : IAModel;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required Button BtnClose { get; init; }
        public required Label timeTxt { get; init; }
        public required Button PlayBtn { get; init; }
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            // A fixed text stands where other events count down, so this label needs no updates.
            View.timeTxt.Text = Kit.Text(ComingSoon);
            // The poster brings a play button with it, so it is disabled here, and no click
            // handler is attached.
            View.PlayBtn.IsInteractable = false;
            View.BtnClose.SetOnClickDestination(CloseAsync).RegisterTo(Open);
        }
    }

    [Template(nameof(ModalLavaQuestStart))]
    static ModalLavaQuestStart Build()
    {
        var window = Kit.Window<ModalLavaQuestStart>(Theme.From(card: 0x6A3A4E, ribbon: 0xF2702A) with { Header = "lava/poster" });
        var poster = new EventPoster(window, Title, Invitation, Play);
        Kit.Host(poster.Scene, "shipper-duck", "idle", 0.8f).At(-290, -190);
        Kit.Icon(poster.Scene, "coins-pile-6", 190).At(300, -70);
        window.UIPresenter.View = new() { MainView = window.CanvasGroup, BtnClose = poster.Close, timeTxt = poster.Time, PlayBtn = poster.Play };
        return window;
    }
}
