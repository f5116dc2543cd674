/*
 * Runs the request queue and the server popups against a scripted server, with time that moves
 * when a test moves it. A test scripts replies by command name, sends requests through the API
 * singletons, then advances frames or seconds with server.Run and checks what the callbacks
 * collected and which commands arrived, in order. The popup tests use the same world and read
 * scale, position and text between steps, so the length of each advance decides which moment of an
 * animation is seen.
 */
using Tavolix.Server.Common;

namespace Tavolix.Server;

public class ServerClientTests
{
    static int Popups<T>() where T : Component => PopupManager.Ins.popupLocation.Children.ToArray().Count(popup => popup.Get<T>() is not null);

    [Fact]
    public void Requests_go_one_a_frame_in_order_and_each_hears_its_own_reply_even_after_a_handler_failed()
    {
        using var server = new ScriptedServer().Registered();
        // No reply is scripted for "b", so it ends in its error callback, and that callback
        // throws.
        server.Replies["a"] = "for a";
        server.Replies["c"] = "for c";
        var heard = new List<(string, long)>();
        OrvexServerProjectApi.Ins.Send(new { cmd = "a" }, reply => heard.Add((reply, Time.Frame)));
        OrvexServerProjectApi.Ins.Send(new { cmd = "b" }, _ => heard.Add(("success", 0)), error => throw new InvalidOperationException(error));
        OrvexServerProjectApi.Ins.Send(new { cmd = "c" }, reply => heard.Add((reply, Time.Frame)));
        // Taken after the three sends: the reply to "a" is due one frame later and the one to "c"
        // three frames later, which leaves the frame between to "b" and shows that its exception
        // costs "c" nothing.
        long start = Time.Frame;
        server.Run.Frames(5);
        Assert.Equal("a b c", server.Commands);
        Assert.Equal([("for a", start + 1), ("for c", start + 3)], heard);
        server.ExpectError("500");
    }

    [Fact]
    public void A_silent_server_is_given_up_after_ten_seconds_of_game_time_and_holds_the_queue_until_then()
    {
        using var server = new ScriptedServer().Registered();
        server.Replies["a"] = ScriptedServer.Silent;
        string? error = null;
        OrvexServerProjectApi.Ins.Send(new { cmd = "a" }, _ => { }, text => error = text);
        OrvexServerProjectApi.Ins.Send(new { cmd = "b" }, _ => { });
        // 9.9 s stay just under the limit. At Time.Scale 0 another 20 s add nothing, so "b" is
        // still unsent, and the last 0.2 s bring game time to 10.1.
        server.Run.Seconds(9.9);
        Time.Scale = 0;
        server.Run.Seconds(20);
        Assert.Equal((null, "a"), (error, server.Commands));
        Time.Scale = 1;
        server.Run.Seconds(0.2);
        Assert.Equal(("Request aborted", "a b"), (error, server.Commands));
    }

    [Theory]
    [InlineData(true, true, 1)]
    [InlineData(true, false, 0)]
    [InlineData(false, true, 0)]
    public void Only_the_makers_client_shows_popups_and_only_when_asked(bool isMaker, bool showLoading, int popups)
    {
        // The expected number serves twice: after 1 s it counts loading popups, and after 11 s,
        // past the limit, it counts the network error popups that have taken their place.
        using var server = new ScriptedServer().Registered();
        server.Replies["a"] = ScriptedServer.Silent;
        if (isMaker) OrvexServerApi.Ins.Send(new { command = "a" }, _ => { }, showLoading: showLoading);
        else OrvexServerProjectApi.Ins.Send(new { cmd = "a" }, _ => { }, showLoading: showLoading);
        server.Run.Seconds(1);
        Assert.Equal(popups, Popups<PopupLoadingCtrl>());
        server.Run.Seconds(10);
        Assert.Equal((0, popups), (Popups<PopupLoadingCtrl>(), Popups<PopupNetworkErrorCtrl>()));
    }

    [Fact]
    public void Without_servers_a_request_fails_at_once()
    {
        using var world = new EmptyWorld();
        string? error = null;
        OrvexServerProjectApi.Ins.Send(new { cmd = "a" }, _ => { }, text => error = text);
        world.Run.Frames(2);
        Assert.NotNull(error);
    }

    [Fact]
    public void A_popup_pops_open_ignores_a_close_meanwhile_and_is_gone_after_one()
    {
        using var server = new ScriptedServer().Registered();
        var popup = PopupManager.Ins.CreateInstance<PopupServerErrorCtrl>()!;
        popup.Open("<b>no</b>");
        // Three frames in, the content has overshot to about 1.1 and is still opening, so the
        // CloseAll that follows falls into the animation and must have no effect.
        server.Run.Frames(3);
        Assert.Equal(1.1f, popup.popupCtrl.content!.LocalScale.X, 0.01f);
        PopupManager.Ins.CloseAll();
        server.Run.Seconds(1);
        // The tags stay in the text as typed because the block is not rich.
        Assert.Equal((1, "<b>no</b>", false), (popup.popupCtrl.content.LocalScale.X, popup.txtMsg.Text, popup.txtMsg.Block.Rich));
        server.Run.Tap(popup.Button().Node);
        server.Run.Seconds(0.5);
        Assert.False(PopupManager.Ins.HasPopupActive());
    }

    [Fact]
    public void A_popup_that_moves_up_comes_from_below_and_leaves_at_the_top()
    {
        using var server = new ScriptedServer().Registered();
        var popup = PopupManager.Ins.CreateInstance<PopupServerSuccessCtrl>()!.popupCtrl;
        server.Run.Frames();
        popup.OpenMoveUp();
        // No frame has run since OpenMoveUp, so the content must be put at its starting place by
        // the call itself. Y grows upward here.
        Assert.True(popup.content!.LocalPosition.Y < -1000);
        server.Run.Seconds(0.3);
        Assert.Equal(0, popup.content.LocalPosition.Y, 0.1f);
        popup.CloseMoveUp();
        server.Run.Seconds(0.2);
        Assert.True(popup.content.LocalPosition.Y > 1000);
    }
}
