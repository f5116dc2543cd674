/*
 * Puts the daily ladder on a card in its own window. Build makes the window and gives its
 * presenter the view, whose two close buttons, one on the card and one around it, are handed to
 * the base presenter.
 */
namespace Tavolix.UiMenus;

/// <summary>The day's ladder in a window of its own. Players reach the same ladder through the quest window.</summary>
public sealed class ModalDailyReward : Modal<ModalDailyRewardContext.UIPresenter>;

public static class ModalDailyRewardContext
{
    const int Title = 1104;

    public sealed class UIModel : IAModel;

    public sealed class UIView : IAView
    {
        public required DailyRewardTab Ladder { get; init; }
        public required Button CloseBtn1 { get; init; }
        public required Button CloseBtn2 { get; init; }
    }

    public sealed class UIPresenter() : CloseOnlyPresenter<UIModel, UIView>(static view => [view.CloseBtn1, view.CloseBtn2]);

    [Template(nameof(ModalDailyReward))]
    static ModalDailyReward Build()
    {
        var window = Kit.Window<ModalDailyReward>();
        var around = Kit.Around(window);
        // The card is 980 by 1460; with the ladder 116 from the top, 44 remain below it.
        var card = Kit.Card(window, DailyRewardTab.Width + 80, DailyRewardTab.Height + 160, Title).At(0, -40);
        window.UIPresenter.View = new() { Ladder = DailyRewardTab.Build(card).Top(116), CloseBtn1 = Kit.CloseButton(card), CloseBtn2 = around };
        return window;
    }
}
