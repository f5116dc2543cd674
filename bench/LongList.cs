using System.Diagnostics;
using Tavolix.Desktop;
using Tavolix.Engine;
using Tavolix.Shell;
using Tavolix.UiKit;

namespace Tavolix.Bench;

/// <summary>A leaderboard of 200 rows on a card, opened and then scrolled from end to end.</summary>
static class LongList
{
    const int Count = 200, Openings = 7;

    sealed class RankRow(Label rank, Label name, Label score) : SlotBase<int>
    {
        public override void InitData(int data)
        {
            base.InitData(data);
            (rank.Text, name.Text, score.Text) = ($"{data}", $"Street cook {data * 37}", $"{5000 - data * 13}");
        }
    }

    /// <summary>The longest frame in milliseconds: of the first opening, the median of the later ones, and the same with all rows built.</summary>
    public static (double First, double Later, double AllRows) Measure()
    {
        string folder = Directory.CreateTempSubdirectory("tavolix-").FullName;
        try
        {
            using var window = new Window("bench", 540, 960) { WaitsForPicture = true };
            using var world = new World(new WorldOptions(window, ContentFolder.Find(), folder));
            Template.Register(typeof(GameLaunch).Assembly);
            var canvas = Layers.AddCanvas(new Node(), Layers.Modals).Node;
            // As in the game, another window has been drawn before.
            LongestFrame(world, canvas, card => Kit.Button(card, Look.Go, "Play", "coin"));
            return (LongestFrame(world, canvas, RowsInSight), Median(RowsInSight), Median(AllRows));

            double Median(Action<Shape> fill) =>
                Enumerable.Range(0, Openings).Select(_ => LongestFrame(world, canvas, fill)).Order().ElementAt(Openings / 2);
        }
        finally { Directory.Delete(folder, recursive: true); }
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

    static RankRow Build(Node parent)
    {
        var item = Kit.ListItem(parent, 860, 130);
        Kit.Icon(item, "user", 100).Left(130);
        Kit.Icon(item, "trophy", 70).Right(170);
        var (rank, score) = (Kit.Text(item, "", Look.Number).Size(110, 80).Left(10), Kit.Text(item, "", Look.Number).Size(150, 80).Right(20));
        return item.Node.Add(new RankRow(rank, Kit.Text(item).Literal().Size(360, 80).Left(250), score));
    }

    // The first frame includes building the window.
    static double LongestFrame(World world, Node canvas, Action<Shape> fill)
    {
        long start = Stopwatch.GetTimestamp();
        var card = Kit.Card(canvas, 980, 1600, "World");
        fill(card);
        double longest = 0;
        for (int frame = 0; frame < 60; frame++, start = Stopwatch.GetTimestamp())
        {
            world.Tick(1 / 60.0);
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        card.Node.DestroyNow();
        return longest;
    }
}
