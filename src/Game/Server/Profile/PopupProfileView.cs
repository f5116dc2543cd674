/*
 * Shows the player's own profile from the local save, with their team and the month they began.
 * Build lays out the panel once, and OnEnabled then sets the texts and pictures from the current
 * data, so edits to name or looks appear when the card is next enabled. IdLine is shared with the
 * profile editor.
 */
using System.Globalization;

namespace Tavolix.Server;

/// <summary>The player's own card. It is filled anew each time it is shown.</summary>
public sealed class PopupProfileView : Component
{
    public const int PlayerId = 118;
    const int NoTeam = 4020, PlayingSince = 4021;

    public required ProfileCard Card { get; init; }
    public required Label lblTeam { get; init; }
    public required Image imgTeamLogo { get; init; }
    public required Label lblInstallDate { get; init; }

    static UserProfileDataSave Profile => UserProfileDataSave.Instance;

    /// <summary>"Player ID: 77", with dashes until the player has one.</summary>
    public static string IdLine => $"{Kit.Text(PlayerId)}: {(Profile.ServerId == "" ? "---" : Profile.ServerId)}";

    public static PopupProfileView Build(Place card)
    {
        // The blocks are stacked by sum: the facts begin at 100 + 310 + 20 = 430, and the counters
        // at 430 + 130 + 20 = 580.
        const float top = 100, factsTop = top + ProfileCard.HeadHeight + 20, factsHeight = 130;
        var panel = Kit.Area(card, 0, 0).Fill().Named(nameof(PopupProfileView));
        var facts = Kit.Row(panel, ProfileCard.Width, factsHeight).Top(factsTop);
        var team = Kit.ListItem(facts, 490, factsHeight);
        var since = Kit.ListItem(facts, 350, factsHeight);
        Kit.Icon(since, "calendar", 84).Left(22);
        Kit.Text(since, PlayingSince, Look.SmallText with { Size = 28 }).Leftwards().Size(215, 40).TopLeft(120, 18);
        return panel.Add(new PopupProfileView
        {
            Card = ProfileCard.Build(panel, top, factsTop + factsHeight + 20),
            imgTeamLogo = Kit.Icon(team, "team", 94).Left(22),
            lblTeam = Kit.Text(team).Literal().Leftwards().Size(340, 100).Left(130),
            lblInstallDate = Kit.Text(since).Literal().Leftwards().Size(215, 56).BottomLeft(120, 16),
        });
    }

    protected override void OnEnabled()
    {
        Card.Portrait.SetIsCurrentUser(true);
        Card.Name.SetIsCurrentUser(true, isOnlyChangeName: false);
        Card.Name.InitUserNameEffect(Profile.UserName, Profile.EffectNameID);
        Card.Id.Text = IdLine;
        Card.ShowNumbers(Profile);
        Profile.GetInstallVersion();   // notes today as the first day, if none is known yet
        // 2024-03-05 becomes 03/2024, with the current culture's date separator in place of the
        // slash. A text that is no date is shown as it stands, and null as nothing.
        lblInstallDate.Text = DateTime.TryParse(Profile.InstallDate, CultureInfo.InvariantCulture, out var day)
            ? $"{day:MM/yyyy}"
            : Profile.InstallDate ?? "";
        ShowTeam();
    }

    /// <summary>
    /// A missing manager, missing team data and a player without a team all lead to the same
    /// fallback. Text and picture are both set either way, so nothing of a former team is left on
    /// the card.
    /// </summary>
    void ShowTeam() => (lblTeam.Text, imgTeamLogo.Picture) = TeamManager.Ins is { currentUserClanData.cl: { } team } teams && teams.HasTeam()
        ? (team.n, TeamLogos.Of(team.a))
        : (Kit.Text(NoTeam), Kit.Picture("team"));
}
