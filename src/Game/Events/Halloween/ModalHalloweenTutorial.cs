/*
 * Builds a card with three illustrated rules and a closing line, and keeps no state. Build hands
 * the button from GotIt to the view, and CloseOnlyPresenter finds it there through the function
 * passed to its constructor. The local function Rule makes the rows, so the order of its calls is
 * their order on the card.
 */
namespace Tavolix.Events;

/// <summary>Tells the event's rules in three pictures.</summary>
public sealed class ModalHalloweenTutorial : Modal<ModalHalloweenTutorialContext.UIPresenter>;

public static class ModalHalloweenTutorialContext
{
    /// <summary>
    /// Ids of texts, in the order in which the card uses them.
    /// </summary>
    const int Title = 3001, WinLevels = 3002, KeepStreak = 1311, FillLadder = 3003, StreakEnds = 1403;

    public sealed class UIModel : IAModel;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required Button ButtonClose { get; init; }
    }

    public sealed class UIPresenter() : CloseOnlyPresenter<UIModel, UIView>(static view => [view.ButtonClose]);

    [Template(nameof(ModalHalloweenTutorial))]
    static ModalHalloweenTutorial Build()
    {
        const float height = 1220;
        var window = Kit.Window<ModalHalloweenTutorial>(HalloweenLook.Theme);
        var card = Kit.HostedCard(window, height, Title, "witch", "idle", out var host, middle: -270);
        host.Node.LocalScale = new(1.2f);
        host.At(0, height / 2 - 200);
        HalloweenLook.Bat(window, 1.1f).At(-340, 620);
        HalloweenLook.Bat(window, 0.8f, "circle").At(340, 680);

        var rules = new RuleList(card, top: 110, 820, 220)
        {
            PictureWidth = 210, Spacing = 24, IsSunken = true, TextStyle = Look.Number with { Size = 42 },
        };
        Rule(HalloweenLook.Pumpkin, WinLevels);
        Rule("halloween/streak", KeepStreak);
        Rule("halloween/prize-cauldron", FillLadder);
        // Three rows of 220 with gaps of 24, starting at 110, end at 818, so this line at 850 is
        // clear of them; a fourth rule would run into it.
        Kit.Text(card, StreakEnds, Look.Small with { Size = 38 }).Size(620, 110).Top(850);
        window.UIPresenter.View = new() { MainView = window.CanvasGroup, ButtonClose = rules.GotIt(bottom: 70).OnEscape() };
        return window;

        void Rule(string picture, int textId)
        {
            // The picture lies on a moon as wide as PictureWidth. The web goes into the parent of
            // this place, and SiblingIndex 0 puts it first among the children there.
            var place = rules.Add(textId);
            Kit.Icon(Kit.Icon(place, "halloween/moon", 210), picture, 160);
            Kit.Icon(place.Parent!, "halloween/web", 120).TopRight(6, 6).Turn(-90).Node.SiblingIndex = 0;
        }
    }
}
