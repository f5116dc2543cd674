/*
 * Plays a person's input against the controls: lists, buttons, text fields, toggles, sliders and
 * long presses. Each test builds nodes under one shared canvas, feeds in presses, moves and keys
 * through the test world, and lets frames pass so that the controls can answer. Positions of the
 * pointer are in pixels and sizes of nodes in canvas units, so distances double on the way from
 * one to the other. Pointer Y grows downward, while the Y of a node grows upward.
 */
namespace Tavolix.Engine.Tests.Ui;

public sealed class ControlTests : IDisposable
{
    readonly TestWorld test = new();
    readonly Node canvas;

    public ControlTests()
    {
        canvas = new Node("canvas");
        canvas.Add<Canvas>().FollowsCamera = true;
        test.Run.Frames();
    }

    public void Dispose() => test.Dispose();

    /// <summary>
    /// The width and height are in canvas units, so a box of 600 x 400 covers 300 x 200 pixels.
    /// </summary>
    Node Box(string name, Node parent, float width, float height)
    {
        var node = new Node(name, parent);
        node.Rect.Size = new(width, height);
        node.Add<ColorRect>();
        return node;
    }

    // The window is 540 x 960 pixels: two canvas units a pixel, middle at 270,480.
    [Fact]
    public void A_list_follows_the_finger_glides_and_springs_back()
    {
        var view = Box("view", canvas, 600, 400);
        var scroll = view.Add<ScrollView>();
        scroll.Content = Box("content", view, 600, 1400);
        int clicks = 0, begins = 0, ends = 0;
        var row = Box("row", scroll.Content, 600, 1400);
        row.Add<Button>().Clicked += () => clicks++;
        scroll.DragBegan += () => begins++;
        scroll.DragEnded += () => ends++;
        // The content is 1000 units taller than the view, so position 1 puts it at -500, and each
        // 100 units of travel change the position by 0.1.
        scroll.VerticalPosition = 1;
        Assert.Equal(-500, scroll.Content.LocalPosition.Y);

        test.Run.Press(270, 480);
        Move(270, 473);                                            // a drag begins where the finger has slipped to
        Move(270, 423);
        Assert.Equal(-400, scroll.Content.LocalPosition.Y, 0.1);   // 50 pixels up are 100 units
        Assert.Equal(0.9f, scroll.VerticalPosition, 0.01);
        test.Run.Release(270, 423);
        // The press began on the row's button, but once it turned into a drag the button may not
        // count it as a click.
        Assert.Equal((0, 1, 1), (clicks, begins, ends));
        // Taken right after the release, so that any further change is the glide and not the
        // finger.
        float let = scroll.VerticalPosition;
        test.Run.Seconds(3);
        Assert.True(scroll.VerticalPosition < let);

        scroll.VerticalPosition = 1;
        test.Run.Press(270, 480);
        Move(270, 490);
        // The end is at -500, and 70 pixels down after the slip ask for 140 units more. The list
        // gives way while it is held and returns only after the release.
        Move(270, 560);
        Assert.InRange(scroll.Content.LocalPosition.Y, -660, -520);     // pulled beyond its end, with resistance
        test.Run.Release(270, 560);
        test.Run.Seconds(2);
        Assert.Equal(1, scroll.VerticalPosition);
        Assert.Equal(-500, scroll.Content.LocalPosition.Y, 0.01);

        test.World.Input.WheelTurned(-1);
        test.Run.Frames();
        Assert.True(scroll.VerticalPosition < 1);
        test.Run.Seconds(1);
        // With the list switched off, the button in the row still answers. A slip of two pixels is
        // small enough to remain a click.
        scroll.IsEnabled = false;
        test.Run.Drag(new(270, 480), new(270, 482));
        Assert.Equal(1, clicks);

        void Move(float x, float y)
        {
            test.World.Input.PointerMoved(x, y);
            test.Run.Frames(2);
        }
    }

