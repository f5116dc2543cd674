using Tavolix.Engine;
using Tavolix.Stage;

const string help = """
    Runs the game without a display.

      shot NAME FILE.png     draws one window, screen or board by its name
      shot-all FOLDER        draws every one there is
      play SCRIPT FILE.png   runs the game by a script from its first screen on, then draws it; SCRIPT is a file or the lines themselves
                             (tap X Y | drag X Y X Y | press X Y | move X Y | release X Y | wait SECONDS | shot FILE.png)
      solve N..M             has levels played by a patient player through the pointer, and says how each ended;
                             with --level-file, that level

      --level N              the level that a board shows or a script finds
      --level-file PATH      any other level, encoded or as in content/levels
      --size WxH             540x960 unless said otherwise
      --language CODE        the device's language, such as de or ru
      --seed N               the same chances each time
      --data-dir PATH        where the player's data lies; a fresh folder unless said otherwise
      --seconds S            how long a shot waits before it is taken
    """;

Options options;
try { options = Options.Read(args); }
catch (ArgumentException fault)
{
    Console.Error.WriteLine($"{fault.Message}\n\n{help}");
    return 2;
}

int errors = 0;
Log.Output = static (_, _) => { };
Log.Written += (level, message) =>
{
    if (level != LogLevel.Error) return;
    errors++;
    Console.Error.WriteLine(message);
};
switch (options.Words)
{
    case ["shot", var name, var file]:
        Shots.Take(name, file, options);
        break;
    case ["shot-all", var folder]:
        Shots.TakeAll(folder, options);
        break;
    case ["play", var script, var file]:
        using (var stage = new GameStage(options))
        {
            stage.StartGame();
            new Script(script).Run(stage);
            stage.Screen.Save(file);
        }
        break;
    case ["solve"] when options.LevelFile is { } level:
        return Solver.SolveFile(level, options) ? 0 : 1;
    case ["solve", var range] when Options.Range(range) is var (from, to):
        return Solver.SolveAll(from, to, options) == 0 ? 0 : 1;
    default:
        Console.WriteLine(help);
        return 2;
}
return errors == 0 ? 0 : 1;
