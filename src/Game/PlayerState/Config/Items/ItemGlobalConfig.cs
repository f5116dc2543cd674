namespace Tavolix.PlayerState;

/// <summary>What currencies, boosters and the board's special pieces look like, cost and do, and when they are introduced.</summary>
public sealed class ItemGlobalConfig : ConfigAsset<ItemGlobalConfig>
{
    public List<CurrencyData> CurrencyDatas = [];
    public List<BoosterData> BoosterDatas = [];
    public List<SpecialItemData> SpecialItemDatas = [];
    public List<BlockData> BlockDatas = [];
    public List<ExtraBoosterData> ExtraBoosterDatas = [];
    public Picture? GoldRewardIcon;

    public Picture? GetItemSprite(CurrencyType currencyType) => CurrencyDatas.Find(item => item.CurrencyType == currencyType)?.Sprite;
    public Picture? GetItemSprite(BoosterType boosterType) => GetBoosterData(boosterType)?.Sprite;
    public Picture? GetItemSprite(SpecialResourceType specialResourceType) =>
        SpecialItemDatas.Find(item => item.SpecialResourceType == specialResourceType)?.Sprite;

    public BoosterData? GetBoosterData(BoosterType boosterType) => BoosterDatas.Find(booster => booster.BoosterType == boosterType);

    /// <summary>The booster to introduce at this level.</summary>
    public BoosterData? GetBoosterData(int level) => BoosterDatas.Find(booster => booster.UnlockLevel == level);

    /// <summary>The first of these pieces that the player has not been told about.</summary>
    public BlockData? GetBlockData(SpecialUnitContainer blockType) => BlockDatas.Find(block =>
        (block.blockType & ~blockType) == 0 && !ResourceDataSave.Instance.CheckTutorialCompleted($"{block.blockType}"));

    public BlockData? GetBlockData(int level) => BlockDatas.Find(block => block.unlockLevel == level);

    public ExtraBoosterData? GetExtraBoosterData(SpecialResourceType boosterType) =>
        ExtraBoosterDatas.Find(booster => booster.boosterType == boosterType);
}
