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
        var rules = Kit.Column(card, TreasureKit.Inner, 670).Top(TreasureKit.HeaderEnd + 30);
        Rule("star", Points);
        Rule("treasure/chest-3", Chests, TeamTreasureManager.PointsForChest);
        Rule("medal-1", Prizes, TeamTreasureManager.PointsForPrize);
        Kit.Button(card, Look.Go, Words.GotIt, width: 480).Bottom(56).SetOnClickDestination(popup.Close);
        Kit.CloseButton(card).SetOnClickDestination(popup.Close);
        return popup;

        void Rule(string icon, int textId, params object[] values)
        {
            var rule = Kit.ListItem(rules, TreasureKit.Inner, 210);
            Kit.Icon(rule, icon, 160).Left(28);
            Kit.Text(rule, textId, Look.Text with { Size = 38 }, values).Leftwards().Fill(new Edges(216, 16, 30, 16));
        }
    }
}
