using System.Numerics;

namespace Tavolix.Board;

/// <summary>
/// Where grills and belt stand on the table. A level's file gives the shape; the distances are made here, so that grills with
/// their trays never touch, whoever wrote the level. Where even rows show everything clearly larger, as in a wide window, they
/// take the shape's place: which grill stands where means nothing to the game.
/// </summary>
public sealed class BoardLayout
{
    /// <summary>The room of a grill with its stack of trays, from the grill's middle.</summary>
    public const float GrillSide = 1.78f, GrillAbove = 1.54f, GrillBelow = 3.38f;
    public const float BeltSide = 5.34f, BeltHalfHeight = 1.7f;
    const float ClearlyLarger = 1.18f, HardlySmaller = 0.92f, SameRow = 1, WidestGap = 0.55f;
    const int MostRows = 6;

    /// <summary>From the top. Each holds its places from the left, counted in grills; the belt's holds none.</summary>
    readonly float[][] rows;

    BoardLayout(IEnumerable<float[]> rows) => this.rows = [.. rows];

    Vector2 Size => new(
        rows.Max(row => row is [] ? 2 * BeltSide : (2 * MathF.Max(-row[0], row[^1]) + 1) * 2 * GrillSide),
        rows.Sum(row => row is [] ? 2 * BeltHalfHeight : GrillAbove + GrillBelow));

    /// <summary>Places for the grills, row by row from the upper left, and the height of the belt.</summary>
    /// <param name="zone">The room there is, in units of the canvas.</param>
    public static (List<Vector2> Grills, float Belt) Fit(IReadOnlyList<Vector3> grills, Vector3? belt, Vector2 zone)
    {
        var written = AsWritten(grills, belt);
        BoardLayout[] grids = [.. Enumerable.Range(1, Math.Min(MostRows, grills.Count)).Select(rows => Even(grills.Count, rows, belt is not null))];
        // More rows keep the ways short.
        var even = grids.Last(grid => Unit(grid) >= HardlySmaller * grids.Max(Unit));
        return (Unit(even) > ClearlyLarger * Unit(written) ? even : written).Places(zone);

        float Unit(BoardLayout layout) => BoardZone.UnitFor(layout.Size, zone);
    }

    static BoardLayout AsWritten(IReadOnlyList<Vector3> grills, Vector3? belt)
    {
        var lines = new List<(float Y, List<float> Places)>();
        foreach (var grill in grills.OrderByDescending(grill => grill.Y))
        {
            if (lines is [] || lines[^1].Y - grill.Y > SameRow) lines.Add((grill.Y, []));
            lines[^1].Places.Add(grill.X);
        }
        lines.ForEach(line => line.Places.Sort());
        float middle = (grills.Min(grill => grill.X) + grills.Max(grill => grill.X)) / 2;
        float nearest = lines.SelectMany(line => line.Places.Zip(line.Places.Skip(1), (left, right) => right - left)).Append(2 * GrillSide).Min();
        if (nearest <= 0) return Even(grills.Count, lines.Count, belt is not null);
        if (belt is { } at) lines.Add((at.Y, []));
        return new(lines.OrderByDescending(line => line.Y).Select(line => line.Places.Select(x => (x - middle) / nearest).ToArray()));
    }

    static BoardLayout Even(int grills, int rows, bool hasBelt)
    {
        var lines = Enumerable.Range(0, rows).Select(row => (grills + rows - 1 - row) / rows)
            .Select(count => Enumerable.Range(0, count).Select(i => i - (count - 1) / 2f).ToArray());
        return new(hasBelt ? lines.Append([]) : lines);
    }

    /// <summary>Room that is left over in one direction goes between the grills.</summary>
    (List<Vector2> Grills, float Belt) Places(Vector2 zone)
    {
        var size = Size;
        var spare = zone / BoardZone.UnitFor(size, zone) - size;
        var gap = Vector2.Min(spare / new Vector2(size.X / (2 * GrillSide) + 1, rows.Length + 1), new Vector2(WidestGap));
        var grills = new List<Vector2>();
        float top = (size.Y + gap.Y * (rows.Length - 1)) / 2, belt = 0;
        foreach (float[] row in rows)
        {
            if (row is []) belt = top - BeltHalfHeight;
            foreach (float x in row) grills.Add(new Vector2(x * (2 * GrillSide + gap.X), top - GrillAbove));
            top -= gap.Y + (row is [] ? 2 * BeltHalfHeight : GrillAbove + GrillBelow);
        }
        return (grills, belt);
    }
}
