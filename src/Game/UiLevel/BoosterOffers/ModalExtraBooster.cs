/*
 * Offers a booster that is credited as time instead of pieces. The model takes the booster's data
 * from the window's arguments, and the presenter shows its Duration but adds its Seconds.
 * UseBooster is not overridden, so nothing more happens once the window has closed after a
 * purchase.
 */
namespace Tavolix.UiLevel;

/// <summary>Sells a booster that comes along into every level for a while.</summary>
public sealed class ModalExtraBooster : Modal<ModalExtraBoosterContext.UIPresenter>;

public static class ModalExtraBoosterContext
{
    [Template(nameof(ModalExtraBooster))]
    static ModalExtraBooster Build() => BoosterOfferLayout.Build<ModalExtraBooster, UIPresenter, UIModel>();

    public sealed class UIModel : IAModel
    {
        public ExtraBoosterData BoosterData { get; private set; } = null!;

        public Task Initialize(Args args)
        {
            // Without an argument the first configured booster is offered, so that list must not
            // be empty then.
            BoosterData = args.Get<ExtraBoosterData>(0) ?? ItemGlobalConfig.Instance.ExtraBoosterDatas[0];
            return Task.CompletedTask;
        }
    }

    public sealed class UIPresenter : BoosterOfferPresenter<UIModel>
    {
        /// <summary>
        /// The advert is offered every time, with no check by the level as for ordinary boosters.
        /// </summary>
        protected override RescueTerms GetTerms() =>
            new(Model.BoosterData.price, OffersAdvert: true, $"GetStartBooster_{Model.BoosterData.boosterType}", "buy_start_booster");

        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            var booster = Model.BoosterData;
            Show(booster.sprite, booster.boosterName, booster.description, booster.effect, booster.Duration);
        }

        protected override void AddBooster() => ResourceDataSave.Instance.AddResourceValue(Model.BoosterData.boosterType, Model.BoosterData.Seconds);
    }
}
