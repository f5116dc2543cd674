namespace Tavolix.Servers;

/// <summary>A row of the view `team_cards`.</summary>
/// <param name="Level">The level that joining asks for.</param>
/// <param name="Score">The sum of the members' levels.</param>
sealed record Team(long Id, string Name, string Description, int Logo, string Country, int Size, int Level, long Founded, long Leader,
    int Members, int Score, int Helps, long Reached)
{
    public object Wire() => new
    {
        cc = Country, sc = Score, a = Logo, des = Description, s = Size, c = Members, tH = Helps,
        cTi = Founded, lv = Level, pub = true, n = Name, cId = Id,
    };
}

/// <summary>Finds teams and changes who is in them. The commands check what is allowed; this keeps the sums right.</summary>
static class Teams
{
    /// <summary>Low enough for the sum of a full team to fit the game's 32 bits.</summary>
    public const int HighestLevel = 1_000_000;

    const long LeaderAbsence = 30 * Calendar.Day;

    /// <summary>
    /// A leader who has stayed away gives way here, to the member seen last. Residents, who are always about, never take the lead.
    /// </summary>
    public static Team? Find(Call call, long? id)
    {
        call.Db.Run($"""
            update teams
            set leader = coalesce((
                select player from members join players on players.id = player
                where team = teams.id and player not in (select player from residents) order by seen desc limit 1), leader)
            where id = {id} and (select seen from players where players.id = leader) <= {call.Now - LeaderAbsence}
            """);
        return call.Db.Row<Team>($"select * from team_cards where id = {id}");
    }

    public static long? IdOf(Sql db, long player) => db.Row<long?>($"select team from members where player = {player}");

    /// <summary>The id of the sender's team. A sender without one is refused.</summary>
    public static long OwnId(Call call) => IdOf(call.Db, call.Sender) ?? throw new Refusal(Status.NoTeam, "You are in no team");

    public static Team Own(Call call) => Find(call, OwnId(call))!;

    public static Team Led(Call call)
    {
        var team = Own(call);
        return team.Leader == call.Sender ? team : throw new Refusal(Status.NotAllowed, "Only the leader may do this");
    }

    public static void Add(Sql db, long team, long player, long level)
    {
        db.Run($"insert into members (player, team, level, reached) values ({player}, {team}, {level}, {db.NextInOrder()})");
        Recount(db, team);
    }

    /// <summary>The member's request for lives and their points in the team event go with them.</summary>
    public static void Remove(Sql db, long team, long player)
    {
        db.Run($"delete from members where player = {player}");
        Recount(db, team);
    }

    public static void Recount(Sql db, long team) => db.Run($"""
        update teams set members = sums.members, score = sums.score,
            reached = iif(teams.score = sums.score and reached > 0, reached, {db.NextInOrder()})
        from (select count(*) as members, coalesce(sum(level), 0) as score from members where team = {team}) as sums
        where id = {team}
        """);

    /// <summary>The time for a new line or request. The game tells them apart by it, so no two of a team are equal.</summary>
    public static long Stamp(Sql db, long team, long now) =>
        db.Row<long>($"update teams set last_stamp = max(last_stamp + 1, {now}) where id = {team} returning last_stamp");
}
