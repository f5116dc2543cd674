/*
 * Holds the list of name effects with their unlock state. The list is filled up from the
 * configured defaults, unlocked by level, sorted for display, and merged with or replaced by
 * another device's list.
 */
namespace Tavolix.PlayerState;

/// <summary>Which decorations of their name the player owns.</summary>
public sealed class EffectNameDataSave : SharedDataSave<EffectNameDataSave>
{
    public List<EffectNameDataSaveDetail> EffectNameDataSaveDetails { get; set; } = [];

    public void CheckEnoughData()
    {
        EffectNameDataSaveDetails.AddMissing(EffectNameGlobalConfig.Instance.GetDefaultEffectNameDatas(), static (i, isMissing) =>
        {
            Log.Info($"CheckEnoughData: i = {i}");
            if (isMissing) Log.Info($"CheckEnoughData: Add EffectNameDataSaveDetail: {i}");
        });
        this.SaveData();
    }

    public void ClearEffectNameData()
    {
        EffectNameDataSaveDetails = EffectNameGlobalConfig.Instance.GetDefaultEffectNameDatas();
        this.SaveData();
    }

    public void AddProfileDataWithLevel(int level)
    {
        // Missing entries must be there before the unlock, or they would be passed over. The save
        // that this call queues runs next frame and so includes the unlocks below.
        CheckEnoughData();
        EffectNameDataSaveDetails.UnlockUpTo(level);
    }

    public List<int> SortEffectNameData() => EffectNameDataSaveDetails.InDisplayOrder();

    public void SaveEffectNameData() => this.SaveData();

    public override bool TakeGoods(EffectNameDataSave other) => EffectNameDataSaveDetails.TakeOwned(other.EffectNameDataSaveDetails);

    public Task CopyEffectNameData(EffectNameDataSave? source) => Copy(source, other =>
    {
        // A list absent from the source's JSON would be an empty default, so the present one is
        // kept then.
        if (other.Has(nameof(EffectNameDataSaveDetails))) EffectNameDataSaveDetails = other.EffectNameDataSaveDetails;
    });
}
