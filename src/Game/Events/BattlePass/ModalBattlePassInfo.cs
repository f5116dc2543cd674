/*
 * Builds a window of three rules, each a medal with an icon beside its text, and joins them with
 * arrows. Build makes the whole layout and hands the presenter its view; the presenter only has to
 * close the window.
 */
namespace Tavolix.Events;

/// <summary>Explains the pass in three pictures.</summary>
public sealed class ModalBattlePassInfo : Modal<ModalBattlePassInfoContext.UIPresenter>;

public static class ModalBattlePassInfoContext
{
    const int Title = 1400, WinStars = 1404, OpenSteps = 1405, BothRows = 1406;

    public sealed class UIModel : IAModel;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required Button BtnExit { get; init; }
    }

    public sealed class UIPresenter() : CloseOnlyPresenter<UIModel, UIView>(static view => [view.BtnExit]);

    [Template(nameof(ModalBattlePassInfo))]
    static ModalBattlePassInfo Build()
    {
        var window = Kit.Modal<ModalBattlePassInfo>(920, 1400, Title, out var card, PassLook.Theme);
        Festival.Host(card, PassLook.Host, 0, 0.8f);
        var rules = new RuleList(card, top: 410, 840, 220) { PictureWidth = 200, Spacing = 36 };
        Rule(WinStars, "star", PassLook.Teal);
        FollowsOn(Rule(OpenSteps, "pass/steamer", PassLook.Royal));
        FollowsOn(Rule(BothRows, "pass/ticket", Look.Colored(0xFFFF7FAE, 0xFFC92F72)));
        window.UIPresenter.View = new() { MainView = window.CanvasGroup, BtnExit = rules.GotIt().OnEscape() };
        return window;

        // Returns the row that holds the picture, not the picture, so that FollowsOn can place its
        // arrow against the row's edge.
        Node Rule(int text, string icon, ShapeStyle style)
        {
            var picture = rules.Add(text);
            Kit.Icon(PassLook.Medal(picture, style, 184), icon, 140).At(0, 6);
            return picture.Parent!;
        }

        // The arrow is 76 in size and starts 56 above the row, so its middle lies 18 above it,
        // halfway across the spacing of 36.
        static void FollowsOn(Node row) => Kit.Icon(row, "arrow", 76).Top(-56).Turn(-90);
    }
}
