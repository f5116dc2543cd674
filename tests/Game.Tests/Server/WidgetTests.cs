/*
 * Builds the server screens' widgets on a bare canvas and checks what they show: portraits, user
 * names, reward bubbles, tabs, alerts and the safe area. Start gives each test a world with the
 * real content folder and the registered templates, and Looks turns a portrait into a short text
 * that can be compared. Many tests fill a widget with something else first, because rows are
 * reused and anything not reset would remain visible. Time moves through world.Run where a slide,
 * an effect or a popup needs it.
 */
using System.Numerics;
using SkiaSharp;

namespace Tavolix.Server;

public class WidgetTests
{
    static UserProfileDataSave Profile => UserProfileDataSave.Instance;
    static ProfileGlobalConfig Catalogue => ProfileGlobalConfig.Instance;

    /// <summary>
    /// The caller disposes the returned world. The templates are registered before the canvas is
    /// made, so they are there for whatever a test builds on it.
    /// </summary>
    static EmptyWorld Start(out Node canvas, IScreen? screen = null)
    {
        var world = new EmptyWorld(content: ContentFolder.Find(), screen: screen);
        Template.Register(typeof(ServerServices).Assembly);
        canvas = Layers.AddCanvas(new Node(), 0).Node;
        return world;
    }

    /// <summary>
    /// Lists the active layers in the order avatar, frame, badge, each by the second part of its
    /// picture's path, with "+moves" for a running animation and "+shines" for a running VIP
    /// effect. A hidden badge leaves two words, as in "avatar-cat frame-wood".
    /// </summary>
    static string Looks(UserAvatarFrame portrait) => string.Join(' ', new[] { portrait.Avatar, portrait.Frame, portrait.Badge }
        .Where(layer => layer.Node.IsActive)
        .Select(layer => layer.Image.Picture!.Name.Split('/')[1]
            + (layer.Animation.IsRunning ? "+moves" : "") + (layer.Vip.IsRunning ? "+shines" : "")));

    [Fact]
    public void Every_entry_of_the_catalogues_shows_what_it_promises()
    {
        using var world = Start(out var canvas);
        // One layer and one name serve all entries, so an effect left over from the entry before
        // would break the next comparison.
        var (layer, name) = (PortraitLayer.Build(canvas, "star", 100), UserNameEffect.Build(canvas, 400));
        foreach (var entry in Catalogue.UserAvatarDatas.Concat(Catalogue.UserFrameDatas).Concat(Catalogue.UserBadgeDatas))
        {
            // The callback throws, so an entry whose picture is missing fails the test instead of
            // passing with a fallback.
            layer.Show(entry, () => throw new InvalidOperationException("It has no picture"));
            Assert.Equal((entry.isAnimation, entry.IsVip), (layer.Animation is { IsRunning: true, Clip: not null }, layer.Vip.IsRunning));
        }
        foreach (var effect in EffectNameGlobalConfig.Instance.effectNameDataDetails)
        {
            name.InitUserNameEffect("Ada", effect);
            world.Run.Frames();
            // The name is reused here too: exactly one particle child shows that the former effect
            // was removed, and None must leave the container empty.
            Assert.Equal(effect.particleEffectType == ParticleEffectType.None ? 0 : 1, name.containerParticle.Children.Length);
        }
    }

