/*
 * Builds the window that ModalSyncData opens once the cloud's copy has replaced the device's save,
 * and ties its one button to quitting. Build creates the card and gives the presenter its view;
 * Initialize then wires the button, so the view has to be set first.
 */
using R3;

namespace Tavolix.Backend;

/// <summary>Ends the run after a restore, since much of the game has read the old save. It has no other way out.</summary>
public sealed class ModalRestartGame : Modal<ModalRestartGameContext.UIPresenter>;

public static class ModalRestartGameContext
{
    const int Title = 1117, Notice = 2804, CloseGame = 2805;

    public sealed class UIModel : IAModel;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required Button RestartButton { get; init; }
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            // The click subscription lasts until the Open token is cancelled; RegisterTo then
            // disposes of it.
            View.RestartButton.SetOnClickDestination(World.Current.Quit).RegisterTo(Open);
        }
    }

    [Template(nameof(ModalRestartGame))]
    static ModalRestartGame Build()
    {
        var window = Kit.Window<ModalRestartGame>();
        var card = Kit.HostedCard(window, 720, Title, "chef", "happy", out _);
        var field = Kit.Field(card, 800, 290).Top(120);
        Kit.Icon(field, "cloud/restored", 190).Left(30);
        Kit.Text(field, Notice).Leftwards().Size(530, 250).Right(25);
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            RestartButton = Kit.Button(card, Look.Go, CloseGame, width: 620, height: 180).Bottom(65),
        };
        return window;
    }
}
