/*
 * Looks up the command that a posted body names, runs it against the database and writes the
 * outcome as JSON. Both paths go through Run, which turns BadValue and Refusal into a status; they
 * differ in how a command is named and how the reply is laid out. Upkeep that is due runs before
 * the command, in a write of its own.
 */
namespace Tavolix.Servers;

/// <summary>The two paths that take game commands. Each command is one transaction, and a refusal is HTTP 200 with a status.</summary>
sealed class CommandEndpoints(Database database, ServerOptions options)
{
    const int LongestBody = 64 * 1024, ProjectId = 12;

    readonly Dictionary<string, Command> product = CommandTable.Product();
    readonly Dictionary<string, Command> maker = CommandTable.Maker(new Mailbox(new GlobalMail(options.Folder, options.OnFailure)));
    readonly Upkeep upkeep = new(database, options.Clock);

    /// <param name="Command">Null when the request names none that exists.</param>
    sealed record Outcome(Command? Command, int Status, object? Data, string? Reason);

    public void Map(WebApplication web)
    {
        web.MapPost("/tavolix/res", AnswerProduct);
        web.MapPost("/orvex/api/res", AnswerMaker);
    }

    async Task AnswerProduct(HttpContext http)
    {
        var (command, status, data, reason) = await Run(http, body => product.GetValueOrDefault(body.Text("cmd")));
        // A Full (10) from such a command is sent as stt 12 with 10 inside d; Success and NotYours
        // stay outside.
        if (command is { NestsTeamStatus: true } && Status.IsAboutTeams(status))
        {
            data = new { stt = status };
            status = Status.SeeInside;
        }
        object stt = command is { StatusIsText: true } ? status.ToString() : status;
        await http.Reply(new { stt, msg = reason, d = data });
    }

    async Task AnswerMaker(HttpContext http)
    {
        // This runs inside Run's try, so a wrong project is answered with a status as well.
        var outcome = await Run(http, body =>
            body.Number("pjId") == ProjectId ? maker.GetValueOrDefault(body.Text("command")) : throw Fields.Bad("pjId"));
        await http.Reply(new { status = outcome.Status, data = outcome.Data ?? new { message = outcome.Reason } });
    }

    async Task<Outcome> Run(HttpContext http, Func<Fields, Command?> find)
    {
        // Stays outside the try: a body that is too long leaves as BadHttpRequestException and
        // becomes HTTP 413.
        byte[] bytes = await http.ReadBody(LongestBody);
        // Declared before the try so that a refusal still carries its command, whose flags shape
        // the reply.
        Command? command = null;
        try
        {
            var body = Fields.Parse(bytes);
            command = find(body) ?? throw new BadValue("Unknown command");
            await upkeep.RunIfDue();
            object data = command.Writes ? await database.Write(db => Run(command, db, body)) : database.Read(db => Run(command, db, body));
            return new(command, Status.Success, data, null);
        }
        catch (BadValue bad) { return new(command, Status.BadValue, null, bad.Message); }
        catch (Refusal refusal) { return new(command, refusal.Code, null, refusal.Message); }
    }

    object Run(Command command, Sql db, Fields body)
    {
        var call = new Call(db, body, options.Clock.Now(), command.HasSender ? Players.SenderOf(db, body) : 0);
        // Left out for reading commands, whose db comes from `database.Read`.
        if (command is { HasSender: true, Writes: true }) Players.Notice(call);
        return command.Run(call);
    }
}
