/*
 * Shows the festival's exchange in a window of its own, with the same MoonCakeExchangeGiftTab that
 * fills a tab of ModalMoonCake. The offers look after their own clicks and updates, so the
 * presenter has only the closing to do, by either of two buttons.
 */
namespace Tavolix.Events;

/// <summary>The exchange alone, at the rabbit's stall. The plus of the cake counter opens it.</summary>
public sealed class ModalMoonCakeShop : Modal<ModalMoonCakeShopContext.UIPresenter>;

public static class ModalMoonCakeShopContext
{
    const int Title = 3201;

    public sealed class UIModel : IAModel;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required Button ButtonClose1 { get; init; }
        /// <summary>The area around the card.</summary>
        public required Button ButtonClose2 { get; init; }
    }

    public sealed class UIPresenter() : CloseOnlyPresenter<UIModel, UIView>(static view => [view.ButtonClose1, view.ButtonClose2]);

    [Template(nameof(ModalMoonCakeShop))]
    static ModalMoonCakeShop Build()
    {
        var window = Kit.Window<ModalMoonCakeShop>(MoonCakeLook.Theme with { Header = "mooncake/stall" });
        var around = Kit.Around(window);
        var card = Kit.Card(window, 980, 1740, Title).At(0, -44);
        MoonCakeLook.Enliven(card, rabbitX: 0);
        // The counter must not open the shop from here, since this window is the shop.
        UIMoonCakeResource.Build(card, opensShop: false).TopRight(70, 404);
        // The tab takes its list's size from this area, 900 by 1192, which is 8 lower than the
        // field around it.
        MoonCakeExchangeGiftTab.Build(Kit.Area(Kit.Field(card, 900, 1200).Bottom(40), 900, 1192));
        window.UIPresenter.View = new() { MainView = window.CanvasGroup, ButtonClose1 = Kit.CloseButton(card), ButtonClose2 = around };
        return window;
    }
}