    /// <summary>
    /// The field holds eight characters: "Oh! Hi" takes six, so only "&lt;b" of the long text gets
    /// in. The line break is dropped, and the emoji leaves with a single Backspace. Moving the
    /// caret or sending reports no change, and typing several letters at once reports one. The
    /// label shows "&lt;" as it was typed rather than reading it as markup.
    /// </summary>
    [Fact]
    public void A_player_writes_corrects_and_sends_a_line()
    {
        var field = Box("field", canvas, 600, 100);
        var label = new Node("text", field);
        label.Rect.Size = new(600, 100);
        var input = field.Add(new TextInput { Label = label.Add<Label>(), Limit = 8 }) as TextInput;
        input!.Label.Block.Horizontal = HorizontalAlign.Left;
        var changes = new List<string>();
        string sent = "";
        input.Changed += changes.Add;
        input.Submitted += text => sent = text;

        Type("lost");                               // nobody listens yet
        test.Run.Tap(field);
        Type("Hi\n👍🏽");
        Type("", Key.Backspace);                    // one letter to the eye, four characters
        Type("", Key.Home);
        Type("Oh! ");
        Type("", Key.End);
        Type("<b>too long");
        Type("", Key.Left, Key.Delete, Key.Enter);
        Assert.Equal("Oh! Hi<", sent);
        Assert.Equal(["Hi👍🏽", "Hi", "Oh! Hi", "Oh! Hi<b", "Oh! Hi<"], changes);
        Assert.Equal(sent, input.Label.Text);

        test.World.Input.KeyPressed(Key.Backspace); // a slow frame brings both at once, and their order holds
        Type("!");
        test.Run.Frames();

        // A tap outside takes the focus away, so the x is lost. Enter did not do so, as the "!"
        // above still arrived.
        test.Run.Tap(10, 10);
        Type("x");
        Assert.Equal("Oh! Hi!", input.Text);

        // Text goes in before the keys of the same call, and one frame handles both.
        void Type(string text, params Key[] keys)
        {
            if (text.Length > 0) test.World.Input.TextTyped(text);
            foreach (var key in keys) test.World.Input.KeyPressed(key);
            test.Run.Frames();
        }
    }

    [Fact]
    public void Toggles_of_a_group_take_turns_and_a_slider_follows_the_finger()
    {
        var group = new ToggleGroup();
        Toggle[] tabs = [Tab(-200), Tab(0), Tab(200)];
        tabs[0].IsOn = true;
        test.Run.Tap(tabs[2].Node);
        test.Run.Tap(tabs[2].Node);     // the one that is on stays on
        Assert.Equal([false, false, true], tabs.Select(tab => tab.IsOn));

        var slider = new Node("slider", canvas);
        slider.Rect.Size = new(440, 40);
        slider.Rect.Offset = new(0, -400);
        var volume = (Slider)slider.Add(new Slider { MaxValue = 10, WholeNumbers = true, IsInteractable = true });
        // The slider spans 440 units, which are 220 pixels around 270, so from 160 to 380. At 310
        // that is 150 / 220 of 10, about 6.8, and whole numbers make it 7. Its offset of -400
        // units puts it 200 pixels below the middle, at 680.
        test.Run.Drag(new(170, 680), new(310, 680));
        Assert.Equal(7, volume.Value);

        Toggle Tab(float x)
        {
            var node = Box("tab", canvas, 150, 100);
            node.Rect.Offset = new(x, 0);
            return (Toggle)node.Add(new Toggle { Group = group });
        }
    }

    /// <summary>Nobody tells that the button was let go there.</summary>
    [Fact]
    public void A_press_ends_when_another_window_takes_the_focus()
    {
        var view = Box("view", canvas, 600, 400);
        var list = view.Add<ScrollView>();
        list.Content = Box("content", view, 600, 1400);
        int clicks = 0;
        Box("button", list.Content, 600, 1400).Add<Button>().Clicked += () => clicks++;
        // Without a slip the button holds the press when the focus goes, and with 50 pixels the
        // list is being dragged. Neither round sends a release.
        foreach (int slip in new[] { 0, 50 })
        {
            test.Run.Press(270, 480);
            test.World.Input.PointerMoved(270, 480 + slip);
            test.Run.Frames(2);
            test.World.SetFocus(false);
            test.Run.Seconds(3);
            test.World.SetFocus(true);
            // The three seconds before this let a glide run out, so a later change could only come
            // from a pointer that still counts as pressed.
            var at = list.Offset;
            test.World.Input.PointerMoved(270, 400);
            test.Run.Seconds(1);
            Assert.Equal((0, at), (clicks, list.Offset));
        }
        // The press that was cut off may not block the next one, which clicks as usual.
        test.Run.Tap(270, 480);
        Assert.Equal(1, clicks);
    }

    /// <summary>
    /// Both components sit on one node and share its presses. The short tap gives the one click,
    /// and the press of a second gives the one hold without a second click.
    /// </summary>
    [Fact]
    public void Holding_is_no_click()
    {
        var node = Box("button", canvas, 200, 200);
        int clicks = 0, holds = 0;
        node.Add<Button>().Clicked += () => clicks++;
        node.Add<LongPress>().Held += () => holds++;
        test.Run.Tap(node);
        test.Run.Press(270, 480);
        test.Run.Seconds(1);
        test.Run.Release(270, 480);
        Assert.Equal((1, 1), (clicks, holds));
    }
}
