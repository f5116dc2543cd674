using System.Numerics;
using System.Text.Json;
using Tavolix.Foundation;
using static Tavolix.Foundation.SpecialUnitContainer;

namespace Tavolix.Levels.Design;

/// <summary>
/// How levels grow harder. It breathes: in each ten the fifth is hard and the last hardest, and a short easy one follows each. New
/// pieces come alone, return at once beside a known one, and then mix. Once all are known, two levels in ten are built on one idea.
/// </summary>
sealed class Curve
{
    const int FirstMade = 11, FullPressure = 30, FirstTheme = 70, Settled = 150, MoreCompany = 160;
    /// <summary>The first made level is as leisurely as the last ones by hand.</summary>
    const double FirstPressure = 0.66;
    /// <summary>What cannot be moved, or comes and goes, takes room away.</summary>
    const SpecialUnitContainer TakesRoom = SkewerIce | SkewerStone | SkewerLock | GrillSwitchable | GrillSingle | Conveyor;

    static readonly SpecialUnitContainer[] themes =
    [
        SkewerIce, GrillLockByCount, SkewerPack, ShipperDelivery, GrillSingle, Conveyor, GrillLockByKey, GrillSpicy, SkewerLock,
        CustomerDelivery, GrillSwitchable, SkewerStone, GrillLockByOrder, GrillNonDelivery,
    ];

    readonly (SpecialUnitContainer Unit, int Level)[] introductions;

    public Curve(string content)
    {
        using var items = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(content, "config/ItemGlobalConfig.json")));
        introductions =
        [
            .. items.RootElement.GetProperty("BlockDatas").EnumerateArray()
                .Select(block => (Enum.Parse<SpecialUnitContainer>(block.GetProperty("blockType").GetString()!),
                    block.GetProperty("unlockLevel").GetInt32()))
                .Where(static entry => entry.Item1 != SpicyOrder),  // comes with spicy grills by itself
        ];
    }

    public Plan At(int level)
    {
        var random = new Random(new Random(level).Next() ^ level * 7919);
        var news = introductions.FirstOrDefault(entry => entry.Level == level).Unit;
        var theme = level >= FirstTheme && level % 5 == 3 ? themes[(level - FirstTheme) / 5 % themes.Length] : None;
        var type = news != None ? LevelType.Normal
            : level % 10 == 0 ? level < 50 ? LevelType.Hard : LevelType.SuperHard
            : level % 10 == 5 ? LevelType.Hard : LevelType.Normal;
        var units = news != None ? news : theme != None ? theme : Mixture(level, type, random);

        // From 0 for the first made levels to 1 for those that have seen everything, and slowly on from there.
        double growth = Math.Min(level / (double)Settled, 1) + Math.Max(level - Settled, 0) / 800.0;
        double strain = Math.Max(0, growth - (news != None ? 0.2 : 0) + (type, level % 5) switch
        {
            (LevelType.SuperHard, _) => 0.22,
            (LevelType.Hard, _) => 0.14,
            (_, 1) => -0.18,
            _ => 0,
        });
        // Late levels are not all long: the size of each is drawn anew.
        double size = strain * (type != LevelType.Normal ? Between(0.7, 1) : level % 5 == 1 ? Between(0.2, 0.55) : Between(0.4, 0.85));
        int grills = Math.Min((int)(6.4 + 5 * size + Between(0, 1 + growth)), Shapes.MostGrills);
        return new Plan(level)
        {
            Type = type,
            News = news,
            Theme = theme,
            Units = units,
            SpicyOrders = units.HasFlag(GrillSpicy) && (units & Plan.Guests) != None,
            Grills = grills,
            Sets = (int)(13 + 19 * size + Between(0, 2)),
            Kinds = (int)(6.5 + 7 * size + Between(0, 1)),
            Free = (int)((type == LevelType.Normal ? 4.5 : 3.5) + grills / 2.0 - 1.5 * Math.Min(strain, 1))
                + BitOperations.PopCount((uint)(units & TakesRoom)),
            Scatter = 0.5 + 0.7 * strain,
            Pressure = type switch { LevelType.SuperHard => 0.55, LevelType.Hard => 0.45, _ => 0.35 }
                * double.Lerp(FirstPressure, 1, Math.Min((level - FirstMade) / (double)(FullPressure - FirstMade), 1)),
        };

        double Between(double least, double most) => double.Lerp(least, most, random.NextDouble());
    }

    SpecialUnitContainer Mixture(int level, LevelType type, Random random)
    {
        var known = introductions.Where(entry => entry.Level < level).OrderByDescending(entry => entry.Level).ToList();
        // Levels are livelier with somebody to serve.
        var units = known.Select(entry => entry.Unit).Where(unit => (unit & Plan.Guests) != 0 && random.Next(10) < 6)
            .Aggregate(None, (all, unit) => all | unit);
        // The latest piece is still being learnt.
        if (level - known[0].Level <= 2) units |= known[0].Unit;
        var pieces = known.Select(entry => entry.Unit).Where(unit => (unit & (Plan.Guests | GrillLockByAds)) == 0).ToArray();
        int count = 1 + random.Next(2) + level / MoreCompany + (type == LevelType.Normal ? 0 : 1);
        while (BitOperations.PopCount((uint)(units & ~Plan.Guests)) < Math.Min(count, pieces.Length)) units |= pieces[random.Next(pieces.Length)];
        // A second way out where it is hardest.
        return type == LevelType.SuperHard ? units | GrillLockByAds : units;
    }
}
