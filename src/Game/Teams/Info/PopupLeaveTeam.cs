/*
 * Ask opens the popup, words it for a leader or a member, and stores the caller's callback. Build
 * wires the two buttons: only the Yes button reaches Confirm, which closes the popup and runs the
 * callback, while the Stay button closes it and leaves the callback unrun.
 */
namespace Tavolix.Teams;

/// <summary>Asks once more before a member leaves, or the leader disbands the team.</summary>
public sealed class PopupLeaveTeam : BasePopup
{
    const int Title = 1102, ToMember = 171, ToLeader = 279, Stay = 1061, Yes = 1005;

    Action? confirmed;

    public Label lblAlertLevelTeam { get; private set; } = null!;

    public static void Ask(bool isLeader, Action confirmed)
    {
        var popup = HomePopupController.Open<PopupLeaveTeam>();
        popup.lblAlertLevelTeam.Text = Kit.Text(isLeader ? ToLeader : ToMember);
        popup.confirmed = confirmed;
    }

    void Confirm()
    {
        Close();
        confirmed?.Invoke();
        // Dropped after it has run, so a further click finds null and does not send the command
        // again.
        confirmed = null;
    }

    [Sample(nameof(PopupLeaveTeam))]
    static void Sample() => Ask(isLeader: true, () => { });

    [Template(nameof(PopupLeaveTeam))]
    static PopupLeaveTeam Build()
    {
        var popup = Kit.Popup<PopupLeaveTeam>();
        var card = Kit.HostedCard(popup, 600, Title, "chef", "sad", out _);
        popup.lblAlertLevelTeam = Kit.Text(card, "", Look.Text with { Size = 46 }).Size(800, 250).Top(110);
        Kit.Button(card, Look.Warning, Yes).BottomLeft(80, 60).Clicked += popup.Confirm;
        Kit.Button(card, Look.Go, Stay).BottomRight(80, 60).OnEscape().Clicked += popup.Close;
        return popup;
    }
}
