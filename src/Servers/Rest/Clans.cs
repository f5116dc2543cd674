/*
 * Lets accounts found, search, join, leave and lead clans. Each method answers one request inside
 * the transaction that its RestCall carries, so a refusal thrown after a write undoes that write.
 * Find loads the clan with its member count and score, Led also demands that the caller leads it,
 * and NamedMember checks the account that a leader acts on. Enter and Remove add and delete
 * membership rows, and Enter holds an account to one clan. Who leads is stored with the clan
 * alone, and a member's role is worked out from that.
 */
using static Tavolix.Servers.RestCall;

namespace Tavolix.Servers;

/// <summary>Clans of accounts, which have nothing to do with the game's teams. A member contributes their scores on the clan's boards.</summary>
static class Clans
{
    const int DefaultSize = 50, TextLength = 500;
    /// <summary>
    /// Roles as requests and replies spell them. They are compared and sent, but not stored with a
    /// membership.
    /// </summary>
    const string Leader = "leader", Member = "member";

    /// <summary>A row of the view `clan_cards`.</summary>
    sealed record Clan(string Id, string Name, string Description, string Logo, int Size, bool Private, string Leader, long Created, long Updated,
        int Members, int Score)
    {
        public object Wire() => new
        {
            id = Id, name = Name, description = Description, logo = Logo, totalScore = Score, memberCount = Members, maxMembers = Size,
            isPrivate = Private, leaderId = Leader, createdAt = Calendar.Text(Created), updatedAt = Calendar.Text(Updated),
        };
    }

    /// <summary>
    /// The select in Members lists its columns in the order of these parameters, so change the two
    /// together.
    /// </summary>
    sealed record Membership(string Id, string Account, string Name, long Joined, long Updated, int Contribution);

    /// <summary>
    /// Null for an account without a clan. One row is enough, since Enter refuses a second
    /// membership.
    /// </summary>
    public static string? IdOf(Sql db, string account) => db.Row<string>($"select clan from clan_members where account = {account}");

    public static object Create(RestCall call)
    {
        string id = Secrets.NewId(), name = call.Body.Text("name", Fields.NameLength);
        call.Db.Run($"""
            insert into clans (id, name, folded_name, description, logo, max_members, private, leader, created, updated)
            values ({id}, {name}, {Names.Fold(name)}, {call.Body.OptionalText("description", TextLength) ?? ""},
                {call.Body.OptionalText("logo", TextLength) ?? ""}, {Size(call) ?? DefaultSize}, {call.Body.Flag("isPrivate") ?? false},
                {call.Account}, {call.Now}, {call.Now})
            """);
        // The leader needs a membership row like anybody else. If the caller is in a clan already,
        // this throws and the clan inserted above goes with it.
        Enter(call, id);
        // Read back from the view, so that the member count includes the leader who has just
        // entered.
        return Find(call, id).Wire();
    }

    public static object Read(RestCall call) => Find(call, call.Id).Wire();

    /// <summary>
    /// Finds the folded text anywhere in a name, not just at its start. Creation time and id settle
    /// equal scores, which keeps the order steady from one offset to the next.
    /// </summary>
    public static object Search(RestCall call) => call.Db.Rows<Clan>($"""
        select * from clan_cards where id in (select id from clans where instr(folded_name, {Names.Fold(call.Query("name") ?? "")}))
        order by score desc, created, id limit {call.Limit(otherwise: 20)} offset {call.Offset}
        """).Select(clan => clan.Wire());

    public static object Members(RestCall call)
    {
        // Makes an unknown clan a 404 instead of an empty list, and supplies the leader from whom
        // the roles below follow.
        var clan = Find(call, call.Id);
        // The sum is capped because Contribution is an int: two entries of 2,000,000,000 give
        // 2,147,483,647. A member without entries gets 0, and equal members stand in row order.
        return call.Db.Rows<Membership>($"""
            select m.id, account, display_name, joined, m.updated,
                (select min(coalesce(sum(score), 0), {int.MaxValue}) from board_entries where clan = m.clan and account = m.account) as contribution
            from clan_members m join accounts on accounts.id = account where clan = {clan.Id} order by contribution desc, m.rowid
            """).Select(member => new
        {
            id = member.Id, clanId = clan.Id, userId = member.Account, userName = member.Name,
            role = member.Account == clan.Leader ? Leader : Member,
            contribution = member.Contribution, joinedAt = Calendar.Text(member.Joined), updatedAt = Calendar.Text(member.Updated),
        });
    }

