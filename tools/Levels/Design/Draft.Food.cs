using Tavolix.Board;

namespace Tavolix.Levels.Design;

// Which foods there are and in which layers they lie.
sealed partial class Draft
{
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
        var holders = grills.Where(grill => grill.Kind != GrillType.NonDelivery && grill.Lid == "").ToList();
        int visible = holders.Sum(grill => grill.Places) - plan.Free + 2 * grills.Count(grill => grill.Kind == GrillType.NonDelivery);
        visible = Math.Clamp(visible, holders.Count, holders.Sum(grill => grill.Places));
        double scatter = plan.Scatter * visible;
        var falling = new Queue<string>(foods.Select((food, i) => (Food: food, At: i + scatter * random.NextDouble()))
            .OrderBy(entry => entry.At).Select(entry => entry.Food));

        foreach (var grill in grills) grill.Layers.Add([]);
        for (int height = 1; height <= PlacesOfAGrill; height++)
            foreach (var grill in Some(holders.Where(grill => grill.Places >= height), visible))
            {
                grill.Layers[0] = [.. grill.Layers[0], falling.Dequeue()];
                visible--;
            }
        while (falling.Count > 0)
            foreach (var grill in Some(holders, falling.Count))
            {
                int size = Math.Min(Math.Min(grill.Places, random.Next(10) < 4 ? 2 : 3), falling.Count);
                if (size > 0) grill.Layers.Add([.. Enumerable.Range(0, size).Select(_ => falling.Dequeue())]);
            }
        MixWithinRounds();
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
}