    /// <summary>
    /// The first two fields choose avatar and frame: 3 and 5 give the rabbit and the cloth. The
    /// last one chooses the badge: -1 hides it, 4 is the crown and an unknown 99 becomes medal-3. A
    /// string that ends early, such as "3_5", shows neither badge nor particles.
    /// </summary>
    [Theory]
    [InlineData("3_5_0_120_2_4_-1", "avatar-rabbit frame-cloth", true)]
    [InlineData("10_9_0_1_0_0_4", "avatar-octopus+moves frame-gold+shines crown+shines", false)]
    [InlineData("1_1_0_1_0_99_99", "avatar-cat frame-tin medal-3", false)]
    [InlineData("3_5", "avatar-rabbit frame-cloth", false)]
    [InlineData("", "avatar-rabbit frame-rope", false)]
    public void A_row_that_showed_somebody_else_shows_only_what_the_info_string_says(string info, string looks, bool hasParticles)
    {
        using var world = Start(out var canvas);
        var (portrait, name) = (UserAvatarFrame.Build(canvas, 100), UserNameEffect.Build(canvas, 400));
        // Gives the widgets another person's avatar, frame, badge and effect, so whatever the info
        // string fails to overwrite would show.
        portrait.SetUpProfile(11, 11, 5);
        name.InitUserNameEffect("Before", effectId: 5);
        UserProfileManager.Ins.SetAvatar(portrait, info, "7");
        UserProfileManager.Ins.SetUserNameEffect(name, info, "<b>Ada</b>");
        Assert.Equal((looks, hasParticles), (Looks(portrait), name.containerParticle.Children.Length == 1));
        // A player's name is shown literally: its tags remain in the text and are not read as
        // markup.
        Assert.Equal(("<b>Ada</b>", false), (name.txtName.Text, name.txtName.Block.Rich));
    }

    [Fact]
    public void Unknown_looks_get_a_still_stand_in_and_a_low_fade_stills_a_portrait_for_good()
    {
        using var world = Start(out var canvas);
        var portrait = UserAvatarFrame.Build(canvas, 100);
        portrait.SetUpProfile(999, -4, -1);
        Assert.Matches("^avatar-[a-z-]+ frame-[a-z]+$", Looks(portrait));
        portrait.SetUpProfile(10, 9, -1);
        // Avatar 10 and frame 9 normally move and shine. A fade of 0.5 stops both, and the later
        // call must not start them again. The value is a fade and not an opacity: 1 leaves the
        // group's alpha at 0.
        portrait.SetFadeVurIda(0.5f);
        portrait.SetFadeVurIda(1);
        Assert.Equal(("avatar-octopus frame-gold", 0), (Looks(portrait), portrait.Get<Group>()!.Alpha));
    }

    [Theory]
    [InlineData(false, false, "Other", 0)]
    [InlineData(true, true, "Renamed", 0)]
    [InlineData(true, false, "Renamed", 1)]
    public void Only_the_players_own_widgets_follow_their_changes(bool isOwn, bool isOnlyChangeName, string shown, int effects)
    {
        using var world = Start(out var canvas);
        var (portrait, name) = (UserAvatarFrame.Build(canvas, 100), UserNameEffect.Build(canvas, 400));
        portrait.SetUpProfile(1, 0, -1);
        // Both widgets start with somebody else's values and are marked as own or not before the
        // profile changes, so whatever differs at the end came from following it.
        portrait.SetIsCurrentUser(isOwn);
        name.InitUserNameEffect("Other", effectId: 0);
        // With isOnlyChangeName the new name is taken over but effect 2 is not, so the container
        // stays empty.
        name.SetIsCurrentUser(isOwn, isOnlyChangeName);
        Profile.AvatarIndex.Value = 4;
        Profile.UserName.Value = "Renamed";
        Profile.EffectNameID.Value = 2;
        Assert.Equal(isOwn ? "avatar-fox frame-wood" : "avatar-cat frame-wood", Looks(portrait));
        Assert.Equal((shown, effects), (name.txtName.Text, name.containerParticle.Children.Length));
    }

    /// <summary>
    /// Three rewards fit in the first line and the rest go to the second. The width follows the
    /// longer line, 120 plus 140 for each reward but at least 400: three give 540, and eight, split
    /// into three and five, give 820. A second line adds 140 to the height.
    /// </summary>
    [Theory]
    [InlineData(0, 400, 300, "")]
    [InlineData(1, 400, 300, "1")]
    [InlineData(3, 540, 300, "1+2+3")]
    [InlineData(4, 540, 440, "1+2+3/4")]
    [InlineData(8, 820, 440, "1+2+3/4+5+6+7+8")]
    public void A_bubble_fits_its_rewards_whatever_it_listed_before(int count, int width, int height, string lines)
    {
        using var world = Start(out var canvas);
        var bubble = PopupListBonusItemUI.Build(canvas);
        // Six rewards are listed first, so both lines are in use and a shorter list has to hide
        // the pieces it no longer needs.
        foreach (int listed in (int[])[6, count])
            bubble.ShowListBonusItem([.. Enumerable.Range(1, listed).Select(amount => new BonusItems { numb = amount })]);
        Assert.Equal(new Vector2(width, height), bubble.Node.Rect.Size);
        // Writes each visible line as its amounts, with "+" for a piece that is no reward, and
        // puts "/" between the lines.
        Assert.Equal(lines, string.Join('/', new[] { bubble.line1Trans, bubble.line2Trans }.Where(line => line.IsActive).Select(line =>
            string.Concat(line.Children.ToArray().Where(piece => piece.IsActive).Select(piece => piece.Get<BonusItemUI>()?.lblNumb.Text ?? "+")))));
        bubble.ShowListBonusItem(null);
        Assert.False(bubble.Node.IsActive);
    }

