/*
 * One long test tells the story in six steps, and each needs the team, coins and screens that the
 * step before has left, so their order is fixed. Ann founds the team and Bob joins it; they chat,
 * share a life, open a chest and leave. Most steps run first through InVain, which checks that a
 * failure costs nothing, and then again with the server back. What one player does reaches the
 * other through the server, which is why the scripts wait with "until" for the other's doings.
 */
namespace Tavolix.Teams;

/// <summary>Two games on one server, by pointer and keyboard. Each step is first tried while the server is away.</summary>
public sealed class TeamStoryTests : IDisposable
{
    const int NotAllowed = 6;

    /// <summary>
    /// Made before the constructor body runs, since both players take their address and clock from
    /// it.
    /// </summary>
    readonly LocalServers servers = new();
    readonly TeamPlayer ann, bob;

    public TeamStoryTests()
    {
        ann = new(servers, "Ann", coins: 4500);
        bob = new(servers, "<b>Bob</b>");
    }

    public void Dispose()
    {
        // The games close before the servers that they talk to.
        bob.Dispose();
        ann.Dispose();
        servers.Dispose();
    }

    [Fact]
    public void Two_players_found_a_team_chat_share_lives_open_a_chest_and_part()
    {
        AnnFoundsAndEdits();
        BobFindsAndJoins();
        TheyChat();
        BobGetsALife();
        BothOpenAChest();
        AnnHandsOverAndBobDisbands();
    }

    void AnnFoundsAndEdits()
    {
        ann.Play("tap Tab team; expect No team has room; tap Create; tap inputTeamName; type Glühwürmchen; key Enter; type <i>Hot</i> stuff")
            .Play("tap btnChooseLogo; tap Logo7; tap OK; tap btnDecreaseLevel")
            .InVain("tap btnCreate", "Network connection error")
            .Play("tap btnCreate; tap OK; expect Glühwürmchen; expect <i>Hot</i> stuff; expect 1/20");
        // Founding costs 3000 of the 4500 coins, and only the try that succeeded is charged.
        Assert.Equal(1500, ann.Coins);

        ann.Play("tap btnEdit; tap inputDescription; key End; type !")
            .InVain("tap btnSave", "Error updating Team info!")
            .Play("tap btnSave; tap OK; key Escape; expect </i> stuff!; tap btnBack; expect Say hello!");
        // Saving the edit takes another 1000 coins, and the logo is still the 7 chosen at the
        // founding.
        Assert.Equal((500, 7), (ann.Coins, ann.In(() => TeamManager.Ins.currentUserClanData!.cl!.a)));
    }

    void BobFindsAndJoins()
    {
        // The search has to find Glühwürmchen by a part of its name in other case, umlaut
        // included.
        bob.Play("tap Tab team; tap Search; type WÜRM")
            .InVain("key Enter", "Check your connection")
            .Play("key Enter; wait 1")
            .InVain("tap View", "Error updating Team info!")
            .Play("absent btnJoin; tap btnBack; tap Search; tap View; expect Ann; absent btnEdit")
            .InVain("tap btnJoin", "Failed to join team!")
            .Play("tap btnJoin; tap OK; expect 2/20; expect <b>Bob</b>; absent btnEdit");

        // Hidden buttons are not enough: sent past the screens, these commands must be refused by
        // the server itself, since Bob does not lead the team.
        var target = new { tId = ann.Profile.ServerId };
        int[] statuses =
            [bob.ByHand("kmc", target), bob.ByHand("clc", target), bob.ByHand("dc"), bob.ByHand("ec", new { a = 1, des = "Mine", lv = 20 })];
        Assert.All(statuses, status => Assert.Equal(NotAllowed, status));
    }

    void TheyChat()
    {
        bob.Play("tap btnBack; type Привет, <b>Ann</b>!")
            .InVain("key Enter", "Could not send message")
            .Play("key Enter; type Too soon; key Enter; expect Please wait; tap OK");
        // A message refused for coming too soon stays in the input, so the player need not type it
        // again.
        Assert.Equal("Too soon", bob.Find<ChatInput>().inputChat.Text);
        ann.Play("until Привет, <b>Ann</b>!; expect <b>Bob</b> joined the team; expect 2/20; type Grüß dich; tap btnSend");
        bob.Play("until Grüß dich");
    }

