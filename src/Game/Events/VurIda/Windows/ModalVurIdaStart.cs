/*
 * Shows the invitation and, once the player accepts, starts the event. Build lays out the card and
 * hands its three buttons to the presenter in a UIView; Initialize then ties each button to its
 * action, so the view must be set before it runs. Accepting goes through StartRun, while both
 * close buttons only close the window and leave the event unstarted.
 */
using R3;

namespace Tavolix.Events;

/// <summary>Invites the player to a run.</summary>
public sealed class ModalVurIdaStart : Modal<ModalVurIdaStartContext.UIPresenter>;

public static class ModalVurIdaStartContext
{
    const int Invitation = 1305, Start = 3103, Later = 3104, WinsInARow = 3116, Time = 3117;

    public sealed class UIModel : IAModel;

    public sealed class UIView : IAView
    {
        public required Button StartButton { get; init; }
        public required Button CloseButton1 { get; init; }
        public required Button CloseButton2 { get; init; }
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.StartButton.SetOnClickDestination(StartRun).RegisterTo(Open);
            View.CloseButton1.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            View.CloseButton2.SetOnClickDestination(CloseAsync).RegisterTo(Open);
        }

        async Task StartRun()
        {
            // Each step waits for the one before: the invitation is closed before the event
            // starts, and the event has started before ModalVurIdaFind opens. If closing throws,
            // neither of the other two happens.
            await CloseAsync();
            VurIdaManager.Instance.StartEvent();
            await GameWindows.Modals.OpenAsync<ModalVurIdaFind>();
        }
    }

    [Template(nameof(ModalVurIdaStart))]
    static ModalVurIdaStart Build()
    {
        var window = Kit.Modal<ModalVurIdaStart>(RaceLook.CardWidth, 1380, RaceLook.Title, out var card, RaceLook.Theme);
        var scene = RaceLook.Scene(card);
        VurIdaVisual.Build(scene, 1.15f, picture: "pot-finish").At(200, -100);
        RaceLook.Prize(scene, 0.85f).At(200, 40);
        RaceLook.PrizeChip(scene).At(212, -220);
        RaceLook.Host(scene, -250, -140, 1.05f, "wave");

        Kit.Text(card, Invitation, RaceLook.Words).Size(840, 150).Top(640);
        // Three tiles of 260 take 780 of the row's 820, which leaves 40 for the gaps; a fourth
        // tile would not fit.
        var facts = Kit.Row(Kit.Field(card, 860, 320).Top(810), 820, 280);
        // The first two amounts are read from VurIdaManager and follow its values, while the last
        // is literal text that has to be edited here.
        Fact("team", $"{VurIdaManager.Racers}", RaceLook.Players);
        Fact("vurida/pot", $"{VurIdaManager.LastStage}", WinsInARow);
        Fact("clock", "24h", Time);
        window.UIPresenter.View = new()
        {
            StartButton = Kit.Button(card, Look.Go, Start, width: 500, height: 160).BottomRight(40, 50),
            CloseButton1 = Kit.CloseButton(card),
            CloseButton2 = Kit.Button(card, Look.Quiet, Later, width: 330, height: 160).BottomLeft(40, 50),
        };
        return window;

        void Fact(string icon, string amount, int name)
        {
            var tile = Kit.ListItem(facts, 260, 280);
            Kit.Icon(tile, icon).Size(190, 120).Top(18);
            Kit.Text(tile, amount, Look.Amount with { Size = 60 }).Size(220, 80).Top(136);
            Kit.Text(tile, name, Look.SmallText with { Size = 30 }).Size(236, 50).Bottom(14);
        }
    }
}
