/*
 * Invites the player to the ladder and shows the time left. Play runs StartAction, which closes
 * the invitation, saves that the player is joining and opens the rules; closing those starts the
 * week. The close button leaves the status alone, so the home button brings the invitation up
 * again.
 */
namespace Tavolix.Events;

public sealed class PopupSystemDavovuzOradStart : PopupSystem<PopupSystemDavovuzOradStart>;

/// <summary>Invites a player who has just reached the ladder.</summary>
public sealed class PopupDavovuzOradStart : Component
{
    const int Invitation = 1307;

    public required Label lblTime { get; init; }

    static DavovuzOradManager Ladder => DavovuzOradManager.Instance!;

    protected override void OnCreated() => Ladder.CountDown(lblTime, static () => "00:00");

    public void StartAction()
    {
        Get<BasePopup>()!.Close();
        // Set before the rules open, since their ClosePopup starts the week only in this status.
        // Being saved, it also makes the home button lead back to the rules if the player leaves
        // halfway.
        Ladder.DavovuzOradSaveModel.eventStatus = EventStatus.Joinning;
        Ladder.SaveData();
        HomePopupController.Open<PopupSystemDavovuzOradInfo>();
    }

    [Template(nameof(PopupSystemDavovuzOradStart))]
    static PopupSystemDavovuzOradStart Build()
    {
        var popup = Kit.Popup<PopupSystemDavovuzOradStart>(PopupDavovuzOradDetail.Colors with { Header = "davovuz/poster" });
        popup.Add<TabBarLock>();
        var poster = new EventPoster(popup, PopupDavovuzOradDetail.Title, Invitation, Words.LetsGo);
        Kit.Host(poster.Scene, "balloonist", "Fly_FlyIdle", 0.85f).At(-190, -235);
        Kit.Icon(poster.Scene, "davovuz/island").NativeSize().At(210, -130);
        Kit.Icon(poster.Scene, "davovuz/shine", 380).At(210, 20);
        Kit.Icon(poster.Scene, "davovuz/box-4", 220).At(210, 22);
        poster.Play.SetOnClickDestination(popup.Node.Add(new PopupDavovuzOradStart { lblTime = poster.Time }).StartAction);
        poster.Close.SetOnClickDestination(popup.Close);
        return popup;
    }
}
