/*
 * Keeps one row for each waiting life in step with TeamManager.teamHelpList. Whatever changes that
 * list, a fetch or a claim, ends in OnTeamHelpListUpdated, which collapses rows whose life is
 * gone, adds rows for new ones and refreshes the count. A claim goes to the server first; only its
 * success takes the life off the shared list and adds it to the player's lives. When the last row
 * has collapsed, the list is fetched again.
 */
namespace Tavolix.Teams;

/// <summary>
/// The lives that team mates have sent, to be claimed one at a time. It opens above the lives window. Whoever has no team is led
/// to the teams instead, unless lives from an earlier one still wait.
/// </summary>
public sealed class PopupFreeLivesUI : Component
{
    const int LoadFailed = 241, LivesFull = 242, Received = 243, ClaimFailed = 244, AskTeam = 1094, Title = 4460, NoneWaiting = 4462,
        Waiting = 4463, FindTeam = 297, Together = 4414;

    /// <summary>
    /// Keyed by rId. A row leaves this table as soon as it starts to collapse, although its node
    /// lives on until the animation ends.
    /// </summary>
    readonly Dictionary<string, HelpCellUI> activeCells = [];

    public required Label txtNumbFreeLives { get; init; }
    public required Node teamHelpContent { get; init; }
    public required Node Nothing { get; init; }
    public required Label txtNothing { get; init; }
    public required Button btnRequest { get; init; }
    public required BusyCover popuploading { get; init; }

    static TeamManager Teams => TeamManager.Ins;
    static PlayerResourceManager Purse => PlayerResourceManager.Instance;
    static bool HasTeam => UserProfileDataSave.Instance.TeamID != 0;

    /// <summary>What the way here is called.</summary>
    public static string Caption => Kit.Text(HasTeam ? AskTeam : FindTeam);
    /// <summary>Only the home screen leads to the teams.</summary>
    public static bool CanOpen => TeamManager.IsUnlocked && (HasTeam || Teams.teamHelpList.Count > 0 || !GameManager.Instance.InGame);

    public static void Open()
    {
        if (HasTeam || Teams.teamHelpList.Count > 0) HomePopupController.Open<PopupSystemFreeLives>();
        else ShowTeams();
    }

    protected override void OnCreated()
    {
        Teams.OnTeamHelpListUpdated += OnTeamHelpListUpdated;
        btnRequest.Clicked += RequestHeart;
        btnRequest.Label().Text = Caption;
        txtNothing.Text = Kit.Text(HasTeam ? NoneWaiting : Together);
        // Draws what the manager already holds, so the popup needs a fetch only when that list is
        // empty.
        OnTeamHelpListUpdated(Teams.teamHelpList);
        if (Teams.teamHelpList.Count == 0) LoadTeamHelpList();
    }

    protected override void OnDestroyed() => TeamManager.Instance?.OnTeamHelpListUpdated -= OnTeamHelpListUpdated;

    /// <summary>
    /// The |= keeps the cover up if something else has raised it and this fetch is not sent. A
    /// plain assignment would drop it.
    /// </summary>
    void LoadTeamHelpList() => popuploading.IsBusy |= Teams.FetchTeamHelpList(0, TeamManager.LOAD_LIMIT, isLoaded =>
    {
        if (IsDestroyed) return;
        popuploading.IsBusy = false;
        if (!isLoaded) TeamAlert.Show(LoadFailed);
    });

    void OnTeamHelpListUpdated(List<TeamHelpData> lives)
    {
        // ToList is needed because RemoveCell changes activeCells, which Except would still be
        // reading.
        foreach (string gone in activeCells.Keys.Except(lives.Select(life => life.rId)).ToList()) RemoveCell(gone);
        // The index counts new rows only. With rows a and b and lives b, c and d, row a collapses,
        // b stays, and c and d enter as 0 and 1. The filter runs life by life, so a second life
        // with the same rId finds the row just made and is skipped.
        foreach (var (i, life) in lives.Where(life => !activeCells.ContainsKey(life.rId)).Index()) CreateTeamHelpCell(life, i);
        txtNumbFreeLives.Text = $"{lives.Count}";
        UpdateButtonRequestVisibility(lives);
    }

    void CreateTeamHelpCell(TeamHelpData life, int index)
    {
        var cell = HelpCellUI.Build(teamHelpContent);
        activeCells[life.rId] = cell;
        cell.InitData(life);
        cell.SetActionCallBack(_ => OnHelpButtonClicked(life.rId));
        cell.Enter(index, grows: true);
    }

