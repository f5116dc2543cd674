/*
 * Sends the player's commands on a team: join, leave or disband, hand over, and kick. Each goes
 * through Cover, where the command's return value decides whether the panel is covered, and the
 * follow-up runs only on success. Joining is first checked against the wait after leaving and
 * against the player's name; leaving first passes the confirmation popup. A reply may come after
 * the panel is destroyed, so IsDestroyed is checked before the panel is touched.
 */
namespace Tavolix.Teams;

// Joining, leaving, and what can be done with a member. The service explains refusals.
public sealed partial class TeamInfoUI
{
    const int Deleted = 261, Left = 262, WaitToJoin = 263, NameMissing = 264, Joined = 265, Kicked = 267;
    const int ViewProfile = 4441, Kick = 4442, HandOver = 4443;
    const float SecondsBeforeList = 0.25f;

    static void EditAction() => HomePopupController.Open<PopupSystemTeamEdit>();

    /// <summary>
    /// The popup takes the role only for its wording. ConfirmLeaveTeam reads it again to choose
    /// between disbanding and leaving.
    /// </summary>
    void LeaveTeamAction() => PopupLeaveTeam.Ask(IsTeamLeader, ConfirmLeaveTeam);

    void OnJoinTeamClick()
    {
        // Counted in seconds, while TeamTime.Now is in milliseconds. If the player left at 1000,
        // timeJoinTeam were 600 and it is now 1450, 150 seconds remain, which the alert gets as 2
        // and 30.
        long wait = Profile.lastLeaveTeamTime + TeamManager.timeJoinTeam - TeamTime.Now / 1000;
        // A longer wait was left by a clock that was ahead.
        if (wait is > 0 and <= TeamManager.timeJoinTeam) TeamAlert.Show(WaitToJoin, wait / 60, wait % 60);
        else if (!Teams.CheckUsername()) TeamAlert.Show(NameMissing);
        else Cover(ended => Teams.JoinClan(wantedId, ended), () => TeamAlert.Show(Joined));
    }

    void ConfirmLeaveTeam()
    {
        if (IsTeamLeader) Cover(Teams.DeleteClan, () => Part(Deleted));
        else Cover(Teams.LeaveClan, () =>
        {
            // In seconds, as OnJoinTeamClick reads it. The disbanding branch above does not set
            // it.
            Profile.lastLeaveTeamTime = TeamTime.Now / 1000;
            Profile.SaveData();
            Part(Left);
        });

        void Part(int farewell)
        {
            TeamAlert.Show(farewell);
            // The farewell shows in any case, but the delayed turn to the list is scheduled on
            // this component and needs it alive.
            if (!IsDestroyed) CallLater(SecondsBeforeList, HomeTeamTabUI.Instance!.SwitchToListTeams);
        }
    }

    void ShowPlayerSelectionPopup(TeamPlayerCell row)
    {
        var member = row.slotData.Member;
        // Excludes the player's own row, so leaders get neither action on themselves. Without it,
        // the kick button is still there but disabled.
        bool isLed = IsTeamLeader && !PlayerView.IsPlayer(member.id);
        Tooltip.Show(row.Who.userAvatarFrame, bubble =>
        {
            // With its padding, the bubble is 580 or 420 high.
            var actions = Kit.Column(bubble, 460, isLed ? 520 : 360, spacing: 24).Named("popupSelectUser");
            RowKit.PlayerLine(actions, Look.Text, 460).Align(HorizontalAlign.Center).Size(460, 64).Text = member.n;
            Add("btnViewProfile", Look.Second, ViewProfile, () => OnViewProfileClick(member));
            if (isLed) Add("btnTransfer", Look.Reward, HandOver, () => OnTransferLeader(member));
            Add("btnKickMemver", Look.Warning, Kick, () => OnKickMemberClick(member)).IsInteractable = isLed;
            return actions.Node;

            Button Add(string name, ShapeStyle style, int caption, Action act)
            {
                var button = Kit.Button(actions, style, caption, width: 460, height: 124).Named(name);
                // Combined delegates run in order, so the bubble is hidden before the action opens
                // a popup or covers the panel.
                button.Clicked += Tooltip.Hide + act;
                return button;
            }
        });
    }

    static void OnViewProfileClick(ClanMemberData member)
    {
        Log.Info($"Viewing profile of player: {member.n} ({member.id})");
        PopupOtherProfile.Open(member.id, avatar: -1, member.n);
    }

    void OnTransferLeader(ClanMemberData member) => Cover(ended => Teams.TransferClanLeadership(member.id, ended));

    void OnKickMemberClick(ClanMemberData member) => Cover(ended => Teams.KickMember(member.id, ended), () =>
    {
        TeamAlert.Show(Kicked);
        InboxManager.Ins.SendInboxMessage(member.id, "Kicked from team", "You have been kicked from team");
        if (IsDestroyed || currentClanDetail is not { cl: { } team } detail) return;
        // The held detail is edited and shown again without a fetch. RemoveAll returns the number
        // removed, so the count falls by 1, or by 0 if a newer detail already lacks the member.
        team.c -= detail.mb.RemoveAll(other => other.id == member.id);
        OnClanDetailUpdated(detail);
    });

    /// <summary>Covers the panel while a command is out.</summary>
    /// <param name="succeeded">Runs even if the panel is gone by then.</param>
    void Cover(Func<Action<bool>, bool> command, Action? succeeded = null) => popupLoading.IsBusy = command(isSuccess =>
    {
        if (!IsDestroyed) popupLoading.IsBusy = false;
        if (isSuccess) succeeded?.Invoke();
    });
}
