/*
 * Shows daily gifts in slots that already exist. MainContentDailyGift pairs its slots with the
 * gifts in order, and each slot fills in its day and reward.
 */
namespace Tavolix.UiMenus;

/// <summary>One day of a list of daily gifts.</summary>
public sealed class SlotDailyGift : SlotBase<DailyGiftDataConfig>
{
    const int Day = 412;

    public required Label TxtDay { get; init; }
    public required UIItemInfo UiItemInfo { get; init; }

    public override void InitData(DailyGiftDataConfig data)
    {
        base.InitData(data);
        UiItemInfo.Init(data.reward);
        // The day's number is put into the localized text.
        TxtDay.Text = Kit.Text(Day, data.day);
    }

    public static SlotDailyGift Build(Node parent)
    {
        var tile = Kit.ListItem(parent, 200, 240);
        return tile.Node.Add(new SlotDailyGift
        {
            TxtDay = Kit.Text(tile, "", Look.Text with { Size = 38 }).Size(180, 56).Top(12),
            UiItemInfo = ShopPacks.Item(tile, isCounted: false).Bottom(14),
        });
    }
}

/// <summary>Fills the days that its layout has placed, and makes no more.</summary>
public sealed class MainContentDailyGift : MainContent<SlotDailyGift, DailyGiftDataConfig>
{
    public override void InitData(IEnumerable<DailyGiftDataConfig> data)
    {
        // Pairing stops at the shorter side: gifts beyond the last slot are not shown, and slots
        // beyond the last gift stay as they were.
        foreach (var (slot, gift) in slots.Zip(data))
        {
            slot.InitData(gift);
            slot.SetActionCallBack(ActionSlotCallBack);
        }
    }
}
