/*
 * Builds the hunt's rules popup: a card with three illustrated rules, which closes through either
 * the rules' GotIt button or the card's close button.
 */
namespace Tavolix.Teams;

/// <summary>The rules of Rura Roruvezu.</summary>
static class PopupTeamTreasureInfo
{
    const int Points = 4602, Chests = 4603, Prizes = 4604;

    [Template(nameof(PopupSystemTeamTreasureInfo))]
    static PopupSystemTeamTreasureInfo Build()
    {
        var popup = Kit.Popup<PopupSystemTeamTreasureInfo>(TreasureKit.Theme);
        var card = TreasureKit.Card(popup, 1370, "thinking");
        var rules = new RuleList(card, TreasureKit.HeaderEnd + 30, TreasureKit.Inner, 210) { TextStyle = Look.Text with { Size = 38 } };
        Kit.Icon(rules.Add(Points), "star", 160);
        // This rule and the next take their thresholds, 20 and 10 points, from the manager's
        // constants, so a change there also changes what is shown here.
        Kit.Icon(rules.Add(Chests, TeamTreasureManager.PointsForChest), "treasure/chest-3", 160);
        Kit.Icon(rules.Add(Prizes, TeamTreasureManager.PointsForPrize), "medal-1", 160);
        rules.GotIt().SetOnClickDestination(popup.Close);
        Kit.CloseButton(card).SetOnClickDestination(popup.Close);
        return popup;
    }
}
