using Tavolix.Shell;
using Tavolix.Stage;
using Tavolix.UiMenus;

namespace Tavolix.Bench;

/// <summary>Every window of the game, one after the other in one game: first those of the home screen, then those of a level.</summary>
static class EveryWindow
{
    const int Slowest = 5, Rounds = 50;

    static readonly HashSet<string> told = [];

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
                Visit(game, window, () => longest = game.Record(() => Open(window)).Longest);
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
                foreach (var window in names.Select(gallery.For)) Visit(game, window, () => Glance(window));
                if (round == 1 || round % 10 == 0)
                    Table.Row($"{names.Length} windows, round {round}", Memory.Used, "MB", "without libraries", Memory.Allocated);
            }
            Table.Target("in the end", Memory.Used, "MB", 300);

            void Glance(Gallery window)
            {
                game.Undrawn(() => Open(window));
                game.Hand.Frames();
            }
        });
    }

    // In a game that runs on, a window may be covered by another or have nothing to offer and go by itself.
    static void Open(Gallery window)
    {
        try { window.Open(); }
        catch (StageException fault)
        {
            string words = fault.Message.Split(';')[0];
            if (told.Add(words)) Console.WriteLine($"  ({words})");
        }
    }

    // A screen is closed first and then stays, since the other windows need it beneath them.
    static void Visit(ShownGame game, Gallery window, Action open)
    {
        if (window.IsScreen) game.Undrawn(window.Close);
        open();
        game.Undrawn(window.IsScreen ? window.ClearUntilQuiet : window.Close);
    }

    static void InEachPlace(Action<ShownGame, string[], Gallery> visit)
    {
        using var game = new ShownGame(level: 100);
        var gallery = new Gallery(game, nameof(ModalSetting));
        var needLevel = Gallery.Windows.Where(name => !Gallery.IsBlank(name)).ToLookup(name => gallery.For(name).NeedsLevel);
        gallery.ClearUntilQuiet();
        visit(game, [.. needLevel[false]], gallery);
        GameManager.Instance.PlayGame();
        game.Settle();
        gallery.ClearUntilQuiet();
        visit(game, [.. needLevel[true]], gallery);
    }
}
