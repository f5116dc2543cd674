namespace Tavolix.Teams;

/// <summary>Developer buttons that add points, or as many as it takes to reach one of the first three places.</summary>
static class TreasureCheats
{
    /// <summary>The server takes no more in one request.</summary>
    const int MostPoints = 5;

    static TeamTreasureManager Treasure => TeamTreasureManager.Ins;

    public static Node Build(Place card)
    {
        var line = Kit.Row(card, 640, 70, spacing: 10);
        Add("+10", () => 10);
        foreach (int place in new[] { 1, 2, 3 }) Add($"Top {place}", () => PointsToReach(place));
        return line.Node;

        void Add(string caption, Func<int> points) =>
            Kit.Button(line, Look.Quiet, caption, width: 150, height: 70).Clicked += () => AddScore(points()).Forget();
    }

    static int PointsToReach(int place) =>
        Treasure.teamTreasureData is { OwnRow: { } own, players: var players } && own.rank > place ? players[place - 1].sc - own.sc + 1 : 0;

    static async Task AddScore(int score)
    {
        for (; score > 0; score -= MostPoints)
        {
            await Wait.While(() => Treasure.isSendingScore, Treasure.Life);
            Treasure.SendScore(Math.Min(score, MostPoints), "");
        }
    }
}
