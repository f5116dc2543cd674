/*
 * Drives the contest screen from the state that the manager holds. RefreshUI picks one of two
 * views: last week's board while the manager asks for it, otherwise this week's, with an
 * invitation in place of an empty board. Joining and refreshing by hand send the same request; its
 * result lifts the busy cover, while the board itself is redrawn by the manager's update event. A
 * claim runs as a task tied to the manager's life and not the screen's, so it can finish after the
 * screen is gone.
 */
using Tavolix.Server.Common;

namespace Tavolix.Server;

/// <summary>The weekly contest: an invitation until the player joins, then the podium and the list, or last week's while a prize waits.</summary>
public sealed partial class WeeklyContestUI : Component
{
    public const float MIN_REFRESH_INTERVAL = 10;
    const int ThisWeek = 4240, LastWeek = 1429, Congratulations = 1428;
    const string JoinFailed = "Network connection error when joining contest. Please try again.";
    const string TryLater = "Network connection error try again later";

    /// <summary>
    /// Set by RefreshUI, so the wait for the refresh button counts from the last such redraw, also
    /// one that the manager caused, and not from the last tap.
    /// </summary>
    double lastRefreshTime;
    /// <summary>What to say if the board that the player asked for does not come. Refreshes in the background fail quietly.</summary>
    string? failureText;

    static WeeklyContestManager Contest => WeeklyContestManager.Instance!;
    /// <summary>The rows in sight, from the top.</summary>
    IEnumerable<WeeklyCellUI> ListCells => Enumerable.Range(0, Rows.Items.Count).Select(Rows.RowAt).OfType<WeeklyCellUI>();

    protected override void OnCreated()
    {
        joinButton.Clicked += OnJoinButtonClicked;
        refreshButton.Clicked += OnRefreshButtonClicked;
        claimButton.Clicked += OnClaimButtonClicked;
        closeClaimButton.Clicked += OnClosePopupClaim;
        infoButton.Clicked += InfoAction;
        Contest.OnLeaderboardUpdated += OnLeaderboardUpdated;
        Contest.OnJoinWeeklyContest += OnJoinWeeklyContestResult;
        foreach (var (index, place) in Podium.Index()) place.SetTopPrize(index);
    }

    protected override void OnDestroyed()
    {
        // The manager may be gone before the screen is, hence the null checks here, which the
        // Contest shortcut does not make.
        WeeklyContestManager.Instance?.OnLeaderboardUpdated -= OnLeaderboardUpdated;
        WeeklyContestManager.Instance?.OnJoinWeeklyContest -= OnJoinWeeklyContestResult;
    }

    /// <summary>
    /// Makes up for updates that OnLeaderboardUpdated passed over while the screen was not running.
    /// </summary>
    protected override void OnEnabled() => RefreshUI();

    public void RefreshUI()
    {
        lastRefreshTime = Time.Now;
        if (Contest.HasJoined && Contest.ShouldShowPreviousWeekUI()) SetupPreviousWeekUI();
        else UpdateLeaderboard();
    }

    public void UpdateLeaderboard()
    {
        var players = Contest.HasJoined ? Contest.GetTopPlayers(WeeklyContestManager.MAX_USERS_TO_SHOW) : [];
        // An empty board brings up the invitation, whether the player has not joined or has joined
        // and no rows are there yet.
        joinEventObj.IsActive = players is [];
        finishedEventObj.IsActive = false;
        refreshButton.Node.IsActive = players is not [];
        Show(ThisWeek, players);
        AnimateTopUsers();
        AnimateListUsers();
    }

    public void SetupPreviousWeekUI()
    {
        // Must come before the layer is switched on below: its old state tells whether the letter
        // is new, so a redraw does not make a visible letter pop in again.
        if (!finishedEventObj.IsActive) rewardPanel.PopIn(seconds: 0.5f);
        joinEventObj.IsActive = false;
        finishedEventObj.IsActive = Contest.HasUnclaimedReward();
        refreshButton.Node.IsActive = true;
        rewardText.Text = Kit.Text(Congratulations, Contest.GetPreviousRank());
        Show(LastWeek, Contest.GetPreviousLeaderboard());
        foreach (var cell in Podium.Concat(ListCells)) cell.PlayAnimation();
    }

    void Show(int title, List<WeeklyUserRank> players)
    {
        Title.Text = Kit.Text(title);
        SetupTopUsers(players);
        // The podium takes the first three, so of 20 players the list gets the 17 from the fourth
        // on, and of two players none.
        Rows.Show(players.Skip(Podium.Length));
    }

