/*
 * Turns typed text into a team search and shows the matches. The button and the input's submit
 * event both end in OnSearchButtonClicked, which hands the trimmed text to TeamManager. The
 * matches come back through OnClanSearchUpdated, while the callback given to List.Load only tells
 * that the request has ended.
 */
namespace Tavolix.Teams;

/// <summary>Finds teams by a part of their name.</summary>
public sealed class TeamSearchUI : Component
{
    const int NoMatch = 4416;

    public required TextInput txtClanNamesearch { get; init; }
    public required Button btnSearch { get; init; }
    public required TeamRows List { get; init; }

    public static TeamSearchUI Build(Node panel)
    {
        var list = TeamRows.Build(panel, isRanked: false, NoMatch);
        list.Well.Fill(new Edges(0, 130, 0, 0));
        return panel.Add(new TeamSearchUI
        {
            txtClanNamesearch = Kit.Input(panel, TabPage.Width - 130, TeamCreateUI.NameText, TeamCreateUI.LongestName).TopLeft(0, 0),
            btnSearch = Kit.IconButton(panel, Look.Go, "search").TopRight(0, 0),
            List = list,
        });
    }

    protected override void OnCreated()
    {
        btnSearch.Clicked += OnSearchButtonClicked;
        txtClanNamesearch.Submitted += _ => OnSearchButtonClicked();
        TeamManager.Ins.OnClanSearchUpdated += UpdateSearchResultList;
    }

    /// <summary>
    /// Goes through the nullable Instance, so that closing the panel does not fail when the manager
    /// is already gone.
    /// </summary>
    protected override void OnDestroyed() => TeamManager.Instance?.OnClanSearchUpdated -= UpdateSearchResultList;
    protected override void OnEnabled() => txtClanNamesearch.Focus();

    public void ClearContent()
    {
        txtClanNamesearch.Text = "";
        List.Show([]);
    }

    void OnSearchButtonClicked()
    {
        string name = txtClanNamesearch.Text.Trim();
        // Text of spaces alone trims to "" and sends nothing; the rows shown so far stay.
        if (name == "") Log.Warning("Search text is empty.");
        else List.Load(ended => TeamManager.Ins.SearchClanByName(name, ended));
    }

    void UpdateSearchResultList(List<ClanData> teams) => List.Show(teams, grows: true);
}
