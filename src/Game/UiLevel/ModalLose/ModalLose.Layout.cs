/*
 * Lays out the window for a clock that has run out: the shared rescue view, a carousel of packages
 * below it and a hint under both. The area around the card carries the ModalLoseBGTrigger, which
 * gets the window's canvas group and so fades all that the group holds. Bundles returns a finished
 * carousel, but its packs and time labels are only filled when the presenter calls Init.
 */
namespace Tavolix.UiLevel;

public static partial class ModalLoseContext
{
    const int OutOfTime = 1055, HoldToLook = 1056;

    [Template(nameof(ModalLose))]
    static ModalLose Build()
    {
        const float height = 640, middle = -20;
        var window = Kit.Window<ModalLose>();
        var around = Kit.Dim(window).Named("Around");
        around.Color = default;
        around.Node.Add(new ModalLoseBGTrigger { CanvasGroup = window.CanvasGroup });
        var view = RescueView.Build(window, OutOfTime, "chef", "sad", height, middle).Showing("clock");
        window.UIPresenter.View = view;
        view.ReasonTxt.Style = Look.Title with { Size = 130 };
        // The top of the carousel lies 40 below the card's lower edge: -20 - 320 - 40 = -380.
        window.UIPresenter.Bundles = Bundles(window, middle - height / 2 - 40);
        Kit.Text(window, HoldToLook, Look.Small).At(0, -866);
        return window;
    }

    static BundleCarousel Bundles(Place window, float top)
    {
        const float width = 920, height = ShopPacks.Height + 60;
        var view = Kit.Area(window, width, height).At(0, top - height / 2).Named("Bundles").Add<ScrollView>().Touchable();
        view.Horizontal = true;
        view.Vertical = false;
        // The gap makes up what a pack lacks to the view's width, so neighbours lie 920 apart,
        // which is one page. The factor 3 has to match the number of names below.
        var row = Kit.Row(view, width * 3, height, width - ShopPacks.Width).Left(0);
        view.Content = row.Node;
        PackageName[] names = [PackageName.revivepack, PackageName.bigbundle, PackageName.greatbundle];
        UIShopPack[] packs = [.. names.Select(name => ShopPacks.Pack(row, name))];
        return view.Node.Add(new BundleCarousel
        {
            BundlesScrollRect = view,
            ScrollRectDragCheck = view.Add<ScrollRectDragCheck>(),
            ShopPacks = packs,
            ReviveTimeForBundles = [.. packs.Select(pack => Kit.Timer(pack, width: 200).TopRight(34, 30).Label())],
        });
    }
}
