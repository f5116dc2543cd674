using Tavolix.Board;
using Tavolix.Foundation;

namespace Tavolix.Levels.Design;

// Lids over grills, and what keeps single skewers in their place.
sealed partial class Draft
{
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
        string[] food = extra.Layers.SelectMany(layer => layer).ToArray();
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
        if (plan.Has(SpecialUnitContainer.SkewerIce)) Mark("f", some, plan.Sets < 20 ? ..1 : ..2);
        if (plan.Has(SpecialUnitContainer.SkewerLock)) Chain(1 + some / 2);
        if (plan.Has(SpecialUnitContainer.SkewerPack)) Mark("p", 2 * some, 1..4);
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

    void Mark(string sign, int count, Range depths)
    {
        var layers = grills.Where(grill => grill.Kind is GrillType.Normal or GrillType.Spicy)
            .SelectMany(grill => grill.Layers.Take(depths)).Where(layer => layer.Length > 0);
        foreach (string[] layer in Some(layers, layers.Count()))
        {
            if (count == 0) return;
            int i = random.Next(layer.Length);
            if (!int.TryParse(layer[i], out _)) continue;
            layer[i] += sign;
            count--;
        }
    }
}
