namespace Tavolix.Teams;

/// <summary>The look of Rura Roruvezu: an island by moonlight, with the fox as captain.</summary>
static class TreasureKit
{
    public const float Width = 1000, Inner = Width - 80, HeaderEnd = 420;
    const int Title = 4600;

    public static readonly Theme Theme = Theme.From(card: 0x1F8FA3, ribbon: 0xE0405A) with { Header = "treasure/header" };

    /// <summary>The event's card, with the captain standing on the island of its header.</summary>
    public static Shape Card(BasePopup popup, float height, string mood)
    {
        var card = Kit.Card(popup, Width, height, Title).At(0, -30);
        var header = card.Node.Find("Header")!;
        var captain = Kit.Area(header.Children[0], 0, 0).Bottom(-6, x: 90).Add<Puppet>();
        (captain.Figure, captain.Node.LocalScale) = ("captain", new(0.86f));
        captain.Play(mood, loop: true);
        popup.Add<TabBarLock>();
        return card;
    }

    /// <summary>Keeps the home pages from being swiped while a popup of the event is open.</summary>
    sealed class TabBarLock : Component
    {
        static readonly PerWorld<int> open = new(() => 0);

        protected override void OnEnabled()
        {
            open.Value++;
            UIMainMenuTab.DisableMainMenuTab?.Invoke();
        }

        // One popup opens the next before it has gone itself.
        protected override void OnDisabled()
        {
            if (--open.Value == 0) UIMainMenuTab.ActiveMainMenuTab?.Invoke();
        }
    }
}

/// <summary>A prize of up to three rewards, side by side.</summary>
public sealed record PrizeRow(Row Line, BonusItemUI[] Cells)
{
    public static PrizeRow Build(Place parent, float cell, float spacing)
    {
        var line = Kit.Row(parent, 3 * cell + 2 * spacing, cell, spacing);
        return new(line, [.. Enumerable.Range(0, 3).Select(_ => BonusItemUI.Build(line, cell))]);
    }

    public void Show(List<BonusItems> prize)
    {
        foreach (var (i, cell) in Cells.Index())
        {
            cell.Node.IsActive = i < prize.Count;
            if (i < prize.Count) cell.SetItemData(prize[i]);
        }
    }
}
