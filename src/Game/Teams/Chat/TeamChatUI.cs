/*
 * Shows the chat from a ChatLog that is filled page by page. OnFrame starts the fetches: the
 * newest page every few seconds, or an older one when the list is near its top. Entries do not
 * come through the fetch callbacks, which only end the loading state, but through
 * OnChatMessagesUpdated, which merges the page and decides whether to scroll. isLoadingMore tells
 * that handler which kind of page it has, and isFirstLoad stays set until a newest page has
 * arrived.
 */
namespace Tavolix.Teams;

/// <summary>The team's chat. It polls the newest page while it is shown, and fetches older ones as the player scrolls up.</summary>
public sealed class TeamChatUI : Component
{
    const float RefreshInterval = 7, StaleAfter = 1800, LongestLoad = 5, LoadMoreThreshold = 0.95f, NearBottom = 0.1f, HeadHeight = 160;
    const int SayHello = 4454;

    readonly ChatLog log = new();
    double nextRefresh, nextLoadMore, nextTimestampUpdate, lastChatFetchTime;
    /// <summary>When the loading indicator goes even without an answer.</summary>
    double loadingEnd;
    int lastTeamId;
    bool hasMoreMessages, isLoadingMore, isFirstLoad, showsOwnNext;

    public required Image imgTeamLogo { get; init; }
    public required Label txtTeamName { get; init; }
    public required Label txtMembers { get; init; }
    public required Button btnInfo { get; init; }
    public required LifeRequestButton Request { get; init; }
    public required RowList<ChatEntry> Rows { get; init; }
    public required Group Nothing { get; init; }
    public required Group Offline { get; init; }
    public required BusyCover loadingIndicator { get; init; }
    public required ChatInput Input { get; init; }

    static TeamManager Teams => TeamManager.Ins;
    /// <summary>
    /// The last twentieth of the scrollable distance: with content 3000 high in a view of 1000,
    /// offsets up to about 100 count as near the top.
    /// </summary>
    bool IsNearTop => Rows.Scroll.Offset.Y <= (1 - LoadMoreThreshold) * (Rows.Scroll.Content.Rect.Height - Rows.Node.Rect.Height);

    public static TeamChatUI Build(Node panel)
    {
        var head = Kit.Card(panel, TabPage.Width, HeadHeight).Top(0);
        var well = RowKit.Well(panel).Fill(new Edges(0, HeadHeight + 20, 0, 130));
        var members = RowKit.Figure(head, "team", 240, out var membersPiece);
        membersPiece.BottomLeft(170, 20);
        return panel.Add(new TeamChatUI
        {
            imgTeamLogo = Kit.Icon(head, "teams/logo-0", 124).Left(34),
            txtTeamName = RowKit.PlayerLine(head, Look.Text with { Size = 44 }, 345).TopLeft(170, 18),
            txtMembers = members,
            btnInfo = Kit.InfoButton(head, 104).Right(372, 3),
            Request = LifeRequestButton.Build(head).Right(28, 3),
            Rows = RowKit.Rows<ChatEntry>(well, TeamChatCellUI.UsualHeight, spacing: 18)
                .Of(row => RequestHelpCellUI.Build(row, isOwn: true), when: entry => entry is HelpMessage && PlayerView.IsPlayer(entry.id))
                .Of(row => RequestHelpCellUI.Build(row, isOwn: false), when: entry => entry is HelpMessage)
                .Of(TeamNoticeCellUI.Build, when: entry => entry is ChatMessage { ty: not ChatMessage.Said })
                .Of(row => TeamChatCellUI.Build(row, isOwn: true), when: entry => PlayerView.IsPlayer(entry.id))
                .Of(row => TeamChatCellUI.Build(row, isOwn: false)),
            Nothing = RowKit.Notice(well, "chef", "happy", SayHello),
            Offline = RowKit.Notice(well, "panda", "sad", TeamAlert.CheckConnection),
            loadingIndicator = Kit.Busy(well),
            Input = ChatInput.Build(panel).Bottom(0),
        });
    }

    protected override void OnCreated()
    {
        btnInfo.Clicked += () => HomeTeamTabUI.Instance!.OnBackChatAction();
        Input.Sent += ShowOwnEntry;
        Request.Sent += ShowOwnEntry;
        Request.Waiting += SetLoadingVisible;
    }

    protected override void OnEnabled()
    {
        Teams.OnChatMessagesUpdated += OnChatMessagesUpdated;
        Teams.OnClanDetailUpdated += ShowHeader;
        int team = UserProfileDataSave.Instance.TeamID;
        // The log outlives hiding, so a quick return shows the old lines at once. Another team, or
        // more than 1800 seconds since the last refresh, starts afresh.
        if (team != lastTeamId || Time.Now - lastChatFetchTime > StaleAfter)
        {
            Forget();
            Rows.Show([]);
            lastTeamId = team;
            Nothing.Node.IsActive = false;
            Offline.Node.IsActive = false;
            SetLoadingVisible(true);
        }
        // Zero is already past, so the next frame refreshes unless a fetch is running.
        nextRefresh = 0;
        ShowHeader(null);
    }

