using Tavolix.Board;
using Tavolix.Foundation;

namespace Tavolix.Levels.Design;

/// <summary>One try at a board: chooses the grills, spreads the food over their layers, and puts the special pieces in.</summary>
sealed class Draft(Plan plan, Random random)
{
    sealed class Grill
    {
        public required float[] At;
        public GrillType Kind;
        public string Lid = "";
        public List<string[]> Layers = [];
        public int Places => Kind == GrillType.Single ? 1 : 3;
        public bool IsPlain => Kind == GrillType.Normal && Lid == "";
    }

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
            Customers = plan.Has(SpecialUnitContainer.CustomerDelivery) ? Visits(2 + random.Next(2), 12, sets - 13) : [],
            Riders = plan.Has(SpecialUnitContainer.ShipperDelivery)
                ? Visits(plan.Has(SpecialUnitContainer.CustomerDelivery) ? 9 : 3 + random.Next(2), 11, sets - 7) : [],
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

    /// <summary>The three of a set follow each other, and sets of one kind do not.</summary>
    List<string> Foods()
    {
        var sets = new List<int>();
        while (sets.Count < plan.Sets)
        {
            int[] kinds = [.. Enumerable.Range(0, plan.Kinds)];
            random.Shuffle(kinds);
            sets.AddRange(kinds);
        }
        return [.. sets.Take(plan.Sets).SelectMany(kind => Enumerable.Repeat(kind.ToString(), 3))];
    }

    /// <summary>Fills the layers from the top. How far a skewer may sink below the others of its set makes a board hard.</summary>
    void Spread(List<string> foods)
    {
        var holders = grills.Where(grill => grill.Kind != GrillType.NonDelivery).ToList();
        int visible = holders.Sum(grill => grill.Places) - plan.Free;
        var depths = new List<(Grill Grill, int Size)>();
        int[] tops = new int[holders.Count];
        for (int left = visible; left > 0;)
        {
            int i = random.Next(holders.Count);
            if (tops[i] == holders[i].Places || tops[i] > tops.Min() && holders[i].Places > 1 && tops.Where((top, k) => holders[k].Places > 1).Min() < tops[i]) continue;
            tops[i]++;
            left--;
        }
        for (int i = 0; i < holders.Count; i++) depths.Add((holders[i], tops[i]));
        int room = visible;
        while (room < foods.Count)
        {
            var round = Some(holders, holders.Count).ToList();
            foreach (var grill in round)
            {
                if (room >= foods.Count) break;
                int size = Math.Min(grill.Places == 1 ? 1 : random.Next(10) < 4 ? 2 : 3, foods.Count - room);
                depths.Add((grill, size));
                room += size;
            }
        }

        double scatter = plan.Scatter * visible;
        var falling = new Queue<string>(foods.Select((food, i) => (food, At: i + scatter * random.NextDouble())).OrderBy(entry => entry.At).Select(entry => entry.food));
        foreach (var (grill, size) in depths) grill.Layers.Add([.. Enumerable.Range(0, size).Select(_ => falling.Dequeue())]);
        MixWithinRounds();
        foreach (var grill in grills.Where(grill => grill.Layers.Count == 0)) grill.Layers.Add([]);
    }

    /// <summary>What lies side by side in the order of falling would else lie side by side on a grill.</summary>
    void MixWithinRounds()
    {
        for (int depth = 0; depth < grills.Max(grill => grill.Layers.Count); depth++)
        {
            var layers = grills.Where(grill => grill.Layers.Count > depth).Select(grill => grill.Layers[depth]).ToList();
            string[] all = [.. layers.SelectMany(layer => layer)];
            random.Shuffle(all);
            int next = 0;
            foreach (string[] layer in layers)
                for (int i = 0; i < layer.Length; i++) layer[i] = all[next++];
            foreach (string[] layer in layers.Where(layer => layer.Length == 3 && layer.Distinct().Count() == 1))
            {
                // The very last set may come up whole.
                if (layers.Find(other => other != layer && other.Length > 0 && other[0] != layer[0]) is { } other)
                    (layer[0], other[0]) = (other[0], layer[0]);
            }
        }
    }

    void ShutLids()
    {
        if (plan.Has(SpecialUnitContainer.GrillLockByCount))
            foreach (var grill in Some(Lockable(), 1 + grills.Count / 8)) Shut(grill, $"{3 + random.Next(2 + plan.Sets / 8)} sets");
        if (plan.Has(SpecialUnitContainer.GrillLockByOrder))
            foreach (var grill in Some(Lockable(), 1 + grills.Count / 10)) Shut(grill, $"food {EarlyFood(grill)}");
        if (plan.Has(SpecialUnitContainer.GrillSwitchable) && plan.News == 0)
            foreach (var grill in Some(grills.Where(grill => grill.Kind == GrillType.Switchable), 1)) Shut(grill, "clock");
        if (plan.HasKey && Some(Lockable(), 1).SingleOrDefault() is { } locked)
        {
            Shut(locked, "key");
            if (Some(grills.Where(grill => grill.IsPlain && grill.Layers.Count > 1 && grill.Layers[1].Length < 3), 1).SingleOrDefault() is { } holder)
                holder.Layers[1] = [.. holder.Layers[1], "key"];
        }
        // A second way out where it is hardest.
        if (plan.Type == LevelType.SuperHard && Some(Lockable(), 1).SingleOrDefault() is { } extra && grills.Count(grill => grill.Lid != "") == 0)
            Empty(extra);
    }

