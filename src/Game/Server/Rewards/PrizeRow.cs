/*
 * Builds three cells once and uses them again for each prize: Show fills one per reward and hides
 * the rest, and rewards after the third are not shown.
 */
namespace Tavolix.Server;

/// <summary>A prize of up to three rewards, side by side.</summary>
public sealed record PrizeRow(Row Line, BonusItemUI[] Cells)
{
    public static PrizeRow Build(Place parent, float cell, float spacing)
    {
        var line = Kit.Row(parent, 3 * cell + 2 * spacing, cell, spacing);
        return new(line, [.. Enumerable.Range(0, 3).Select(_ => BonusItemUI.Build(line, cell))]);
    }

    public void Show(List<BonusItems> prize)
    {
        foreach (var (i, cell) in Cells.Index())
        {
            cell.Node.IsActive = i < prize.Count;
            if (i < prize.Count) cell.SetItemData(prize[i]);
        }
    }
}
