/*
 * Shows suggested teams under a banner that invites the player to join one. Every enabling starts
 * a new fetch through List.Load, and the teams arrive by OnRandomClanListUpdated, not by the
 * callback. The manager raises that event with an empty list after a failure, so old suggestions
 * do not linger.
 */
namespace Tavolix.Teams;

/// <summary>Teams with room that the player may join, drawn anew each time the list is shown.</summary>
public sealed class TeamSuggestionsUI : Component
{
    const int Invitation = 4414, NoTeams = 4415;
    const float BannerHeight = 200;

    public required TeamRows List { get; init; }

    public static TeamSuggestionsUI Build(Node panel)
    {
        var banner = Kit.Card(panel, TabPage.Width, BannerHeight).Top(0);
        Kit.Icon(banner, "teams/friends").NativeSize().BottomLeft(36, 9);
        Kit.Text(banner, Invitation, Look.Text with { Size = 38 }).Leftwards().Fill(new Edges(400, 20, 40, 20));
        var list = TeamRows.Build(panel, isRanked: false, NoTeams);
        // The list begins at 220, which leaves 20 below the banner.
        list.Well.Fill(new Edges(0, BannerHeight + 20, 0, 0));
        return panel.Add(new TeamSuggestionsUI { List = list });
    }

    protected override void OnCreated() => TeamManager.Ins.OnRandomClanListUpdated += UpdateTeamList;
    protected override void OnDestroyed() => TeamManager.Instance?.OnRandomClanListUpdated -= UpdateTeamList;
    protected override void OnEnabled() => List.Load(TeamManager.Ins.FetchRandomClan);

    void UpdateTeamList(List<ClanData> teams) => List.Show(teams);
}
