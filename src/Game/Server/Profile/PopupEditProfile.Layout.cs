/*
 * Builds the panel of the profile's editor inside a card: head, name input, tabs with a grid each,
 * save button and two message boxes. Build creates the nodes first and adds the component last,
 * handing it the parts that the rest of the class works with. The properties are required, so a
 * part that is forgotten here does not compile.
 */
namespace Tavolix.Server;

public sealed partial class PopupEditProfile
{
    /// <summary>
    /// Numbers of texts: the button's, the input's hint and the titles of the four tabs.
    /// </summary>
    const int Save = 1014, NameHint = 1152, Avatar = 1153, Frame = 1154, Badge = 1155, Effect = 4024;
    /// <summary>More than a name may have, so that whoever types too many is told so.</summary>
    const int MostTyped = 24;

    public required UserAvatarFrame userAvatarFrame { get; init; }
    public required UserNameEffect userNameEffect { get; init; }
    public required TextInput inputName { get; init; }
    public required Label lblID { get; init; }
    public required Pages Tabs { get; init; }
    /// <summary>Where each tab's cells stand.</summary>
    public required Grid[] Shelves { get; init; }
    public required Button btnSave { get; init; }
    public required Node alertLine { get; init; }
    public required Label lblAlert { get; init; }
    public required Node gameObjectHowToCollect { get; init; }
    public required Label txtHowToCollect { get; init; }
    public required Button btnCloseHowToCollect { get; init; }

    public static PopupEditProfile Build(Place card)
    {
        var panel = Kit.Area(card, 0, 0).Fill().Named(nameof(PopupEditProfile));
        var head = ProfileCard.BuildHead(panel, out var portrait).Top(100);
        var input = Kit.Input(head, 514, NameHint, MostTyped, height: 100).TopLeft(316, 126);
        Kit.Icon(input, "edit", 72).TopRight(-16, -26);
        var tabs = Kit.Pages(panel, ProfileCard.Width, 750, tabHeight: 96).Top(430);
        var save = Kit.Button(panel, Look.Go, Save, width: 400).BottomRight(50, 56).Named("Save");

        // Both lie between the shelves and the buttons.
        var hint = Kit.Body(panel, 780, 104, Look.Counter, blocksPointer: true).Top(1164).Hidden();
        Kit.Icon(hint, "lock", 76).Left(24);
        // It covers the heights 1146 to 1270 and the hint 1164 to 1268, so the two would overlap
        // if shown together. Unlike the hint, it is not told to block the pointer.
        var alert = Kit.Body(panel, 820, 124, Look.Counter).Top(1146).Hidden();
        return panel.Add(new PopupEditProfile
        {
            userAvatarFrame = portrait,
            userNameEffect = UserNameEffect.Build(head, 510, 62).TopLeft(316, 28),
            inputName = input,
            lblID = Kit.Text(head, "", Look.SmallText).Leftwards().Size(490, 50).TopLeft(336, 238),
            Tabs = tabs,
            Shelves = [Shelf(tabs, Avatar, 186, 186), Shelf(tabs, Frame, 186, 186), Shelf(tabs, Badge, 254, 254), Shelf(tabs, Effect, 388, 186)],
            btnSave = save,
            alertLine = alert.Node,
            lblAlert = Kit.Text(alert, "", Look.Small).Fill(new Edges(56, 15)),
            gameObjectHowToCollect = hint.Node,
            txtHowToCollect = Kit.Text(hint, "", Look.Small).Fill(new Edges(110, 8)),
            btnCloseHowToCollect = Kit.IconButton(hint, Look.Warning, "close", 68).Right(20),
        });
    }

    /// <summary>
    /// Adds a tab and returns the grid in its list. The calls in Build run in written order, so
    /// Shelves[0] belongs to Avatar and Shelves[3] to Effect.
    /// </summary>
    static Grid Shelf(Pages tabs, int title, float cellWidth, float cellHeight)
    {
        const float spacing = 14, height = 634;
        var field = Kit.Field(tabs.Add(title), 0, 0).Fill();
        var shelf = Kit.Grid(Kit.List(field, ProfileCard.Width, height - 6).Content, ProfileCard.Width - 40, 0, cell: 0, spacing);
        // Set afterwards, as cells may be oblong and the factory takes a single number. With gaps
        // of 14, four cells of 186 take 786 across, three of 254 or two of 388 take 790.
        shelf.Cell = new(cellWidth, cellHeight);
        shelf.Fits = true;
        return shelf;
    }
}
