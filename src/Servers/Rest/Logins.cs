namespace Tavolix.Servers;

/// <summary>Issues and checks tokens. They are random, stored hashed, and outlive restarts and later logins.</summary>
static class Logins
{
    // The game never refreshes. It logs in at every launch, and again when its token has expired in a run that long.
    public const long AccessLifetime = 30 * Calendar.Day, RefreshLifetime = 90 * Calendar.Day;

    sealed record User(string Username, string Email, string DisplayName, string Avatar, long Created, long Updated);

    /// <returns>The data of a login's reply.</returns>
    public static object Issue(Sql db, string account, long now)
    {
        string accessToken = Secrets.NewToken(), refreshToken = Secrets.NewToken();
        db.Run($"""
            insert into logins (access_token, refresh_token, account, issued)
            values ({Secrets.Hash(accessToken)}, {Secrets.Hash(refreshToken)}, {account}, {now})
            """);
        var user = db.Row<User>($"""
            update accounts set last_login = {now} where id = {account}
            returning username, email, display_name, avatar, created, updated
            """)!;
        return new
        {
            accessToken,
            refreshToken,
            user = new
            {
                id = account, username = user.Username, email = user.Email, displayName = user.DisplayName, avatar = user.Avatar,
                isEmailVerified = false, isActive = true,
                lastLoginAt = Calendar.Text(now), createdAt = Calendar.Text(user.Created), updatedAt = Calendar.Text(user.Updated),
            },
        };
    }

    public static string AccountOf(Sql db, string accessToken, long now) =>
        db.Row<string>($"select account from logins where access_token = {Secrets.Hash(accessToken)} and issued > {now - AccessLifetime}")
        ?? throw RestCall.Unauthorized("No valid token");

    /// <summary>A refresh token works once.</summary>
    /// <returns>Its account.</returns>
    public static string Redeem(Sql db, string refreshToken, long now) => db.Row<string>($"""
        update logins set refresh_token = null
        where refresh_token = {Secrets.Hash(refreshToken)} and issued > {now - RefreshLifetime} returning account
        """) ?? throw RestCall.Unauthorized("No valid refresh token");

    public static void EndOthers(Sql db, string account, string keptAccessToken) =>
        db.Run($"delete from logins where account = {account} and access_token <> {Secrets.Hash(keptAccessToken)}");
}
