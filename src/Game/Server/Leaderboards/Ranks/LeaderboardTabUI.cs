namespace Tavolix.Server;

public enum LeaderBoardType { World, Country }

/// <summary>The best players of the world or of the country, with the player's own row pinned beneath them.</summary>
public sealed class LeaderboardTabUI : Component
{
    public const int ITEMS_PER_PAGE = 200;
    const float Pause = 1, GlideSeconds = 0.6f;

    int lastUserLevel = -1;
    DateTime loadedDay;
    bool isLoadingNextPage;

    public required LeaderBoardType leaderBoardType { get; init; }
    public required RowList<LeaderboardUserData> Rows { get; init; }
    public required ListNotices Notices { get; init; }
    public required TopUserCell myRankCell { get; init; }
    public required Button refreshButton { get; init; }

    static LeaderBoardManager Boards => LeaderBoardManager.Instance!;
    bool IsWorld => leaderBoardType == LeaderBoardType.World;
    /// <summary>-1 when the player is not listed.</summary>
    int OwnIndex => Rows.Items.ToList().FindIndex(row => PlayerView.IsPlayer(row.userId));

    public static LeaderboardTabUI Build(Node panel, LeaderBoardType type)
    {
        const float height = TopUserCell.Height;
        var well = RowKit.Well(panel).Fill(new Edges(0, 0, 0, height + 20));
        return panel.Add(new LeaderboardTabUI
        {
            leaderBoardType = type,
            Rows = RowKit.Rows<LeaderboardUserData>(well, height).Of(row => TopUserCell.Build(row, RowKit.RowWidth)),
            Notices = BoardKit.Notices(well),
            myRankCell = TopUserCell.Build(panel, TabPage.Width - height - 16).BottomLeft(0, 0).Named("MyRank"),
            refreshButton = BoardKit.RefreshButton(panel, height - 4).BottomRight(0, 2),
        });
    }

    protected override void OnCreated()
    {
        if (IsWorld) Boards.OnWorldLeaderboardUpdated += Show;
        else Boards.OnCountryLeaderboardUpdated += Show;
        refreshButton.Clicked += LoadInitialData;
        Rows.Chosen += cell => PopupOtherProfile.Open(cell.slotData.userId, cell.slotData.avatarId, cell.slotData.userName);
        myRankCell.SetActionCallBack(_ => Rows.ScrollTo(OwnIndex, GlideSeconds));
    }

    protected override void OnDestroyed()
    {
        LeaderBoardManager.Instance?.OnWorldLeaderboardUpdated -= Show;
        LeaderBoardManager.Instance?.OnCountryLeaderboardUpdated -= Show;
    }

    // Loads here and not in OnEnabled, since the page has to send the player's level first.
    protected override void OnFrame()
    {
        if (lastUserLevel == UserProfileDataSave.Instance.Level && loadedDay == ServerTime.Today) return;
        lastUserLevel = UserProfileDataSave.Instance.Level;
        loadedDay = ServerTime.Today;
        ShowOwnRank();
        LoadInitialData();
    }

    protected override void OnEnabled()
    {
        if (Rows.Items.Count == 0) lastUserLevel = -1;
    }

    /// <summary>Asks for the board, at most once a second. The rows that are shown stay until others arrive.</summary>
    public void LoadInitialData()
    {
        if (!isLoadingNextPage) Load().Forget();
    }

    async Task Load()
    {
        isLoadingNextPage = Notices.loadingPanel.IsBusy = true;
        // The manager drops a read while the other board's is on its way.
        await Wait.While(() => Boards.isLoadingData, Life);
        if (IsWorld) Boards.FetchGlobalLeaderboard(0, ITEMS_PER_PAGE, onFailure: Fail);
        else Boards.FetchCountryLeaderboard(0, ITEMS_PER_PAGE, onFailure: Fail);
        await Wait.Seconds(Pause, Life);
        isLoadingNextPage = false;
    }

    void Fail()
    {
        if (!IsDestroyed) Notices.EndRead(isAnswered: false, Rows.Items.Count > 0);
    }

    void Show(List<LeaderboardUserData> rows)
    {
        if (rows.Count > 0) TopUserCell.Fill(Rows, rows);
        Notices.EndRead(isAnswered: true, Rows.Items.Count > 0);
        ShowOwnRank();
    }

    // The manager keeps the rank of the day's first page, which the list may have left behind.
    void ShowOwnRank() => myRankCell.SetMyRank(OwnIndex is >= 0 and var index ? index + 1 : IsWorld ? Boards.GlobalRank : Boards.CountryRank);
}
