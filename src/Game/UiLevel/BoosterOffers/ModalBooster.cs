/*
 * Offers a booster for money or an advert. The model reads the booster's type and the asking
 * button from the window's arguments, and the presenter turns them into terms and texts. After a
 * purchase the base class calls AddBooster, closes the window and only then calls UseBooster.
 */
namespace Tavolix.UiLevel;

/// <summary>Sells a booster that has run out, and uses it at once.</summary>
public sealed class ModalBooster : Modal<ModalBoosterContext.UIPresenter>;

public static class ModalBoosterContext
{
    [Template(nameof(ModalBooster))]
    static ModalBooster Build() => BoosterOfferLayout.Build<ModalBooster, UIPresenter, UIModel>();

    public sealed class UIModel : IAModel
    {
        public BoosterData BoosterData { get; private set; } = null!;
        /// <summary>The button that asked, and is pressed again after the purchase.</summary>
        public BoosterSelector? BoosterSelector { get; private set; }

        public Task Initialize(Args args)
        {
            // Without a resource the offer is for a Pack.
            var type = (BoosterType)(args.Get<GameResource>(0)?.SpecificType ?? (int)BoosterType.Pack);
            // The type must have an entry in the config, since the presenter reads it unchecked.
            BoosterData = ItemGlobalConfig.Instance.GetBoosterData(type)!;
            BoosterSelector = args.Get<BoosterSelector>(1);
            return Task.CompletedTask;
        }
    }

    public sealed class UIPresenter : BoosterOfferPresenter<UIModel>
    {
        /// <summary>
        /// Both shown and credited, so the badge agrees with what the player gets.
        /// </summary>
        static float Amount => DefaultGlobalConfig.Instance.BoosterAmountOnPurchase;

        protected override RescueTerms GetTerms()
        {
            var type = Model.BoosterData.BoosterType;
            return new(Model.BoosterData.Price, Level.CheckBoosterCanGetWithAds(type), $"GetBooster_{type}", "buy_booster",
                () => Level.AddBoosterGetWithAds(type));
        }

        public override async Task Initialize(Args args)
        {
            // Awaited before the model is read below.
            await base.Initialize(args);
            var booster = Model.BoosterData;
            Show(booster.Sprite, booster.BoosterName, booster.Description, booster.Effect, $"{Amount}");
        }

        protected override void AddBooster() => ResourceDataSave.Instance.AddResourceValue(Model.BoosterData.BoosterType, Amount);
        /// <summary>
        /// Opened without a button, the window leaves the bought booster in stock and uses nothing.
        /// </summary>
        protected override Task UseBooster() => Model.BoosterSelector?.DelayUseBooster() ?? Task.CompletedTask;
    }
}
