/*
 * Builds the window of the practice purchase and hands its labels and buttons to the presenter as
 * its View. The name and price are built empty, and the presenter fills them when the window
 * opens.
 */
namespace Tavolix.UiMenus;

public static partial class ModalPracticeStoreContext
{
    public sealed class UIView : IAView
    {
        public required Label TxtName { get; init; }
        public required Label TxtPrice { get; init; }
        public required Button BtnBuy { get; init; }
        public required Button BtnCancel { get; init; }
    }

    /// <summary>
    /// Opens the window through PracticeStore.Buy, so that it gets its package, price and answer as
    /// a purchase gives them; shopPackages must hold at least one package.
    /// </summary>
    [Sample(nameof(ModalPracticeStore))]
    static void Sample() => new PracticeStore().Buy(ShopGlobalConfig.Instance.shopPackages[0].packageId, static _ => { }, static () => { });

    [Template(nameof(ModalPracticeStore))]
    static ModalPracticeStore Build()
    {
        var window = Kit.Modal<ModalPracticeStore>(900, 770, title: 1013, out var card);
        var field = Kit.Field(card, 780, 300).Top(120);
        Kit.Text(card, 1119, Look.SmallText).Top(455);
        window.UIPresenter.View = new()
        {
            TxtName = Kit.Text(field, "", Look.Text with { Size = 60 }).Top(50),
            TxtPrice = Kit.Text(field, "", Look.Amount with { Size = 84 }).Bottom(40),
            BtnCancel = Kit.Button(card, Look.Quiet, 1003).BottomLeft(60, 60).OnEscape(),
            BtnBuy = Kit.Button(card, Look.Go, 1013).BottomRight(60, 60),
        };
        return window;
    }
}
