/*
 * Builds an obstacle window of type T: a rescue card with an idle host and a picture, joined to
 * the window's presenter.
 */
namespace Tavolix.UiLevel;

static class ObstacleLayout
{
    public static T Build<T, TPresenter>(int title, int reason, string figure, string picture)
        where T : Modal<TPresenter>, new() where TPresenter : ObstaclePresenter, new()
    {
        var window = Kit.Window<T>();
        var around = Kit.Around(window);
        var view = RescueView.Build(window, title, figure, "idle").Showing(picture);
        window.UIPresenter.View = view;
        // The presenter hooks this up on opening only if it is set by then.
        view.CloseBtn2 = around;
        view.ReasonTxt.Node.Add(new LocalizeText { textId = reason, txt = view.ReasonTxt });
        return window;
    }
}
