/*
 * Builds the booster window on the shared rescue view, whose title label doubles as the booster's
 * name; the amount label is placed on the view's picture, so the picture must exist first.
 */
namespace Tavolix.UiLevel;

public static partial class ModalBoosterContext
{
    const int Buy = 1013;

    [Template(nameof(ModalBooster))]
    static ModalBooster Build()
    {
        var window = Kit.Window<ModalBooster>();
        var around = HostedCard.Around(window);
        var view = window.UIPresenter.View = RescueView.Build(window, Buy, "chef", "idle").Showing("booster-pack");
        view.CloseBtn2 = around;
        window.UIPresenter.BoosterNameTxt = view.TitleTxt;
        window.UIPresenter.BoosterAmountTxt = Kit.Text(view.Picture!, "", Look.Heading).Size(160, 90).BottomRight(-20, -10);
        return window;
    }
}
