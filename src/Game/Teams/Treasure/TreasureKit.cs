namespace Tavolix.Teams;

/// <summary>The look of Rura Roruvezu: an island by moonlight, with the fox as captain.</summary>
static class TreasureKit
{
    public const float Width = 1000, Inner = Width - 80, HeaderEnd = 420;
    const int Title = 1312;

    public static readonly Theme Theme = Theme.From(card: 0x1F8FA3, ribbon: 0xE0405A) with { Header = "treasure/header" };

    /// <summary>The event's card, with the captain standing on the island of its header.</summary>
    public static Shape Card(BasePopup popup, float height, string mood)
    {
        var card = Kit.Card(popup, Width, height, Title).At(0, -30);
        Kit.Host(Festival.Opening(card), "captain", mood, 0.86f).Bottom(-6, x: 90);
        popup.Add<TabBarLock>();
        return card;
    }
}
