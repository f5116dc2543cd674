using System.Numerics;
using System.Text.Json;
using Tavolix.Foundation;

namespace Tavolix.Levels.Design;

/// <summary>What a level is to be like, before there is a board.</summary>
sealed record Plan(int Level)
{
    /// <summary>Another number gives another board to the same plan.</summary>
    public int Variant { get; init; }
    public LevelType Type { get; init; } = LevelType.Normal;
    /// <summary>Not every piece of the board has a name there, so keys and adverts follow by themselves.</summary>
    public SpecialUnitContainer Units { get; init; }
    /// <summary>The piece that this level introduces: nothing else may distract from it.</summary>
    public SpecialUnitContainer News { get; init; }
    public bool HasKey { get; init; }
    public int Grills { get; init; }
    public int Sets { get; init; }
    public int Kinds { get; init; }
    /// <summary>Places that are free at the beginning.</summary>
    public int Free { get; init; }
    /// <summary>How far apart in depth the three of a set may lie, in layers.</summary>
    public double Scatter { get; init; }
    /// <summary>The time limit as a multiple of what an unhurried player needs.</summary>
    public double Ease { get; init; }

    public bool Has(SpecialUnitContainer unit) => (Units & unit) != 0;
}

/// <summary>
/// How levels grow harder. It breathes: in each ten the fifth is hard and the last hardest, and an easy one follows each. New
/// pieces come alone, return at once beside a known one, and then mix.
/// </summary>
sealed class Curve
{
    const int FirstKey = 53, Settled = 150, MoreCompany = 130;
    /// <summary>Levels are livelier with somebody to serve.</summary>
    const SpecialUnitContainer Guests = SpecialUnitContainer.CustomerDelivery | SpecialUnitContainer.ShipperDelivery;

    /// <summary>Levels whose first board the patient player lost.</summary>
    static readonly Dictionary<int, int> variants = new()
    {
        [21] = 1, [90] = 1, [103] = 21, [106] = 1, [112] = 1, [130] = 2, [135] = 1, [150] = 3, [158] = 1, [164] = 1,
        [170] = 1, [172] = 1, [174] = 22, [175] = 30, [180] = 24, [185] = 1, [188] = 21, [190] = 21, [200] = 1, [205] = 1,
        [216] = 2, [217] = 22, [222] = 22, [229] = 1, [231] = 1, [234] = 1, [235] = 1, [243] = 1, [248] = 1, [251] = 2,
        [256] = 2, [263] = 1, [264] = 22, [265] = 11, [267] = 21, [269] = 28, [272] = 2, [276] = 1, [284] = 1, [286] = 1,
        [289] = 2, [293] = 22, [294] = 1, [295] = 21, [296] = 2, [297] = 1, [298] = 21, [305] = 22, [310] = 19,
    };

    readonly (SpecialUnitContainer Unit, int Level)[] introductions;

    public Curve(string content)
    {
        using var items = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(content, "config/ItemGlobalConfig.json")));
        introductions =
        [
            .. items.RootElement.GetProperty("BlockDatas").EnumerateArray()
                .Select(block => (Enum.Parse<SpecialUnitContainer>(block.GetProperty("blockType").GetString()!), block.GetProperty("unlockLevel").GetInt32())),
        ];
    }

    public Plan At(int level)
    {
        var random = new Random(level * 7919);
        var news = introductions.FirstOrDefault(entry => entry.Level == level).Unit;
        var type = news != 0 ? LevelType.Normal
            : level % 10 == 0 ? level < 50 ? LevelType.Hard : LevelType.SuperHard
            : level % 10 == 5 && level >= 15 ? LevelType.Hard : LevelType.Normal;
        // From 0 for the first generated levels to 1 for those that have seen everything, and slowly on from there.
        double growth = Math.Min(level / (double)Settled, 1) + Math.Max(level - Settled, 0) / 640.0;
        double strain = growth + (type, level % 10) switch
        {
            (LevelType.SuperHard, _) => 0.22,
            (LevelType.Hard, _) => 0.14,
            (_, 1 or 6) => -0.18,
            (_, 4 or 9) => 0.06,
            _ => 0,
        } - (news != 0 ? 0.2 : 0);
        strain = Math.Max(strain, 0);
        var units = news | Companions(level, type, news, random);
        return new Plan(level)
        {
            Variant = variants.GetValueOrDefault(level),
            Type = type,
            News = news,
            Units = units,
            HasKey = news == 0 && level >= FirstKey && random.Next(7) == 0,
            Grills = Math.Min((int)(6.4 + 5 * strain + random.NextDouble()), 12),
            Sets = (int)Math.Min(13 + 21 * strain + 2 * random.NextDouble(), 42),
            Kinds = (int)Math.Min(6.5 + 7.5 * strain + random.NextDouble(), 18),
            Free = Math.Max((int)(9 - 3 * strain), 6) + (HidesRoom(units) ? 1 : 0),
            Scatter = 0.5 + 0.8 * strain,
            Ease = type switch { LevelType.SuperHard => 1.45, LevelType.Hard => 1.55, _ => 2.3 - 0.6 * Math.Min(growth, 1) },
        };
    }

    /// <summary>What cannot be moved takes room away.</summary>
    static bool HidesRoom(SpecialUnitContainer units) =>
        (units & (SpecialUnitContainer.SkewerIce | SpecialUnitContainer.SkewerStone | SpecialUnitContainer.GrillSwitchable)) != 0;

    SpecialUnitContainer Companions(int level, LevelType type, SpecialUnitContainer news, Random random)
    {
        if (news != 0) return 0;
        var known = introductions.Where(entry => entry.Level < level).OrderByDescending(entry => entry.Level).ToList();
        var units = known.Select(entry => entry.Unit).Where(unit => (unit & Guests) != 0 && random.Next(10) < 6).Aggregate(SpecialUnitContainer.None, (all, unit) => all | unit);
        // The latest piece is still being learnt.
        if (level - known[0].Level <= 2) units |= known[0].Unit;
        var pieces = known.Select(entry => entry.Unit).Where(unit => (unit & Guests) == 0).ToArray();
        int count = 1 + random.Next(2) + level / MoreCompany + (type == LevelType.Normal ? 0 : 1);
        while (BitOperations.PopCount((uint)(units & ~Guests)) < Math.Min(count, pieces.Length)) units |= pieces[random.Next(pieces.Length)];
        return units;
    }
}
