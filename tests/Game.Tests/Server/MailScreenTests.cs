/*
 * Plays the mailbox through the real screens, with local servers behind them, and checks how
 * letters are counted, opened, claimed, deleted and drawn. `BoardScreenTests.AtHome` starts a game
 * on the home screen; scripts given to `run.Play` then tap, wait and check texts, and some tests
 * call a control directly to get presses closer together than a hand could. The last test needs no
 * server and looks at letter markup alone.
 */
using Tavolix.Server.Common;

namespace Tavolix.Server;

public class MailScreenTests
{
    [Fact]
    public void Mail_is_counted_opened_once_claimed_and_deleted()
    {
        using var servers = new LocalServers();
        File.WriteAllText(Path.Combine(servers.Folder, "mail.json"),
            """[{"_id":"1","name":"<i>Chefs of the Night Market","title":"A <b>gift","content":"For you","itsT":[3,7],"itsA":[100]}]""");
        using var run = BoardScreenTests.AtHome(servers);
        // Sent to the player's own id. With the letter from the file this makes the "2 Mail"
        // awaited next.
        InboxManager.Ins.SendInboxMessage(UserProfileDataSave.Instance.ServerId, "Team Help", "<size=44><color=#1B678A>Bob</color></size> helps");
        // The title's `<b>` is looked for as plain characters, so titles and sender names must not
        // be read as markup.
        run.Play("until \"2 Mail\"; tap MailButton; until A <b>gift; wait 1; tap InboxItemUICtrl.btnChoose; wait 1");
        run.Play("expect From: <i>Chefs of the Night Market; expect 2 - 1; absent Delete; tap Claim; absent Claim; tap OK; wait 1; absent InboxItemUICtrl.btnChoose");
        // This letter brings no items, so it offers Delete at once and no Claim; the other had to
        // be claimed and was gone after OK.
        run.Play("tap Tab1; wait 1; expect text Bob helps; tap InboxItemUICtrl.btnChoose; wait 1; absent Claim; tap Delete; until No letters");
        run.Play("wait 1; key Escape; wait 1; expect MailButton \"Mail\"");
    }

    [Fact]
    public void Two_presses_before_the_mail_has_come_open_one_mailbox()
    {
        using var servers = new LocalServers();
        using var run = BoardScreenTests.AtHome(servers);
        var button = run.World.Find<HomeUICtrl>()!;
        button.OpenInbox();
        button.OpenInbox();
        // One Escape closes one mailbox. If a second lay beneath it, "Personal" would still be
        // found.
        run.Play("until Personal; wait 1; key Escape; wait 1; absent Personal");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_silent_server_holds_the_page_for_ten_seconds_from_the_tap_and_never_a_level(bool isLevelBegun)
    {
        using var servers = new LocalServers();
        using var run = BoardScreenTests.AtHome(servers);
        // Swapped in once the game is at home, so that the start itself gets its answers.
        Http.Shared = new Http(new BoardScreenTests.Trouble("silent"));
        run.Hand.Patience = TimeSpan.Zero;
        var button = run.World.Find<HomeUICtrl>()!.MailButton.Node;
        run.Play("wait 6");   // a count is on its way by now
        // Three taps share one request and one loading popup.
        for (int i = 0; i < 3; i++) run.Hand.Tap(button);
        Assert.Equal([nameof(PopupLoadingCtrl)], Popups());
        if (isLevelBegun) run.Game.PlayGame();
        // Together with the next wait this brackets the limit: still loading 9.5 seconds after the
        // tap, given up at 10.5. The count already under way must not lengthen it. If a level has
        // begun, both the loading popup and the later error stay away.
        run.Play("wait 9.5");
        Assert.Equal(isLevelBegun ? [] : [nameof(PopupLoadingCtrl)], Popups());
        run.Play("wait 1");
        Assert.Equal(isLevelBegun ? [] : [nameof(PopupNetworkErrorCtrl)], Popups());
        // Long enough for a late error from the other two taps to show up.
        run.Play(isLevelBegun ? "wait 20" : "tap OK; wait 20");
        Assert.Empty(Popups());

        static IEnumerable<string> Popups() => PopupManager.Ins.popupLocation.Children.ToArray().Select(popup => popup.Name);
    }

    [Fact]
    public void Two_taps_on_a_mail_open_it_once()
    {
        using var servers = new LocalServers(residents: true);
        using var run = BoardScreenTests.AtHome(servers);
        run.Play("tap MailButton; wait 1");
        var row = run.World.Find<InboxItemUICtrl>()!;
        row.ShowDetail();
        row.ShowDetail();
        run.Play("until OK; wait 1; tap OK; wait 1");
        Assert.Null(PopupInboxDetailCtrl.Instance);
    }

    [Fact]
    public void The_mailbox_closes_when_it_cannot_be_fetched_again()
    {
        using var servers = new LocalServers(residents: true);
        using var run = BoardScreenTests.AtHome(servers);
        // Closing the letter makes the mailbox fetch again, and that request fails because the
        // game is offline by then.
        run.Play("tap MailButton; wait 1; tap InboxItemUICtrl.btnChoose; wait 1; offline; tap OK; until No connection; wait 1");
        Assert.Null(PopupInboxCtrl.Instance);
    }

    /// <summary>
    /// Colour and a size of 42 act as markup and vanish from the preview. Other tags, and a size of
    /// 9000, stay visible as typed, so a letter cannot blow up or restyle the page.
    /// </summary>
    [Theory]
    [InlineData("<size=42><color=#1B678A>Bob</color></size>!", "Bob!")]
    [InlineData("<b>Bob</b><br><sprite=0>", "<b>Bob</b><br><sprite=0>")]
    [InlineData("<size=9000>Bob <3", "<size=9000>Bob <3")]
    public void A_letter_may_use_colours_and_moderate_sizes_only(string content, string shown)
    {
        using var run = new GameRun().Started();
        Assert.Equal(shown, MailText.Preview(content));
        var (letter, literal) = (Kit.Text(run.World.Scene, MailText.Markup(content)), Kit.Text(run.World.Scene, shown).Literal());
        // Compares what is drawn: were `<b>` obeyed in the letter, its characters would be missing
        // and the line would come out narrower than the literal text.
        Assert.Equal(literal.PreferredWidth, letter.PreferredWidth, tolerance: 4);
    }
}
