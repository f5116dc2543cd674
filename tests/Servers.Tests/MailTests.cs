/*
 * Covers mail between players and global mail read from a file in the data folder. Letter builds
 * what a player sends and WriteGlobal replaces the file, while Unread gives the count that tests
 * compare after each step. The rules checked are who may touch a mail, what can be done only once,
 * and how many mails are kept for how long.
 */
namespace Tavolix.Servers.Tests;

public class MailTests : TestServers
{
    /// <summary>
    /// Names the receiver but not the sender, whose id comes from the player that makes the call.
    /// </summary>
    static object Letter(Player to, string title = "Hi") =>
        new
        {
            name = "Ann", ava = 4, tId = to.Id, title, content = "<size=44>Ann</size>", itsT = Array.Empty<int>(), itsA = Array.Empty<int>(),
            lkA = ""
        };

    static async Task<long> Unread(Player player) => (await player.Do("countNewInbox")).Number("count");

    void WriteGlobal(string json, int edition)
    {
        string file = Path.Combine(Folder, "mail.json");
        File.WriteAllText(file, json);
        // The write time is set by hand, so that two editions differ however fast the test runs:
        // edition 1 lies 99 days before Start and edition 2 lies 98.
        File.SetLastWriteTimeUtc(file, Start.UtcDateTime.AddDays(edition - 100));
    }

    [Fact]
    public async Task Only_its_receiver_reads_claims_and_deletes_a_mail()
    {
        var (ann, bob) = (await NewPlayer(), await NewPlayer());
        await ann.Do("sendInbox", Letter(bob));
        var mail = Assert.Single((await bob.Do("fetchRecvInbox")).Rows());
        Assert.Equal($"\"{ann.Id}\" \"{bob.Id}\" \"Ann\" 4 \"Hi\" \"\" [] [] false false false {Now}",
            mail.Pick("id tId name ava title lkA itsT itsA read clm glb time"));
        Assert.Equal(("<size=44>Ann</size>", 1, 0), (mail.Text("content"), await Unread(bob), await Unread(ann)));

        var it = new { _id = mail.Text("_id"), glb = false };
        foreach (string action in new[] { "readInbox", "claimInbox", "deleteInbox" }) Assert.Equal("13", await ann.Try(action, it));
        // Reading twice is accepted both times, unlike claiming, where one of eight raced calls
        // wins and seven get 14.
        Assert.Equal(("0", "0", 0), (await bob.Try("readInbox", it), await bob.Try("readInbox", it), await Unread(bob)));
        Assert.Equal("0:1 14:7", await Race(Enumerable.Range(0, 8).Select(_ => bob.Try("claimInbox", it))));
        Assert.Equal("true true", (await bob.Do("fetchRecvInbox")).Rows()[0].Pick("read clm"));
        Assert.Equal(("0", "13"), (await bob.Try("deleteInbox", it), await bob.Try("deleteInbox", it)));
    }

    [Fact]
    public async Task A_mailbox_keeps_its_newest_hundred_for_thirty_days()
    {
        var (ann, bob) = (await NewPlayer(), await NewPlayer());
        // Titles run from 0 to 101, so the two oldest, 0 and 1, must drop out and 101 comes first.
        for (int i = 0; i < 102; i++) await ann.Do("sendInbox", Letter(bob, $"{i}"));
        Assert.Equal(string.Join(' ', Enumerable.Range(2, 100).Reverse()), (await bob.Do("fetchRecvInbox")).Rows().Column("title"));

        Clock.Advance(TimeSpan.FromDays(30) - TimeSpan.FromSeconds(1));
        Assert.Equal(100, await Unread(bob));
        // The limit is exact: a mail of just thirty days is gone from both the count and the list.
        Clock.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal((0, 0), (await Unread(bob), (await bob.Do("fetchRecvInbox")).Rows().Length));
    }

    [Fact]
    public async Task Global_mail_is_marked_by_each_player_and_outlives_a_slip_in_its_file()
    {
        var (ann, bob) = (await NewPlayer(), await NewPlayer());
        // Mail "a" has no time and is shown at once, "later" lies ahead of the clock, and "old" is
        // long past its days.
        WriteGlobal($$"""[{"_id":"a"}, {"_id":"b","time":{{Now}}}, {"_id":"later","time":{{Now + 1}}}, {"_id":"old","time":1}]""", edition: 1);
        var it = new { _id = "a", glb = true };
        await ann.Do("readInbox", it);
        Assert.Equal(("0", "14", "13"), (await ann.Try("claimInbox", it), await ann.Try("claimInbox", it), await ann.Try("deleteInbox", it)));
        Assert.Equal("13", await ann.Try("readInbox", new { _id = "later", glb = true }));
        var mails = (await ann.Do("fetchGlbInbox")).Rows();
        // The mail without a time comes after the dated one. Claiming "a" marked it for ann alone.
        Assert.Equal(("b a", "false true", "true true"), (mails.Column("_id"), mails.Column("clm"), mails.Column("glb")));

        WriteGlobal("[{", edition: 2);
        // The file no longer parses, so the last good edition still counts: ann has read one of
        // its two mails and bob none. The failure is reported all the same.
        Assert.Equal((1, 2), (await Unread(ann), await Unread(bob)));
        Assert.True(Failures.TryDequeue(out _));
    }
}
