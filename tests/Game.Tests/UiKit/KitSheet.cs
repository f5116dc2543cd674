/*
 * Builds sample screens from the kit for KitTests to run, measure and save as pictures. Each
 * public method takes a canvas, hangs its nodes there and returns without running a frame, which
 * is left to the caller. KitTests calls Street first as the backdrop and then one other sheet on
 * the same canvas, so a sheet can't count on an empty one. Chat fills its long list through
 * ChatLine, whose rows take their height from their text. Sizes and texts belong together, since
 * KitTests reports a label whose text is wider than its box.
 */
namespace Tavolix.Tests.UiMenus;

/// <summary>Every piece of the kit, in use. Look at the pictures after a change: they stand in artifacts/.</summary>
static class KitSheet
{
    public static void Pieces(Node canvas)
    {
        Kit.Card(canvas, 980, 1740, "Every piece").At(0, -40);
        // Street has already put four pictures on the canvas, so the card just added is found as
        // the last child, not by a fixed index.
        var card = canvas.Children[^1];
        Kit.CloseButton(card);

        var buttons = Kit.Grid(card, 900, 480, 280).Top(110);
        // Three cells of 280 and two gaps of 20 take 880 of the 900 width. Nine buttons make three
        // rows, 3 * 130 + 2 * 20 = 430 of the 480 height; a tenth would need a fourth row and 580.
        buttons.Cell = new(280, 130);
        buttons.Spacing = new(20);
        (string, ShapeStyle, string?)[] looks =
        [
            ("Go on", Look.Go, null), ("Home", Look.Second, null), ("Claim", Look.Reward, "gift"),
            ("Leave", Look.Warning, null), ("Later", Look.Quiet, null), ("+40", Look.Go, "ad"),
        ];
        foreach (var (text, style, icon) in looks) Kit.Button(buttons, style, text, icon, 280, 130);
        var off = Kit.Button(buttons, Look.Go, "Sold out", width: 280, height: 130);
        off.IsInteractable = false;
        // Long German and Russian texts on buttons as narrow as the others: the width check in
        // KitTests fails if they don't fit.
        Kit.Button(buttons, Look.Go, "Weiterspielen mit Werbung", "ad", 280, 130);
        Kit.Button(buttons, Look.Second, "Восстановить покупки", width: 280, height: 130);

        var icons = Kit.Row(card, 900, 120, 30).Top(560);
        string[] names = ["gear", "mail", "quest", "star", "search"];
        ShapeStyle[] styles = [Look.Second, Look.Second, Look.Quiet, Look.Go, Look.Warning];
        // Names and styles are paired by index, so a name without a style would run past the end
        // of the styles.
        for (int i = 0; i < names.Length; i++) Kit.IconButton(icons, styles[i], names[i]);
        // Badges find their icon by its place in the row: 1 is mail, 2 quest, 4 search. Reordering
        // the names moves them to other icons.
        Kit.Badge(icons.Node.Children[1], "3");
        Kit.Badge(icons.Node.Children[2]);
        Kit.Badge(icons.Node.Children[4], "9", Look.Go);

        var chips = Kit.Row(card, 900, 100, 60).Top(710);
        Kit.Chip(chips, "heart", "5", plus: true);
        Kit.Chip(chips, "coin", "2,450", plus: true, width: 300);
        Kit.Chip(chips, "star", "12", width: 200);

        var field = Kit.Field(card, 900, 260).Top(830);
        var tiles = Kit.Row(field, 880, 200).Top(30);
        Kit.Tile(tiles, "coin", "+40");
        Kit.Tile(tiles, "heart", "+1");
        Kit.Tile(tiles, "booster-wand", "x3");
        Kit.Tile(tiles, "special-infinite-life", "30m");

        var group = new ToggleGroup();
        var tabs = Kit.Row(card, 900, 110).Top(1110);
        Kit.Tab(tabs, group, "Quests").IsOn = true;
        Kit.Tab(tabs, group, "Rewards");
        Kit.Tab(tabs, group, "Freunde einladen");

        var bars = Kit.Row(card, 900, 60, 20).Top(1245);
        // Both ends, a sliver and a half. The text counts out of 50, so 0.04 reads 2/50. Four bars
        // of 210 and three gaps of 20 fill the 900 exactly.
        float[] amounts = [0, 0.04f, 0.5f, 1];
        for (int i = 0; i < amounts.Length; i++)
        {
            var bar = Kit.Bar(bars, 210, 44, i == 2 ? Look.Reward : null);
            bar.Value = amounts[i];
            Kit.Text(bar, $"{amounts[i] * 50:0}/50", Look.Small).Fill();
        }

        // Across the 900 of the item the icon ends at 130, the text runs from 150 to 580, and the
        // button starts at 900 - 20 - 260 = 620. A text box wider than 470 would run under the
        // button.
        var item = Kit.ListItem(card, 900, 150).Top(1315);
        Kit.Icon(item, "trophy", 100).Left(30);
        Kit.Text(item, "Serve 20 bears without a break").Align(HorizontalAlign.Left).Size(430, 110).Left(150);
        Kit.Button(item, Look.Go, "Claim", width: 260, height: 100).Right(20);
        Kit.Switch(card).TopLeft(40, 1490).IsOn = true;
        Kit.Switch(card).TopLeft(260, 1490);
        Kit.Input(card, 440, "Write something nice", 40).TopRight(40, 1482);
        Kit.Text(card, "Long texts stand on cream in brown and without an outline, on as many lines as they need.", Look.SmallText)
            .Size(880, 100).Bottom(20);
    }

