namespace Tavolix.Server;

/// <summary>The popup that explains the weekly contest.</summary>
static class WeeklyRules
{
    const int Title = 4240;

    static readonly (string Icon, int Text)[] rules = [("star", 4242), ("team", 4243), ("podium", 4244), ("chest-open", 4245)];

    [Template(nameof(PopupSystemWeeklyInfo))]
    static PopupSystemWeeklyInfo Build()
    {
        var popup = Kit.Popup<PopupSystemWeeklyInfo>();
        var card = Kit.Card(popup, 940, 1200, Title);
        var lines = Kit.Column(card, 840, 860).Top(110);
        foreach (var (icon, text) in rules)
        {
            var line = Kit.Field(lines, 840, 200);
            Kit.Icon(line, icon, 140).Left(30);
            Kit.Text(line, text).Leftwards().Fill(new Edges(200, 14, 30, 14));
        }
        Kit.Button(card, Look.Go, Words.GotIt, width: 440).Bottom(50).SetOnClickDestination(popup.Close);
        Kit.CloseButton(card).SetOnClickDestination(popup.Close);
        return popup;
    }
}
