/*
 * Turns the JSON text of a level into the data that the board is built from. Read only checks the
 * JSON itself: member names, required members and enum names. The short strings for lids and food
 * stay unread until ToData, which hands them to GrillSource, BeltSource and the Skewers helper, so
 * a bad lid or number throws JsonException there and not in Read. Units converts the level in the
 * same way and then collects flags for the special things it contains.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tavolix.Board;

/// <summary>A level as people write it, in content/levels. The README there explains each member.</summary>
public sealed record LevelSource
{
    /// <summary>
    /// A misspelt member is an error instead of being silently ignored. Comments are allowed in the
    /// text, and enums can be written by name.
    /// </summary>
    static readonly JsonSerializerOptions format = new(JsonSerializerDefaults.Web)
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        ReadCommentHandling = JsonCommentHandling.Skip,
        Converters = { new JsonStringEnumConverter() },
    };

    public LevelType Type { get; init; } = LevelType.Normal;
    public required int Seconds { get; init; }
    /// <summary>After how many sets a customer comes.</summary>
    public int[] Customers { get; init; } = [];
    public int[] Riders { get; init; } = [];
    /// <summary>Whether orders may ask for what a spicy grill serves.</summary>
    public bool SpicyOrders { get; init; }
    public required GrillSource[] Grills { get; init; }
    public BeltSource? Belt { get; init; }

    /// <exception cref="JsonException">Says what is wrong in the text.</exception>
    public static LevelSource Read(string text) => JsonSerializer.Deserialize<LevelSource>(text, format)!;

    /// <summary>
    /// The size is the largest number of grills that share a y, by the number of different y
    /// values. Grills at y 0, 0, 0 and 2 with a belt give 3 by 3: three in the fullest row, two
    /// rows and one for the belt. Rows are told apart by exact value, so 1 and 1.01 are two rows.
    /// Without grills the width is 0.
    /// </summary>
    public LevelData ToData() => new()
    {
        // The belt has a row of its own.
        LevelSize = new Vector2Int(
            Grills.CountBy(grill => grill.At[1]).Select(row => row.Value).DefaultIfEmpty().Max(),
            Grills.DistinctBy(grill => grill.At[1]).Count() + (Belt is null ? 0 : 1)),
        GrillDataArray = [.. Grills.Select(grill => grill.ToData())],
        ConveyorData = Belt?.ToData() ?? new ConveyorData(),
        ShipperActive = Riders,
        CustomerActive = Customers,
        ActiveGrillSpicy = SpicyOrders,
    };

    public SpecialUnitContainer Units()
    {
        // Works on the converted data, so that lids and signs are interpreted in one place; it
        // therefore throws for the same bad texts as ToData.
        var level = ToData();
        var units = Of(level.ConveyorData!.HasConveyor, SpecialUnitContainer.Conveyor)
            | Of(Customers is not [], SpecialUnitContainer.CustomerDelivery) | Of(Riders is not [], SpecialUnitContainer.ShipperDelivery)
            | Of(SpicyOrders, SpecialUnitContainer.SpicyOrder);
        foreach (var grill in level.GrillDataArray)
        {
            // Kinds that are not listed add no flag. The start state is judged separately below,
            // so one grill can add both a kind and a lock.
            units |= grill.GrillType switch
            {
                GrillType.Single => SpecialUnitContainer.GrillSingle,
                GrillType.Spicy => SpecialUnitContainer.GrillSpicy,
                GrillType.NonDelivery => SpecialUnitContainer.GrillNonDelivery,
                GrillType.Switchable => SpecialUnitContainer.GrillSwitchable,
                _ => SpecialUnitContainer.None,
            };
            units |= Of(grill.GrillStartState == GrillState.LockByCount, SpecialUnitContainer.GrillLockByCount)
                | Of(grill.GrillStartState == GrillState.LockByOrder, SpecialUnitContainer.GrillLockByOrder)
                | Of(grill.GrillStartState == GrillState.LockByKey, SpecialUnitContainer.GrillLockByKey)
                | Of(grill.GrillStartState == GrillState.LockByAds, SpecialUnitContainer.GrillLockByAds);
            foreach (var skewer in grill.LayerDataArray.SelectMany(layer => layer.SkewerDataArray))
                units |= Of(skewer.IsFrozen, SpecialUnitContainer.SkewerIce) | Of(skewer.IsPacked, SpecialUnitContainer.SkewerPack)
                    | Of(skewer.IsLocked, SpecialUnitContainer.SkewerLock)
                    | Of(skewer.SkewerID == GameStaticData.StoneSkewerIndex, SpecialUnitContainer.SkewerStone);
        }
        return units;

        static SpecialUnitContainer Of(bool has, SpecialUnitContainer unit) => has ? unit : SpecialUnitContainer.None;
    }
}

public sealed record GrillSource
{
    /// <summary>
    /// x, then y; both must be there.
    /// </summary>
    public required float[] At { get; init; }
    public GrillType Kind { get; init; } = GrillType.Normal;
    /// <summary>What opens it: "5 sets", "food 7", "key", "ad" or "clock". Open from the start when empty.</summary>
    public string Lid { get; init; } = "";
    /// <summary>
    /// Layers are parted by a slash and skewers by spaces: "1 2 2/3f" is a full layer and one with
    /// a frozen 3 and two empty places. An empty text still gives one layer of three empty places.
    /// </summary>
    public string Food { get; init; } = "";

    public GrillData ToData()
    {
        // "food 7" gives LockByOrder with food 7, and "5 sets" gives LockByCount with 5. Splitting
        // an empty text yields one empty part, which is the open case. Words are matched exactly,
        // case included, and a doubled space makes an extra part, which ends in the exception.
        var (state, food, sets) = Lid.Split(' ') switch
        {
            [""] => (GrillState.Open, 0, 0),
            ["key"] => (GrillState.LockByKey, 0, 0),
            ["ad"] => (GrillState.LockByAds, 0, 0),
            ["clock"] => (GrillState.LockBySwitch, 0, 0),
            ["food", var id] => (GrillState.LockByOrder, Skewers.Number(id), 0),
            [var count, "sets"] => (GrillState.LockByCount, 0, Skewers.Number(count)),
            _ => throw new JsonException($"No lid opens by \"{Lid}\""),
        };
        return new GrillData
        {
            GrillPosition = new Vector3(At[0], At[1], 0),
            GrillType = Kind,
            GrillStartState = state,
            OrderUnlockID = food,
            OrderUnlockCount = sets,
            LayerDataArray = [.. Food.Split('/').Select(Skewers.Layer)],
        };
    }
}

public sealed record BeltSource
{
    public required float[] At { get; init; }
    public required string Food { get; init; }

    /// <summary>
    /// The belt has a single layer of any length; unlike a grill's layer it is not filled up to
    /// three.
    /// </summary>
    public ConveyorData ToData() => new()
    {
        HasConveyor = true,
        ConveyorPosition = new Vector3(At[0], At[1], 0),
        ConveyorLayerData = new() { SkewerDataArray = [.. Food.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Skewers.Skewer)] },
    };
}

/// <summary>Reads the signs that skewers are written in: a number and perhaps f, l or p, or one of the words.</summary>
static class Skewers
{
    const int LayerSize = 3;

    public static GrillLayerData Layer(string signs)
    {
        // A short layer is filled with empty places at its end, so "4" becomes 4, empty, empty. A
        // longer one is kept whole.
        var skewers = signs.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Skewer).ToList();
        while (skewers.Count < LayerSize) skewers.Add(Skewer("-"));
        return new GrillLayerData { SkewerDataArray = [.. skewers] };
    }

    /// <summary>
    /// The words are tried first, since they would fail as numbers. "12f" is skewer 12, frozen, and
    /// plain "12" has no state. The state comes from the last letter alone, so a sign carries at
    /// most one.
    /// </summary>
    public static SkewerData Skewer(string sign) => sign switch
    {
        "-" => new SkewerData { SkewerID = -1 },
        "key" => new SkewerData { SkewerID = GameStaticData.KeySkewerIndex },
        "stone" => new SkewerData { SkewerID = GameStaticData.StoneSkewerIndex },
        _ => new SkewerData
        {
            SkewerID = Number(sign.TrimEnd('f', 'l', 'p')),
            IsFrozen = sign.EndsWith('f'),
            IsLocked = sign.EndsWith('l'),
            IsPacked = sign.EndsWith('p'),
        },
    };

    /// <summary>
    /// Throws the same exception type as malformed JSON, so a caller can handle both alike.
    /// </summary>
    public static int Number(string text) => int.TryParse(text, out int number) ? number : throw new JsonException($"\"{text}\" is no number");
}
