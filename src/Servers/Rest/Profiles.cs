/*
 * Reads and changes the counters, display name and avatar that are kept in an account's row. Each
 * change goes through Change, which runs the statement, stamps the time and returns the profile
 * through Read. Read also checks the limits of the counters, so that step must stay in the same
 * transaction as the change.
 */
namespace Tavolix.Servers;

/// <summary>An account's counters. An account has one player, who shares its id.</summary>
static class Profiles
{
    const int ExperiencePerLevel = 1000, AvatarLength = 500;

    sealed record Counters(long Experience, long Coins, long Gems, long TotalScore, long Played, long Won, long Created, long Updated);

    /// <summary>
    /// Levels start at 1 and the division rounds down: 999 experience is level 1, 1000 is level 2
    /// and 2500 is level 3.
    /// </summary>
    public static long LevelOf(long experience) => 1 + experience / ExperiencePerLevel;

    public static object Read(RestCall call)
    {
        var own = call.Db.Row<Counters>($"""
            select experience, coins, gems, total_score, games_played, games_won, created, updated from accounts where id = {call.Account}
            """)!;
        // The client counts in 32 bits. To refuse here undoes the change that went beyond them.
        if (new[] { own.Experience, own.Coins, own.Gems, own.TotalScore, own.Played }.Max() > int.MaxValue)
            throw new BadValue("The sum is too large");
        return new
        {
            id = call.Account, userId = call.Account, level = LevelOf(own.Experience),
            experience = own.Experience, coins = own.Coins, gems = own.Gems,
            totalScore = own.TotalScore, gamesPlayed = own.Played, gamesWon = own.Won,
            createdAt = Calendar.Text(own.Created), updatedAt = Calendar.Text(own.Updated),
        };
    }

    /// <summary>
    /// A field that was not sent arrives as null, and coalesce then keeps the stored value.
    /// </summary>
    public static object Update(RestCall call) => Change(call, $"""
        update accounts set display_name = coalesce({call.Body.Name("displayName")}, display_name),
            avatar = coalesce({call.Body.OptionalText("avatar", AvatarLength)}, avatar)
        where id = {call.Account}
        """);

    public static object AddCoins(RestCall call) => Change(call, $"update accounts set coins = coins + {Amount(call)} where id = {call.Account}");

    public static object AddGems(RestCall call) => Change(call, $"update accounts set gems = gems + {Amount(call)} where id = {call.Account}");

    public static object AddExperience(RestCall call) =>
        Change(call, $"update accounts set experience = experience + {Amount(call)} where id = {call.Account}");

    /// <summary>
    /// Each call counts as one game played, and as one won only if the flag is true; a missing flag
    /// adds nothing.
    /// </summary>
    public static object AddScore(RestCall call) => Change(call, $"""
        update accounts set total_score = total_score + {call.Body.Number("score")}, games_played = games_played + 1,
            games_won = games_won + {call.Body.Flag("won") ?? false}
        where id = {call.Account}
        """);

    /// <summary>Empties the save and the counters. The account and its tokens stay, since the game plays on with them.</summary>
    public static object Delete(RestCall call)
    {
        // The path only confirms whom to delete; the statements below use the caller's account.
        if (call.Id != call.Account) throw RestCall.Forbidden("Only your own player can be deleted");
        // Run for its time stamp; the profile it returns is dropped.
        Change(call, $"""
            delete from saves where account = {call.Account};
            update accounts set experience = 0, coins = 0, gems = 0, total_score = 0, games_played = 0, games_won = 0 where id = {call.Account}
            """);
        return new { message = "Player deleted", playerId = call.Account };
    }

    static long Amount(RestCall call) => call.Body.Number("amount");

    /// <summary>
    /// A FormattableString keeps the statement's text and its values apart until Run gets them.
    /// Adding 1,000 to 2,147,483,000 coins passes the update but exceeds 2,147,483,647, so Read
    /// throws and the addition is undone.
    /// </summary>
    static object Change(RestCall call, FormattableString change)
    {
        call.Db.Run(change);
        call.Db.Run($"update accounts set updated = {call.Now} where id = {call.Account}");
        return Read(call);
    }
}
