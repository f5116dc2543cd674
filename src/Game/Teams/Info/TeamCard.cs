/*
 * Lays out a team's logo, name, description, six facts and activity mark, and refills them from
 * server data. Build creates the pieces once, with empty texts. TeamInfoUI then calls
 * UpdateTeamInfo and UpdateTeamActivity for each detail it accepts; the card itself keeps no team
 * data.
 */
namespace Tavolix.Teams;

/// <summary>A team's record at the head of its panel.</summary>
public sealed record TeamCard(Image imgTeamLogo, Label txtTeamName, Label txtTeamDesc, Label txtTeamScore, Label lblRank, Label txtTeamCapacity,
    Label txtRequiredLevel, Label txtTeamType, Label lblCountry, Image imgActivity, Label txtActivity)
{
    public const float Height = 600;
    const int Score = 4431, Rank = 4432, Members = 4433, Type = 4434, Country = 4413, Open = 4435, Closed = 4436, Active = 4437, Quiet = 4438;
    /// <summary>
    /// Compared without division: of 10 members, 7 recent ones give 700 &gt;= 700, so the team is
    /// active, and 6 give 600, so it is quiet. An empty list gives 0 &gt;= 0 and counts as active.
    /// </summary>
    const int ActivePercent = 70;
    /// <summary>
    /// In milliseconds, like aTi and TeamTime.Now. A member whose aTi is 0 or less is not counted
    /// as recent.
    /// </summary>
    const long ActiveWithin = 2 * TimeSpan.MillisecondsPerDay;

    public static TeamCard Build(Place card)
    {
        // Sized for three columns and two rows: 3 * 300 + 2 * 14 = 928 of 930 across, and 2 * 106
        // + 14 = 226 down.
        var facts = Kit.Grid(card, 930, 226, cell: 0, spacing: 14).Top(206);
        facts.Cell = new(300, 106);
        var name = RowKit.PlayerLine(card, Look.Text with { Size = 60 }, 630).TopLeft(330, 22);
        var description = Kit.Text(card, "", Look.SmallText).Literal()
            .Align(HorizontalAlign.Left, VerticalAlign.Top).Size(630, 96).TopLeft(330, 104);
        description.Block.MinSize = 22;
        // The Fact calls stand in the order of the record's parameters, and each adds its cell to
        // the grid as it runs. Reordering them would move the cells and also send values to the
        // wrong labels.
        return new(Kit.Icon(card, "teams/logo-0", 170).TopLeft(146, 24), name, description,
            Fact("trophy", Score), Fact("podium", Rank), Fact("team", Members),
            Fact("star", TeamForm.LevelText), Fact("key", Type), Fact("language", Country),
            Kit.Icon(card, "flame", 80).BottomLeft(44, 48),
            Kit.Text(card, "", Look.Text with { Size = 36 }).Leftwards().Size(220, 100).BottomLeft(134, 36));

        Label Fact(string icon, int caption)
        {
            var cell = Kit.Field(facts, 300, 106);
            Kit.Icon(cell, icon, 66).Left(16);
            Kit.Text(cell, caption, Look.SmallText with { Size = 25 }).Leftwards().Size(194, 36).TopLeft(92, 10).OneLine();
            return Kit.Text(cell, "", Look.Text with { Size = 38 }).Leftwards().Size(194, 54).BottomLeft(92, 8).OneLine();
        }
    }

    public void UpdateTeamInfo(ClanApiData team, int rank)
    {
        imgTeamLogo.Picture = TeamLogos.Of(team.a);
        txtTeamName.Text = team.n;
        txtTeamDesc.Text = team.des;
        txtTeamScore.Text = $"{team.sc}";
        lblRank.Text = rank > 0 ? $"{rank}" : "-";
        txtTeamCapacity.Text = $"{team.c}/{team.s}";
        txtRequiredLevel.Text = $"{team.lv}";
        txtTeamType.Text = Kit.Text(team.pub ? Open : Closed);
        lblCountry.Literal().Text = team.cc;
    }

    public void UpdateTeamActivity(List<ClanMemberData> members)
    {
        bool isActive = IsActive(members);
        imgActivity.Picture = Kit.Picture(isActive ? "flame" : "clock");
        txtActivity.Text = Kit.Text(isActive ? Active : Quiet);
    }

    /// <summary>Whether most members have played lately.</summary>
    public static bool IsActive(List<ClanMemberData> members) =>
        members.Count(member => member.aTi > 0 && member.aTi >= TeamTime.Now - ActiveWithin) * 100 >= members.Count * ActivePercent;
}
