/*
 * Shows the monthly board as one list, with the player's own rank in a row at the foot. Build lays
 * out the nodes; after that, enabling the tab, the refresh button and a change of the server's day
 * all lead to LoadMonthlyLeaderboard. It asks LeaderBoardManager to fetch, and the callback only
 * says whether an answer came: the rows and the rank are then read from the manager.
 */
using System.Globalization;

namespace Tavolix.Server;

/// <summary>The best three of this month and of each month before it, and the player's own rank.</summary>
public sealed class MasterTabUI : Component
{
    const int Ranked = 4211, Unranked = 4212;
    const float FootHeight = TopUserCell.Height;

    bool isLoading;
    DateTime loadedDay;

    public required RowList<MasterMonth> Months { get; init; }
    public required ListNotices Notices { get; init; }
    public required Label myMonthlyRankText { get; init; }
    public required Button refreshButton { get; init; }

    static LeaderBoardManager Boards => LeaderBoardManager.Instance!;

    public static MasterTabUI Build(Node panel)
    {
        var well = RowKit.Well(panel).Fill(new Edges(0, 0, 0, FootHeight + 20));
        var own = Kit.Body(panel, TabPage.Width - FootHeight - 16, FootHeight, BoardKit.OwnRow).BottomLeft(0, 0);
        Kit.Icon(own, "calendar", 88).Left(24);
        return panel.Add(new MasterTabUI
        {
            Months = RowKit.Rows<MasterMonth>(well, MasterPassCell.Height)
                .Of(MasterHeading.Build, when: month => month == MasterHeading.Mark).Of(MasterPassCell.Build),
            Notices = BoardKit.Notices(well),
            myMonthlyRankText = Kit.Text(own, Unranked, Look.Text with { Size = 46 }).Fill(new Edges(130, 24, 40, 24)),
            refreshButton = BoardKit.RefreshButton(panel, FootHeight - 4).BottomRight(0, 2),
        });
    }

    protected override void OnCreated() => refreshButton.Clicked += LoadMonthlyLeaderboard;
    protected override void OnEnabled() => LoadMonthlyLeaderboard();

    protected override void OnFrame()
    {
        if (loadedDay != ServerTime.Today) LoadMonthlyLeaderboard();
    }

    public void LoadMonthlyLeaderboard()
    {
        if (isLoading) return;
        isLoading = Notices.loadingPanel.IsBusy = true;
        // Set before the answer comes, so that a failed read is not repeated by OnFrame on every
        // frame.
        loadedDay = ServerTime.Today;
        Boards.FetchMonthlyLeaderboard(isAnswered =>
        {
            isLoading = false;
            if (IsDestroyed) return;
            if (isAnswered) DisplayMonthlyLeaderboard();
            Notices.EndRead(isAnswered, Months.Items.Count > 0);
        });
    }

    void DisplayMonthlyLeaderboard()
    {
        // The history begins with this month.
        var current = Month(Boards.GetMonthlyLeaderboard(), back: 0) with { IsCurrent = true };
        // Select hands Month the index as its second argument, so entry 2 counts two months back.
        // Skip and Where must follow it, or that index would shift.
        var earlier = Boards.GetHistoricalMonthlyLeaderboards().Select(Month).Skip(1).Where(month => month.Best.Count > 0).ToList();
        // With earlier months, the current one is listed even when it has no rows. With neither,
        // the list stays empty, which EndRead is told through the count.
        Months.Show(earlier is not [] ? [current, MasterHeading.Mark, .. earlier] : current.Best is [] ? [] : [current]);
        myMonthlyRankText.Text = Boards.monthlyRank > 0 ? Kit.Text(Ranked, Boards.monthlyRank) : Kit.Text(Unranked);
    }

    // The rows name their month. One without rows is counted back by the servers' date: the device's month turns at another hour.
    static MasterMonth Month(List<LeaderboardUserData> rows, int back)
    {
        // An empty list gives null here, which fails to parse instead of throwing.
        bool isNamed = DateTime.TryParseExact(rows.FirstOrDefault()?.info, "yyyyMM", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day);
        return new(isNamed ? day : ServerTime.Now.AddMonths(-back), [.. rows.Take(3)]);
    }
}