    public static void Street(Node canvas)
    {
        // The sky gives up its aspect to fill a canvas of any shape; the other pictures keep their
        // own size.
        Kit.Icon(canvas, "street/sky").Fill().KeepsAspect = false;
        Kit.Icon(canvas, "street/skyline").NativeSize().At(0, -60);
        Kit.Icon(canvas, "street/street-ground").NativeSize().Bottom(0);
        Kit.Icon(canvas, "street/stall").NativeSize().At(0, 40);
    }

    /// <summary>How a window's layout reads.</summary>
    public static void Won(Node canvas)
    {
        Kit.Dim(canvas);
        Kit.Rays(canvas).At(0, 420);
        var card = Kit.Card(canvas, 860, 860, "Well done!").At(0, -30);
        Kit.Icon(card, "star", 190).Top(-320);
        // The side stars mirror each other: offset and turn both change sign, so change them in
        // pairs.
        Kit.Icon(card, "star", 150).Top(-250, -210).Turn(14);
        Kit.Icon(card, "star", 150).Top(-250, 210).Turn(-14);

        var field = Kit.Field(card, 780, 420).Top(140);
        var rewards = Kit.Row(field, 700, 240, 30).Top(40);
        foreach (var (icon, amount) in new[] { ("coin", "+40"), ("heart", "+1"), ("star", "+3") })
        {
            // 150 of picture, 10 of gap and 80 of text use up the 240 height, so a larger icon
            // needs a taller column and row.
            var reward = Kit.Column(rewards, 180, 240, 10);
            Kit.Icon(reward, icon, 150);
            Kit.Text(reward, amount, Look.Heading).Size(180, 80);
        }
        var progress = Kit.Bar(field, 620).Bottom(40);
        // Bar and text are set separately and must agree: 32 / 50 = 0.64.
        progress.Value = 0.64f;
        Kit.Text(progress, "32/50", Look.Small).Fill();

        Kit.Button(card, Look.Second, "Home").BottomLeft(50, 70);
        Kit.Button(card, Look.Go, "Next", width: 370).BottomRight(50, 70);
    }

    public static void Event(Node canvas)
    {
        // The two colours go through Theme.From, and the with expression then changes Header alone
        // on a copy.
        canvas.Add(new Theme.Mark(Theme.From(card: 0x6B4A9E, ribbon: 0xF58A23) with { Header = "street/skyline" }));
        var card = Kit.Card(canvas, 980, 1700, "An event").At(0, -40);
        Kit.CloseButton(card);
        // The function answers 53 hours whenever it is asked, so the clock doesn't run down
        // between frames or differ between pictures.
        Kit.Timer(card).Top(100).Label().CountDown(() => TimeSpan.FromHours(53));
        var pages = Kit.Pages(card, 900, 800).Bottom(340);
        var field = Kit.Field(pages.Add(1037), 0, 0).Fill();
        pages.Add(1025);
        // Endless life is counted in seconds: 1800 is half an hour, as 3600 reads 1h in ListTests.
        GameResource[] prizes = [new(CurrencyType.Money, 2500), new(BoosterType.Wand, 3), new(SpecialResourceType.InfiniteLife, 1800)];
        var rewards = Kit.Rewards(field, 860).Top(30);
        rewards.InitData(prizes);
        // Twenty sprite tags in one text, numbered 0 to 19.
        Kit.Text(Kit.ListItem(field, 840, 150).Top(240), string.Concat(Enumerable.Range(0, 20).Select(i => $"<sprite={i}>"))).Fill(20);
        Kit.Busy(Kit.Field(card, 900, 260).Bottom(50)).IsBusy = true;
        // No frame has run since the cells were made, so they are arranged here, before the
        // tooltip takes one of them as its anchor. The index 2 below needs at least three prizes.
        Layout.ArrangeNow(canvas);
        Tooltip.Show(rewards.slotActive[2], prizes, "Reach stage 5");
        // Five seconds outlast the half second and the frames that KitTests runs before saving, so
        // the toast is still in the picture.
        Toast.Show("Copied!", "tick", seconds: 5);
    }

