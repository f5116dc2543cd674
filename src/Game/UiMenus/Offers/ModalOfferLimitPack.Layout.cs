/*
 * Builds the four limited offer windows from one generic method, with only the window type and the
 * picture differing. Build also gives the model its offer, which must be there before Initialize
 * looks up the package. Texts, price and items stay blank until the presenter fills them.
 */
namespace Tavolix.UiMenus;

public static partial class ModalOfferLimitPackContext
{
    const int Title = 1106;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required Label TextName { get; init; }
        public required Label TextTimeOffer { get; init; }
        /// <summary>
        /// The label of ButtonPurchase itself, so the price is written on the buy button.
        /// </summary>
        public required Label TextPrice { get; init; }
        public required IReadOnlyList<UIItemInfo> UIItemInfoArray { get; init; }
        public required Button ButtonPurchase { get; init; }
        public required Button ButtonClose1 { get; init; }
        /// <summary>All around the card.</summary>
        public required Button ButtonClose2 { get; init; }
    }

    /// <summary>
    /// The template name comes from nameof, so it follows a renamed class. A fifth window needs its
    /// own line here and its own class.
    /// </summary>
    [Template(nameof(ModalOfferLimitPack1))] static ModalOfferLimitPack1 BuildFirst() => Build<ModalOfferLimitPack1>("gift");
    [Template(nameof(ModalOfferLimitPack2))] static ModalOfferLimitPack2 BuildSecond() => Build<ModalOfferLimitPack2>("chest-closed");
    [Template(nameof(ModalOfferLimitPack3))] static ModalOfferLimitPack3 BuildThird() => Build<ModalOfferLimitPack3>("coins-pile-6");
    [Template(nameof(ModalOfferLimitPack4))] static ModalOfferLimitPack4 BuildFourth() => Build<ModalOfferLimitPack4>("coins-pile-7");

    static T Build<T>(string picture) where T : ModalOfferLimitPack, new()
    {
        var window = Kit.Window<T>();
        var around = Kit.Around(window);
        var card = Kit.Card(window, 960, OfferCard.Height + 120, Title);
        var offer = OfferCard.Build(Kit.Area(card, OfferCard.Width, OfferCard.Height).Bottom(20), picture);
        // The configuration names its window by class name: ModalOfferLimitPack2 takes the first
        // offer whose OfferModal is "ModalOfferLimitPack2". Renaming a class therefore requires
        // the same change in the configuration. Without a match an empty offer stands in, so Offer
        // is not null.
        window.UIPresenter.Model.Offer = Array.Find(OfferGlobalConfig.Instance.Offers, one => one.OfferModal == typeof(T).Name) ?? new();
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            TextName = offer.Name,
            TextTimeOffer = Kit.Timer(card, width: 320).Top(530).Label(),
            TextPrice = offer.Buy.Label(),
            UIItemInfoArray = offer.Items,
            ButtonPurchase = offer.Buy,
            ButtonClose1 = Kit.CloseButton(card),
            ButtonClose2 = around,
        };
        return window;
    }
}
