/*
 * Plays through losses, purchases and booster use by scripted taps, then compares the analytics
 * file with what was really spent. Reports gives each line of the file as its name and JSON
 * parameters. Spent keeps the resource_spend lines, cuts them at the first brace, skips the first
 * parameter and joins the next five, so the order of parameters in the file matters.
 */
using System.Text.Json.Nodes;
using Tavolix.Stage;

namespace Tavolix.Services;

/// <summary>What the analytics file says after the player has spent or lost something, by pointer.</summary>
public class SpendingReportTests
{
    const string InLevel = "tap BtnPlay; tap PlayBtn; wait 4";

    /// <summary>
    /// Running out of time counts as lose_game whether the player goes home or retries. Leaving and
    /// replaying are both spent as quit_game, and only end_type tells them apart.
    /// </summary>
    [Theory]
    [InlineData("lose; tap CloseBtn; tap Leave; tap Home", "lose_game", "out_of_time")]
    [InlineData("lose; tap CloseBtn; tap Leave; tap BtnRetry", "lose_game", "out_of_time")]
    [InlineData("tap SettingBtn; tap LeaveGameBtn; wait 2; tap ConfirmButton", "quit_game", "quit_game")]
    [InlineData("tap SettingBtn; tap ReplayBtn; wait 2; tap ConfirmButton", "quit_game", "replay")]
    public void A_loss_is_reported_once(string steps, string spendType, string endType)
    {
        using var run = FestivalRun.Start(35);
        run.Play($"{InLevel}; {steps}; wait 4");

        // Comparing the whole list means that a second life reported for the same loss fails too.
        Assert.Equal([$"ingame Life Currency {spendType} 1"], Spent(run));
        Assert.Contains($"\"end_type\":\"{endType}\"", Assert.Single(run.Reports(), line => line.StartsWith("level_end")));
        Assert.Single(run.Reports(), line => line.StartsWith("balloon_rise_fail"));
    }

    [Fact]
    public void A_replay_that_lacks_a_life_reports_none_as_spent()
    {
        using var run = FestivalRun.Start(35);
        run.Play(InLevel);
        // The life is taken away in mid-level, so the replay ends at the window for refilling
        // hearts and nothing may be reported.
        PlayerResourceManager.Instance.GetResourceValue(CurrencyType.Life).Value = 0;
        run.Play("tap SettingBtn; tap ReplayBtn; wait 2; tap ConfirmButton; until window ModalFillHeart");
        Assert.Empty(Spent(run));
    }

    [Fact]
    public void Coins_and_boosters_are_reported_as_they_go()
    {
        using var run = FestivalRun.Start(35);
        Wallet.Coins.Value = 5000;
        run.Play("tap BtnPlay; tap ExtraBoosterSelector.boosterButton; tap PurchaseByMoneyBtn; wait 2; tap-all Claim; tap PlayBtn; wait 8");
        GamePlayManager.Instance.PauseGame(false);      // as the first move does
        run.Play("tap BoosterSelectors[1]; wait 5; tap BoosterSelectors[1]; tap PurchaseByMoneyBtn; wait 5");
        run.Play("lose; tap PurchaseByMoneyBtn; wait 2");

        string use = "ingame Swap Booster use 1", coins = "ingame Money Currency";
        // The order is checked as well: one use lies between the two booster purchases and one
        // follows the second.
        Assert.Equal([$"{coins} buy_start_booster 520", use, $"{coins} buy_booster 180", use, $"{coins} revive 400"], Spent(run));
        // 520 + 180 + 400 makes 1100, so 3900 coins remain and the reports agree with the wallet.
        Assert.Equal(5000 - 520 - 180 - 400, Wallet.Coins.Value);
    }

    /// <summary>Each spending as its placement, name, type, kind and amount.</summary>
    static IEnumerable<string> Spent(GameRun run) => run.Reports().Where(line => line.StartsWith("resource_spend"))
        .Select(line => string.Join(' ', JsonNode.Parse(line[line.IndexOf('{')..])!.AsObject().Take(1..6).Select(it => it.Value)));
}
