/*
 * Builds the shop window once as a template: a card with a list that holds one pack for each entry
 * of packages, in the order of that array. Prices and rewards are not set here, since the
 * presenter calls Init on the packs when the window is initialized.
 */
namespace Tavolix.UiMenus;

public static partial class ModalShopContext
{
    const int Title = 1100;

    /// <summary>Coins first: they are what most come for.</summary>
    static readonly PackageName[] packages =
    [
        PackageName.coin1, PackageName.coin2, PackageName.starterpack, PackageName.coin3, PackageName.bigbundle, PackageName.coin4,
        PackageName.greatbundle, PackageName.coin5, PackageName.ultrabundle, PackageName.coin6, PackageName.superiorbundle, PackageName.coin7,
        PackageName.legendarybundle,
    ];

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required Button CloseBtn { get; init; }
        /// <summary>
        /// Follows the order of packages. To sell another package in this window, add its name
        /// there, and both the row and its Init follow.
        /// </summary>
        public required IReadOnlyList<UIShopPack> UIShopPacks { get; init; }
    }

    [Template(nameof(ModalShop))]
    static ModalShop Build()
    {
        var window = Kit.Modal<ModalShop>(980, 1560, Title, out var card);
        card.At(0, -60);
        var list = Kit.List(card, 920, 1420).Top(100);
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            UIShopPacks = [.. packages.Select(package => ShopPacks.Pack(list.Content, package))],
            CloseBtn = Kit.CloseButton(card),
        };
        return window;
    }
}
