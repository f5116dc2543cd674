/*
 * Sends the team a request for lives and swaps its caption for a countdown while the player has to
 * wait. A click leads to TeamManager.SendHelpRequest, whose reply comes to OnAnswered; success
 * starts the usual wait through UpdateRequestUI. Owners listen to Waiting to show progress and to
 * Sent to learn of success.
 */
namespace Tavolix.Teams;

/// <summary>Asks the team for lives, and counts down until the player may ask again.</summary>
public sealed class LifeRequestButton : Component
{
    const int Asked = 252, AskFailed = 253, Caption = 4453;
    const long UsualWait = 4 * TimeSpan.MillisecondsPerHour;

    public required Button btnRequest { get; init; }
    public required Label lblRequest { get; init; }
    public required Label lbltimeCounter { get; init; }

    public event Action? Sent;
    /// <summary>True when a request leaves, false when it has ended.</summary>
    public event Action<bool>? Waiting;

    public static LifeRequestButton Build(Place parent)
    {
        var button = Kit.BareButton(parent, Look.Reward, 330, 116);
        var room = new Edges(106, 10, 20, 20);
        Kit.Icon(button, "heart", 78).Left(22, 3);
        return button.Node.Add(new LifeRequestButton
        {
            btnRequest = button,
            lblRequest = Kit.Text(button, Caption, Look.Small with { Size = 36 }).Fill(room),
            lbltimeCounter = Kit.Text(button, "", Look.Small with { Size = 40 }).Fill(room).Hidden(),
        });
    }

    protected override void OnCreated() => btnRequest.Clicked += OnRequestButtonClicked;

    void OnRequestButtonClicked()
    {
        if (TeamManager.Ins.SendHelpRequest(OnAnswered)) Waiting?.Invoke(true);
    }

    /// <param name="moment">From when the player may ask; 0 for now. No wait is longer than the usual one.</param>
    public void UpdateRequestUI(long moment)
    {
        // Four hours are 14,400,000 ms. A moment six hours ahead is cut to four, and 0 stays 0,
        // which lies in the past and frees the button.
        moment = Math.Min(moment, TeamTime.Now + UsualWait);
        bool mayAsk = moment <= TeamTime.Now;
        btnRequest.IsInteractable = mayAsk;
        lblRequest.Node.IsActive = mayAsk;
        lbltimeCounter.Node.IsActive = !mayAsk;
        // When the countdown ends, the call with 0 brings the caption and the button back.
        if (!mayAsk)
            lbltimeCounter.CountDown(() => TimeSpan.FromMilliseconds(moment - TeamTime.Now), Countdown.Spaced, ended: () => UpdateRequestUI(0));
    }

    void OnAnswered(bool isAsked)
    {
        TeamAlert.Show(isAsked ? Asked : AskFailed);
        // The reply can outlive the button. The alert and the cleared record of claimed hearts do
        // not depend on it, but labels and listeners are left alone once it is destroyed.
        if (!IsDestroyed) Waiting?.Invoke(false);
        if (!isAsked) return;
        ResourceDataSave.Instance.ClearClaimedHeartFromHelp();
        if (IsDestroyed) return;
        UpdateRequestUI(TeamTime.Now + UsualWait);
        Sent?.Invoke();
    }
}
