using Tavolix.Board;
using Tavolix.Foundation;
using static Tavolix.Foundation.SpecialUnitContainer;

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
        var (places, beltAt) = Shapes.Of(plan.Grills + (plan.Has(GrillLockByAds) ? 1 : 0), hasBelt, random);
        grills.AddRange(places.Select(at => new Grill { At = at }));
        ChooseKinds();

        var foods = Foods();
        var belt = hasBelt ? foods[^BeltSize()..] : [];
        foods.RemoveRange(foods.Count - belt.Count, belt.Count);
        Spread(foods);
        ShutLids();
        Cover();
        var (customers, riders) = Visits();
        return new LevelSource
        {
            Type = plan.Type,
            Seconds = 1,
            Customers = customers,
            Riders = riders,
            SpicyOrders = plan.SpicyOrders,
            Grills = [.. grills.Select(grill => new GrillSource { At = grill.At, Kind = grill.Kind, Lid = grill.Lid, Food = Write(grill) })],
            Belt = beltAt is null ? null : new BeltSource { At = beltAt, Food = string.Join(' ', belt) },
        };
    }

    string Write(Grill grill) => string.Join(" / ", grill.Layers.Select(layer =>
        string.Join(' ', Some(layer.Concat(Enumerable.Repeat("-", grill.Places - layer.Length)), grill.Places))));

    /// <summary>Guests ask for what is still in the belt's stock, and of a large stock a certain skewer seldom comes by.</summary>
    int BeltSize() => plan.News != None || plan.Has(Plan.Guests) ? 6 : plan.Count(SpecialUnitContainer.Conveyor, 6 + 3 * random.Next(3), 18);

    void ChooseKinds()
    {
        int all = grills.Count;
        // An advert sells room, and nothing that the level needs.
        if (plan.Has(GrillLockByAds)) grills[random.Next(all)].Lid = "ad";
        // Half of all wishes are for a spicy grill, so there have to be enough of them.
        Turn(GrillType.Spicy, plan.Count(GrillSpicy, plan.SpicyOrders ? (all + 1) / 3 + 1 : 1 + all / 5, all / 2));
        Turn(GrillType.Single, plan.Count(GrillSingle, 1 + all / 7, all / 2));
        Turn(GrillType.NonDelivery, plan.Count(GrillNonDelivery, 1 + all / 10, all / 3 + 1));
        Turn(GrillType.Switchable, plan.Count(GrillSwitchable, plan.Has(Plan.Guests) ? 1 : 1 + all / 7, all / 2));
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

    /// <summary>
    /// After how many sets guests come. They wish for what lies under lids and in ice as well, so the first waits until that is
    /// over, and the last has sets enough left for all wishes.
    /// </summary>
    (int[] Customers, int[] Riders) Visits()
    {
        bool isRush = (plan.Theme & Plan.Guests) != 0;
        int at = grills.Select(grill => grill.Lid.Split(' ') switch { [var sets, "sets"] => int.Parse(sets), ["food", _] or ["key"] => 6, _ => 0 })
            .Append(plan.Has(SkewerIce) ? 4 : isRush ? 1 : 2 + random.Next(2)).Max();
        List<int> customers = [], riders = [];
        for (bool isRider = random.Next(2) == 0; plan.Has(Plan.Guests) && at + Rules.LongestVisit <= plan.Sets; isRider = !isRider)
        {
            if (!plan.Has(isRider ? ShipperDelivery : CustomerDelivery)) continue;
            (isRider ? riders : customers).Add(at);
            at += isRush ? isRider ? 5 : 6 : 9 + random.Next(3);
        }
        return ([.. customers], [.. riders]);
    }
}
