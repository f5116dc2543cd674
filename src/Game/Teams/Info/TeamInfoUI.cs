/*
 * Shows one team's card and member list, and offers the buttons that fit the viewer's role.
 * ShowTeamInfo sets wantedId, clears the panel, shows the player's own team at once if that is the
 * one wanted, and requests the detail. Details arrive through the manager's OnClanDetailUpdated
 * event, and the handler of that name drops those of other teams. The first accepted detail lifts
 * the busy cover and fades the rows in; later ones refresh what is there. If the request fails
 * with nothing on show, FailedObj takes the place of the team.
 */
namespace Tavolix.Teams;

/// <summary>The panel of one team with its members, where the viewer may join, leave or lead it.</summary>
public sealed partial class TeamInfoUI : Component
{
    const int Edit = 1015, Join = 1017, Leave = 4440;
    const float FadeSeconds = 0.25f;

    /// <summary>The team that the player asked for. Details of other teams, such as the player's own, are not shown.</summary>
    long wantedId;
    /// <summary>
    /// Null from ShowTeamInfo until the first matching detail. The roles below are derived from it,
    /// so until then the viewer counts as neither member nor leader.
    /// </summary>
    ClanDetailData? currentClanDetail;

    public required Node teamInfoObj { get; init; }
    /// <summary>Stands in place of <see cref="teamInfoObj"/> when the team could not be fetched.</summary>
    public required Node FailedObj { get; init; }
    public required TeamCard Card { get; init; }
    public required RowList<(ClanMemberData Member, int Rank)> Members { get; init; }
    public required Button btnBack { get; init; }
    public required Button btnEdit { get; init; }
    public required Button btnJoin { get; init; }
    public required Button btnLeave { get; init; }
    public required BusyCover popupLoading { get; init; }

    static TeamManager Teams => TeamManager.Ins;
    static UserProfileDataSave Profile => UserProfileDataSave.Instance;
    bool IsTeamMember => currentClanDetail?.FindPlayer() is not null;
    bool IsTeamLeader => currentClanDetail?.FindPlayer() is { mT: ClanMemberData.Leader };

    public static TeamInfoUI Build(Node panel)
    {
        var block = Kit.Area(panel, 0, 0).Fill();
        var card = Kit.Card(block, TabPage.Width, TeamCard.Height).Top(0);
        var well = RowKit.Well(block).Fill(new Edges(0, TeamCard.Height + 20, 0, 0));
        var failed = RowKit.Notice(panel, "panda", "sad", TeamEditUI.UpdateFailed);
        var back = Kit.IconButton(panel, Look.Second, "arrow", 100).TopLeft(32, 36).OnEscape();
        // Mirrored, so that the arrow points the other way.
        back.Icon().Node.LocalScale = new(-1, 1, 1);
        return panel.Add(new TeamInfoUI
        {
            teamInfoObj = block,
            FailedObj = failed.Node,
            Card = TeamCard.Build(card),
            Members = RowKit.Rows<(ClanMemberData, int)>(well, TeamPlayerCell.Height).Of(TeamPlayerCell.Build),
            btnBack = back,
            btnEdit = Kit.Button(card, Look.Second, Edit, width: 290, height: 110).BottomRight(346, 36),
            btnLeave = Kit.Button(card, Look.Warning, Leave, width: 290, height: 110).BottomRight(36, 36),
            btnJoin = Kit.Button(card, Look.Go, Join, width: 440, height: 116).BottomRight(36, 34),
            popupLoading = Kit.Busy(panel),
        });
    }

    protected override void OnCreated()
    {
        Teams.OnClanDetailUpdated += OnClanDetailUpdated;
        btnBack.Clicked += OnBackButtonClicked;
        btnEdit.Clicked += EditAction;
        btnLeave.Clicked += LeaveTeamAction;
        btnJoin.Clicked += OnJoinTeamClick;
        Members.Chosen += row => ShowPlayerSelectionPopup((TeamPlayerCell)row);
    }