    /// <summary>Five hundred lines of what players may write, each as high as its text.</summary>
    public static void Chat(Node canvas)
    {
        // Markup typed by a player, right-to-left words with and without Latin text and digits, a
        // character outside the fonts, and a text long enough to wrap.
        string[] lines =
        [
            "<b>Hello</b> <sprite=0>", "\u05E9\u05DC\u05D5\u05DD 123 abc", "\u0645\u0631\u062D\u0628\u0627 \u0628\u0643!", "No font has \U000E0FFF",
            "Who can spare a life? I have been stuck on this level since breakfast, and the bear looks hungry.",
        ];
        var card = Kit.Card(canvas, 980, 1500, "Chat").At(0, -100);
        var rows = Kit.Rows<string>(Kit.Field(card, 900, 1180).Top(120), 900, 1170, 110).Of(ChatLine.Build);
        // The texts repeat in turn, so the last row, 499, gets lines[4], the long one, and
        // scrolling to the end has to cope with a tall row.
        rows.Show(Enumerable.Range(0, 500).Select(i => lines[i % lines.Length]));
        rows.ScrollToEnd();
        Kit.Input(card, 900, "Write something nice", 40).Bottom(50).Focus();
        Tooltip.Show(Kit.IconButton(canvas, Look.Second, "info").TopRight(20, 20), "Be kind to your team");
    }

    sealed class ChatLine(Label text) : SlotBase<string>
    {
        public override void InitData(string data)
        {
            base.InitData(data);
            text.Text = data;
            // The text is set first because the preferred height is measured from it. The 50 on
            // top leaves room for the edges Build puts around the label.
            Node.Rect.Height = text.PreferredHeight + 50;
        }

        /// <summary>
        /// The slot sits on the list item's own node, so the height set in InitData is that of the
        /// whole row.
        /// </summary>
        public static ChatLine Build(Node parent)
        {
            var item = Kit.ListItem(parent, 840, 110);
            return item.Node.Add(new ChatLine(Kit.Text(item).Literal().Align(HorizontalAlign.Left).Fill(new Edges(36, 20))));
        }
    }

    public static void Home(Node canvas)
    {
        Kit.IconButton(canvas, Look.Quiet, "user", 104).TopLeft(20, 22);
        Kit.Chip(canvas, "heart", "5", plus: true).TopLeft(200, 34);
        Kit.Chip(canvas, "coin", "2,450", plus: true, width: 300).TopLeft(560, 34);
        Kit.IconButton(canvas, Look.Second, "gear", 104).TopRight(20, 22);
        Event("event-team-treasure", "2d 4h", Look.Go).TopLeft(28, 200);
        Event("quest", "Quests", Look.Quiet).TopLeft(28, 410);
        Event("event-lava-quest", "5h 20m", Look.Warning).TopRight(28, 200);
        // Event hands back its button after placing it, which lets the badge be hung on it here.
        Kit.Badge(Event("mail", "Mail", Look.Second).TopRight(28, 410));
        Kit.Timer(canvas, "1d 02:45").Top(150);
        Kit.Text(Kit.Bubble(canvas, 420, 150).At(0, 120), "What shall it be today?").Fill(30);

        var play = Kit.Button(canvas, Look.Go, "Level 24", width: 540, height: 200).Bottom(420);
        Kit.Note(play, "HARD", Look.Warning).Bottom(-24);

        // Inside Home this local function hides the Event sheet of the same name. It adds to the
        // captured canvas and leaves placing to the caller.
        Button Event(string icon, string note, ShapeStyle style)
        {
            var button = Kit.IconButton(canvas, style, icon, 144);
            Kit.Note(button, note).Bottom(-22);
            return button;
        }
    }
}
