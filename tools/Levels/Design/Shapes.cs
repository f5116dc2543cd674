namespace Tavolix.Levels.Design;

/// <summary>
/// Where the grills of a board stand. A line is a row, "#" a grill, and two signs are as wide as one grill;
/// "=" the belt.
/// None has more than three rows of grills: with their trays, a fourth column costs less of their size than a fourth row.
/// </summary>
static class Shapes
{
    public const int MostGrills = 12;
    const float GrillSize = 3.5f;

    static readonly string[][] withoutBelt =
    [
        ["# # #", "# # #"], ["  #  ", " # # ", "# # #"], ["# # #", " # # ", "  #  "], ["# #", "# #", "# #"],
        [" # # ", "# # #", " # # "], ["# # #", "  #  ", "# # #"], ["#   #", "# # #", "#   #"], ["# # #", " # # ", "#   #"],
        ["  #  ", "# # #", "# # #"],
        ["# # #", "#   #", "# # #"], ["# # #", " # # ", "# # #"], ["# # #", "# # #", " # # "], [" # # ", "# # #", "# # #"],
        ["#   #", "# # #", "# # #"],
        ["# # #", "# # #", "# # #"], ["  # #  ", " # # # ", "# # # #"], ["# # # #", " # # # ", "  # #  "], [" # # # ", "# # # #", "  # #  "],
        [" # # # ", "# # # #", " # # # "], ["# # # #", "#     #", "# # # #"], ["# # # #", "  # #  ", "# # # #"], ["  # #  ", "# # # #", "# # # #"],
        ["# # # #", "# # # #", "#     #"], ["# # # #", " # # # ", " # # # "],
        ["# # # #", " # # # ", "# # # #"], [" # # # ", "# # # #", "# # # #"], ["# # # #", "# # # #", " # # # "],
        ["# # # #", "# # # #", "# # # #"],
    ];

    static readonly string[][] withBelt =
    [
        ["# # #", "=", "# # #"], ["# # #", "# # #", "="], ["=", "# # #", "# # #"],
        ["# # # #", "=", " # # # "], [" # # # ", "# # # #", "="],
        ["# # # #", "=", "# # # #"], ["# # # #", "# # # #", "="], ["=", "# # # #", "# # # #"],
        [" # # # ", "# # # #", "=", "  # #  "], ["  # #  ", "=", "# # # #", " # # # "],
        [" # # # ", "# # # #", "=", " # # # "], ["# # # #", "=", "# # # #", "  # #  "],
        ["# # # #", "# # # #", "=", " # # # "], ["# # # #", " # # # ", "# # # #", "="],
        ["# # # #", "# # # #", "=", "# # # #"],
    ];

    /// <summary>A shape with so many grills, or the next larger one.</summary>
    public static (List<float[]> Grills, float[]? Belt) Of(int grills, bool hasBelt, Random random)
    {
        string[][] shapes = hasBelt ? withBelt : withoutBelt;
        int size = shapes.Select(Size).Where(size => size >= grills).DefaultIfEmpty(shapes.Max(Size)).Min();
        string[][] fitting = shapes.Where(shape => Size(shape) == size).ToArray();
        return Place(fitting[random.Next(fitting.Length)]);
    }

    static int Size(string[] shape) => shape.Sum(row => row.Count(sign => sign == '#'));

    static (List<float[]>, float[]?) Place(string[] rows)
    {
        var grills = new List<float[]>();
        float[]? belt = null;
        float y = (rows.Length - 1) * GrillSize / 2, left = -(rows.Max(row => row.Length) - 1) * GrillSize / 4;
        foreach (string row in rows)
        {
            if (row == "=") belt = [0, y];
            for (int i = 0; i < row.Length; i++)
                if (row[i] == '#') grills.Add([left + i * GrillSize / 2, y]);
            y -= GrillSize;
        }
        return (grills, belt);
    }
}
