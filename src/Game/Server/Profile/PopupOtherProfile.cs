namespace Tavolix.Server;

/// <summary>Another player's card, filled from the copy that the server keeps of their profile.</summary>
public sealed class PopupOtherProfile : Component
{
    const int Title = 1150;

    public required ProfileCard Card { get; init; }
    public required BusyCover popupLoading { get; init; }

    /// <summary>Opens the card over whatever is shown.</summary>
    /// <param name="avatar">-1 where it is not known.</param>
    public static PopupOtherProfile Open(string userID, int avatar, string name)
    {
        var card = HomePopupController.Open<PopupSystemOtherProfile>().Get<PopupOtherProfile>()!;
        card.ShowProfile(userID, avatar, name);
        return card;
    }

    /// <summary>Shows what is known at once, and the rest when the server has answered.</summary>
    public void ShowProfile(string userID, int avatar, string name)
    {
        popupLoading.IsBusy = true;
        if (avatar > 0) Card.Portrait.SetUpAvatar(avatar);
        Card.Name.InitUserNameEffect(name, effectId: 0);
        Card.Id.Text = $"ID: {userID}";
        UserProfileManager.Ins.GetProfileData(userID, copy =>
        {
            if (IsDestroyed) return;
            popupLoading.IsBusy = false;
            if (copy is not null) Show(copy);
        });
    }

    void Show(UserProfileDataSave copy)
    {
        var own = UserProfileDataSave.Instance;
        bool isOwn = copy.ServerId == own.ServerId;
        Card.Portrait.SetIsCurrentUser(isOwn);
        Card.Name.SetIsCurrentUser(isOwn, isOnlyChangeName: false);
        // The copy may be as old as the registration.
        Card.ShowNumbers(isOwn ? own : copy);
        if (isOwn)
        {
            Card.Name.InitUserNameEffect(own.UserName, own.EffectNameID);
            return;
        }
        // A copy carries neither badge nor name effect.
        var (avatar, frame) = ProfileInfoString.LooksOf(copy.ServerId);
        Card.Portrait.SetUpProfile(
            copy.AvatarIndex > 0 ? copy.AvatarIndex : avatar, copy.AvatarFrameIndex > 0 ? copy.AvatarFrameIndex : frame, ProfileGlobalConfig.NoBadge);
        Card.Name.InitUserNameEffect(copy.UserName, effectId: 0);
    }

    [Sample(nameof(PopupSystemOtherProfile))]
    static void Sample() => Open("48151623", 7, "Ada").Show(new UserProfileSaveServer
    {
        name = "<b>Wolfgang</b>W", level = 214, avatar = 10, avatarFrame = 9, gold = 1284350, FirstTryWin = 163, HelpSend = 48, HelpRevive = 31,
    }.ToProfile("48151623"));

    [Template(nameof(PopupSystemOtherProfile))]
    static PopupSystemOtherProfile Build()
    {
        const float top = 100, countersTop = top + ProfileCard.HeadHeight + 20;
        var popup = Kit.Popup<PopupSystemOtherProfile>();
        var card = Kit.Card(popup, ProfileCard.Width + 80, countersTop + ProfileCard.CountersHeight + 50, Title);
        popup.Node.Add(new PopupOtherProfile
        {
            Card = ProfileCard.Build(card, top, countersTop),
            popupLoading = Kit.Busy(Kit.Area(card, ProfileCard.Width, ProfileCard.CountersHeight).Top(countersTop), radius: 36),
        });
        Kit.CloseButton(card).SetOnClickDestination(popup.Close);
        return popup;
    }
}
