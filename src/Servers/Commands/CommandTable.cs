namespace Tavolix.Servers;

/// <param name="Run">Gives the reply's data, or throws a <see cref="Refusal"/>.</param>
/// <param name="HasSender">The key "id" must name a registered player.</param>
sealed record Command(Func<Call, object> Run, bool Writes, bool HasSender)
{
    /// <summary>The client reads the status as a text.</summary>
    public bool StatusIsText { get; init; }

    /// <summary>The client looks for a team status inside the data.</summary>
    public bool NestsTeamStatus { get; init; }
}

/// <summary>Every game command, by the name that it has on the wire.</summary>
static class CommandTable
{
    /// <summary>The commands of /tavolix/res. Those that only read but carry the sender's looks count as writes.</summary>
    public static Dictionary<string, Command> Product() => new()
    {
        ["gn"] = new(Players.Register, Writes: true, HasSender: false),
        ["lg"] = Public(ProfileCopies.Load) with { StatusIsText = true },
        ["sg"] = Write(ProfileCopies.Save) with { StatusIsText = true },

        ["rtm"] = Read(MonthlyBoard.Read),
        ["stm"] = Write(MonthlyBoard.Score),
        ["jwc"] = Write(WeeklyContest.Join),
        ["swc"] = Write(WeeklyContest.Score),
        ["cwc"] = Write(WeeklyContest.Claim),

        ["rtc"] = Public(TeamLists.Ranked),
        ["frc"] = Public(TeamLists.Suggested),
        ["sc"] = Public(TeamLists.Search),
        ["rc"] = Write(TeamLists.Detail),
        ["cc"] = Write(TeamCommands.Create) with { NestsTeamStatus = true },
        ["jc"] = Write(TeamCommands.Join) with { NestsTeamStatus = true },
        ["dc"] = Write(TeamCommands.Disband) with { NestsTeamStatus = true },
        ["ec"] = Write(TeamCommands.Edit),
        ["lc"] = Write(TeamCommands.Leave),
        ["kmc"] = Write(TeamCommands.Kick),
        ["clc"] = Write(TeamCommands.HandOver),
        ["csc"] = Write(TeamCommands.ReportLevel),

        ["fcc"] = Write(Chat.Read),
        ["scc"] = Write(Chat.Say),
        ["al"] = Write(Lives.Ask),
        ["fal"] = Write(Lives.Requests),
        ["hl"] = Write(Lives.Give),
        ["fhl"] = Write(Lives.Waiting),
        ["cl"] = Write(Lives.Claim),

        ["jtt"] = Write(TeamEvent.Join),
        ["stt"] = Write(TeamEvent.Score),
        ["ctt"] = Write(TeamEvent.Claim),
    };

    /// <summary>The commands of /orvex/api/res.</summary>
    public static Dictionary<string, Command> Maker(Mailbox mailbox) => new()
    {
        ["pushPrf"] = Write(WorldBoard.Push),
        ["readLdb"] = Read(WorldBoard.Read),
        ["readPrf"] = Public(WorldBoard.ReadPlayer),

        ["countNewInbox"] = Read(mailbox.CountUnread),
        ["fetchRecvInbox"] = Read(Mailbox.Personal),
        ["fetchGlbInbox"] = Read(mailbox.Global),
        ["readInbox"] = Write(mailbox.MarkRead),
        ["claimInbox"] = Write(mailbox.Claim),
        ["deleteInbox"] = Write(Mailbox.Delete),
        ["sendInbox"] = Write(Mailbox.Send),
    };

    static Command Public(Func<Call, object> run) => new(run, Writes: false, HasSender: false);

    static Command Read(Func<Call, object> run) => new(run, Writes: false, HasSender: true);

    static Command Write(Func<Call, object> run) => new(run, Writes: true, HasSender: true);
}
