/*
 * Drives the game's inbox client against a `ScriptedServer`, whose replies are set per command,
 * and checks what it sends, stores and reports. Each test starts the services with `Registered()`,
 * which also empties `Heard`, calls the client and then lets game time run, since replies arrive
 * only while the world runs. Results are read from callbacks, the client's lists, the recorded
 * requests and the popups on screen.
 */
using Tavolix.Server.Common;

namespace Tavolix.Server;

public class InboxManagerTests
{
    const string Seven = """{"status":0,"data":{"count":7}}""", OneMail = """{"status":0,"data":{"arr":[{"_id":"m1"}]}}""",
        Refused = """{"status":13}""";

    static InboxManager Inbox => InboxManager.Ins;

    [Fact]
    public void The_unread_count_is_asked_for_every_five_seconds_and_is_zero_while_the_server_refuses()
    {
        using var server = new ScriptedServer { Replies = { ["countNewInbox"] = Seven } }.Registered();
        var counts = new List<int>();
        int handle = Inbox.AddCallbackUpdateNumbNewInbox(() => counts.Add(Inbox.NumbNewInbox));
        // The reply still carries 7 but now has status 1, so the two zeros show that the status
        // decides and not the number.
        server.Replies["countNewInbox"] = """{"status":1,"data":{"count":7}}""";
        server.Run.Seconds(10);
        Inbox.RemoveCallbackUpdateNumbNewInbox(handle);
        // Time for another count: a callback that outlived its removal would add a fourth entry.
        server.Run.Seconds(5);
        Assert.Equal([7, 0, 0], counts);
    }

    [Fact]
    public void Counts_do_not_pile_up_behind_a_silent_server()
    {
        using var server = new ScriptedServer { Replies = { ["countNewInbox"] = ScriptedServer.Silent } }.Registered();
        server.Run.Seconds(120);
        Inbox.SendInboxMessage("5", "Hello", "<size=40>there</size>");
        // A queue of 24 counts (120 / 5) left unanswered would hold the message far longer than
        // this.
        server.Run.Seconds(11);
        Assert.EndsWith("""
            "ava":0,"tId":"5","title":"Hello","content":"<size=40>there</size>","itsT":[],"itsA":[],"lkA":""}
            """, Assert.Single(server.Bodies("sendInbox")));
    }

    /// <summary>
    /// The global mail is asked for only after the personal mail was read. In the second row the
    /// personal mail stays in its list although the global fetch is refused, hence 1 mail and still
    /// "failed".
    /// </summary>
    [Theory]
    [InlineData(OneMail, OneMail, "fetchRecvInbox fetchGlbInbox", 2, "done", null)]
    [InlineData(OneMail, Refused, "fetchRecvInbox fetchGlbInbox", 1, "failed", nameof(PopupServerErrorCtrl))]
    [InlineData("nonsense", OneMail, "fetchRecvInbox", 0, "failed", nameof(PopupServerErrorCtrl))]
    [InlineData(ScriptedServer.Broken, OneMail, "fetchRecvInbox", 0, "failed", nameof(PopupNetworkErrorCtrl))]
    public void A_fetch_reads_personal_then_global_mail_and_stops_at_a_failure(
        string personal, string global, string commands, int mails, string outcome, string? popup)
    {
        using var server = new ScriptedServer { Replies = { ["fetchRecvInbox"] = personal, ["fetchGlbInbox"] = global } }.Registered();
        string heard = "";
        Inbox.FetchInboxFromServer(() => heard += "done", () => heard += "failed");
        server.Run.Seconds(1);
        Assert.Equal((commands, mails, outcome), (server.Commands, Inbox.ListInboxPerson.Count + Inbox.ListInboxGlobal.Count, heard));
        // `SingleOrDefault` throws on two popups, so a failure may open one at most.
        Assert.Equal(popup, PopupManager.Ins.popupLocation.Children.ToArray().SingleOrDefault()?.Name);
    }

    [Theory]
    [InlineData("""{"status":0}""", "done", 1)]
    [InlineData(Refused, "", 0)]
    [InlineData(ScriptedServer.Broken, "failed", 0)]
    public void An_action_that_succeeds_counts_anew_and_a_refused_one_calls_nobody(string reply, string outcome, int counts)
    {
        using var server = new ScriptedServer { Replies = { ["claimInbox"] = reply } }.Registered();
        string heard = "";
        Inbox.ClaimInboxToServer(new() { _id = "m1", glb = true }, () => heard += "done", () => heard += "failed");
        // Shorter than the five seconds between regular counts, so a count heard here was caused
        // by the claim.
        server.Run.Seconds(1);
        Assert.Equal("""{"command":"claimInbox","pjId":12,"id":"77","_id":"m1","glb":true}""", server.Heard[0].Body);
        Assert.Equal((outcome, counts), (heard, server.Bodies("countNewInbox").Count));
    }
}