    /// <summary>The free places that the plan grants must not lie under a lid.</summary>
    void Shut(Grill grill, string lid)
    {
        grill.Lid = lid;
        while (grill.Layers[0].Length < grill.Places
            && grills.Where(other => other.IsPlain && other.Layers[0].Length > 1).MaxBy(other => other.Layers[0].Length) is { } giver)
        {
            grill.Layers[0] = [.. grill.Layers[0], giver.Layers[0][^1]];
            giver.Layers[0] = giver.Layers[0][..^1];
        }
    }

    IEnumerable<Grill> Lockable() => grills.Where(grill => grill.IsPlain);

    /// <summary>Hands all food to the others, so that an advert sells room and nothing that the level needs.</summary>
    void Empty(Grill extra)
    {
        var others = grills.Where(grill => grill.IsPlain && grill != extra).ToList();
        var food = extra.Layers.SelectMany(layer => layer).ToArray();
        foreach (string[] layer in food.Chunk(3)) others[random.Next(others.Count)].Layers.Add(layer);
        (extra.Lid, extra.Layers) = ("ad", [[]]);
    }

    /// <summary>The food with the most skewers near the top of open grills.</summary>
    string EarlyFood(Grill locked) => grills.Where(grill => grill != locked && grill.Lid == "" && grill.Layers.Count > 0)
        .SelectMany(grill => grill.Layers.Take(2)).SelectMany(layer => layer).GroupBy(food => food).MaxBy(group => group.Count())!.Key;

    void Cover()
    {
        int some = plan.News != 0 ? 3 : 3 + plan.Sets / 9;
        // Ice melts as other sets leave, so it must not lie among the last.
        if (plan.Has(SpecialUnitContainer.SkewerIce)) Mark("f", some, 0, plan.Sets < 20 ? 1 : 2, onePerLayer: plan.News != 0);
        if (plan.Has(SpecialUnitContainer.SkewerLock)) Chain(1 + some / 2);
        if (plan.Has(SpecialUnitContainer.SkewerPack)) Mark("p", 2 * some, 1, 4, onePerLayer: false);
        if (!plan.Has(SpecialUnitContainer.SkewerStone)) return;
        foreach (var grill in Some(Lockable().Where(grill => grill.Layers.Any(layer => layer.Length < 3)), plan.News != 0 ? 1 : 1 + grills.Count / 8))
        {
            int depth = grill.Layers.FindIndex(layer => layer.Length < 3);
            grill.Layers[depth] = [.. grill.Layers[depth], "stone"];
        }
    }

    /// <summary>Two of its kind must be able to come to a chained skewer, so none may lie below it or below another chain.</summary>
    void Chain(int count)
    {
        var chained = new List<(Grill Grill, int Depth, string Food)>();
        var places = from grill in grills where grill.Kind is GrillType.Normal or GrillType.Spicy
                     from depth in Enumerable.Range(0, Math.Min(3, grill.Layers.Count)) from place in Enumerable.Range(0, grill.Layers[depth].Length)
                     select (Grill: grill, Depth: depth, Place: place);
        foreach (var (grill, depth, place) in Some(places, int.MaxValue))
        {
            if (chained.Count == count) return;
            string food = grill.Layers[depth][place];
            (Grill Grill, int Depth, string Food)[] all = [.. chained, (grill, depth, food)];
            if (!int.TryParse(food, out _) || chained.Exists(other => other.Food == food || other.Grill == grill)
                || all.Any(chain => chain.Grill.Layers.Skip(chain.Depth + 1).Any(layer => layer.Any(below => all.Any(other => other.Food == below.TrimEnd('f')))))) continue;
            grill.Layers[depth][place] += "l";
            chained.Add((grill, depth, food));
        }
    }

    void Mark(string sign, int count, int firstLayer, int endLayer, bool onePerLayer)
    {
        var layers = grills.Where(grill => grill.Kind is GrillType.Normal or GrillType.Spicy)
            .SelectMany(grill => grill.Layers.Take(firstLayer..endLayer)).Where(layer => layer.Length > 0);
        foreach (string[] layer in Some(layers, layers.Count()))
        {
            if (count == 0) return;
            int i = random.Next(layer.Length);
            if (!int.TryParse(layer[i], out _) || onePerLayer && layer.Any(food => !int.TryParse(food, out _))) continue;
            layer[i] += sign;
            count--;
        }
    }

    /// <summary>After how many sets somebody comes: the last must have time for all wishes.</summary>
    static int[] Visits(int first, int distance, int last)
    {
        var visits = new List<int>();
        for (int at = first; at <= Math.Max(last, first); at += distance) visits.Add(at);
        return [.. visits];
    }
}
