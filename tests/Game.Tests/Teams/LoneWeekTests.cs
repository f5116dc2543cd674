/*
 * Takes one player through a week of the team treasure hunt on a local server with resident teams.
 * The player is driven by short scripts of taps and waits, while ByHand earns points without
 * playing levels. SkipToThePause moves time past the end of the hunt, and Refresh fetches the new
 * state before it is read. Treasure and Chests read the current game's manager, so they are valid
 * only after its data has come.
 */
namespace Tavolix.Teams;

/// <summary>One player among the residents, from Monday to Saturday.</summary>
public sealed class LoneWeekTests : IDisposable
{
    readonly LocalServers servers = new(residents: true);
    readonly TeamPlayer ann;

    static TeamTreasureManager Treasure => TeamTreasureManager.Ins;
    static List<TeamTreasureRankDataModel> Chests => Treasure.League!.listTeamTreasureRank;

    public LoneWeekTests() => ann = new(servers, "Ann");

    public void Dispose()
    {
        // The player goes first, because her game still uses the servers.
        ann.Dispose();
        servers.Dispose();
    }

    [Fact]
    public void A_keen_player_gets_lives_all_three_chests_and_the_first_prize()
    {
        ann.Play("tap Tab team; until View; tap View; tap btnJoin; tap OK; tap btnBack; tap btnRequest; tap OK");
        ann.Play("skip 0.25; until 5/5; tap btnHelp; tap Tab home").Purse.SetResourceValue(CurrencyType.Life, 0);
        ann.Play("until UICurrenctLife; tap UICurrenctLife; tap BtnHelpTeam; wait 1");
        // She starts from no lives, and the five claims bring one each, which makes the 5 checked
        // below.
        for (int i = 0; i < 5; i++) ann.Play("tap Claim; tap OK; wait 0.5");
        Assert.Equal(5, ann.Lives);

        ann.GoHome();
        ann.Play("tap HomeTeamTreasureUI; tap actionButton; key Escape");
        // About fifteen wins a day.
        for (int i = 0; i < 20; i++) ann.ByHand("stt", new { sc = 5 });
        // Twenty times 5 points give her 100 of her own before the hunt ends.
        SkipToThePause();
        ann.Run.Restart();
        ann.GoHome();

        // Counted after the restart and before the first prize, so that nothing but chests and
        // first place makes the difference.
        int coins = ann.Coins;
        ann.Play("tap HomeTeamTreasureUI; until Your place; tap btnContinue");
        for (int chest = 1; chest <= 3; chest++) ann.ClaimRewards().Play($"tap Chest{chest}");
        var prizes = Chests.SelectMany(chest => chest.winPrizeItems).Concat(Treasure.League!.playerTop1Prize);
        // Prizes with the default bonus type are the coins; other prizes must not enter the sum.
        Assert.Equal(coins + prizes.Where(prize => prize.bonusItemTypes == default).Sum(prize => prize.numb), ann.Coins);
    }

    [Theory]
    [InlineData(0)]    // founded by the player
    [InlineData(1)]    // the largest
    [InlineData(9)]    // the weakest of the first league
    [InlineData(15)]   // the weakest of the second
    public void The_residents_reach_the_second_chest_and_leave_the_third_to_the_player(int team)
    {
        _ = team == 0 ? ann.Found("Embers") : ann.Join(team);
        Refresh();
        Assert.True(Treasure.teamTreasureData.TeamPoints < Chests[0].requestPoint);
        SkipToThePause();
        // The residents alone must stop 40 to 100 points short of the third chest, a gap that one
        // player can close.
        Assert.InRange(Chests[2].requestPoint - Treasure.teamTreasureData.TeamPoints, 40, 100);
        Assert.True(Treasure.teamTreasureData.TeamPoints >= Chests[1].requestPoint);
    }

    void SkipToThePause()
    {
        // The hour and the refresh bring a current tillEndMs. One hour more than that lies surely
        // in the pause.
        ann.Run.Skip(TimeSpan.FromHours(1));
        Refresh();
        ann.Run.Skip(TimeSpan.FromMilliseconds(Treasure.teamTreasureData.tillEndMs) + TimeSpan.FromHours(1));
        Refresh();
    }

    void Refresh()
    {
        // GetData does not hand back the answer, so a second has to pass before the manager's
        // fields are read.
        Treasure.GetData();
        ann.Play("wait 1");
    }
}
