/*
 * Holds the player's frames, avatars and badges as three separate lists that go through the same
 * steps: filled up from the configuration, unlocked by level, sorted for display, and merged with
 * or replaced by another device's lists. The work on a single list is done in ProfileItemList;
 * this class applies it to all three.
 */
namespace Tavolix.PlayerState;

/// <summary>Which frames, avatars and badges the player owns.</summary>
public sealed class ProfileDataSave : SharedDataSave<ProfileDataSave>
{
    public List<FrameData> FrameDatas { get; set; } = [];
    public List<AvatarData> AvatarDatas { get; set; } = [];
    public List<BadgeData> BadgeDatas { get; set; } = [];

    static ProfileGlobalConfig Config => ProfileGlobalConfig.Instance;

    /// <summary>Adds what a newer version of the game has brought.</summary>
    public void CheckEnoughData()
    {
        // Items are matched by number: with five configured and 0, 1 and 3 saved, 2 and 4 are
        // added.
        FrameDatas.AddMissing(Config.GetDefaultFrameData());
        AvatarDatas.AddMissing(Config.GetDefaultAvatarData());
        BadgeDatas.AddMissing(Config.GetDefaultBadgeData());
        this.SaveData();
    }

    public void ClearProfile()
    {
        FrameDatas = Config.GetDefaultFrameData();
        AvatarDatas = Config.GetDefaultAvatarData();
        BadgeDatas = Config.GetDefaultBadgeData();
        this.SaveData();
    }

    public void AddProfileDataWithLevel(int level)
    {
        // Adds missing items first so that the level can unlock them too; its save runs next frame
        // and includes the unlocks.
        CheckEnoughData();
        FrameDatas.UnlockUpTo(level);
        AvatarDatas.UnlockUpTo(level);
        BadgeDatas.UnlockUpTo(level);
    }

    public List<int> SortFrameData() => FrameDatas.InDisplayOrder();
    public List<int> SortAvatarData() => AvatarDatas.InDisplayOrder();
    public List<int> SortBadgeData() => BadgeDatas.InDisplayOrder();

    public void SaveProfile() => this.SaveData();

    /// <summary>
    /// The single | runs all three merges; || would stop at the first list that gained something.
    /// </summary>
    public override bool TakeGoods(ProfileDataSave other) =>
        FrameDatas.TakeOwned(other.FrameDatas) | AvatarDatas.TakeOwned(other.AvatarDatas) | BadgeDatas.TakeOwned(other.BadgeDatas);

    /// <summary>Takes the other device's lists as they are, also without what only this one owns.</summary>
    public Task CopyProfileData(ProfileDataSave? source) => Copy(source, other =>
    {
        if (other.Has(nameof(FrameDatas))) FrameDatas = other.FrameDatas;
        if (other.Has(nameof(AvatarDatas))) AvatarDatas = other.AvatarDatas;
        if (other.Has(nameof(BadgeDatas))) BadgeDatas = other.BadgeDatas;
    });
}
