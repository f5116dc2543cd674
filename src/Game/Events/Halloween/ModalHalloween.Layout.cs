/*
 * Lays out the Halloween window and supplies a sample state for it. Build makes the card, the
 * streak bar and the scrolling list, then hands the parts over as a UIView. That has to happen
 * before the presenter's Initialize, which uses View to link buttons and set the streak.
 */
namespace Tavolix.Events;

public static partial class ModalHalloweenContext
{
    /// <summary>
    /// Both are ids of texts, not amounts.
    /// </summary>
    const int Title = 1310, PointsForNextWin = 3000;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required Button BtnClose { get; init; }
        public required Button BtnInfo { get; init; }
        public required HalloweenStreakBar StreakBar { get; init; }
        public required HalloweenMain HalloweenMain { get; init; }
    }

    [Template(nameof(ModalHalloween))]
    static ModalHalloween Build()
    {
        const float listHeight = 970;
        var window = Kit.Modal<ModalHalloween>(980, 1720, Title, out var card, HalloweenLook.Theme with { Header = "halloween/header" });
        var scene = Festival.Opening(card.At(0, -50));
        HalloweenLook.Bat(scene, 0.8f).At(60, 90);
        HalloweenLook.Bat(scene, 0.5f, "circle").At(350, 90);
        Festival.Host(card, "witch", -226, 0.8f);

        Kit.Text(card, PointsForNextWin, Look.Small with { Size = 38 }).Top(490);
        // The list is 8 lower than its field, 962 in 970.
        var list = Kit.List(Kit.Field(card, 900, listHeight).Bottom(40), 900, listHeight - 8, spacing: 0);
        // The streak bar gets no Drawer here, so OnShowInHome and OnHideInHome cannot be used on
        // it.
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            BtnClose = Kit.CloseButton(card),
            BtnInfo = Kit.InfoButton(card).TopRight(40, 366),
            StreakBar = HalloweenStreakBar.Build(card).Top(574),
            HalloweenMain = list.Content.Add(new HalloweenMain
            {
                slotTemplate = HalloweenElement.Build,
                ScrollRect = list,
                TextTimeEvent = Kit.Timer(card, width: 250).Top(410).Label(),
            }),
        };
        return window.SteppingAside();
    }

    [Sample(nameof(ModalHalloween))]
    static void Sample()
    {
        var save = HalloweenDataSave.Instance;
        // With three milestones done the sample is filling the fourth, and streak 2 puts the
        // marker on the middle one of the five steps.
        save.MilestoneCurrent = 3;
        save.CurrentPoint = 9;
        save.WinStreakCurrent = 2;
    }
}
