/*
 * Shows how long a lost run still locks the next one. Initialize starts the countdown and, beside
 * it, a watcher that swaps this window for the invitation once a run may begin. Both buttons
 * merely close the window, which also ends the chance of that swap.
 */
using R3;

namespace Tavolix.Events;

/// <summary>Counts down the lock after a lost run, and then gives way to the invitation.</summary>
public sealed class ModalVurIdaEnd : Modal<ModalVurIdaEndContext.UIPresenter>;

public static class ModalVurIdaEndContext
{
    const int DryOff = 3114;

    static VurIdaManager Race => VurIdaManager.Instance;

    public sealed class UIModel : IAModel;

    public sealed class UIView : IAView
    {
        public required Label TextTime { get; init; }
        public required Button ButtonClose1 { get; init; }
        public required Button ButtonClose2 { get; init; }
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            // No action is passed for the countdown's end, because reaching zero does not tell
            // whether this window is on top; InviteWhenUnlocked decides when to leave.
            View.TextTime.CountDown(static () => Race.TimeToReInitEvent);
            View.ButtonClose1.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            View.ButtonClose2.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            InviteWhenUnlocked().Forget();
        }

        /// <summary>
        /// Its conditions must hold at the same moment. If the lock ends while another window
        /// covers this one, the invitation waits until this one is current again. The close is
        /// awaited before the invitation opens, so the two do not overlap.
        /// </summary>
        async Task InviteWhenUnlocked()
        {
            var modals = GameWindows.Modals;
            // Not while the player is closing this window, nor from beneath another one.
            await Wait.Until(() => Race.CanStartEvent && modals.Current == Window && !modals.IsInTransition, Open);
            await CloseAsync();
            await modals.OpenAsync<ModalVurIdaStart>();
        }
    }

    /// <summary>
    /// Dates the loss to the present, so that the lock has its full delay ahead. Without a lock the
    /// watcher would replace the sampled window straight away.
    /// </summary>
    [Sample(nameof(ModalVurIdaEnd))]
    static void Sample() => VurIdaDataSave.Instance.LastLoseVurIda = DataTimeHelper.DateTimeToString(DateTimeManager.UtcNow);

    [Template(nameof(ModalVurIdaEnd))]
    static ModalVurIdaEnd Build()
    {
        var window = Kit.Modal<ModalVurIdaEnd>(RaceLook.CardWidth, 1200, RaceLook.Title, out var card, RaceLook.Theme);
        var scene = RaceLook.Scene(card);
        VurIdaVisual.Build(scene, 0.62f, picture: "pot-finish").At(300, -50);
        RaceLook.Prize(scene, 0.45f).At(300, 24);
        VurIdaVisual.Build(scene, 0.6f).At(-310, -90);
        RaceLook.Host(scene, 0, -150, 1.1f, "sad");

        Kit.Text(card, DryOff, RaceLook.Words).Size(760, 150).Top(640);
        var timer = Kit.Chip(card, "clock").Size(480, 120).Top(820, 20);
        timer.Icon().Size(150, 150);
        // The insets of 110 and 30 leave 340 of the chip's 480 for the time and keep it clear of
        // the enlarged clock.
        timer.Label().Fill(new Edges(110, 0, 30, 0)).Style = Look.Title with { Size = 68 };
        window.UIPresenter.View = new()
        {
            TextTime = timer.Label(),
            ButtonClose1 = Kit.CloseButton(card),
            ButtonClose2 = Kit.Button(card, Look.Go, Words.Ok, width: 420).Bottom(50),
        };
        return window;
    }
}
