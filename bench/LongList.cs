/*
 * Compares a list filled through `Kit.Rows`, which is also scrolled to its end, with one for which
 * all 200 rows are built at once. Both get their rows from `Build` and are run by `LongestFrame`,
 * which puts up a card, fills it, lets a second pass and destroys the card again, so that each
 * opening starts from the bare home page.
 */
using Tavolix.Engine;
using Tavolix.Shell;
using Tavolix.Stage;
using Tavolix.UiKit;
using Tavolix.UiMenus;

namespace Tavolix.Bench;

/// <summary>A leaderboard of 200 rows on a card, opened and then scrolled from end to end.</summary>
static class LongList
{
    const int Count = 200, Openings = 7;

    sealed class RankRow(Label rank, Label name, Label score) : SlotBase<int>
    {
        /// <summary>
        /// Overwrites all three texts, so nothing of an earlier rank remains when a row is filled
        /// again. Rank 1 gives "Street cook 37" with 4987 points, rank 200 ends at 2400.
        /// </summary>
        public override void InitData(int data)
        {
            base.InitData(data);
            rank.Text = $"{data}";
            name.Text = $"Street cook {data * 37}";
            score.Text = $"{5000 - data * 13}";
        }
    }

    public static void Measure()
    {
        using var game = new ShownGame(level: 35);
        new Gallery(game, nameof(ModalSetting)).ClearUntilQuiet();
        var canvas = Layers.AddCanvas(new Node(), Layers.Modals).Node;
        Table.Heading($"The longest frame of a list of {Count} rows over the home page {game.Description}");
        // Must stay ahead of the medians, since only the very first opening finds nothing loaded
        // or compiled.
        Table.Target("for the first time", LongestFrame(RowsInSight), "ms", 33);
        Table.Row("again", Median(RowsInSight), "ms", "with all rows built", Median(AllRows));

        double Median(Action<Shape> fill) => Enumerable.Range(0, Openings).Select(_ => LongestFrame(fill)).Order().ElementAt(Openings / 2);

        double LongestFrame(Action<Shape> fill) => game.Record(() =>
        {
            var card = Kit.Card(canvas, 980, 1600, "World");
            fill(card);
            // As long as the scroll in `RowsInSight`, so that the recording covers it to the end.
            game.Hand.Seconds(1);
            card.Node.DestroyNow();
        }).Longest;
    }

    static void RowsInSight(Shape card)
    {
        var rows = Kit.Rows<int>(card, 900, 1400, 130).Of(Build);
        rows.Show(Enumerable.Range(1, Count));
        rows.ScrollToEnd(seconds: 1);
    }

    static void AllRows(Shape card)
    {
        var list = Kit.List(card, 900, 1400);
        for (int rank = 1; rank <= Count; rank++) Build(list.Content).InitData(rank);
    }

    /// <summary>
    /// Rank and score start empty; `InitData` has to follow before the row shows anything.
    /// </summary>
    static RankRow Build(Node parent)
    {
        var item = Kit.ListItem(parent, 860, 130);
        Kit.Icon(item, "user", 100).Left(130);
        Kit.Icon(item, "trophy", 70).Right(170);
        var rank = Kit.Text(item, "", Look.Number).Size(110, 80).Left(10);
        var score = Kit.Text(item, "", Look.Number).Size(150, 80).Right(20);
        return item.Node.Add(new RankRow(rank, Kit.Text(item).Literal().Size(360, 80).Left(250), score));
    }
}
