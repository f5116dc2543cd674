/*
 * Compares a game that stays open for days with one that is restarted each morning, and follows a
 * level that lasts past the end of a week. Both tests play through Enter and Finish, which take a
 * level from home and back again. Owned turns what the player has into one line of text, so that
 * whole histories can be compared as strings.
 */
namespace Tavolix.Events;

/// <summary>Days in which the game is never closed.</summary>
public class OpenGameTests
{
    static readonly DateTime sunday = new(2026, 10, 11, 20, 0, 0);

    [Fact]
    public void A_game_that_is_left_open_brings_what_one_brings_that_is_closed_each_night()
    {
        Assert.Equal(Live(morning: "restart"), Live(morning: "wait 1"));

        static string Live(string morning)
        {
            using var run = FestivalRun.Start(level: 40, now: sunday);
            UserProfileDataSave.Instance.GameRated = true;
            List<string> days = [];
            // From Sunday the 11th these nights lead to Monday, Wednesday, Thursday of the week
            // after, Friday and Monday, so three of the five pass into a new week.
            foreach (int nights in (int[])[1, 2, 8, 1, 3])
            {
                Win(run);
                Win(run);
                run.Play("tap MoonCakeMenuButton; tap-all Claim; tap Gifts; tap-all Claim; dismiss");
                run.Play("tap BattlePassBtn; wait 6; tap-all Claim; dismiss; tap VovadeZazuzazoBtn; tap-all Free; dismiss");
                days.Add(Owned());
                run.Play($"skip {nights * 24}; {morning}; dismiss");
                days.Add(Owned());
            }
            return string.Join('\n', days);
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_level_that_runs_on_into_Monday_is_won_for_the_new_week(int nights)
    {
        using var run = FestivalRun.Start(level: 40, now: sunday.AddDays(1 - nights));
        UserProfileDataSave.Instance.GameRated = true;
        Win(run);
        Enter(run);
        run.Skip(TimeSpan.FromHours(12));
        // Both rows end on Monday at 8: one night starts on Sunday at 20, two nights on Saturday.
        // That leaves a little under 6 days and 16 hours of the new week, hence the 6D 15H.
        for (; nights > 1; nights--) run.Skip(TimeSpan.FromDays(1));
        Finish(run);
        Assert.Equal((9, new HalloweenProgress(1, 0)), (RodudiVoduManager.Instance.HuntSave.totalProgress.Value, HalloweenProgress.Saved));
        run.Play("expect 9 / 10; expect 6D 15H");
    }

    static void Win(GameRun run)
    {
        Enter(run);
        Finish(run);
    }

    static void Enter(GameRun run)
    {
        run.Game.PlayGame();
        run.Hand.Seconds(4);
        run.Play("tap-all Got it!");
    }

    static void Finish(GameRun run)
    {
        // Fixes the number that the hunt counts for a win. The total of 9 above is therefore the
        // second win alone, without the one from the old week.
        GamePlayManager.Instance.SkewerCurrentResolveAmount.Value = 9;
        GamePlayManager.Instance.GameComplete();
        run.Play("until BtnNext; wait 1.5; tap BtnNext; dismiss");
    }

    /// <summary>
    /// Leaves out resources at zero and those without a specific type.
    /// </summary>
    static string Owned()
    {
        var things = ResourceDataSave.Instance.Resources.Where(resource => resource.Value > 0 && resource.GetSpecificType() is not null)
            .Select(resource => $"{resource.GetSpecificType()} {resource.Value}");
        return $"hunt {RodudiVoduManager.Instance.HuntSave.totalProgress.Value}, Halloween {HalloweenProgress.Saved}, "
            + $"pans {VovadeZazuzazoDataSave.Instance.currentRewardIndex.Value}, pass {BattlePassDataSave.Instance.CurrentIndexProcessBar}: "
            + string.Join(", ", things);
    }
}
