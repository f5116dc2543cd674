/*
 * Invites the player to the hunt and leads on from there. Build assembles the card and adds the
 * component, which subscribes to the team and treasure managers in OnCreated and lets go of them
 * in OnDestroyed. With a team, the button sends a join request, and the manager's
 * OnJoinTeamTreasure event brings the outcome to OnJoined. Without one, it closes the popup and
 * asks the home screen for the team window.
 */
namespace Tavolix.Teams;

/// <summary>Invites the player to the hunt, or to find a team first.</summary>
public sealed class PopupTeamTreasureStart : Component
{
    const int WithTeam = 296, FindTeam = 297, WithoutTeam = 298, JoinFailed = 299;

    public required Label timeText { get; init; }
    public required Label descriptionText { get; init; }
    public required Button actionButton { get; init; }
    public required BusyCover popupLoading { get; init; }

    static TeamTreasureManager Treasure => TeamTreasureManager.Ins;
    static bool HasTeam => TeamManager.Ins.HasTeam();

    /// <summary>A first cycle ends with the coming Friday, or with today if that is one.</summary>
    /// <param name="now">In the servers' time zone.</param>
    public static TimeSpan TillFridayNight(DateTime now) => now.Date.AddDays((12 - (int)now.DayOfWeek) % 7 + 1).AddSeconds(-1) - now;

    protected override void OnCreated()
    {
        // Fills the texts at once, without waiting for a team detail; the argument is not read, so
        // null will do.
        ShowInvitation(null);
        TeamManager.Ins.OnClanDetailUpdated += ShowInvitation;
        timeText.CountDown(TimeLeft, Countdown.Spaced);
        actionButton.Clicked += OnActionButtonClick;
        Treasure.OnJoinTeamTreasure += OnJoined;
    }

    protected override void OnDestroyed()
    {
        TeamManager.Instance?.OnClanDetailUpdated -= ShowInvitation;
        TeamTreasureManager.Instance?.OnJoinTeamTreasure -= OnJoined;
    }

    /// <summary>Invites to the hunt, or to find a team. Called again with each team detail, since the player may have lost theirs.</summary>
    void ShowInvitation(ClanDetailData? changed)
    {
        descriptionText.Text = Kit.Text(HasTeam ? WithTeam : WithoutTeam);
        actionButton.Label().Text = Kit.Text(HasTeam ? Words.LetsGo : FindTeam);
    }

    /// <summary>
    /// Without a running hunt the time is reckoned from the weekday: on a Friday (5) the formula
    /// adds 7 % 7 + 1 = 1 day less a second, on a Saturday (6) 6 % 7 + 1 = 7.
    /// </summary>
    static TimeSpan TimeLeft() =>
        HasTeam && Treasure.IsTeamTreasureActive()
            ? TimeSpan.FromMilliseconds(Treasure.teamTreasureData.tillEndMs)
            : TillFridayNight(DateTimeManager.UtcNow + ServerTime.Zone);

    void OnActionButtonClick()
    {
        if (HasTeam)
        {
            // Must precede the call: without a server id the manager answers within it, and the
            // cover would then stay on.
            popupLoading.IsBusy = true;
            Treasure.JoinTeamTreasure();
            return;
        }
        Get<BasePopup>()!.Close();
        ScreenHomeContext.Events.ShowModalTeam?.Invoke();
    }

    void OnJoined(bool isJoined)
    {
        popupLoading.IsBusy = false;
        if (!isJoined)
        {
            TeamAlert.Show(JoinFailed);
            return;
        }
        // Later refreshes raise the same event, and must not open the detail popup again.
        Treasure.OnJoinTeamTreasure -= OnJoined;
        Get<BasePopup>()!.Close();
        HomePopupController.Open<PopupSystemTeamTreasureDetail>();
    }

    [Template(nameof(PopupSystemTeamTreasureStart))]
    static PopupSystemTeamTreasureStart Build()
    {
        var popup = Kit.Popup<PopupSystemTeamTreasureStart>(TreasureKit.Theme);
        var card = TreasureKit.Card(popup, 1230, "happy");
        var field = Kit.Field(card, TreasureKit.Inner, 500).Top(TreasureKit.HeaderEnd + 60);
        // Sizes run 190, 220, 250 and tops 82, 54, 26, so the chests grow while their lower edges
        // stay nearly level.
        for (int chest = 1; chest <= 3; chest++)
            Kit.Icon(field, $"treasure/chest-{chest}", 160 + 30 * chest).Top(110 - 28 * chest, x: 270 * (chest - 2));
        var start = new PopupTeamTreasureStart
        {
            timeText = Kit.Timer(card, width: 270).Top(TreasureKit.HeaderEnd - 24).Label(),
            descriptionText = Kit.Text(field, "", Look.Number).Size(840, 190).Bottom(20),
            actionButton = Kit.Button(card, Look.Go, "", width: 560, height: 160).Bottom(50),
            popupLoading = Kit.Busy(card, radius: 70),
        };
        Kit.CloseButton(card).SetOnClickDestination(popup.Close);
        popup.Node.Add(start);
        return popup;
    }
}