    void SetupTopUsers(List<WeeklyUserRank> players)
    {
        // Places beyond the end get null: with two players, the third place is given no data.
        foreach (var (index, place) in Podium.Index()) place.InitData(players.ElementAtOrDefault(index));
    }

    void AnimateTopUsers()
    {
        // The places start after 0.1, 0.2 and 0.3 seconds, so their animations of half a second
        // overlap.
        foreach (var (index, place) in Podium.Index()) place.PlayAnimation(seconds: 0.5f, delay: 0.1f * (index + 1));
    }

    void AnimateListUsers()
    {
        foreach (var (index, row) in ListCells.Index())
        {
            // Rows start after 0.4, 0.45, 0.5 seconds and so on, following the last podium place
            // at 0.3. The index counts the rows in sight, not ranks.
            float delay = 0.4f + 0.05f * index;
            row.PlayAnimation(fromScale: 0.8f, seconds: 0.4f, delay);
            row.FadeIn(delay);
        }
    }

    void OnLeaderboardUpdated(List<WeeklyUserRank> rows)
    {
        // The rows handed over are not used, since RefreshUI reads what it needs from the manager.
        if (IsRunning) RefreshUI();
    }

    public void OnJoinButtonClicked() => AskForBoard(JoinFailed);

    public void OnRefreshButtonClicked()
    {
        // A tap that comes too early does nothing: after a redraw at second 100, one at 109 is
        // ignored and one at 110 asks the server.
        if (Time.Now - lastRefreshTime >= MIN_REFRESH_INTERVAL) AskForBoard(TryLater);
    }

    void AskForBoard(string failure)
    {
        // A text here marks a request of the player's as under way. It is set before the call, so
        // that even an immediate result finds it.
        failureText = failure;
        loadingObj.IsBusy = true;
        Contest.JoinWeeklyContest();
    }

    void OnJoinWeeklyContestResult(bool success)
    {
        if (failureText is null) return;
        if (!success) ShowError(failureText);
        failureText = null;
        loadingObj.IsBusy = false;
    }

    public void OnClaimButtonClicked() => ClaimPrize(Contest).Forget();

    // The server counts the prize as given once it has answered, so this goes on even when the screen is gone by then.
    async Task ClaimPrize(WeeklyContestManager contest)
    {
        var answer = new TaskCompletionSource<bool>();
        // Read before the claim is sent, so the prize is granted for this place whatever the
        // manager changes on the answer.
        int rank = contest.GetCurrentUserPreviousRank();
        loadingObj.IsBusy = true;
        // Subscribed before the claim goes out, so that an answer given within the call is not
        // missed.
        contest.OnClaimRewardResult += OnClaimRewardResult;
        contest.ClaimReward();
        bool success = await answer.Task;
        await Wait.UnscaledSeconds(0.25, contest.Life);
        if (!IsDestroyed) loadingObj.IsBusy = false;
        if (!success)
        {
            // The board tells whether only the reply got lost.
            contest.FetchLeaderboardData();
            return;
        }
        await Wait.UnscaledSeconds(0.75, contest.Life);
        // Does not set failureText, so this join brings no error message of its own.
        contest.JoinWeeklyContest();

        void OnClaimRewardResult(bool isClaimed, WeeklyUserRank? row)
        {
            // Removes itself first, so it hears one answer; a second SetResult on the same source
            // would throw.
            contest.OnClaimRewardResult -= OnClaimRewardResult;
            if (isClaimed) WeeklyContestManager.GrantPrize(rank, isWatched: IsRunning);
            else ShowError(contest.IsClaimTooLate ? Kit.Text(ServerTexts.TooLate) : TryLater);
            answer.SetResult(isClaimed);
        }
    }

    /// <summary>Leaves the prize for later, and shows this week.</summary>
    public void OnClosePopupClaim() => ReturnToThisWeek().Forget();

    async Task ReturnToThisWeek()
    {
        finishedEventObj.IsActive = false;
        await mainContentObj.PopIn(seconds: 0.6f);
        // Goes past RefreshUI, which would choose last week again for as long as the manager asks
        // for it.
        UpdateLeaderboard();
    }

    public void InfoAction() => HomePopupController.Open<PopupSystemWeeklyInfo>();

    // Not over a level that the player has begun meanwhile.
    void ShowError(string text)
    {
        if (IsRunning) PopupManager.Ins.CreateInstance<PopupServerErrorCtrl>()?.Open(text);
    }
}
