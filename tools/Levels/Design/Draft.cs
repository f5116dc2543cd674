using Tavolix.Board;
using Tavolix.Foundation;

namespace Tavolix.Levels.Design;

/// <summary>One try at a board: chooses the grills, spreads the food over their layers, and puts the special pieces in.</summary>
sealed partial class Draft(Plan plan, Random random)
{
    sealed class Grill
    {
        public required float[] At;
        public GrillType Kind;
        public string Lid = "";
        public List<string[]> Layers = [];
        public int Places => Kind == GrillType.Single ? 1 : PlacesOfAGrill;
        public bool IsPlain => Kind == GrillType.Normal && Lid == "";
    }

    const int PlacesOfAGrill = 3;

    readonly List<Grill> grills = [];

    public LevelSource Build()
    {
        bool hasBelt = plan.Has(SpecialUnitContainer.Conveyor);
        var (places, beltAt) = Shapes.Of(hasBelt ? Math.Min(plan.Grills, 9) : plan.Grills, hasBelt, random);
        grills.AddRange(places.Select(at => new Grill { At = at }));
        ChooseKinds();

        var foods = Foods();
        var belt = hasBelt ? foods.Skip(foods.Count - BeltSize()).ToList() : [];
        foods.RemoveRange(foods.Count - belt.Count, belt.Count);
        Spread(foods);
        ShutLids();
        Cover();
        int sets = plan.Sets;
        return new LevelSource
        {
            Type = plan.Type,
            Seconds = 1,
            Customers = plan.Has(SpecialUnitContainer.CustomerDelivery) ? Visits(2 + random.Next(2), 12, 2 * sets / 3 - 2) : [],
            Riders = plan.Has(SpecialUnitContainer.ShipperDelivery)
                ? Visits(plan.Has(SpecialUnitContainer.CustomerDelivery) ? 9 : 3 + random.Next(2), 11, 3 * sets / 4 - 2) : [],
            SpicyOrders = plan.Has(SpecialUnitContainer.GrillSpicy) && plan.News == 0
                && plan.Has(SpecialUnitContainer.CustomerDelivery | SpecialUnitContainer.ShipperDelivery),
            Grills = [.. grills.Select(grill => new GrillSource { At = grill.At, Kind = grill.Kind, Lid = grill.Lid, Food = Write(grill) })],
            Belt = beltAt is null ? null : new BeltSource { At = beltAt, Food = string.Join(' ', belt) },
        };
    }

    static string Write(Grill grill) =>
        string.Join(" / ", grill.Layers.Select((layer, depth) => string.Join(' ', depth == 0 || layer.Length == 0 ? Filled(layer, grill.Places) : layer)));

    static IEnumerable<string> Filled(string[] layer, int places) => layer.Concat(Enumerable.Repeat("-", places - layer.Length));

    int BeltSize() => plan.News != 0 ? 6 : 6 + 3 * random.Next(3);

    void ChooseKinds()
    {
        if (plan.Has(SpecialUnitContainer.GrillSingle)) Turn(GrillType.Single, 1 + grills.Count / 6);
        if (plan.Has(SpecialUnitContainer.GrillNonDelivery)) Turn(GrillType.NonDelivery, 1 + grills.Count / 9);
        if (plan.Has(SpecialUnitContainer.GrillSpicy)) Turn(GrillType.Spicy, 1 + grills.Count / 5);
        if (plan.Has(SpecialUnitContainer.GrillSwitchable)) Turn(GrillType.Switchable, 1 + grills.Count / 7);
    }

    void Turn(GrillType kind, int count)
    {
        foreach (var grill in Some(grills.Where(grill => grill.IsPlain), count)) grill.Kind = kind;
    }

    IEnumerable<T> Some<T>(IEnumerable<T> of, int count)
    {
        var all = of.ToArray();
        random.Shuffle(all);
        return all.Take(count);
    }

    /// <summary>After how many sets somebody comes: the last must have time for all wishes.</summary>
    static int[] Visits(int first, int distance, int last)
    {
        var visits = new List<int>();
        for (int at = first; at <= Math.Max(last, first); at += distance) visits.Add(at);
        return [.. visits];
    }
}
