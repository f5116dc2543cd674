namespace Tavolix.Server;

/// <summary>A player in a row: portrait and name, each with their own looks.</summary>
public sealed record PlayerView(UserAvatarFrame userAvatarFrame, UserNameEffect userNameEffect)
{
    public static bool IsPlayer(string id) => id == UserProfileDataSave.Instance.ServerId;

    /// <summary>The player is drawn from their profile, anybody else from what the server sent.</summary>
    public void Show(string id, string name, string info)
    {
        var profile = UserProfileDataSave.Instance;
        bool isPlayer = IsPlayer(id);
        userAvatarFrame.SetIsCurrentUser(isPlayer);
        userNameEffect.SetIsCurrentUser(isPlayer, isOnlyChangeName: false);
        if (isPlayer) userNameEffect.InitUserNameEffect(profile.UserName, profile.EffectNameID);
        else
        {
            // An unreadable info string draws nothing, and would leave the face of whoever had this row before.
            bool hasLooks = new ProfileInfoString(info) is { Avatar: not null, Frame: not null };
            UserProfileManager.Ins.SetAvatar(userAvatarFrame, hasLooks ? info : "", id);
            UserProfileManager.Ins.SetUserNameEffect(userNameEffect, info, name);
        }
    }
}
