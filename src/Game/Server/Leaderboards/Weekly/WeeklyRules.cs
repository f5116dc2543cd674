/*
 * Builds the popup from a fixed table that pairs each picture with a text number; the order of the
 * entries is the order of the rules on the card.
 */
namespace Tavolix.Server;

/// <summary>The popup that explains the weekly contest.</summary>
static class WeeklyRules
{
    const int Title = 4240;

    static readonly (string Icon, int Text)[] rules = [("star", 4242), ("team", 4243), ("podium", 4244), ("chest-open", 4245)];

    /// <summary>
    /// Registered under the name of the popup type that InfoAction opens.
    /// </summary>
    [Template(nameof(PopupSystemWeeklyInfo))]
    static PopupSystemWeeklyInfo Build()
    {
        var popup = Kit.Popup<PopupSystemWeeklyInfo>();
        var card = Kit.Card(popup, 940, 1200, Title);
        var list = new RuleList(card, top: 110, 840, 200) { PictureWidth = 170, IsSunken = true };
        foreach (var (icon, text) in rules) Kit.Icon(list.Add(text), icon, 140);
        list.GotIt().SetOnClickDestination(popup.Close);
        Kit.CloseButton(card).SetOnClickDestination(popup.Close);
        return popup;
    }
}
