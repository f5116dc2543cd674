/*
 * Carries out the purchase of a booster. The model works out which booster is meant and which
 * button asked, the presenter turns that into terms of price and advert, and either kind of
 * success ends in UseBooster. That adds the bought amount, closes the window, lets the level run
 * on and only then sets off the button. A failed advert or a close by hand goes straight to Leave
 * and adds nothing.
 */
using System.Globalization;

namespace Tavolix.UiLevel;

/// <summary>Sells a booster that has run out, and uses it at once.</summary>
public sealed class ModalBooster : Modal<ModalBoosterContext.UIPresenter>;

public static partial class ModalBoosterContext
{
    public sealed class UIModel : IAModel
    {
        public BoosterData BoosterData { get; private set; } = null!;
        /// <summary>The button that asked, and is pressed again after the purchase.</summary>
        public BoosterSelector? BoosterSelector { get; private set; }

        public Task Initialize(Args args)
        {
            // Without a resource, or with one that has no SpecificType, the window sells
            // BoosterType.Pack.
            var type = (BoosterType)(args.Get<GameResource>(0)?.SpecificType ?? (int)BoosterType.Pack);
            BoosterData = ItemGlobalConfig.Instance.GetBoosterData(type)!;
            BoosterSelector = args.Get<BoosterSelector>(1);
            return Task.CompletedTask;
        }
    }

    public sealed class UIPresenter : RescuePresenter<UIModel>
    {
        /// <summary>The layout fills these in.</summary>
        public Label BoosterNameTxt { get; set; } = null!;
        public Label BoosterAmountTxt { get; set; } = null!;

        static float Amount => DefaultGlobalConfig.Instance.BoosterAmountOnPurchase;

        protected override RescueTerms GetTerms()
        {
            var type = Model.BoosterData.BoosterType;
            return new(Model.BoosterData.Price, Level.CheckBoosterCanGetWithAds(type), $"GetBooster_{type}", "buy_booster", () => Level.AddBoosterGetWithAds(type));
        }

        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            var booster = Model.BoosterData;
            View.Picture!.Picture = booster.Sprite;
            BoosterAmountTxt.Text = $"x{Amount}";
            GameManager.Instance.GetLocalizeTxt(BoosterNameTxt, booster.BoosterName);
            GameManager.Instance.GetLocalizeTxt(View.ReasonTxt, booster.Description);
            // The label now holds the localized description, which serves as the format string
            // here, so this must come after the call above.
            View.ReasonTxt.Text = string.Format(CultureInfo.InvariantCulture, View.ReasonTxt.Text, booster.Effect);
        }

        protected override void OnMoneyPurchaseSuccess() => UseBooster().Forget();
        protected override void OnAdsPurchaseSuccess() => UseBooster().Forget();
        protected override void OnAdsFail() => End(() => Leave().Forget());

        public override async Task OnCloseModal()
        {
            if (TryTakeAction()) await Leave();
        }

        async Task UseBooster()
        {
            ResourceDataSave.Instance.AddResourceValue(Model.BoosterData.BoosterType, Amount);
            await Leave();
            // Without a button that asked, the bought boosters simply stay in the stock.
            if (Model.BoosterSelector is { } button) await button.DelayUseBooster();
        }

        async Task Leave()
        {
            // The pause is lifted only after the close has completed.
            await CloseAsync();
            Level.PauseGame(false);
        }
    }
}
