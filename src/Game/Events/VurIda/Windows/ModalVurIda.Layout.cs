/*
 * Lays out the course window and hands its parts to the presenter through UIView. The crowd and
 * both counters go to VurIdaAvatarManager, while the three text groups share one place on the card
 * and depend on the presenter to show just one of them.
 */
namespace Tavolix.Events;

public static partial class ModalVurIdaContext
{
    const int Stage = 3100, WinTheNext = 3105, Jump = 3106, IntoTheSoup = 3107;

    public sealed class UIView : IAView
    {
        public required VurIdaAvatarManager VurIdaAvatarManager { get; init; }
        public required Puppet Host { get; init; }
        public required Label TextTime { get; init; }
        public required Node DefaultGroup { get; init; }
        public required Node WinGroup { get; init; }
        public required Node LoseGroup { get; init; }
        public required Button ButtonClose { get; init; }
        public required Button ButtonSkip { get; init; }
        public required Button ButtonInfo { get; init; }
    }

    /// <summary>
    /// Serves the samples of two windows. StartEvent resets the run and stores it, so a sample
    /// replaces the run in the save.
    /// </summary>
    [Sample(nameof(ModalVurIda), nameof(ModalVurIdaClaimReward))]
    static void Sample() => Race.StartEvent();

    [Template(nameof(ModalVurIda))]
    static ModalVurIda Build()
    {
        var window = Kit.Modal<ModalVurIda>(1020, 1690, RaceLook.Title, out var card, RaceLook.Theme with { Header = "vurida/course" });
        card.At(0, -22);
        // The tall soup also sets the bubbles: 940 / 110 gives a rate of about 8.5, against 2.1 at
        // the default height of 230.
        var scene = RaceLook.Scene(card, soupHeight: 940);
        Label stage = Counter(card, -245, "trophy", Stage), people = Counter(card, 245, "team", RaceLook.Players);
        // The timer is a child of this group, so hiding the group after a win or a loss hides the
        // countdown with it.
        var standing = Saying(card, WinTheNext);
        window.UIPresenter.View = new()
        {
            Host = RaceLook.Host(scene, -345, 285, 0.68f, "wave"),
            VurIdaAvatarManager = VurIdaAvatarManager.Build(scene, stage, people),
            TextTime = Kit.Timer(standing, width: 380).Bottom(34).Label(),
            DefaultGroup = standing,
            WinGroup = Saying(card, Jump),
            LoseGroup = Saying(card, IntoTheSoup),
            ButtonClose = Kit.CloseButton(card).TopRight(-16, -62),
            ButtonSkip = Kit.Button(card, Look.Go, Words.Continue, width: 460).Bottom(-66).OnEscape(),
            ButtonInfo = Kit.InfoButton(card, 110).TopLeft(-16, -62),
        };
        return window.SteppingAside();
    }

    /// <summary>
    /// The group fills the card so that the text's distance of 98 is measured from the card's lower
    /// edge.
    /// </summary>
    static Node Saying(Shape card, int text)
    {
        var group = Kit.Area(card, 0, 0).Fill();
        Kit.Text(group, text, RaceLook.Words with { Size = 40 }).Size(940, 96).Bottom(98);
        return group;
    }

    /// <summary>
    /// The name ends at 112 + 140 = 252 and the number begins at 460 - 18 - 184 = 258, so there are
    /// only 6 units to spare between them.
    /// </summary>
    static Label Counter(Shape card, float x, string icon, int name)
    {
        var tile = Kit.ListItem(card, 460, 116).Top(1370, x);
        Kit.Icon(tile, icon, 88).Left(16);
        Kit.Text(tile, name, Look.SmallText).Leftwards().Size(140, 60).Left(112);
        return Kit.Text(tile, "", Look.Amount).Size(184, 80).Right(18);
    }
}
