namespace Tavolix.UiLevel;

/// <summary>Asks before the level starts again from its beginning.</summary>
public sealed class ModalRetryGame : Modal<ModalRetryGameContext.UIPresenter>;

public static class ModalRetryGameContext
{
    const int Title = 1060, PlayAgain = 304;

    [Template(nameof(ModalRetryGame))]
    static ModalRetryGame Build()
    {
        var window = Kit.Window<ModalRetryGame>();
        window.UIPresenter.View = GiveUpView.Build(window, Title, PlayAgain);
        return window;
    }

    public sealed class UIPresenter : GiveUpPresenter
    {
        /// <summary>Without a life nothing is lost: the lives' window opens above, and the player may still stay.</summary>
        protected override Task GiveUp() => GameManager.Instance.TryReplayGame(OnReplaySuccess);

        async Task OnReplaySuccess()
        {
            ReportLife("quit_game");
            Lose("replay");
            await GameWindows.Modals.PopAllAsync();
            await Confirm();
        }
    }
}