    void BobGetsALife()
    {
        bob.InVain("tap btnRequest", "Failed to send help request").Play("tap btnRequest; tap OK; expect 0/5; expect 3h 59m");
        ann.Play("until Asking for lives").InVain("tap btnHelp", "Failed to send help").Play("tap btnHelp; expect 1/5; absent btnHelp");
        // Giving a life earns 5 coins on top of the 500.
        Assert.Equal(505, ann.Coins);

        // Starting from 2 lives, the one claimed below has to give exactly 3.
        bob.Play("until 1/5; tap Tab home").Purse.SetResourceValue(CurrencyType.Life, 2);
        bob.Play("until UICurrenctLife; tap UICurrenctLife; tap BtnHelpTeam; expect Ann")
            .InVain("tap Claim", "Failed to receive help")
            .Play("tap Claim; tap OK; until No lives are waiting; key Escape; key Escape");
        Assert.Equal((3, 1, 1), (bob.Lives, bob.Profile.HelpRevive, ann.Profile.HelpSend));
    }

    void BothOpenAChest()
    {
        ann.Play("tap Tab home");
        // Both players finish this loop before anyone tries the chest, because the 40 points it
        // needs come from the two together.
        foreach (var player in new[] { ann, bob })
        {
            player.Play("tap HomeTeamTreasureUI").InVain("tap actionButton", "Could not join in")
                .Play("tap actionButton; expect Ends in; key Escape");
            player.Play("tap BtnPlay; tap PlayBtn; win");
            // The real win gives 1 to 3 points, and the loop below goes on counting from there.
            int won = player.In(() => TeamTreasureManager.Ins.teamTreasureData.OwnRow!.sc);
            Assert.InRange(won, 1, 3);
            // The other wins would take minutes to play.
            for (; won < TeamTreasureManager.PointsForChest; won++) player.ByHand("stt", new { sc = 1 });
            // Points sent by hand bypass the running game, so it starts anew to load them.
            player.Run.Restart();
            player.GoHome();
        }
        foreach (var player in new[] { ann, bob })
        {
            // Restarting while the reward is on show must neither lose nor double it: the second
            // tap on the chest only says when it opens, and the sum grows by 100 once.
            int coins = player.Coins;
            player.Play("tap HomeTeamTreasureUI; until 40/180; tap Chest1; until ActivityShowReward");
            player.Run.Restart();
            player.GoHome();
            player.Play("tap HomeTeamTreasureUI; tap Chest1; expect Opens at 40; key Escape; key Escape");
            Assert.Equal(coins + 100, player.Coins);
        }
    }

    void AnnHandsOverAndBobDisbands()
    {
        // A leader cannot leave while others are in the team, so Ann hands over to Bob first.
        // Afterwards she has to wait before she may join again.
        ann.Play("tap Tab team; tap btnInfo; tap btnLeave; tap Yes; expect The team is not empty; tap OK")
            .TapMember("Bob").InVain("tap Make leader", "Network connection error")
            .TapMember("Bob").Play("tap Make leader; tap OK; absent btnEdit")
            .InVain("tap btnLeave; tap Yes", "Network connection error")
            .Play("tap btnLeave; tap Yes; tap OK; until View; tap View; tap btnJoin; expect You need to wait 0m 5");
        bob.Play("tap Tab team; until Ann left the team; tap btnInfo; expect btnEdit")
            .InVain("tap btnLeave; tap Yes", "Network connection error")
            .Play("tap btnLeave; tap Yes; tap OK; until No team has room");
        // Leaving clears the hunt along with the team, for the one who left first as for the last
        // one.
        Assert.All([ann, bob], player => Assert.Equal((0, false), (player.Profile.TeamID, player.Profile.joinTeamTreasuare)));
    }
}
