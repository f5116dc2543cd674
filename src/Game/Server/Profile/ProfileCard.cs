/*
 * Builds the layout that the players' cards share and fills its numbers. Build makes one tile per
 * entry of the counters table, and ShowNumbers reads the same table to fill them, so Counters[i]
 * always belongs to counters[i]. Level and counters show a dash until ShowNumbers runs. Portrait,
 * name and id are left for the caller to fill.
 */
namespace Tavolix.Server;

/// <summary>The parts that every player's card has: portrait, name, id, level and six counters.</summary>
public sealed class ProfileCard
{
    public const float Width = 860, HeadHeight = 310, CountersHeight = 560;
    const string Unknown = "–";

    /// <summary>
    /// The order here is the order in the grid. The cells are sized for three columns and two rows,
    /// so a seventh entry would need a new layout.
    /// </summary>
    static readonly (int Title, string Icon, Func<UserProfileDataSave, int> Count)[] counters =
    [
        (1157, "star", profile => profile.FirstTryWin),
        (1158, "gift", profile => profile.HelpSend),
        (1159, "heart", profile => profile.HelpRevive),
        (4022, "coins-pile-2", profile => profile.TotalCoinEarn),
        (4025, "event-vur-ida", profile => profile.VurIdaWin),
        (4023, "event-capybara", profile => profile.LiftNServerClaim),
    ];

    public required UserAvatarFrame Portrait { get; init; }
    public required UserNameEffect Name { get; init; }
    public required Label Id { get; init; }
    public required Label LevelNumber { get; init; }
    /// <summary>Row by row.</summary>
    public required Label[] Counters { get; init; }

    /// <param name="countersTop">What lies between the head and the counters is the caller's.</param>
    public static ProfileCard Build(Place parent, float top, float countersTop)
    {
        var head = BuildHead(parent, out var portrait).Top(top);
        var level = Kit.Body(head, 330, 80, Look.DarkWell).TopLeft(316, 192);
        Kit.Text(level, Words.Level, Look.Small).Size(150, 60).Left(26);
        var grid = Kit.Grid(parent, Width, CountersHeight, cell: 0).Top(countersTop);
        // With a width of 860 and a height of 560 a cell is about 273.2 by 270. The 0.1 keeps
        // three cells and their gaps just under the full width, so that rounding cannot push the
        // third into the next row.
        grid.Cell = new((Width - 40) / 3 - 0.1f, (CountersHeight - 20) / 2);
        return new()
        {
            Portrait = portrait,
            Name = UserNameEffect.Build(head, 510, 62).TopLeft(316, 36),
            Id = Kit.Text(head, "", Look.SmallText).Literal().Leftwards().Size(510, 50).TopLeft(320, 126),
            LevelNumber = Kit.Text(level, Unknown, Look.Number with { Size = 52, Color = Look.Reward.Top }).Size(130, 70).Right(22),
            Counters = [.. counters.Select(counter => BuildCounter(grid, counter.Title, counter.Icon))],
        };
    }

    /// <summary>A field with the portrait on its left.</summary>
    public static Shape BuildHead(Place parent, out UserAvatarFrame portrait)
    {
        // The portrait ends at 30 + 256 = 286, so what a caller adds beside it has to start
        // further right, as Build does at 316.
        var head = Kit.Field(parent, Width, HeadHeight);
        portrait = UserAvatarFrame.Build(head, 256).Left(30);
        return head;
    }

    /// <summary>
    /// Level and counters are replaced together, so a card that is used again keeps no number of
    /// the profile before.
    /// </summary>
    public void ShowNumbers(UserProfileDataSave profile)
    {
        LevelNumber.Text = $"{profile.Level.Value}";
        foreach (var (i, label) in Counters.Index()) label.Text = $"{counters[i].Count(profile)}";
    }

    static Label BuildCounter(Grid grid, int title, string icon)
    {
        var tile = Kit.ListItem(grid, grid.Cell.X, grid.Cell.Y);
        Kit.Icon(tile, icon, 104).Top(18);
        Kit.Text(tile, title, Look.SmallText with { Size = 28, LineSpacing = 0.85f }).Size(grid.Cell.X - 30, 72).Bottom(10);
        var count = Kit.Text(tile, Unknown, Look.Amount with { Size = 52 }).Size(grid.Cell.X - 30, 72).Top(120).OneLine();
        return count;
    }
}
