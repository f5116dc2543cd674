/*
 * Lays out the hunt's main window, and holds the title, motto and colours that its invitation uses
 * too. Build puts the header, the list of stages and the bar of the current stage on one card,
 * then passes the controls to the presenter as its UIView. Sample prepares the hunt's state for
 * showing the window as a sample.
 */
namespace Tavolix.Events;

public static partial class ModalRodudiVoduContext
{
    public const int Title = 1302, Motto = 1303;

    public static readonly Theme Colors = Theme.From(card: 0x3F9460, ribbon: 0xF0792B);

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required MainContentRodudiVodu MainContentRodudiVodu { get; init; }
        public required ScrollView scrollRect { get; init; }
        public required Slider progressSlider { get; init; }
        public required Label progressTxt { get; init; }
        public required RodudiVoduSlotBtn Prize { get; init; }
        public required Label timeTxt { get; init; }
        public required Button RuleBtn { get; init; }
        public required Button BtnClose { get; init; }
        public required RodudiVoduTutorial RodudiVoduTutorial { get; init; }
    }

    [Sample(nameof(ModalRodudiVodu), Seconds = 2)]
    static void Sample()
    {
        // Without this the presenter would start the tutorial over the window.
        Hunt.HuntSave.HasShownTutorial = true;
        // AddProgress takes a gain and not a total, so the difference is passed: from 30 points it
        // adds 80 to reach 110.
        Hunt.AddProgress(110 - Hunt.HuntSave.totalProgress);
    }

    [Template(nameof(ModalRodudiVodu))]
    static ModalRodudiVodu Build()
    {
        var window = Kit.Modal<ModalRodudiVodu>(1000, 1640, Title, out var card, Colors with { Header = "rodudi/header" });
        var header = Kit.Header(card.At(0, -40));
        Kit.Host(header, "hunter", "idle", 0.95f).At(-270, -205);
        var list = Kit.List(Kit.Field(card, 930, 1010).Bottom(36), 920, 1000, SlotRodudiVodu.Spacing);

        var plank = Kit.Body(card, 900, 120, Look.Quiet.ForHeight(120) with { Form = Form.Capsule }).Top(446);
        var bar = Kit.Bar(plank, 640, 62).At(-12, 5);
        Kit.Icon(plank, "event-rodudi-vodu", 136).Left(-10, 8);
        var medal = Festival.Medal(plank, Look.Reward, 164).Right(-14, 6);
        // List, bar and prize are still empty here; the presenter fills them from the hunt's data
        // when it initializes.
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            MainContentRodudiVodu = new() { trsContentParents = list.Content, slotPref = SlotRodudiVodu.Build },
            scrollRect = list,
            progressSlider = bar,
            progressTxt = Kit.Text(bar, "", Look.Number).Fill(),
            Prize = RodudiVoduSlotBtn.Build(medal, 130).At(0, 6),
            timeTxt = Kit.Timer(card).Top(64).Label(),
            RuleBtn = Kit.InfoButton(card, 88).TopRight(44, 96),
            BtnClose = Kit.CloseButton(card),
            RodudiVoduTutorial = RodudiVoduTutorial.Build(window),
        };
        return window;
    }
}