    /// <summary>Null, and a size of 0, keep a value: that is how the client sends what it has not set.</summary>
    public static object Update(RestCall call)
    {
        var clan = Led(call);
        var body = call.Body;
        string name = body.Name("name") is null ? clan.Name : body.Text("name");
        long size = Size(call) ?? clan.Size;
        // Keeps a clan from having more members than seats. With 12 members a size of 12 passes
        // and 11 is refused.
        if (size < clan.Members) throw Conflict("The clan has more members than that");
        call.Db.Run($"""
            update clans set name = {name}, folded_name = {Names.Fold(name)}, max_members = {size},
                private = {body.Flag("isPrivate") ?? clan.Private},
                description = {body.OptionalText("description", TextLength) ?? clan.Description},
                logo = {body.OptionalText("logo", TextLength) ?? clan.Logo}, updated = {call.Now}
            where id = {clan.Id}
            """);
        // Loads the clan again, since the record read above still holds the old values.
        return Read(call);
    }

    public static object Join(RestCall call)
    {
        var clan = Find(call, call.Body.Text("clanId"));
        // Entering comes first, so that an account that already has a clan is refused for that reason. A later refusal undoes the entry.
        Enter(call, clan.Id);
        if (clan.Private) throw Forbidden("The clan is private");
        // The count was read before the entry, hence the strict comparison. With 50 seats, 49
        // members let the caller in as the fiftieth, while 50 refuse and undo the entry.
        return clan.Members < clan.Size ? Done : throw Conflict("The clan is full");
    }

    /// <summary>The leader leaves last, and the clan ends with that.</summary>
    public static object Leave(RestCall call)
    {
        var clan = Find(call, call.Body.Text("clanId"));
        // An account without a clan ends here too, since null differs from any clan's id.
        if (IdOf(call.Db, call.Account) != clan.Id) throw Forbidden("You are not in this clan");
        if (clan.Leader == call.Account && clan.Members > 1) throw Conflict("The leader leaves last");
        Remove(call.Db, clan, call.Account);
        // The count dates from before the removal, so 1 means that the caller was the last member.
        if (clan.Members == 1) call.Db.Run($"delete from clans where id = {clan.Id}");
        return Done;
    }

    public static object Kick(RestCall call)
    {
        var clan = Led(call);
        string member = NamedMember(call, clan);
        // Covers leaders who name themselves. Removing them would leave the clan led by somebody
        // outside it.
        if (member == clan.Leader) throw Conflict("The leader leaves last");
        Remove(call.Db, clan, member);
        return Done;
    }

    /// <summary>A leader who makes another member the leader becomes a plain member.</summary>
    public static object Promote(RestCall call)
    {
        var clan = Led(call);
        string role = call.Body.Text("role");
        if (role is not (Leader or Member)) throw Fields.Bad("role");
        string member = NamedMember(call, clan);
        // Whoever is not the leader is a plain member already, so nothing is written. The leader
        // steps down only by naming a successor.
        if (role == Member) return member != clan.Leader ? Done : throw Conflict("A clan needs its leader");
        // Leadership is a single column, so setting it demotes the old leader in the same step.
        // Both memberships get the new time, because both roles changed.
        call.Db.Run($"""
            update clans set leader = {member}, updated = {call.Now} where id = {clan.Id};
            update clan_members set updated = {call.Now} where account in ({member}, {clan.Leader})
            """);
        return Done;
    }

    static Clan Find(RestCall call, string id) => call.Db.Row<Clan>($"select * from clan_cards where id = {id}") ?? throw NotFound("No such clan");

    /// <summary>
    /// Takes the clan from the path, so it serves only routes that carry its id there. An unknown
    /// clan is a 404, another's clan a 403.
    /// </summary>
    static Clan Led(RestCall call)
    {
        var clan = Find(call, call.Id);
        return clan.Leader == call.Account ? clan : throw Forbidden("Only the leader may do this");
    }

    /// <summary>
    /// An account in another clan and one in none get the same 404.
    /// </summary>
    static string NamedMember(RestCall call, Clan clan)
    {
        string member = call.Body.Text("userId");
        return IdOf(call.Db, member) == clan.Id ? member : throw NotFound("No such member");
    }

    /// <summary>
    /// Null for a missing size and for 0, so that each caller sets its own fallback: the default in
    /// Create, the present size in Update.
    /// </summary>
    static long? Size(RestCall call) => call.Body.OptionalNumber("maxMembers", max: Call.MostRows) is > 0 and var size ? size : null;

    static void Enter(RestCall call, string clan)
    {
        if (IdOf(call.Db, call.Account) is not null) throw Conflict("You are in a clan already");
        call.Db.Run($"""
            insert into clan_members (account, id, clan, joined, updated)
            values ({call.Account}, {Secrets.NewId()}, {clan}, {call.Now}, {call.Now})
            """);
    }

    /// <summary>
    /// The member's entries on this clan's boards go as well, so their scores stop counting for it.
    /// </summary>
    static void Remove(Sql db, Clan clan, string account) => db.Run($"""
        delete from clan_members where account = {account};
        delete from board_entries where clan = {clan.Id} and account = {account}
        """);
}
