/*
 * Turns a device identity, a registration, an e-mail address with its password, or a refresh token
 * into a new pair of tokens, and replaces passwords. Each way in ends in Logins.Issue;
 * ChangePassword instead ends the account's other logins. Login and ChangePassword read the stored
 * hash in one transaction and write in a later one, so the write repeats that hash as a condition.
 * Create serves both registration and first device logins, within its caller's transaction.
 */
using static Tavolix.Servers.RestCall;

namespace Tavolix.Servers;

/// <summary>Makes accounts and signs in to them. Passwords are hashed between transactions, since that takes long on purpose.</summary>
sealed class Auth(Database database, TimeProvider clock)
{
    const int PasswordLength = 200, EmailLength = 254;

    /// <summary>A device's id is its own proof. For any other provider there is nobody whom we could ask.</summary>
    public Task<object> ExternalLogin(Fields body)
    {
        string provider = body.Text("provider", Fields.NameLength);
        byte[] identity = Secrets.Hash(body.Text("externalId"));
        string? displayName = body.Name("displayName"), mainToken = body.OptionalText("mainAccessToken");
        if (provider != "device") throw Unauthorized("This provider's proof cannot be verified");

        return database.Write(db =>
        {
            // An empty token counts as none. One that is sent but unknown or expired makes
            // AccountOf throw, so it never falls through to a new account.
            string? main = string.IsNullOrEmpty(mainToken) ? null : Logins.AccountOf(db, mainToken, clock.Now());
            string? known = db.Row<string>($"select account from identities where provider = {provider} and external_id = {identity}");
            if (known is not null && main is not null && known != main) throw Conflict("This identity belongs to another account");

            // The identity's own account goes first, then the token's, then a new one. An unknown
            // identity sent with a token of account B yields B, and the next statement links the
            // two.
            string account = known ?? main ?? Create(db, $"player_{Secrets.NewId()}", email: null, displayName ?? "Player", password: null);
            db.Run($"insert or ignore into identities (provider, external_id, account) values ({provider}, {identity}, {account})");
            return Logins.Issue(db, account, clock.Now());
        });
    }

    public Task<object> Register(Fields body)
    {
        string username = body.Text("username", Fields.NameLength), email = body.Text("email", EmailLength);
        string displayName = body.Name("displayName") ?? username;
        if (!email.Contains('@')) throw Fields.Bad("email");
        byte[] password = Secrets.HashPassword(body.Text("password", PasswordLength));
        return database.Write(db => Logins.Issue(db, Create(db, username, email, displayName, password), clock.Now()));
    }

    public Task<object> Login(Fields body)
    {
        string email = body.Text("email", EmailLength), password = body.Text("password", PasswordLength);
        // The stored hash is null for an account that ExternalLogin made, since it passes no
        // password to Create.
        var (account, stored) =
            database.Read(db => db.Row<(string, byte[]?)>($"select id, password from accounts where folded_email = {Names.Fold(email)}"));
        if (!Secrets.IsPassword(password, stored)) throw WrongPassword();
        // If the password changed after the read above, the stored hash no longer matches and the
        // login is refused, although the old password passed the check.
        return database.Write(db => db.Any($"select 1 from accounts where id = {account} and password = {stored}")
            ? Logins.Issue(db, account, clock.Now())
            : throw WrongPassword());
    }

    public Task<object> Refresh(Fields body) =>
        database.Write(db => Logins.Issue(db, Logins.Redeem(db, body.Text("refreshToken"), clock.Now()), clock.Now()));

    public Task<object> ChangePassword(string account, string token, Fields body)
    {
        string current = body.Text("currentPassword", PasswordLength), wanted = body.Text("newPassword", PasswordLength);
        byte[]? stored = database.Read(db => db.Row<byte[]>($"select password from accounts where id = {account}"));
        if (!Secrets.IsPassword(current, stored)) throw WrongPassword();
        byte[] password = Secrets.HashPassword(wanted);
        return database.Write(db =>
        {
            // No updated row means that the hash changed since it was read, so the slower of two
            // simultaneous changes is refused.
            if (db.Run($"update accounts set password = {password}, updated = {clock.Now()} where id = {account} and password = {stored}") == 0)
                throw WrongPassword();
            // Access and refresh token share a row, so the other logins lose both.
            Logins.EndOthers(db, account, token);
            return Done;
        });
    }

    static Refusal WrongPassword() => Unauthorized("Wrong e-mail address or password");

    string Create(Sql db, string username, string? email, string displayName, byte[]? password)
    {
        long now = clock.Now();
        // A conflict inserts nothing and returns no row, which becomes the 409. A missing e-mail
        // address is folded to null, because nulls do not collide under a unique index.
        return db.Row<string>($"""
            insert into accounts (id, username, folded_username, email, folded_email, display_name, password, last_login, created, updated)
            values ({Secrets.NewId()}, {username}, {Names.Fold(username)}, {email ?? ""}, {(email is null ? null : Names.Fold(email))},
                {displayName}, {password}, {now}, {now}, {now})
            on conflict do nothing returning id
            """) ?? throw Conflict("This name or e-mail address is taken");
    }
}
