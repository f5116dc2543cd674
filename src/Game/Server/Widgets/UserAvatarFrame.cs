using System.Numerics;
using R3;

namespace Tavolix.Server;

/// <summary>A player's portrait: avatar, frame and badge, by their ids in the catalogue. The player's own follows their choices.</summary>
public sealed class UserAvatarFrame : Component
{
    /// <summary>The frames are drawn this large, and the avatars so that the frame covers their edge.</summary>
    public const float FrameSize = 248, AvatarSize = 200, BadgeSize = 104;
    const int CommonLooks = 12;

    public required PortraitLayer Avatar { get; init; }
    public required PortraitLayer Frame { get; init; }
    public required PortraitLayer Badge { get; init; }
    public bool isCurrentUser { get; private set; }

    static ProfileGlobalConfig Catalogue => ProfileGlobalConfig.Instance;
    static UserProfileDataSave Profile => UserProfileDataSave.Instance;

    /// <summary>An unknown guest in a plain frame, until somebody is shown.</summary>
    public static UserAvatarFrame Build(Place parent, float size)
    {
        var area = Kit.Area(parent, size, size).Named("Portrait");
        var art = Kit.Area(area, FrameSize, FrameSize);
        art.LocalScale = new Vector3(size / FrameSize);
        area.Add<Group>();
        return area.Add(new UserAvatarFrame
        {
            Avatar = PortraitLayer.Build(art, "profile/avatar-unknown", AvatarSize),
            Frame = PortraitLayer.Build(art, "profile/frame-wood", FrameSize),
            Badge = PortraitLayer.Build(art, "star", BadgeSize).BottomRight(-14, -12).Hidden(),
        });
    }

    protected override void OnCreated()
    {
        Profile.AvatarIndex.ReactiveProperty.Subscribe(SetUpAvatarCurrentUser).RegisterTo(Life);
        Profile.AvatarFrameIndex.ReactiveProperty.Subscribe(SetUpFrameCurrentUser).RegisterTo(Life);
        Profile.BadgeIndex.ReactiveProperty.Subscribe(SetUpBadgeCurrentUser).RegisterTo(Life);
    }

    /// <summary>Stays as set: a row that is used again for somebody else has to clear it.</summary>
    public void SetIsCurrentUser(bool isCurrentUser)
    {
        this.isCurrentUser = isCurrentUser;
        if (isCurrentUser) SetUpProfile(Profile.AvatarIndex, Profile.AvatarFrameIndex, Profile.BadgeIndex);
    }

    public void SetUpProfile(int avatarIndex, int frameIndex, int badgeIndex)
    {
        SetUpAvatar(avatarIndex);
        SetUpFrame(frameIndex);
        SetUpBadge(badgeIndex);
    }

    public void SetUpAvatar(int index) => Avatar.Show(Catalogue.GetAvatarDataDetailWithIndex(index), () => AnyCommon(Catalogue.UserAvatarDatas));
    public void SetUpFrame(int index) => Frame.Show(Catalogue.GetFrameDataDetailWithIndex(index), () => AnyCommon(Catalogue.UserFrameDatas));

    public void SetUpBadge(int index)
    {
        Badge.Node.IsActive = index != ProfileGlobalConfig.NoBadge && Catalogue.UserBadgeDatas.Count > 0;
        if (Badge.Node.IsActive) Badge.Show(Catalogue.GetBadgeDataDetailWithIndex(index), () => Catalogue.UserBadgeDatas[0].Sprite);
        else ResetBadge();
    }

    public void SetUpAvatarCurrentUser(int index) { if (isCurrentUser) SetUpAvatar(index); }
    public void SetUpFrameCurrentUser(int index) { if (isCurrentUser) SetUpFrame(index); }
    public void SetUpBadgeCurrentUser(int index) { if (isCurrentUser) SetUpBadge(index); }

    public void ResetAvatar() => Avatar.Clear();
    public void ResetFrame() => Frame.Clear();
    public void ResetBadge() => Badge.Clear();

    /// <summary>Fades the portrait away: 0 is all there, 1 is gone. Up to one half, what moves or shines stops until it is drawn anew.</summary>
    public void SetFadeVurIda(float fade)
    {
        Get<Group>()!.Alpha = 1 - fade;
        if (fade > 0.5f) return;
        Avatar.HideExtras();
        Frame.HideExtras();
        Badge.HideExtras();
    }

    static Picture? AnyCommon(List<ProfileDataDetail> looks) =>
        looks.Count == 0 ? null : looks[RandomSource.Shared.Range(0, Math.Min(looks.Count, CommonLooks))].Sprite;
}