    /// <summary>
    /// The manager may be gone by now, hence the null check. While it lives, a handler left on its
    /// event would go on updating a destroyed panel.
    /// </summary>
    protected override void OnDestroyed() => TeamManager.Instance?.OnClanDetailUpdated -= OnClanDetailUpdated;

    /// <summary>The player's own team is shown as it is known, until the fresh detail comes.</summary>
    public void ShowTeamInfo(long teamID)
    {
        wantedId = teamID;
        // Must be cleared before OnClanDetailUpdated is called below. IsTeamMember is then false,
        // so a missing own team cannot trigger the way back, and the next accepted detail counts
        // as the first.
        currentClanDetail = null;
        teamInfoObj.IsActive = false;
        FailedObj.IsActive = false;
        popupLoading.IsBusy = true;
        OnClanDetailUpdated(Teams.currentUserClanData);
        // Active at this point only if the player's own team was the one wanted and already known.
        if (teamInfoObj.IsActive) FadeIn(teamInfoObj.GetOrAdd<Group>());
        Teams.FetchClanDetail(teamID, null, isLoaded =>
        {
            // A failure matters only if this is still the wanted team and nothing is on show. A
            // later call changes wantedId, and a team already shown from the known detail stays up
            // instead of giving way to the notice.
            if (isLoaded || IsDestroyed || wantedId != teamID || currentClanDetail is not null) return;
            popupLoading.IsBusy = false;
            FailedObj.IsActive = true;
            TeamAlert.Show(TeamEditUI.UpdateFailed);
        });
    }

    void FadeIn(Group block) => Tween.Run(0.5f, 1f, FadeSeconds, alpha => block.Alpha = alpha, owner: this, unscaled: true);

    void OnClanDetailUpdated(ClanDetailData? detail)
    {
        // The panel shows the player as a member, and the server has just said that they have no team.
        if (detail?.cl is null && Profile.TeamID == 0 && Node.IsActive && IsTeamMember) OnBackButtonClicked();
        if (detail?.cl is not { } team || team.cId != wantedId) return;
        // Has to be read before the assignment below, which would make it false each time.
        bool isFirst = currentClanDetail is null;
        currentClanDetail = detail;
        teamInfoObj.IsActive = true;
        FailedObj.IsActive = false;
        // Only the first detail ends the loading. A later one may come while a command is out, and
        // must not lift the cover that Cover has put up.
        if (isFirst) popupLoading.IsBusy = false;
        Card.UpdateTeamInfo(team, detail.rk);
        Card.UpdateTeamActivity(detail.mb);
        UpdateMemberList(detail.mb, fadesIn: isFirst);
        UpdateButtons(team);
    }

    void UpdateMemberList(List<ClanMemberData> members, bool fadesIn)
    {
        // The sort is stable, so equal scores keep their incoming order but get different places:
        // 50, 70, 50 becomes 70 at place 1, then the two 50s at 2 and 3.
        var ranked = members.OrderByDescending(member => member.sc).Select((member, i) => (member, i + 1));
        if (fadesIn) TeamPlayerCell.Fill(Members, ranked);
        else Members.Show(ranked);
    }

    void UpdateButtons(ClanApiData team)
    {
        // The roles come from currentClanDetail, so it must be set before this method runs.
        btnEdit.Node.IsActive = IsTeamLeader;
        // Leave and Join lie in the same corner of the card, so just one of them is active at a
        // time.
        btnLeave.Node.IsActive = IsTeamMember;
        btnJoin.Node.IsActive = !IsTeamMember;
        // One level short of the requirement is enough.
        btnJoin.IsInteractable = Profile.Level + 1 >= team.lv;
    }

    static void OnBackButtonClicked()
    {
        // Goes by the saved profile and not by the team on show, so a member who was viewing
        // another team also returns to the chat.
        if (Profile.TeamID > 0) HomeTeamTabUI.Instance!.SwitchToTeamChat();
        else HomeTeamTabUI.Instance!.SwitchToListTeams();
    }
}
