/*
 * Wires developer buttons to the contest manager: finishing the week and scoring send requests,
 * dropped while another is on its way, whereas the prize buttons grant directly, without a claim.
 */
namespace Tavolix.Server;

/// <summary>The weekly contest's part of the developer panel.</summary>
static class WeeklyContestCheat
{
    static WeeklyContestManager Contest => WeeklyContestManager.Instance!;

    public static void Build(DeveloperSection section)
    {
        section.Button("Finish week", () => Contest.CheatEnd());
        foreach (int points in (int[])[1, 5]) section.Button($"Score +{points}", () => Contest.SendScoreWeeklyRace(points));
        foreach (int rank in (int[])[1, 2, 3]) section.Button($"Prize {rank}", () => WeeklyContestManager.GrantPrize(rank));
    }
}
