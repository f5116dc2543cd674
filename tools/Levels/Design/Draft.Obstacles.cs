using Tavolix.Board;
using Tavolix.Foundation;
using static Tavolix.Foundation.SpecialUnitContainer;

namespace Tavolix.Levels.Design;

// Lids over grills, and what keeps single skewers in their place.
sealed partial class Draft
{
    void ShutLids()
    {
        // Several lids open one after the other. With more of them, a shuffled board could come to a stop before the first.
        foreach (var (i, grill) in Some(Lockable(),
            plan.Count(SpecialUnitContainer.GrillLockByCount, 1 + grills.Count / 9, grills.Count / 3)).Index())
            Shut(grill, $"{2 + 2 * i + random.Next(plan.Theme == None ? 3 : 1)} sets");
        foreach (var grill in Some(Lockable(), plan.Count(GrillLockByOrder, 1, 3))) Shut(grill, $"food {EarlyFood(grill)}");
        var switching = grills.Where(grill => grill.Kind == GrillType.Switchable).ToList();
        if (plan.News == None) foreach (var grill in Some(switching, switching.Count / 2)) Shut(grill, "clock");

        var locked = Some(Lockable(), plan.Count(GrillLockByKey, 1, 3)).ToList();
        locked.ForEach(grill => Shut(grill, "key"));
        foreach (var holder in Some(Lockable().Where(grill => grill.Layers is [_, { Length: < 3 }, ..]), locked.Count))
            holder.Layers[1] = [.. holder.Layers[1], "key"];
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

    /// <summary>The food with the most skewers near the top of open grills.</summary>
    string EarlyFood(Grill locked) => grills.Where(grill => grill != locked && grill.Lid == "" && grill.Layers.Count > 0)
        .SelectMany(grill => grill.Layers.Take(2)).SelectMany(layer => layer)
        .Where(food => grills.All(grill => grill.Lid != $"food {food}")).GroupBy(food => food).MaxBy(group => group.Count())!.Key;

    void Cover()
    {
        int some = plan.News != None ? 3 : 3 + plan.Sets / 12;
        // Ice melts as other sets leave, so it must not lie among the last.
        Mark("f", plan.Count(SkewerIce, Math.Min(some, grills.Count / 2), grills.Count - 2), plan.Sets < 20 && plan.Theme == None ? ..1 : ..2);
        Chain(plan.Count(SpecialUnitContainer.SkewerLock, 1 + some / 2, grills.Count / 2 + 1));
        Mark("p", plan.Count(SpecialUnitContainer.SkewerPack, 2 * some, int.MaxValue), 1..4);
        if (plan.Theme == SpecialUnitContainer.SkewerPack) Mark("p", int.MaxValue, 1..4);
        int stones = plan.Count(SkewerStone, plan.News != None ? 1 : 1 + grills.Count / 9, grills.Count / 2);
        foreach (var grill in Some(Lockable().Where(grill => grill.Layers.Any(layer => layer.Length < 3)), stones))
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
                || all.Any(chain => chain.Grill.Layers.Skip(chain.Depth + 1)
                    .Any(layer => layer.Any(below => all.Any(other => other.Food == below.TrimEnd('f')))))) continue;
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
