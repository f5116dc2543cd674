/*
 * Fills a grid with one LogocellUI for each logo whose id is above 0. Open highlights the current
 * logo and returns the picker, so that the caller can subscribe to OnSelectTeamLogo. A tap moves
 * the highlight and then raises that event.
 */
namespace Tavolix.Teams;

/// <summary>All logos to choose from. A tap reports the choice at once, and the picker stays open.</summary>
public sealed class PopupChooseLogoUI : Component
{
    const int Title = 4427;

    public required IReadOnlyList<LogocellUI> logocellUIs { get; init; }

    public event Action<SpriteByIDModel>? OnSelectTeamLogo;

    public static PopupChooseLogoUI Open(int logoID)
    {
        var picker = HomePopupController.Open<PopupSystemChooseLogo>().Get<PopupChooseLogoUI>()!;
        picker.ShowPopupChooseLogo(logoID);
        return picker;
    }

    /// <summary>Highlights that logo.</summary>
    public void ShowPopupChooseLogo(int logoID)
    {
        // Sets all cells, so the former highlight goes out in the same pass. An id without a cell
        // leaves none highlighted.
        foreach (var cell in logocellUIs) cell.highLighObj.IsActive = cell.Logo.id == logoID;
    }

    protected override void OnCreated()
    {
        // The loop variable is new in each round, so each handler keeps its own cell.
        foreach (var cell in logocellUIs) cell.Button.Clicked += () => OnChooseLogoCell(cell);
    }

    void OnChooseLogoCell(LogocellUI cell)
    {
        ShowPopupChooseLogo(cell.Logo.id);
        OnSelectTeamLogo?.Invoke(cell.Logo);
    }

    [Sample(nameof(PopupSystemChooseLogo))]
    static void Sample() => Open(6);

    [Template(nameof(PopupSystemChooseLogo))]
    static PopupSystemChooseLogo Build()
    {
        var popup = Kit.Popup<PopupSystemChooseLogo>();
        var card = Kit.Card(popup, 960, 1000, Title);
        var grid = Kit.Grid(Kit.Field(card, 880, 670).Top(110), 840, 626, cell: 196, spacing: 18);
        popup.Node.Add(new PopupChooseLogoUI
        {
            logocellUIs = [.. TeamLogos.Table.spriteByIDModels.Where(logo => logo.id > 0).Select(logo => LogocellUI.Build(grid, logo))],
        });
        // Confirming just closes the popup, exactly as the close button does, because the choice
        // was already reported on the tap.
        Kit.Button(card, Look.Go, Words.Ok, height: 130).Bottom(50).SetOnClickDestination(popup.Close);
        Kit.CloseButton(card).SetOnClickDestination(popup.Close);
        return popup;
    }
}

/// <summary>
/// One tile of the grid. highLighObj is a second, chosen-looking tile with a tick laid on the
/// first; it starts hidden, and the picker switches it on and off.
/// </summary>
public sealed record LogocellUI(SpriteByIDModel Logo, Button Button, Node highLighObj)
{
    public static LogocellUI Build(Place grid, SpriteByIDModel logo)
    {
        var tile = Kit.ListItem(grid, 196, 196).Named($"Logo{logo.id}");
        var highlight = Kit.ListItem(tile, 196, 196, isChosen: true).Hidden();
        Kit.Icon(tile, logo.spr, 160);
        Kit.Icon(highlight, "tick", 56).TopRight(-10, -10);
        tile.BlocksPointer = true;
        tile.Add<ClickFeel>();
        return new(logo, tile.Add<Button>(), highlight.Node);
    }
}
