/*
 * Builds the ladder popup and its milestone cells, while the other part of the class moves what is
 * built here. Build lays the sky, the scroll view, the marker and the blocker into a card and
 * hands them to the component as its required members. BuildCells runs later, from OnCreated, when
 * it sizes the scroll content and stands one cell per milestone on the foot. Sample sets up a
 * saved week to show the popup with.
 */
using R3;

namespace Tavolix.Events;

/// <summary>The popup that holds the ladder screen.</summary>
public sealed class PopupSystemDavovuzOrad : PopupSystem<PopupSystemDavovuzOrad>;

public sealed partial class PopupDavovuzOradDetail
{
    public const int Title = 1306;
    public const float Width = 960;
    const float ViewHeight = 1490, Ground = 190, AboveTheTop = 560;

    public static readonly Theme Colors = Theme.From(card: 0x4FA9EC, ribbon: 0xF2588F);

    void BuildCells()
    {
        int count = Ladder.Milestones.Count;
        // The floor at ViewHeight keeps the scroll range, from which the sky's shift is worked
        // out, from going below zero: without milestones the sum is 190 + 560 = 750, which becomes
        // 1490.
        scrollRect.Content.Rect.Height = Math.Max(Ground + count * DavovuzOradCellUI.Height + AboveTheTop, ViewHeight);
        for (int index = 0; index < count; index++)
        {
            // Places the cell by its centre: cell 0 reaches from the foot to one cell height, cell
            // 1 from there to two.
            var cell = DavovuzOradCellUI.Build(Foot, index).At(0, (index + 0.5f) * DavovuzOradCellUI.Height);
            // A milestone's medal covers the start of the next one's track.
            cell.Node.SiblingIndex = 0;
            cell.btnClaim.SetOnClickDestination(() => ClaimAction(cell)).RegisterTo(Life);
            // A cell's place in the list has to equal its milestone's index, since Climb and
            // PlaceMarker look cells up by it.
            davovuzOradCellUIs.Add(cell);
        }
        // Set after the loop, so the rainbow comes before the cells in sibling order.
        Kit.Icon(Foot, "davovuz/rainbow").NativeSize().At(0, count * DavovuzOradCellUI.Height + 170).Node.SiblingIndex = 0;
    }

    [Sample(nameof(PopupSystemDavovuzOrad))]
    static async Task Sample()
    {
        await Wait.Until(static () => Ladder.IsInitialize);
        // Makes cells 0 and 1 finished, with only the prize of cell 0 claimed. Equal curPoint and
        // lastPoint mean no new points.
        Week.id = 2;
        Week.curPoint = 4;
        Week.lastPoint = 4;
        Week.claimIDs = [0];
    }

    [Template(nameof(PopupSystemDavovuzOrad))]
    static PopupSystemDavovuzOrad Build()
    {
        const float radius = 52;
        var popup = Kit.Popup<PopupSystemDavovuzOrad>(Colors);
        popup.Add<TabBarLock>();
        var card = Kit.Card(popup, Width + 40, ViewHeight + 150, Title).At(0, -40);
        var view = Kit.Area(card, Width, ViewHeight).Top(20).Add(new Clip { Radius = radius });
        var sky = Kit.Icon(view, "davovuz/sky").NativeSize().Bottom(0);
        var scroll = Kit.List(view, Width, ViewHeight);
        // The cells are placed by hand, so the list's own column layout is switched off; it would
        // move them.
        scroll.Content.Get<Column>()!.IsEnabled = scroll.Elastic = false;
        Kit.Icon(scroll.Content, "davovuz/meadow").NativeSize().Bottom(0);
        // Has no size and sits 190 above the content's bottom. Cells and marker count their
        // heights from it, so both use one scale.
        var foot = Kit.Area(scroll.Content, 0, 0).Bottom(Ground);
        Kit.Icon(foot, "davovuz/post").NativeSize().At(DavovuzOradCellUI.TrackX, -6);
        var marker = Kit.Area(foot, 0, 0).Named("Marker");
        var points = Kit.Icon(marker, "davovuz/pointer").NativeSize().At(DavovuzOradCellUI.TrackX - 104, 0);
        // Added after the scroll view, so it lies over it and can catch the pointer while active.
        var blocker = Kit.Area(view, Width, ViewHeight).Named("Blocker").Add(new ColorRect { Color = default });
        Kit.Body(card, Width, ViewHeight, new() { Form = new RoundForm(radius), Top = default, Bottom = default, Outline = Look.Outline }).Top(20);
        card.Node.Find("Ribbon")!.ToFront();

        popup.Node.Add(new PopupDavovuzOradDetail
        {
            scrollRect = scroll,
            Sky = sky.Node,
            Foot = foot,
            moveTrans = marker,
            lblMovePoint = Kit.Text(points, "", Look.Number with { Size = 40 }).Size(62, 54).At(-10, 2),
            CharacterControl = DavovuzOradCharacterControl.Build(marker).At(DavovuzOradCellUI.LandingX - 10, 0),
            blockScrollObj = blocker.Node,
            lblTime = Kit.Timer(card, width: 260).Top(64).Label(),
            lblHint = Kit.Text(card, "", Look.Number with { Size = 42 }).Size(790, 96).BottomLeft(150, 22),
        });
        Kit.InfoButton(card, 92).BottomLeft(40, 26).Named("Info")
            .SetOnClickDestination(static () => { HomePopupController.Open<PopupSystemDavovuzOradInfo>(); });
        Kit.CloseButton(card).SetOnClickDestination(popup.Close);
        return popup;
    }
}
