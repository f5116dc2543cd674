/*
 * Shows an invitation to the hunt with the time it has left. Build draws it on an EventPoster in
 * the colours of the hunt's main window, and the presenter then starts the countdown and connects
 * the buttons.
 */
using R3;

namespace Tavolix.Events;

/// <summary>An invitation to the hunt. A week starts by itself, so nothing opens it and its button has nothing to start.</summary>
public sealed class ModalRodudiVoduStart : Modal<ModalRodudiVoduStartContext.UIPresenter>;

public static class ModalRodudiVoduStartContext
{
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
            RodudiVoduManager.Instance.CountDown(View.timeTxt);
            // The click handlers are tied to Open, so they are dropped when that token is
            // cancelled.
            View.BtnClose.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            View.PlayBtn.SetOnClickDestination(OnPlayBtn).RegisterTo(Open);
        }

        static void OnPlayBtn() { }
    }

    [Template(nameof(ModalRodudiVoduStart))]
    static ModalRodudiVoduStart Build()
    {
        var window = Kit.Window<ModalRodudiVoduStart>(ModalRodudiVoduContext.Colors with { Header = "rodudi/poster" });
        var poster = new EventPoster(window, ModalRodudiVoduContext.Title, ModalRodudiVoduContext.Motto, Words.LetsGo);
        Kit.Host(poster.Scene, "hunter", "happy", 1.1f).At(-240, -296);
        // The poster has already made these controls, so the view only passes them on to the
        // presenter.
        window.UIPresenter.View = new() { MainView = window.CanvasGroup, BtnClose = poster.Close, timeTxt = poster.Time, PlayBtn = poster.Play };
        return window;
    }
}
