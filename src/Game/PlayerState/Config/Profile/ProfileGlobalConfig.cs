namespace Tavolix.PlayerState;

/// <summary>Avatars, frames and badges. An entry's id is its place in the list.</summary>
public sealed class ProfileGlobalConfig : ConfigAsset<ProfileGlobalConfig>
{
    /// <summary>The first ones belong to everybody.</summary>
    const int OpenFromStart = 6;
    /// <summary>Made-up players get one of this many looks, from the start of the list.</summary>
    const int CommonLooks = 12;
    public const int NoBadge = -1;

    public List<ProfileDataDetail> UserAvatarDatas = [];
    public List<ProfileDataDetail> UserFrameDatas = [];
    public List<ProfileDataDetail> UserBadgeDatas = [];
    /// <summary>A developer who saves this as their name is left without coins.</summary>
    public string HiddenProfileCode = "";

    public ProfileDataDetail? GetAvatarDataDetailWithIndex(int avatarIndex) => UserAvatarDatas.Find(avatar => avatar.Id == avatarIndex);
    public ProfileDataDetail? GetFrameDataDetailWithIndex(int frameIndex) => UserFrameDatas.Find(frame => frame.Id == frameIndex);
    public ProfileDataDetail? GetBadgeDataDetailWithIndex(int badgeIndex) => UserBadgeDatas.Find(badge => badge.Id == badgeIndex);

    // Pictures are sharp at every size, so rewards and the editor show the same ones.
    public Picture? GetAvatarRewardSprite(int avatarIndex) => GetAvatarDataDetailWithIndex(avatarIndex)?.Sprite;
    public Picture? GetFrameRewardSprite(int frameIndex) => GetFrameDataDetailWithIndex(frameIndex)?.Sprite;
    public Picture? GetBadgeRewardSprite(int badgeIndex) => GetBadgeDataDetailWithIndex(badgeIndex)?.Sprite;
    public Picture? GetAvatarEditProfileSprite(int avatarIndex) => GetAvatarRewardSprite(avatarIndex);
    public Picture? GetFrameEditProfileSprite(int frameIndex) => GetFrameRewardSprite(frameIndex);
    public Picture? GetBadgeEditProfileSprite(int badgeIndex) => GetBadgeRewardSprite(badgeIndex);

    public List<AvatarData> GetDefaultAvatarData() =>
        [.. UserAvatarDatas.Select(avatar => avatar.CopyTo(new AvatarData { AvatarIndex = avatar.Id }, avatar.Id < OpenFromStart))];
    public List<FrameData> GetDefaultFrameData() =>
        [.. UserFrameDatas.Select(frame => frame.CopyTo(new FrameData { FrameIndex = frame.Id }, frame.Id < OpenFromStart))];
    public List<BadgeData> GetDefaultBadgeData() =>
        [.. UserBadgeDatas.Select(badge => badge.CopyTo(new BadgeData { BadgeIndex = badge.Id }, isUnlocked: false))];

    public int GetRandomAvatarIndex() => RandomSource.Shared.Range(0, CommonLooks);
    public int GetRandomFrameIndex() => RandomSource.Shared.Range(0, CommonLooks);
    public int GetRandomBadgeIndex() => NoBadge;
}

public sealed class ProfileDataDetail : ProfileRule
{
    public int Id;
    public Picture? Sprite;
    public bool isAnimation;
    /// <summary>Name of the puppet that moves, and of its clip.</summary>
    public string skeletonDataAsset = "";
    public string nameAnimation = "";
    public bool IsVip;
    public GlintMaterial? VipMaterial;
}

/// <summary>How a precious frame or badge shines.</summary>
public sealed class GlintMaterial
{
    /// <summary>From one glint to the next.</summary>
    public float Seconds = 2.5f;
    /// <summary>From 0 to 1.</summary>
    public float Strength = 0.7f;
}
