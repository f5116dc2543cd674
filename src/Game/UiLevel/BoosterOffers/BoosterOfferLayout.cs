namespace Tavolix.UiLevel;

static class BoosterOfferLayout
{
    const int Buy = 1013;

    public static T Build<T, TPresenter, TModel>()
        where T : Modal<TPresenter>, new() where TPresenter : BoosterOfferPresenter<TModel>, new() where TModel : IAModel, new()
    {
        var window = Kit.Window<T>();
        var around = Kit.Around(window);
        var view = window.UIPresenter.View = RescueView.Build(window, Buy, "chef", "idle").Showing("booster-pack");
        view.CloseBtn2 = around;
        window.UIPresenter.BoosterAmountTxt = Kit.Text(view.Picture!, "", Look.Heading).Size(160, 90).BottomRight(-20, -10);
        return window;
    }
}
