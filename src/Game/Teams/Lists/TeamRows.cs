namespace Tavolix.Teams;

/// <summary>A list of teams in its well, with what stands in for it while it loads or when it stays empty.</summary>
public sealed record TeamRows(Shape Well, RowList<ClanData> Rows, ListNotices Notices)
{
    /// <param name="nothing">What to say when the server knows no such team.</param>
    public static TeamRows Build(Place parent, bool isRanked, int nothing)
    {
        var well = RowKit.Well(parent).Fill();
        return new(well, RowKit.Rows<ClanData>(well, TeamCellUI.Height).Of(row => TeamCellUI.Build(row, isRanked)),
            ListNotices.Build(well, nothing, TeamAlert.CheckConnection));
    }

    public void Show(IEnumerable<ClanData> teams, bool grows = false)
    {
        Notices.Hide();
        TeamCellUI.Fill(Rows, teams, grows);
    }

    /// <summary>Covers the list while a request is out, and explains afterwards if it is empty.</summary>
    /// <param name="request">Sends the request with the given callback, and says whether it was sent.</param>
    public void Load(Func<Action<bool>, bool> request) => Notices.loadingPanel.IsBusy |= request(isAnswered =>
    {
        if (!Well.IsDestroyed) Notices.End(isAnswered, Rows.Items.Count > 0);
    });
}
