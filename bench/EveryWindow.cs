using Tavolix.Stage;

namespace Tavolix.Bench;

/// <summary>Every window of the game, one after the other in one process: first those of the home screen, then those of a level.</summary>
static class EveryWindow
{
    const int Slowest = 5, Rounds = 50;

    public static void Opening()
    {
        List<(string Name, double First, double Again)> windows = [];
        InEachPlace((game, names, gallery) =>
        {
            // A player's game does not wait for its requests.
            game.Hand.Patience = TimeSpan.Zero;
            foreach (string name in names) windows.Add((name, Longest(gallery.For(name)), Longest(gallery.For(name))));

            double Longest(Gallery window)
            {
                double longest = 0;
                Visit(game, window, () => longest = game.Record(() => window.Open()).Longest);
                return longest;
            }
        });
        Table.Heading($"The longest frame while each of {windows.Count} windows opens, at 540x960");
        Print("for the first time", window => window.First);
        Print("again", window => window.Again);

        void Print(string when, Func<(string Name, double First, double Again), double> time)
        {
            var sorted = windows.OrderByDescending(time).ToList();
            Table.Target($"{when}: the median window", time(sorted[sorted.Count / 2]), "ms", 33);
            Table.Target("  windows with a frame over 33 ms", sorted.Count(window => time(window) > 33), "", 0);
            foreach (var window in sorted.Take(Slowest)) Table.Target($"  {window.Name}", time(window), "ms", 33);
        }
    }

    public static void OpenedOften()
    {
        Table.Heading($"Memory with the servers while every window is opened {Rounds} times, at 540x960");
        InEachPlace((game, names, gallery) =>
        {
            for (int round = 1; round <= Rounds; round++)
            {
                // Of each opening only one frame is drawn: all of them would take an hour.
                foreach (var window in names.Select(gallery.For))
                    Visit(game, window, () =>
                    {
                        game.Undrawn(() => window.Open());
                        game.Hand.Frames();
                    });
                if (round == 1 || round % 10 == 0)
                    Table.Target($"{names.Length} windows at level {game.Options.Level}, round {round}", Memory.Used(), "MB", 300);
            }
        });
    }

    // A screen is closed first and then stays, since the other windows need it beneath them.
    static void Visit(ShownGame game, Gallery window, Action open)
    {
        if (window.IsScreen) game.Undrawn(window.Close);
        // Hours of game time pass, and some windows then have nothing to offer and go by themselves.
        try { open(); }
        catch (StageException fault) { Console.WriteLine($"  {fault.Message.Split(';')[0]}"); }
        if (!window.IsScreen) game.Undrawn(window.Close);
        else game.Undrawn(window.ClearUntilQuiet);
    }

    static void InEachPlace(Action<ShownGame, string[], Gallery> visit)
    {
        var places = Gallery.Windows.Where(name => !Gallery.IsBlank(name)).GroupBy(name => Gallery.OptionsFor(name, new()).Level!.Value);
        foreach (var place in places.OrderByDescending(place => place.Key))
        {
            using var game = new ShownGame(level: place.Key);
            var gallery = new Gallery(game, place.First());
            gallery.ClearUntilQuiet();
            visit(game, [.. place], gallery);
        }
    }
}
