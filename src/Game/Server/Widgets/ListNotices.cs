namespace Tavolix.Server;

/// <summary>What stands in for a list's rows: a cover while they load, and a notice when there are none or no answer came.</summary>
public sealed record ListNotices(BusyCover loadingPanel, Node emptyStatePanel, Node failurePanel)
{
    /// <summary>Has to be built after the rows, which it covers.</summary>
    public static ListNotices Build(Place well, int emptyText, int failureText)
    {
        var (empty, failure) = (RowKit.Notice(well, "panda", "thinking", emptyText), RowKit.Notice(well, "panda", "sad", failureText));
        return new(Kit.Busy(well), empty.Node, failure.Node);
    }

    /// <summary>Ends the wait. Rows that are shown already stay after a failure.</summary>
    public void End(bool isAnswered, bool hasRows)
    {
        loadingPanel.IsBusy = false;
        emptyStatePanel.IsActive = isAnswered && !hasRows;
        failurePanel.IsActive = !isAnswered && !hasRows;
    }

    public void Hide() => emptyStatePanel.IsActive = failurePanel.IsActive = false;
}
