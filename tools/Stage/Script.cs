using System.Globalization;

namespace Tavolix.Stage;

/// <summary>What a player does, a line a step. Lines can also be parted by semicolons, for scripts on the command line.</summary>
sealed class Script(string source)
{
    readonly string[] lines = (File.Exists(source) ? File.ReadAllText(source) : source).Split('\n', ';');

    public void Run(GameStage stage)
    {
        foreach (string line in lines)
        {
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words.Length == 0 || words[0].StartsWith('#')) continue;
            if (words is ["shot", var file])
            {
                stage.Screen.Save(file);
                continue;
            }
            float[] n = [.. words.Skip(1).Select(word => float.Parse(word, CultureInfo.InvariantCulture))];
            switch (words[0], n.Length)
            {
                case ("tap", 2): stage.Hand.Tap(n[0], n[1]); break;
                case ("drag", 4): stage.Hand.Drag(new(n[0], n[1]), new(n[2], n[3])); break;
                case ("press", 2): stage.Hand.Press(n[0], n[1]); break;
                case ("move", 2): stage.World.Input.PointerMoved(n[0], n[1]); stage.Hand.Frames(); break;
                case ("release", 2): stage.Hand.Release(n[0], n[1]); break;
                case ("wait", 1): stage.Hand.Seconds(n[0]); break;
                default: throw new ArgumentException($"The script says \"{line.Trim()}\", which is no step");
            }
        }
    }
}