    /// <summary>The button stands on the notice of an empty list.</summary>
    void UpdateButtonRequestVisibility(List<TeamHelpData> lives)
    {
        // A row that has just collapsed is a child until the frame ends.
        Nothing.IsActive = lives.Count == 0 && (Nothing.IsActive || teamHelpContent.Children.IsEmpty);
        // During a game there is no way from here to the teams, so the button is hidden.
        btnRequest.Node.IsActive = !GameManager.Instance.InGame;
    }

    void OnHelpButtonClicked(string requestId)
    {
        // With full lives no claim is sent, so the life keeps waiting for later.
        if (Purse.HasFullLife) TeamAlert.Float(LivesFull);
        else popuploading.IsBusy = Teams.ClaimHelp(requestId, isClaimed =>
        {
            // Comes before the check for a destroyed popup: the server has given the life out, so
            // the player must get it even if the window has closed.
            if (isClaimed) TakeLife(requestId);
            else
            {
                TeamAlert.Float(ClaimFailed);
                // A life that the server refuses would stay in the list for good.
                Teams.FetchTeamHelpList(0, TeamManager.LOAD_LIMIT);
            }
            if (IsDestroyed) return;
            popuploading.IsBusy = false;
            // TakeLife edits the shared list without raising its event, so the rows are brought in
            // step here.
            OnTeamHelpListUpdated(Teams.teamHelpList);
        });
    }

    /// <summary>
    /// The life must leave the list before the callback runs, as that passes on the number still
    /// waiting: a claim from three reports two. Once lives are full, the window for refilling them
    /// has no more use and is closed if it is the current modal.
    /// </summary>
    static void TakeLife(string requestId)
    {
        TeamAlert.Show(Received);
        Teams.teamHelpList.RemoveAll(life => life.rId == requestId);
        Purse.AddResourceValue(CurrencyType.Life, 1);
        LifeNotificationCondition.OnLifeClaimCallback?.Invoke(Teams.GetTeamHelpListCount());
        if (Purse.HasFullLife && GameWindows.Modals.Current is ModalFillHeart window) window.UIPresenter.CloseAndResume().Forget();
    }

    void RemoveCell(string requestId)
    {
        activeCells.Remove(requestId, out var cell);
        cell!.Collapse(() =>
        {
            // Other rows still stand, so neither the notice nor a fetch is due. Once none is left,
            // the fetch looks for lives beyond the LOAD_LIMIT of 20 that one request brings.
            if (activeCells.Count > 0) return;
            Nothing.IsActive = true;
            LoadTeamHelpList();
        });
    }

    void RequestHeart()
    {
        // Closes this popup first; ShowTeams then clears the modals before it asks the home screen
        // for the team page.
        Get<BasePopup>()!.Close();
        ShowTeams();
    }

    static void ShowTeams()
    {
        GameWindows.Modals.PopAllAsync().Forget();
        ScreenHomeContext.Events.ShowModalTeam?.Invoke();
    }

    [Sample(nameof(PopupSystemFreeLives))]
    static void Sample()
    {
        Teams.teamHelpList.Clear();
        // Each name doubles as the rId, so the names must differ for each to get its own row.
        Teams.teamHelpList.AddRange(new[] { "Marguerite", "<b>Bao</b>", "Анастасия" }.Select(name => new TeamHelpData { n = name, rId = name }));
    }

    [Template(nameof(PopupSystemFreeLives))]
    static PopupSystemFreeLives Build()
    {
        var popup = Kit.Popup<PopupSystemFreeLives>();
        var card = Kit.Card(popup, 920, 1120, Title);
        var heart = Kit.Icon(card, "heart", 150).TopLeft(70, 96);
        Kit.Text(card, Waiting).Leftwards().Size(610, 130).TopLeft(244, 104);
        var field = Kit.Field(card, 820, 810).Top(260);
        var list = Kit.List(field, 0, 0, spacing: 14).Fill(new Edges(0, 4));
        var nothing = Kit.Area(field, 0, 0).Fill();
        Kit.Icon(nothing, "teams/friends").NativeSize().Top(110).Node.LocalScale = new(1.4f);
        popup.Node.Add(new PopupFreeLivesUI
        {
            txtNumbFreeLives = Kit.Text(heart, "", Look.Heading).Fill(new Edges(20, 0, 20, 10)),
            teamHelpContent = list.Content,
            Nothing = nothing,
            txtNothing = Kit.Text(nothing).Size(700, 200).At(0, -50),
            btnRequest = Kit.Button(nothing, Look.Go, "", "team", width: 640).Bottom(60),
            popuploading = Kit.Busy(field),
        });
        Kit.CloseButton(card).SetOnClickDestination(popup.Close);
        return popup;
    }
}
