/*
 * Shows the player's place after a cycle and has it claimed before any prize is granted. Open
 * creates the popup and passes the player's row and prize to ShowUserRank. ContinueAction covers
 * the popup and sends the claim through the manager, whose answer comes back as an event to
 * OnClaimRewardResult. Success goes to Settle, the one place here that grants; a failure with a
 * prize at stake leaves the popup open and asks for the standings again. OnFrame closes it when
 * the manager has nothing left to claim.
 */
namespace Tavolix.Teams;

/// <summary>The player's place after a cycle. Going on claims it with the server, and then grants the prize if there is one.</summary>
public sealed class PopupTeamTreasureEnd : Component
{
    const int ClaimFailed = 1447, YourPlace = 4605, NoPrize = 4606;

    List<BonusItems> prize = [];
    TeamTreasurePlayerData teamTreasurePlayer = new();
    /// <summary>
    /// Set once the popup is done, by Settle or by OnFrame. From then on it blocks another claim,
    /// another grant and another close by OnFrame.
    /// </summary>
    bool isSettled;

    public required RankMark Rank { get; init; }
    public required Label lblOutTop { get; init; }
    public required PrizeRow topPrizeUIs { get; init; }
    public required Button btnContinue { get; init; }
    public required Button btnClose { get; init; }
    public required BusyCover popupLoading { get; init; }

    public Action? onClaimSuccess { get; set; }
    /// <summary>Takes why it failed.</summary>
    public Action<string>? onClaimFail { get; set; }

    static TeamTreasureManager Treasure => TeamTreasureManager.Ins;

    public static void Open(TeamTreasurePlayerData playerData, List<BonusItems> topPrizeItems) =>
        HomePopupController.Open<PopupSystemTeamTreasureEnd>().Get<PopupTeamTreasureEnd>()!.ShowUserRank(playerData, topPrizeItems);

    protected override void OnCreated()
    {
        btnContinue.Clicked += ContinueAction;
        Treasure.OnClaimRewardResult += OnClaimRewardResult;
    }

    protected override void OnDestroyed() => TeamTreasureManager.Instance?.OnClaimRewardResult -= OnClaimRewardResult;

    /// <summary>Closes when nothing is left to claim: the prize is claimed already, the pause is over, or the player is in no team any more.</summary>
    protected override void OnFrame()
    {
        // Not while a claim is on its way: the manager may already count the place as claimed
        // before the result is handled here, and closing then would skip the grant.
        if (isSettled || popupLoading.IsBusy || Treasure.CanClaimReward()) return;
        isSettled = true;
        Get<BasePopup>()!.Close();
    }

    void ShowUserRank(TeamTreasurePlayerData playerData, List<BonusItems> topPrizeItems)
    {
        teamTreasurePlayer = playerData;
        // Below PointsForPrize the list is empty whatever the rank, and an empty list brings up
        // the NoPrize text and makes Settle grant nothing.
        prize = playerData.sc >= TeamTreasureManager.PointsForPrize ? topPrizeItems : [];
        Rank.Show(teamTreasurePlayer.rank);
        topPrizeUIs.Show(prize);
        lblOutTop.Node.IsActive = prize.Count == 0;
    }

    void ContinueAction()
    {
        if (isSettled) return;
        // Covered before the claim is sent, so that a result that comes at once still finds the
        // cover to take away. The close button is hidden with it, and the player cannot leave in
        // between.
        ShowLoading(true);
        Treasure.ClaimReward();
    }

    void ShowLoading(bool isShow)
    {
        popupLoading.IsBusy = isShow;
        btnClose.Node.IsActive = !isShow;
    }

    void OnClaimRewardResult(bool isClaimed)
    {
        ShowLoading(false);
        if (!isClaimed) onClaimFail?.Invoke(Kit.Text(ClaimFailed));
        // Without a prize nothing is lost by a failed claim, so the popup then simply closes.
        if (isClaimed) Settle();
        else if (prize.Count == 0) Get<BasePopup>()!.Close();
        else
        {
            // While the place can still be claimed, the popup stays for another try. Otherwise the
            // text says that it is too late, and OnFrame closes the popup.
            TeamAlert.Show(Treasure.CanClaimReward() ? ClaimFailed : ServerTexts.TooLate);
            // The standings tell whether only the reply got lost; the manager then grants the prize.
            Treasure.JoinTeamTreasure();
        }
    }

    void Settle()
    {
        // Results reach every listener of the manager, so a second success may arrive; the prize
        // must be granted only once.
        if (isSettled) return;
        isSettled = teamTreasurePlayer.cl = true;
        onClaimSuccess?.Invoke();
        if (prize.Count > 0) TeamTreasureManager.Grant(prize);
        Treasure.JoinTeamTreasure();
        Get<BasePopup>()!.Close();
    }

    [Sample(nameof(PopupSystemTeamTreasureEnd))]
    static void Sample()
    {
        var own = new TeamTreasurePlayerData { id = UserProfileDataSave.Instance.ServerId, rank = 1, sc = 42 };
        // The state must satisfy CanClaimReward, or OnFrame would close the popup right away. The
        // pause of 100,000,000 ms lasts 1 day, 3 hours and 46 minutes.
        Treasure.saveDataModel.teamTreasureData = new() { mode = 1, tillNextMs = 100_000_000, players = [own] };
        Open(own, Treasure.League!.playerTop1Prize);
    }

    [Template(nameof(PopupSystemTeamTreasureEnd))]
    static PopupSystemTeamTreasureEnd Build()
    {
        var popup = Kit.Popup<PopupSystemTeamTreasureEnd>(TreasureKit.Theme);
        var card = TreasureKit.Card(popup, 1290, "happy");
        Kit.Text(card, YourPlace, Look.Number).Size(880, 80).Top(TreasureKit.HeaderEnd + 20);
        var place = Kit.Body(card, 230, 230, Look.Close with { Shine = default }).Top(TreasureKit.HeaderEnd + 116);
        // Shared by the prize row and the NoPrize text, which lie in the same place; ShowUserRank
        // hides the text when there is a prize.
        var field = Kit.ListItem(card, TreasureKit.Inner, 250).Bottom(240);
        popup.Node.Add(new PopupTeamTreasureEnd
        {
            Rank = new(Kit.Icon(place, "medal-1", 180).At(0, 6), Kit.Text(place, "", Look.Text with { Size = 110 }).Fill(30)),
            lblOutTop = Kit.Text(field, NoPrize).Fill(30),
            topPrizeUIs = PrizeRow.Build(field, cell: 180, spacing: 50),
            btnContinue = Kit.Button(card, Look.Go, Words.Continue, width: 480).Bottom(56),
            popupLoading = Kit.Busy(card, radius: 70),
            btnClose = Kit.CloseButton(card),
        }).btnClose.SetOnClickDestination(popup.Close);
        return popup;
    }
}
