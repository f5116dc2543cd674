namespace Tavolix.Teams;

/// <summary>A list of teams in its well, with what stands in for it while it loads or when it stays empty.</summary>
public sealed record TeamRows(Shape Well, RowList<ClanData> Rows, Group Nothing, Group Offline, BusyCover popupLoading)
{
    /// <param name="nothing">What to say when the server knows no such team.</param>
    public static TeamRows Build(Place parent, bool isRanked, int nothing)
    {
        var well = RowKit.Well(parent).Fill();
        return new(well, RowKit.Rows<ClanData>(well, TeamCellUI.Height).Of(row => TeamCellUI.Build(row, isRanked)),
            RowKit.Notice(well, "panda", "thinking", nothing), RowKit.Notice(well, "panda", "sad", TeamAlert.CheckConnection), Kit.Busy(well));
    }

    public void Show(IEnumerable<ClanData> teams, bool grows = false)
    {
        Nothing.Node.IsActive = Offline.Node.IsActive = false;
        TeamCellUI.Fill(Rows, teams, grows);
    }

    /// <summary>Covers the list while a request is out, and explains afterwards if it is empty.</summary>
    /// <param name="request">Sends it with the given callback, and says whether it went.</param>
    public void Load(Func<Action<bool>, bool> request) => popupLoading.IsBusy |= request(isAnswered =>
    {
        if (Well.IsDestroyed) return;
        bool isEmpty = Rows.Items.Count == 0;
        (popupLoading.IsBusy, Nothing.Node.IsActive, Offline.Node.IsActive) = (false, isEmpty && isAnswered, isEmpty && !isAnswered);
    });
}
