/*
 * Fills one row of a board from a LeaderboardUserData. Build makes the nodes once and InitData
 * writes a player into them; SetMyRank takes the same path with a record made from the local
 * profile, then corrects the rank text where no exact place is shown.
 */
namespace Tavolix.Server;

/// <summary>One player on the world's or the country's board: place, portrait, name and level.</summary>
public sealed class TopUserCell : EnteringRow<LeaderboardUserData>
{
    public const float Height = 124;
    const int LastPlace = 10000;
    const string DefaultName = "Player";

    public required Shape Body { get; init; }
    public required RankMark Rank { get; init; }
    public required PlayerView Player { get; init; }
    public required Label lblScore { get; init; }

    public static TopUserCell Build(Place parent, float width)
    {
        var row = Kit.ListItem(parent, width, Height);
        row.BlocksPointer = true;
        var score = Kit.Body(row, 170, 92, Look.DarkWell with { Form = new RoundForm(28), OutlineWidth = 4 }).Right(18);
        Kit.Text(score, Words.Level, RowKit.OnWall with { Size = 24 }).Size(146, 32).Top(6);
        return row.Node.Add(new TopUserCell
        {
            Body = row,
            Rank = RankMark.Build(row),
            Player = new(UserAvatarFrame.Build(row, 108).Left(122), UserNameEffect.Build(row, width - 460, 44).Left(252)),
            lblScore = Kit.Text(score, "", Look.Number with { Size = 42 }).Size(150, 56).Bottom(4),
            btnChoose = row.Add<Button>(),
        });
    }

    public override void InitData(LeaderboardUserData data)
    {
        base.InitData(data);
        // Players who kept the default name are told apart by their id.
        string name = data.userName == DefaultName ? $"{DefaultName} {data.userId}" : data.userName;
        Player.Show(data.userId, name, data.info, (data.avatarId, data.avatarFrameId, data.badgeId, data.effectNameId));
        Rank.Show(data.rank);
        lblScore.Text = $"{data.score}";
        // The player's own look goes before the medals, even in first place. The range check also
        // guards the index: rank 2 takes Metals[1], while rank 0, which SetMyRank may pass, falls
        // through to the plain look.
        Body.Style = PlayerView.IsPlayer(data.userId) ? BoardKit.OwnRow
            : data.rank is >= 1 and <= 3 ? BoardKit.Metals[data.rank - 1] with { Form = Look.Item.Form, OutlineWidth = 5, ShineWidth = 6 }
            : Look.Item;
    }

    /// <summary>Shows the player themselves. A place beyond ten thousand, or none, reads "10k+".</summary>
    public void SetMyRank(int newRank)
    {
        var profile = UserProfileDataSave.Instance;
        InitData(new() { userId = profile.ServerId, rank = newRank, score = profile.Level });
        // Must follow InitData, which hands the bare number to Rank.Show. Place 10000 keeps that
        // number; 10001 and 0 are overwritten.
        if (newRank is < 1 or > LastPlace) Rank.lblRank.Text = "10k+";
    }
}
