/*
 * Lays out the daily ladder as a scrolling list with an explanation below it. Build makes one item
 * and marker for each configured step, and the first run gives each item its config.
 */
namespace Tavolix.UiMenus;

/// <summary>The day's ladder of gifts, from top to bottom, with a word on how it is climbed.</summary>
public sealed class DailyRewardTab : Component
{
    public const float Width = 900, Height = 1300;
    const int Explanation = 2500;

    public required IReadOnlyList<DailyRewardItem> DailyRewardItems { get; init; }

    protected override void OnFirstRun()
    {
        // Items and steps are paired by position, so both must follow the order of the same config
        // list.
        foreach (var (item, step) in DailyRewardItems.Zip(DailyRewardGlobalConfig.Instance.dailyRewards)) item.Init(step);
    }

    public static DailyRewardTab Build(Place parent)
    {
        const float spacing = 30;
        var tab = Kit.Area(parent, Width, Height);
        Kit.Text(tab, Explanation, Look.SmallText).Size(Width, 80).Bottom(-6);
        var list = Kit.List(Kit.Field(tab, Width, Height - 86).Top(0), Width, Height - 92, spacing);
        list.Content.Get<Column>()!.Padding = new(0, 28);
        return tab.Add(new DailyRewardTab { DailyRewardItems = [.. DailyRewardGlobalConfig.Instance.dailyRewards.Select((_, i) => Step(i + 1))] });

        DailyRewardItem Step(int number)
        {
            var line = Kit.Area(list.Content, Width, DailyRewardItem.Height);
            // The marker's pitch is a line plus the gap, 206 + 30 = 236, so its bar ends at the
            // next marker's middle.
            return DailyRewardItem.Build(line, RewarkMarker.Build(line, number, DailyRewardItem.Height + spacing).Left(30)).Right(24);
        }
    }
}
