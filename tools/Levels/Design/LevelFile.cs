/*
 * Keeps each level as a JSON file named after its number, and moves it between disk and a
 * LevelSource. Read leaves the parsing to LevelSource.Read, while Write puts the text together by
 * hand, which keeps each grill on one line. Settings at their default are left out, so a plain
 * level stays short.
 */
using System.Globalization;
using System.Text;
using Tavolix.Board;
using Tavolix.Foundation;

namespace Tavolix.Levels.Design;

/// <summary>Levels on disk, one line a grill, as a person would write them.</summary>
static class LevelFile
{
    public static string Path(string content, int level) => System.IO.Path.Combine(content, "levels", $"level-{level:000}.json");

    public static LevelSource Read(string content, int level) => LevelSource.Read(File.ReadAllText(Path(content, level)));

    public static void Write(string content, int number, LevelSource level)
    {
        var text = new StringBuilder("{\n");
        if (level.Type != LevelType.Normal) text.Append($"  \"type\": \"{level.Type}\",\n");
        text.Append($"  \"seconds\": {level.Seconds},\n");
        if (level.Customers is not []) text.Append($"  \"customers\": [{string.Join(", ", level.Customers)}],\n");
        if (level.Riders is not []) text.Append($"  \"riders\": [{string.Join(", ", level.Riders)}],\n");
        if (level.SpicyOrders) text.Append("  \"spicyOrders\": true,\n");
        if (level.Belt is { } belt) text.Append($"  \"belt\": {{ \"at\": {At(belt.At)}, \"food\": \"{belt.Food}\" }},\n");
        // Grills come last and are written even when there are none, so each optional line above
        // can end in a comma.
        text.Append("  \"grills\": [\n").AppendJoin(",\n", level.Grills.Select(Grill)).Append("\n  ]\n}\n");
        File.WriteAllText(Path(content, number), text.ToString());
    }

    static string Grill(GrillSource grill) => $"    {{ \"at\": {At(grill.At)}"
        + (grill.Kind == GrillType.Normal ? "" : $", \"kind\": \"{grill.Kind}\"")
        + (grill.Lid == "" ? "" : $", \"lid\": \"{grill.Lid}\"")
        + $", \"food\": \"{grill.Food}\" }}";

    /// <summary>
    /// In a culture with decimal commas, 1.5 would come out as "1,5" and split into two array
    /// elements.
    /// </summary>
    static string At(float[] at) => string.Create(CultureInfo.InvariantCulture, $"[{at[0]}, {at[1]}]");
}