    protected override void OnDisabled()
    {
        TeamManager.Instance?.OnChatMessagesUpdated -= OnChatMessagesUpdated;
        TeamManager.Instance?.OnClanDetailUpdated -= ShowHeader;
    }

    protected override void OnFrame()
    {
        if (Time.Now >= nextTimestampUpdate) UpdateTimestamps();
        if (loadingIndicator.IsBusy && Time.Now >= loadingEnd) EndLoading();
        // One fetch at a time. Nothing is lost by returning, because the due times stay in the
        // past and are looked at again on the next frame. A due refresh goes before an older page.
        if (Teams.isLoadingChat) return;
        if (Time.Now >= nextRefresh) RefreshChat();
        else if (hasMoreMessages && Time.Now >= nextLoadMore && IsNearTop) LoadMoreMessages();
    }

    void Forget()
    {
        log.Clear();
        isFirstLoad = true;
        hasMoreMessages = false;
    }

    void ShowOwnEntry()
    {
        nextRefresh = 0;
        // Stays set until a newest page brings something new, so a refresh that comes too early to
        // hold the player's entry does not use it up.
        showsOwnNext = true;
    }

    void RefreshChat()
    {
        lastChatFetchTime = Time.Now;
        nextRefresh = Time.Now + RefreshInterval;
        // Offset 0 asks for the newest page.
        Teams.FetchChatMessages(0, ChatLog.MessageLimit, _ => EndLoading());
    }

    void SetLoadingVisible(bool isVisible)
    {
        loadingIndicator.IsBusy = isVisible;
        loadingEnd = Time.Now + LongestLoad;
    }

    /// <summary>Until a first page has come, the empty list says why.</summary>
    void EndLoading()
    {
        if (IsDestroyed) return;
        loadingIndicator.IsBusy = false;
        // isFirstLoad is still set if no newest page has been handled, and then the offline notice
        // shows. Once one has, a failed refresh leaves the list as it is.
        Offline.Node.IsActive = isFirstLoad;
    }

    // A page that does not come is asked for again after a while.
    void LoadMoreMessages()
    {
        nextLoadMore = Time.Now + RefreshInterval;
        // The offset is the number of lines known: with 40 lines in the log, the next page starts
        // at 40. If the call returns false, neither the flag nor the indicator stays on.
        isLoadingMore = Teams.FetchChatMessages(log.LineCount, ChatLog.MessageLimit, _ =>
        {
            isLoadingMore = false;
            EndLoading();
        });
        SetLoadingVisible(isLoadingMore);
    }

    void OnChatMessagesUpdated(ChatApiData page)
    {
        // A full page without a single known line would leave a hole in the list, so the log
        // starts again from this page. Forget also sets isFirstLoad, which makes the code below
        // scroll to the end.
        if (!isLoadingMore && log.LeavesGap(page)) Forget();
        // Somebody has come or gone, so the header's count is out of date.
        if (!isLoadingMore && page.arr.Exists(line => line.ty != ChatMessage.Said && !log.Holds(line))) Teams.FetchClanDetail(0, null, null);
        // Read before Rows.Show changes the items. The player counts as being at the end if the
        // last item has a row.
        bool wasAtEnd = Rows.RowAt(Rows.Items.Count - 1) is not null;
        bool hasNew = log.Add(page) > 0;
        // UpdateRequests stands first because it also changes the entries: behind a true hasNew,
        // the || would skip it.
        if (log.UpdateRequests(page.arrH) || hasNew) Rows.Show(log.Entries, keepPlace: true);

        if (isLoadingMore || isFirstLoad)
        {
            // A page of 20 lines with something new suggests that older ones exist; 19 lines mean
            // the start was reached. Ordinary refreshes leave this alone, since they say nothing
            // about the old end.
            hasMoreMessages = hasNew && page.arr.Count >= ChatLog.MessageLimit;
            nextLoadMore = 0;
        }
        if (!isLoadingMore)
        {
            // New entries move the list only for a reader who is at or near the end, has just sent
            // something or sees the first page. Anyone reading older lines keeps their place.
            if (hasNew && (isFirstLoad || wasAtEnd || showsOwnNext || Rows.Scroll.VerticalPosition <= NearBottom)) Rows.ScrollToEnd();
            isFirstLoad = false;
            if (hasNew) showsOwnNext = false;
        }
        Nothing.Node.IsActive = log.Entries.Count == 0;
        Request.UpdateRequestUI(page.nA);
    }

    void ShowHeader(ClanDetailData? changed)
    {
        // The argument is ignored and the current team data read instead, which is why OnEnabled
        // can pass null. Without a team the header stays as it was.
        if (Teams.currentUserClanData?.cl is { } team)
        {
            txtTeamName.Text = team.n;
            txtMembers.Text = $"{team.c}/{team.s}";
            imgTeamLogo.Picture = TeamLogos.Of(team.a);
        }
    }

    void UpdateTimestamps()
    {
        nextTimestampUpdate = Time.Now + RandomSource.Shared.Range(8, 20);
        // An item may have no row at the moment, for which RowAt gives null; it is skipped.
        for (int i = 0; i < Rows.Items.Count; i++) (Rows.RowAt(i) as ChatRow)?.UpdateTimestamp();
    }
}
