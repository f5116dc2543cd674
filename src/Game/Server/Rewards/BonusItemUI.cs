/*
 * Shows a reward as a picture with an amount, and tells which cell to build for which kind of
 * reward. Build makes a cell without data, SetItemData fills it and SetHasClaimed switches its
 * tick. BonusItemAssetData keeps a builder per RewardType, so a list can ask for a cell by kind
 * and fill it afterwards.
 */
namespace Tavolix.Server;

/// <summary>One reward: its picture and its amount.</summary>
public sealed class BonusItemUI : Component
{
    public required Image imgIcon { get; init; }
    public required Label lblNumb { get; init; }
    public Node? hasClaimedObj { get; init; }

    public static BonusItemUI Build(Place parent, float size = 120)
    {
        // All measures follow from the size. At 120 the icon is 91.2 wide and the amount 132, and
        // the negative offsets let them stick out of the cell by 4.8 above and 16.8 below.
        var cell = Kit.Area(parent, size, size).Named(nameof(BonusItemUI));
        var icon = Kit.Icon(cell, "coin", size * 0.76f).Top(-size * 0.04f);
        var amount = Kit.Text(cell, "", Look.Amount with { Size = size * 0.34f }).Size(size * 1.1f, size * 0.46f).Bottom(-size * 0.14f).OneLine();
        var tick = Kit.Icon(cell, "tick", size * 0.5f).TopRight(0, 0).Hidden();
        return cell.Add(new BonusItemUI { imgIcon = icon, lblNumb = amount, hasClaimedObj = tick.Node });
    }

    /// <summary>
    /// The kind decides first: boosterType counts only for Booster, and specialResourceType only
    /// for what is neither Coins nor Booster. NoAds, Vip and BattlePass show no amount, and
    /// InfiniteLife shows its seconds as a duration.
    /// </summary>
    public void SetItemData(BonusItems bonusItem)
    {
        var items = ItemGlobalConfig.Instance;
        (imgIcon.Picture, lblNumb.Text) = bonusItem switch
        {
            { bonusItemTypes: RewardType.Coins } => (items.GetItemSprite(CurrencyType.Money), $"{bonusItem.numb}"),
            { bonusItemTypes: RewardType.Booster } => (items.GetItemSprite(bonusItem.boosterType), $"{bonusItem.numb}"),
            { specialResourceType: var type } => (items.GetItemSprite(type), type switch
            {
                SpecialResourceType.NoAds or SpecialResourceType.Vip or SpecialResourceType.BattlePass => "",
                SpecialResourceType.InfiniteLife => TimeUtil.TimeToString(bonusItem.numb, TimeFommat.Keyword),
                _ => lblNumb.Text,
            }),
        };
    }

    /// <summary>
    /// Does nothing for a cell that was made without a tick.
    /// </summary>
    public void SetHasClaimed(bool claimed) => hasClaimedObj?.IsActive = claimed;
}

/// <summary>Which cell shows which kind of reward.</summary>
public sealed class BonusItemAssetData
{
    /// <summary>One cell serves all kinds.</summary>
    public List<BonusItemAssetModel> listBonusItems { get; init; } =
        [.. Enum.GetValues<RewardType>().Select(type => new BonusItemAssetModel(type, parent => BonusItemUI.Build(parent)))];

    public BonusItemAssetModel? GetItemWithType(RewardType rewardType) => listBonusItems.Find(model => model.rewardType == rewardType);
}

/// <param name="itemPrefabs">Builds a cell under the given parent.</param>
public sealed record BonusItemAssetModel(RewardType rewardType, Func<Node, BonusItemUI> itemPrefabs);
