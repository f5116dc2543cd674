namespace Tavolix.Server;

/// <summary>A place in a ranking: a medal for the first three, a number for the rest, a dash without one.</summary>
public sealed record RankMark(Image imgRank, Label lblRank)
{
    public const float Size = 96;

    public static RankMark Build(Place row)
    {
        var area = Kit.Area(row, Size, Size).Left(14);
        return new(Kit.Icon(area, "medal-1", Size - 4), Kit.Text(area, "", Look.Text with { Size = 46 }).Fill(new Edges(4, 14)));
    }

    public void Show(int rank)
    {
        bool hasMedal = rank is >= 1 and <= 3;
        imgRank.Node.IsActive = hasMedal;
        lblRank.Text = hasMedal ? "" : rank > 0 ? $"{rank}" : "-";
        if (hasMedal) imgRank.Picture = Kit.Picture($"medal-{rank}");
    }
}