    [Fact]
    public void Tabs_slide_in_from_their_side_and_ignore_clicks_meanwhile()
    {
        using var world = Start(out var canvas);
        var tabs = TeamTabUI.Build(canvas, 900, 900);
        world.Run.Frames();
        world.Run.Tap(tabs.Create.Button.Node);
        // This tap comes while the first slide is running and must be ignored, otherwise the
        // current tab would not end as 2.
        world.Run.Tap(tabs.Search.Button.Node);
        // The new panel enters from the right while the old one leaves to the left.
        Assert.True(tabs.Create.Panel.Rect.Offset.X > 0 && tabs.Join.Panel.Rect.Offset.X < 0);
        world.Run.Seconds(0.5);
        Assert.Equal((false, false, true, 2),
            (tabs.Join.Panel.IsActive, tabs.Search.Panel.IsActive, tabs.Create.Panel.IsActive, tabs.currentTabIndex));
        // Showing the current tab again without animation must leave it active, opaque and in
        // place.
        tabs.ShowTab(2, animate: false);
        Assert.Equal((true, 1, 0), (tabs.Create.Panel.IsActive, tabs.Create.Fade.Alpha, tabs.Create.Panel.Rect.Offset.X));
    }

    [Fact]
    public void A_newer_alert_replaces_the_shown_one_and_is_not_lost_on_a_panel_that_closes()
    {
        using var world = Start(out _);
        var alerts = TextAlert.Ins;
        // The first alert is pushed from another thread, and Join waits for it, so both alerts are
        // pending in a known order before a frame runs.
        var elsewhere = new Thread(() => alerts.PushAlert("first", showPopup: true));
        elsewhere.Start();
        elsewhere.Join();
        alerts.PushAlert("second", showPopup: true);
        world.Run.Seconds(1);
        Assert.Equal((1, "second"), (Common.PopupManager.Ins.popupLocation.Children.Length, alerts.popupAlert!.lblAlert.Text));
        alerts.popupAlert.Close();
        // Pushed right after Close with no frame between, so the alert meets a panel on its way
        // out and must still be shown.
        alerts.PushAlert("third", showPopup: true);
        world.Run.Seconds(1);
        Assert.Equal((1, "third"), (Common.PopupManager.Ins.popupLocation.Children.Length, alerts.popupAlert.lblAlert.Text));
    }

    [Theory]
    [InlineData(true, 0.05f, 0.8f)]
    [InlineData(false, 0, 1)]
    public void A_panel_keeps_clear_of_a_notch(bool conformY, float bottom, float top)
    {
        using var world = Start(out var canvas, new NotchedScreen());
        var rect = Kit.Area(canvas, 0, 0).Fill().Add(new Utils.SafeArea { ConformY = conformY }).Node.Rect;
        Assert.Equal((new Vector2(0.1f, bottom), new Vector2(1, top)), (rect.AnchorMin, rect.AnchorMax));
    }

    sealed class NotchedScreen : IScreen
    {
        public int Width => 500;
        public int Height => 1000;
        /// <summary>
        /// Left, top, right and bottom in pixels of a 500 by 1000 screen. Left 50 gives anchor 0.1.
        /// Anchors count from the bottom, so top 200 becomes 0.8 and bottom 950 becomes 0.05.
        /// Without ConformY the vertical anchors stay 0 and 1.
        /// </summary>
        public SKRectI SafeArea => new(50, 200, 500, 950);
        public SKCanvas? BeginDraw() => null;
    }
}
