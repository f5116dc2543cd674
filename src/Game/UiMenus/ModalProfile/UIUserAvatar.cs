/*
 * Keeps a portrait in step with the player's profile. BuildButton puts this component and a button
 * on one portrait frame. On its first run the component takes the profile's reactive values into
 * UserAvatarModel and subscribes to avatar, frame and badge, each of which redraws its own part
 * until Life ends.
 */
using R3;

namespace Tavolix.UiMenus;

/// <summary>The very values of the player's profile, not copies of them.</summary>
public sealed record UserAvatarModel(
    ReactiveValue<string> UserName, ReactiveValue<int> AvatarIndex, ReactiveValue<int> AvatarFrameIndex, ReactiveValue<int> BadgeIndex);

/// <summary>Shows the player's portrait and follows its changes.</summary>
public sealed class UIUserAvatar : SingletonComponent<UIUserAvatar>
{
    public required UserAvatarFrame userAvatarFrame { get; init; }
    public UserAvatarModel UserAvatarModel { get; private set; } = null!;

    /// <summary>The portrait as a button.</summary>
    public static Button BuildButton(Place parent, float size)
    {
        var portrait = UserAvatarFrame.Build(parent, size).Named("Profile").Touchable();
        portrait.Node.Add(new UIUserAvatar { userAvatarFrame = portrait });
        var button = portrait.Add<Button>();
        portrait.Add<ButtonBehaviour>();
        return button;
    }

    protected override void OnFirstRun()
    {
        var profile = UserProfileDataSave.Instance;
        // Must be set before ReloadUI is called, which reads through it. As these are the
        // profile's own objects, the model never has to be refreshed.
        UserAvatarModel = new(profile.UserName, profile.AvatarIndex, profile.AvatarFrameIndex, profile.BadgeIndex);
        profile.AvatarIndex.ReactiveProperty.Subscribe(SetUserAvatar).RegisterTo(Life);
        profile.AvatarFrameIndex.ReactiveProperty.Subscribe(SetUserFrame).RegisterTo(Life);
        profile.BadgeIndex.ReactiveProperty.Subscribe(SetUserBadge).RegisterTo(Life);
    }

    public void SetUserAvatar(int index) => userAvatarFrame.SetUpAvatar(index);
    public void SetUserFrame(int index) => userAvatarFrame.SetUpFrame(index);
    public void SetUserBadge(int index) => userAvatarFrame.SetUpBadge(index);
    public void SetUserName(string name) { }   // this widget shows no name
    /// <summary>
    /// Redraws all three parts in one call from the present values, without waiting for a change.
    /// </summary>
    public void ReloadUI() => userAvatarFrame.SetUpProfile(UserAvatarModel.AvatarIndex, UserAvatarModel.AvatarFrameIndex, UserAvatarModel.BadgeIndex);
}
