/*
 * Draws the list of months as podium cards, with a heading line between this month and the earlier
 * ones. Build lays out a card's nodes once, and InitData then fills them from a MasterMonth.
 * Position in Best alone decides who stands where: the first entry is the winner, and entries
 * after the third are ignored. A cell can be filled again, so InitData sets whatever differs
 * between months.
 */
namespace Tavolix.Server;

/// <param name="Day">Any day of the month.</param>
public sealed record MasterMonth(DateTime Day, List<LeaderboardUserData> Best, bool IsCurrent = false);

/// <summary>One month's podium.</summary>
public sealed class MasterPassCell : SlotBase<MasterMonth>
{
    public const float Height = 520;
    /// <summary>
    /// Text id of the first month; the other eleven must follow it in calendar order.
    /// </summary>
    const int January = 4220;
    const string Nobody = "---";

    static readonly Theme running = Theme.From(card: 0x2F7FC9, ribbon: 0xE8452F), past = Theme.From(card: 0x6B4A9E, ribbon: 0x9A6FD0);

    public required Shape Card { get; init; }
    public required Shape Ribbon { get; init; }
    public required Label monthText { get; init; }
    public required PodiumPlace[] Places { get; init; }

    public static MasterPassCell Build(Node parent)
    {
        var cell = Kit.Area(parent, RowKit.RowWidth, Height);
        var card = Kit.Body(cell, RowKit.RowWidth, Height - 44, past.Card).Bottom(0);
        Kit.Icon(card, "leaderboards/sparkles").NativeSize().Top(20);
        var ribbon = Kit.Body(cell, 640, 88, past.Ribbon).Top(14);
        var floor = Kit.Area(card, 0, 0).Bottom(26);
        // The steps come out 156, 124 and 92 high, so the winner's place is 156 + 56 + 136 = 348
        // tall and must fit the card's 476.
        PodiumPlace[] places = [.. Enumerable.Range(0, 3).Select(index => PodiumPlace.Build(floor, index, lowest: 92, portrait: 136))];
        // No prizes stand on these steps, so the score has their middle.
        foreach (var place in places) place.lblScore.Size(150, 66).At(10, -4).Style = Look.Amount with { Size = 50 };
        return cell.Add(new MasterPassCell
        {
            Card = card,
            Ribbon = ribbon,
            monthText = Kit.Text(ribbon, "", Look.Number).Size(460, 64).At(0, 12),
            Places = places,
        });
    }

    public override void InitData(MasterMonth data)
    {
        base.InitData(data);
        var theme = data.IsCurrent ? running : past;
        Card.Style = theme.Card with { Form = new RoundForm(44), OutlineWidth = 7 };
        Ribbon.Style = theme.Ribbon;
        // December gives 4220 + 12 - 1 = 4231.
        monthText.Text = $"{Kit.Text(January + data.Day.Month - 1)} {data.Day.Year}";
        SetTopThreeData(data.Best);
    }

    void SetTopThreeData(List<LeaderboardUserData> users)
    {
        foreach (var (index, place) in Places.Index())
        {
            // Null when the month has fewer than three players; that step is then emptied, which
            // also clears an earlier month's player.
            var user = users.ElementAtOrDefault(index);
            place.IsTaken = user is not null;
            place.lblScore.Text = user is null ? Nobody : $"{user.score}";
            // The glow may keep its old state, since it lies inside the figure that IsTaken has
            // just hidden.
            if (user is null) continue;
            // A monthly row's info names its month, not its looks.
            place.Player.Show(user.userId, user.userName, info: "", (user.avatarId, user.avatarFrameId, user.badgeId, user.effectNameId));
            place.highlightObj.IsActive = PlayerView.IsPlayer(user.userId);
        }
    }
}

/// <summary>The line between this month and the earlier ones.</summary>
sealed class MasterHeading : SlotBase<MasterMonth>
{
    const int PreviousMonths = 1430;

    /// <summary>The entry in the list of months that is shown as this line.</summary>
    public static readonly MasterMonth Mark = new(default, []);

    public static MasterHeading Build(Node parent)
    {
        var line = Kit.Area(parent, RowKit.RowWidth, 70);
        Kit.Text(line, PreviousMonths, RowKit.OnWall).Bottom(0);
        return line.Add<MasterHeading>();
    }
}
