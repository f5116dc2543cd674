namespace Tavolix.Teams;

/// <summary>
/// Decides what the Team page shows: the lock, the list of teams, one team, or the chat. The panels are active only while the
/// page can be seen, so they fetch and poll only then.
/// </summary>
public sealed class HomeTeamTabUI : SingletonComponent<HomeTeamTabUI>
{
    const int OpensAt = 127, Connecting = 4400;
    const float SlideDuration = 0.3f, FadeDuration = 0.2f, RetrySeconds = 3, NetworkCheckSeconds = 1;
    const Ease SlideEase = Ease.OutQuad, FadeEase = Ease.InOutQuad;

    Node? shown;
    TweenHandle slide;
    double nextCheck;

    public required Node Panels { get; init; }
    public required Node lockObj { get; init; }
    /// <summary>Stands until the server has said whether the player has a team.</summary>
    public required Node WaitingObj { get; init; }
    /// <summary>Takes the place of <see cref="WaitingObj"/> when that answer is overdue.</summary>
    public required Node OfflineObj { get; init; }
    public required TeamTabUI listTeamsObj { get; init; }
    public required TeamSearchUI Search { get; init; }
    public required TeamInfoUI myTeamInfoObj { get; init; }
    public required TeamChatUI teamChatObj { get; init; }

    static TeamManager Teams => TeamManager.Ins;
    bool IsWaiting => shown == WaitingObj || shown == OfflineObj;

    public static HomeTeamTabUI Build(Node content)
    {
        var panels = Kit.Area(content, 0, 0).Fill(new Edges(0, TabPage.Inset, 0, TabPage.Inset - 20)).Hidden();
        var locked = RowKit.Notice(panels, "chef", "idle", OpensAt, TeamManager.requiredLevel);
        Kit.Icon(locked, "lock", 130).At(0, -240);
        var tabs = TeamTabUI.Build(panels, TabPage.Width, 0).Fill().Hidden();
        TeamSuggestionsUI.Build(tabs.Join.Panel);
        TeamCreateUI.Build(tabs.Create.Panel);
        return content.Add(new HomeTeamTabUI
        {
            Panels = panels,
            lockObj = locked.Node,
            WaitingObj = RowKit.Notice(panels, "chef", "thinking", Connecting).Node,
            OfflineObj = RowKit.Notice(panels, "panda", "sad", TeamAlert.CheckConnection).Node,
            listTeamsObj = tabs,
            Search = TeamSearchUI.Build(tabs.Search.Panel),
            myTeamInfoObj = TeamInfoUI.Build(Kit.Area(panels, 0, 0).Fill().Hidden()),
            teamChatObj = TeamChatUI.Build(Kit.Area(panels, 0, 0).Fill().Hidden()),
        });
    }

    protected override void OnFirstRun()
    {
        Teams.OnClanDetailUpdated += CheckTeam;
        UITab.FollowVisibility(this, SetVisible);
    }

    protected override void OnDestroyed() => TeamManager.Instance?.OnClanDetailUpdated -= CheckTeam;

    protected override void OnFrame()
    {
        if (!Panels.IsActive || !IsWaiting || Time.UnscaledNow < nextCheck) return;
        SwitchTo(OfflineObj);
        AskForTeam();
    }

    /// <summary>Opens a team's panel. The rankings call it from another page, which then turns to this one.</summary>
    public void SwitchToTeamInfo(long clanId)
    {
        if (!TeamManager.IsUnlocked)
        {
            Toast.Show(Kit.Text(OpensAt, TeamManager.requiredLevel), "lock");
            return;
        }
        SwitchTo(myTeamInfoObj.Node, from: 1);
        myTeamInfoObj.ShowTeamInfo(clanId);
        if (!Panels.IsActive) ScreenHomeContext.Events.ShowModalTeam?.Invoke();
    }

    public void OnBackChatAction() => SwitchToTeamInfo(UserProfileDataSave.Instance.TeamID);

    /// <summary>From the team's panel on to the chat, which comes from the right. <see cref="SwitchToTeamChat"/> is the way back.</summary>
    public void TeamChatAction() => SwitchTo(teamChatObj.Node, from: 1);

    public void SwitchToTeamChat() => SwitchTo(teamChatObj.Node, from: -1);

    public void SwitchToListTeams()
    {
        listTeamsObj.ShowTab(0, animate: false);
        SwitchTo(listTeamsObj.Node, from: -1);
    }

    /// <summary>Has no effect.</summary>
    public void ShowClaimGoldFX(Node source) { }

    void SetVisible(bool isVisible)
    {
        if (isVisible)
        {
            CheckTeamFeature();
            AskForTeam();
        }
        Panels.IsActive = isVisible;
    }

    void CheckTeamFeature()
    {
        if (!TeamManager.IsUnlocked) ShowLockedState();
        else if (shown is null || shown == lockObj) SwitchTo(Teams.HasTeam() ? teamChatObj.Node : WaitingObj);
    }

    void ShowLockedState() => SwitchTo(lockObj);

    void AskForTeam()
    {
        bool isConnected = Reachability.IsConnected();
        nextCheck = Time.UnscaledNow + (isConnected ? RetrySeconds : NetworkCheckSeconds);
        if (isConnected) Teams.OnHomeSceneLoaded();
    }

    /// <summary>Follows the membership, also when it has changed elsewhere, unless the player is looking at a team.</summary>
    void CheckTeam(ClanDetailData? detail)
    {
        if (IsWaiting || shown == listTeamsObj.Node || shown == teamChatObj.Node) CheckTeamMembership();
        Search.ClearContent();
    }

    void CheckTeamMembership() => SwitchTo(Teams.HasTeam() ? teamChatObj.Node : listTeamsObj.Node);

    /// <param name="from">The side that the panel slides in from: 1 right, -1 left. 0 puts it there at once.</param>
    void SwitchTo(Node panel, int from = 0)
    {
        if (panel == shown) return;
        slide.Complete();
        var leaving = shown;
        shown = panel;
        panel.IsActive = true;
        if (from == 0 || leaving is null || !Panels.IsActive) leaving?.IsActive = false;
        else
        {
            Slide(0);
            slide = Tween.Run(0f, 1f, SlideDuration, Slide, Ease.Linear, owner: this, unscaled: true, onDone: () =>
            {
                leaving.IsActive = false;
                Pose(leaving, 0, 1);
            });
        }

        // The list and a team's panel only slide; the chat also fades.
        void Slide(float time)
        {
            float share = SlideEase.At(time), fade = FadeEase.At(Math.Min(time * SlideDuration / FadeDuration, 1));
            bool fades = panel == teamChatObj.Node || leaving == teamChatObj.Node;
            Pose(leaving, -from * share, fades ? 1 - fade : 1);
            Pose(panel, from * (1 - share), fades ? fade : 1);
        }
    }

    static void Pose(Node panel, float widths, float alpha)
    {
        panel.Rect.Offset = panel.Rect.Offset with { X = widths * Camera.CanvasWidth };
        panel.GetOrAdd<Group>().Alpha = alpha;
    }
}
