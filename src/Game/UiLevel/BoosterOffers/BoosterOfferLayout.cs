/*
 * Builds the window that both booster offers share. It puts a RescueView into a new modal, adds a
 * badge for the amount to the view's picture, and hands both to the presenter. That must be done
 * before the presenter's Show runs, which writes to them without a null check.
 */
namespace Tavolix.UiLevel;

static class BoosterOfferLayout
{
    const int Buy = 1013;
    /// <summary>So low that its price keeps off the button that opens it, which a hand may be tapping.</summary>
    const float Middle = Kit.HostedMiddle - 160;

    public static T Build<T, TPresenter, TModel>()
        where T : Modal<TPresenter>, new() where TPresenter : BoosterOfferPresenter<TModel>, new() where TModel : IAModel, new()
    {
        var window = Kit.Window<T>();
        var around = Kit.Around(window);
        var view = RescueView.Build(window, Buy, "chef", "idle", middle: Middle).Showing("booster-pack");
        window.UIPresenter.View = view;
        view.CloseBtn2 = around;
        window.UIPresenter.BoosterAmountTxt = Amount(view.Picture!);
        return window;
    }

    static Label Amount(Place picture)
    {
        // Negative distances push the badge 24 units past the picture's right edge and 10 above
        // its top. Its text starts empty and is written by Show.
        var badge = Kit.Body(picture, 130, 76, Look.Go.ForHeight(76) with { Form = Form.Capsule, Depth = 0, Shine = default }).TopRight(-24, -10);
        return Kit.Text(badge, "", Look.Number).Fill(new Edges(12, 0, 12, 4));
    }
}
