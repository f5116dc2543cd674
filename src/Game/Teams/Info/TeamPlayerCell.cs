/*
 * Shows one member's avatar, name, place, level, help figure, and either the leader's crown or
 * when they were last seen. TeamInfoUI sorts the members and hands each over with a place;
 * InitData writes the texts and sets what is visible, so a row filled again keeps nothing of the
 * earlier member. A tap reaches TeamInfoUI through the list's Chosen event, where slotData names
 * the member and the avatar frame anchors the bubble.
 */
namespace Tavolix.Teams;

/// <summary>One member of a team, at their place by level.</summary>
public sealed class TeamPlayerCell : EnteringRow<(ClanMemberData Member, int Rank)>
{
    public const float Height = 140;
    const int Offline = 175, Online = 176;

    public required Node bgHighlight { get; init; }
    public required RankMark Rank { get; init; }
    public required PlayerView Who { get; init; }
    public required Node crownLeader { get; init; }
    public required Label lblTimeOnline { get; init; }
    public required Label txtHelp { get; init; }
    public required Label txtLevel { get; init; }

    public static TeamPlayerCell Build(Node parent)
    {
        var row = Kit.ListItem(parent, RowKit.RowWidth, Height);
        var highlight = Kit.ListItem(row, RowKit.RowWidth, Height, isChosen: true);
        var help = RowKit.Figure(row, "heart", 140, out var helpPiece);
        helpPiece.Right(160);
        Kit.Text(row, Words.Level, Look.SmallText with { Size = 28 }).Size(140, 40).TopRight(16, 16);
        // The row itself takes the pointer, and btnChoose is added to it below, so the tap target
        // is the row and not a separate piece in it.
        row.BlocksPointer = true;
        row.Add<ClickFeel>();
        return row.Node.Add(new TeamPlayerCell
        {
            bgHighlight = highlight.Node,
            Rank = RankMark.Build(row),
            Who = new(UserAvatarFrame.Build(row, 120).Left(114), UserNameEffect.Build(row, 390, textSize: 42).TopLeft(250, 16)),
            crownLeader = LeaderMark(row),
            lblTimeOnline = Kit.Text(row, "", Look.SmallText with { Size = 30 }).Leftwards().Size(380, 46).BottomLeft(252, 18),
            txtHelp = help,
            txtLevel = Kit.Text(row, "", Look.Amount).Size(140, 64).BottomRight(16, 20),
            btnChoose = row.Add<Button>(),
        });
    }

    public override void InitData((ClanMemberData Member, int Rank) data)
    {
        // Comes first because GetPlayerId and IsLeader read slotData, which this method does not
        // set itself.
        base.InitData(data);
        var member = data.Member;
        bool isPlayer = PlayerView.IsPlayer(GetPlayerId());
        Who.Show(member.id, member.n, member.i);
        Rank.Show(data.Rank);
        // The same value that TeamInfoUI sorts by, so levels fall or stay equal as the places go
        // down.
        txtLevel.Text = $"{member.sc}";
        txtHelp.Text = $"{member.tH}";
        bgHighlight.IsActive = isPlayer;
        crownLeader.IsActive = IsLeader();
        // The time lies where the leader's mark does, so it shows only for an mT of Member. A
        // value that is neither Member nor Leader gets neither of the two.
        lblTimeOnline.Node.IsActive = member.mT == ClanMemberData.Member;
        // The player's own row reads as online whatever aTi says.
        lblTimeOnline.Text = isPlayer ? Kit.Text(Online) : LastSeen(member.aTi);
    }

    public bool IsLeader() => slotData.Member.mT == ClanMemberData.Leader;
    public string GetPlayerId() => slotData.Member.id;

    /// <summary>Has no effect: all places have the same background.</summary>
    public void UpdateRankBackground(int rank) { }

    /// <summary>
    /// Takes milliseconds. A moment of 0 or less gives Offline, one 59,999 ms ago gives Online, and
    /// one 60,000 ms ago goes to GetTimeAgoString. A moment ahead of the clock makes the difference
    /// negative and also gives Online.
    /// </summary>
    public static string LastSeen(long moment) =>
        moment <= 0 ? Kit.Text(Offline)
        : TeamTime.Now - moment < TimeSpan.MillisecondsPerMinute ? Kit.Text(Online)
        : TeamTime.GetTimeAgoString(moment);

    static Node LeaderMark(Place row)
    {
        const int Leader = 4430;
        var mark = Kit.Area(row, 380, 50).BottomLeft(250, 16);
        Kit.Icon(mark, "crown", 50).Left(0, 2);
        Kit.Text(mark, Leader, Look.SmallText with { Size = 30 }).Leftwards().Fill(new Edges(60, 0, 0, 0));
        return mark;
    }
}
