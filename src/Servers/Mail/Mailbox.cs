/*
 * Answers the mail requests of a player from two sources: rows of the table mails, and the letters
 * of GlobalMail combined with that player's rows in global_mail_marks. The flag glb in the request
 * picks the source when a mail is read, claimed or deleted. Before such a change, OwnMail or
 * MarkedGlobal checks that the sender has this mail and that it is still current, and otherwise
 * throws a Refusal.
 */
namespace Tavolix.Servers;

/// <summary>A player's personal mail, and their marks on the global mail.</summary>
sealed class Mailbox(GlobalMail global)
{
    // Old mail goes by itself, since the game cannot open a read mail again to delete it.
    public const long Lifetime = 30 * Calendar.Day;
    /// <summary>
    /// Holds for both kinds: Send trims a personal box to this size, and GlobalMail shows no more
    /// letters than this.
    /// </summary>
    public const int Capacity = 100;

    const int TitleLength = 200, ContentLength = 4000;

    static readonly object done = new { message = "OK" };

    sealed record Stored(string Id, string Sender, string Name, int Avatar, string Title, string Content, long Time, bool Read, bool Claimed);

    /// <summary>
    /// Uses the same time limit as Personal, so the count matches the list that the player sees.
    /// </summary>
    public object CountUnread(Call call) => new
    {
        count = call.Db.Row<int>($"select count(*) from mails where receiver = {call.Sender} and time > {call.Now - Lifetime} and not read")
            + GlobalLetters(call).Count(letter => !letter.Read),
    };

    /// <summary>
    /// Expired mail is only left out here, not deleted. Among mails of the same time, rowid puts
    /// the later one first.
    /// </summary>
    public static object Personal(Call call) => new
    {
        arr = call.Db.Rows<Stored>($"""
            select id, sender, sender_name, sender_avatar, title, content, time, read, claimed from mails
            where receiver = {call.Sender} and time > {call.Now - Lifetime} order by time desc, rowid desc
            """).Select(mail => new Letter
        {
            Id = mail.Id, Sender = mail.Sender, Receiver = call.Sender.ToString(), SenderName = mail.Name, SenderAvatar = mail.Avatar,
            Title = mail.Title, Content = mail.Content, Time = mail.Time, Read = mail.Read, Claimed = mail.Claimed,
        }),
    };

    public object Global(Call call) => new { arr = GlobalLetters(call) };

    public object MarkRead(Call call)
    {
        // MarkedGlobal runs while the statement is being put together, so the row of marks exists
        // before the update looks for it.
        if (IsGlobal(call)) call.Db.Run($"update global_mail_marks set read = true where player = {call.Sender} and mail = {MarkedGlobal(call)}");
        else call.Db.Run($"update mails set read = true where id = {OwnMail(call)}");
        return done;
    }

    public object Claim(Call call)
    {
        var db = call.Db;
        long player = call.Sender;
        // The condition "not claimed" joins check and change in one statement: the first claim
        // changes one row, and a repeated one changes none and is refused.
        int claimed = IsGlobal(call)
            ? db.Run($"update global_mail_marks set claimed = true where player = {player} and mail = {MarkedGlobal(call)} and not claimed")
            : db.Run($"update mails set claimed = true where id = {OwnMail(call)} and not claimed");
        return claimed == 1 ? done : throw new Refusal(Status.Limit, "This mail is already claimed");
    }

    public static object Delete(Call call)
    {
        // The letter is shared by everyone, and the marks have no way to hide it from one player.
        if (IsGlobal(call)) throw new Refusal(Status.NotYours, "Global mail cannot be deleted");
        call.Db.Run($"delete from mails where id = {OwnMail(call)}");
        return done;
    }

    public static object Send(Call call)
    {
        var db = call.Db;
        var body = call.Body;
        if (body.HasItems("itsT") || body.HasItems("itsA") || body.OptionalText("lkA") is { Length: > 0 })
            throw new Refusal(Status.NotYours, "Players cannot send items or links");
        long receiver = Call.PlayerId(body.AnyText("tId"));
        if (!Players.Exists(db, receiver)) throw new BadValue("Unknown receiver");

        // Must come before the insert, which copies name and avatar from the sender's row. The
        // mail keeps these copies even if the sender changes later.
        Players.Update(call, body.Name("name"), body.OptionalNumber("ava"));
        // The second statement keeps the receiver's newest mails: with 101 in the box, the oldest
        // one goes. SQLite takes an offset only after a limit, and -1 means no limit.
        db.Run($"""
            insert into mails (id, receiver, sender, sender_name, sender_avatar, title, content, time)
            select {Secrets.NewId()}, {receiver}, id, name, avatar,
                {body.AnyText("title", TitleLength)}, {body.AnyText("content", ContentLength)}, {call.Now}
            from players where id = {call.Sender};
            delete from mails
            where rowid in (select rowid from mails where receiver = {receiver} order by time desc, rowid desc limit -1 offset {Capacity})
            """);
        return done;
    }

    /// <summary>
    /// A request without the flag is about personal mail.
    /// </summary>
    static bool IsGlobal(Call call) => call.Body.Flag("glb") ?? false;

    static Refusal NoSuchMail() => new(Status.NotYours, "No such mail");

    /// <summary>
    /// Asking for the receiver too keeps players from changing the mail of others by its id. Mail
    /// that is unknown, expired or someone else's gets the same refusal.
    /// </summary>
    static string OwnMail(Call call) => call.Db.Row<string>($"""
        select id from mails where id = {call.Body.AnyText("_id")} and receiver = {call.Sender} and time > {call.Now - Lifetime}
        """) ?? throw NoSuchMail();

    /// <summary>The id of the global mail that the request names, for which the sender now has a row of marks.</summary>
    string MarkedGlobal(Call call)
    {
        string id = call.Body.AnyText("_id");
        if (!global.Current(call.Now).Exists(letter => letter.Id == id)) throw NoSuchMail();
        // Marks that are already there stay as they are. The check above comes first, so that
        // invented ids leave no rows behind.
        call.Db.Run($"insert or ignore into global_mail_marks (player, mail) values ({call.Sender}, {id})");
        return id;
    }

    /// <summary>
    /// Runs one query for each letter. The letters come from an edition that all players share, so
    /// each is copied before receiver and marks are filled in.
    /// </summary>
    List<Letter> GlobalLetters(Call call) => global.Current(call.Now).ConvertAll(letter =>
    {
        var (read, claimed) =
            call.Db.Row<(bool, bool)>($"select read, claimed from global_mail_marks where player = {call.Sender} and mail = {letter.Id}");
        return letter with { Receiver = call.Sender.ToString(), Read = read, Claimed = claimed };
    });
}
