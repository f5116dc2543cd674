namespace Tavolix.Server;

// Draws other players from the info string that their rows carry.
public sealed partial class UserProfileManager
{
    public Picture? GetAvatarWithID(int avatarIndex) => ProfileGlobalConfig.Instance.GetAvatarDataDetailWithIndex(avatarIndex)?.Sprite;

    /// <param name="json">A <see cref="ProfileInfoString"/>. Where it is empty, the looks follow from the id.</param>
    public void SetAvatar(UserAvatarFrame portrait, string? json, string userID)
    {
        if (string.IsNullOrEmpty(json))
        {
            var (avatar, frame) = ProfileInfoString.LooksOf(userID);
            portrait.SetUpProfile(avatar, frame, ProfileGlobalConfig.NoBadge);
        }
        else if (new ProfileInfoString(json) is { Avatar: { } avatar, Frame: { } frame } info)
            portrait.SetUpProfile(avatar, frame, info.Badge ?? ProfileGlobalConfig.NoBadge);
        else ServerLogger.LogError($"SetAvatar error: {json}");
    }

    /// <param name="json">A <see cref="ProfileInfoString"/>. Where it names no effect, the name is shown plain.</param>
    /// <param name="name">The player's name, not their id.</param>
    public void SetUserNameEffect(UserNameEffect widget, string? json, string name) =>
        widget.InitUserNameEffect(name, new ProfileInfoString(json ?? "").NameEffect ?? 0);
}
