/*
 * Builds the offer window with two alternative contents on one card: a single special offer, or a
 * column of regular packs. Build creates both, and the presenter then calls SetShopState to choose
 * which one is seen.
 */
namespace Tavolix.UiMenus;

public static partial class ModalOfferContext
{
    const int Title = 1106;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required IReadOnlyList<Button> CloseBtn { get; init; }
        public required IReadOnlyList<UIShopPack> SpecialOffer { get; init; }
        public required IReadOnlyList<UIShopPack> UIShopPacks { get; init; }
        /// <summary>Holds the regular packs.</summary>
        public required Node Regular { get; init; }

        /// <summary>
        /// None shows the regular packs and hides the special one, while starterpack does the
        /// reverse. Another package can be shown alone only if SpecialOffer has a pack for it.
        /// </summary>
        public void SetShopState(PackageName specialOfferPackage)
        {
            Regular.IsActive = specialOfferPackage == PackageName.None;
            foreach (var pack in SpecialOffer) pack.Node.IsActive = pack.PackageName == specialOfferPackage;
        }
    }

    [Template(nameof(ModalOffer))]
    static ModalOffer Build()
    {
        var window = Kit.Window<ModalOffer>();
        var card = Kit.Card(window, 960, OfferCard.Height + 120, Title);
        var special = Kit.Area(card, OfferCard.Width, OfferCard.Height).Bottom(20);
        var starter = OfferCard.Build(special, "chest-open");
        // Stands in the same place as the special offer, with the same height and bottom margin,
        // which works because SetShopState never shows both.
        var regular = Kit.Column(card, ShopPacks.Width, OfferCard.Height, 40).Bottom(20);
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            CloseBtn = [Kit.CloseButton(card)],
            SpecialOffer = [ShopPacks.Complete(special, PackageName.starterpack, starter.Buy, starter.Name, starter.Items, isPopup: true)],
            UIShopPacks = [.. new[] { PackageName.bigbundle, PackageName.greatbundle }.Select(name => ShopPacks.Pack(regular, name, isPopup: true))],
            Regular = regular.Node,
        };
        return window;
    }
}
