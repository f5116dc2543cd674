/*
 * Checks how a canvas lays out its rectangles and when a tap becomes a click, on a screen object
 * whose size a test can set. The constructor puts up an empty canvas; a test then fills it through
 * Box, adds handlers that count, and lets test.Run play taps and pass time before it compares the
 * counts. Boxes are placed and sized in canvas units, but taps given as numbers are in pixels.
 * Those taps reckon with a window of 540 by 960, where a pixel is two units and 270, 480 is the
 * middle of the canvas.
 */
using System.Numerics;

namespace Tavolix.Engine.Tests.Ui;

public sealed class UiTests : IDisposable
{
    readonly BlindScreen screen = new();
    readonly TestWorld test;
    readonly Node canvas;

    /// <summary>
    /// xUnit builds a new instance for each test case, so no box, click or waiting time carries
    /// over from one to the next.
    /// </summary>
    public UiTests()
    {
        test = new TestWorld(screen);
        canvas = new Node("canvas");
        canvas.Add<Canvas>().FollowsCamera = true;
        test.Run.Frames();
    }

    public void Dispose() => test.Dispose();

    /// <summary>
    /// The offset runs from the parent's centre to the box's centre as long as the anchors are left
    /// alone. The Image decides, by BlocksPointer, whether a tap stops at the box. A child lies in
    /// front of its parent, and a later sibling in front of an earlier one, so the order of the
    /// calls decides who gets the tap.
    /// </summary>
    Node Box(string name, Node parent, float x, float y, float width, float height)
    {
        var node = new Node(name, parent);
        node.Rect.Offset = new(x, y);
        node.Rect.Size = new(width, height);
        node.Add<Image>();
        return node;
    }

    [Theory]
    [InlineData(540, 960, 1080, 1920)]     // the canvas's own shape
    [InlineData(540, 1200, 1080, 2400)]    // a long phone gets more height
    [InlineData(1920, 1080, 1080, 1920)]   // a wide window keeps the column whole
    public void The_canvas_fits_any_window(int width, int height, float canvasWidth, float canvasHeight)
    {
        screen.Width = width;
        screen.Height = height;
        test.Run.Frames();
        Assert.Equal(new Vector2(canvasWidth, canvasHeight), canvas.Rect.Size);
        var corner = Box("corner", canvas, 0, 0, 10, 10);
        corner.Rect.AnchorMin = corner.Rect.AnchorMax = Vector2.One;
        var pixels = test.World.Camera.WorldToScreen(corner.Position);
        Assert.Equal(height, pixels.Y, 0.01);
        // In the wide window the height sets the scale: 1080 / 1920 = 0.5625 pixels a unit. The
        // column is then 607.5 pixels wide and stands in the middle, so its right edge is at 960 +
        // 303.75 = 1263.75.
        Assert.Equal(width / 2f + canvasWidth / 2 * test.World.Camera.PixelsPerCanvasUnit, pixels.X, 0.01);
    }

    [Fact]
    public void Rectangles_follow_their_anchors()
    {
        var panel = Box("panel", canvas, 100, 0, 400, 200);
        var bar = Box("bar", panel, 0, 0, 0, 0);
        bar.Rect.AnchorMin = Vector2.Zero;
        bar.Rect.AnchorMax = new(1, 0.5f);
        bar.Rect.OffsetMin = new(10, 20);
        bar.Rect.OffsetMax = new(-30, 0);
        // The anchors span the panel's full width and lower half, 400 by 100. The offsets move the
        // edges to 10 and 370 across and to 20 and 100 up, which gives 360 by 80. The centre is at
        // 190, 60 from the panel's lower left corner, and so at -10, -40 from its middle.
        Assert.Equal(new Vector2(360, 80), bar.Rect.Size);
        Assert.Equal(new Vector3(-10, -40, 0), bar.LocalPosition);

        // The offsets keep their distance from the anchors, so the bar takes up the whole growth:
        // 600 - 10 - 30 = 560.
        panel.Rect.Size = new(600, 200);
        Assert.Equal(new Vector2(560, 80), bar.Rect.Size);
        var place = bar.Position;
        bar.LocalPosition = Vector3.Zero;
        Assert.NotEqual(place, bar.Position);
        bar.Position = place;
        Assert.True((place - bar.Position).Length() < 1e-4);
    }

    [Fact]
    public void The_foremost_control_gets_the_click()
    {
        var clicked = new List<string>();
        var back = Control("back", canvas, 0, 0, 400, 400);
        var front = Control("front", back, 0, 0, 200, 200);
        // The icon has no button of its own, so a tap on it has to count for the front button that
        // holds it.
        Box("icon on front", front, 0, 0, 50, 50);
        var note = Box("note that lets through", canvas, 0, 0, 100, 100);
        note.Get<Image>()!.BlocksPointer = false;

        test.Run.Tap(front);
        front.Get<Button>()!.IsInteractable = false;
        test.Run.Tap(front);                            // swallowed, not passed on to what lies behind
        front.Add<Group>().BlocksPointer = false;
        // The pause is longer than the time in which a second tap at the same spot may be dropped;
        // 0.4 seconds would be too short, as the double click test below shows.
        test.Run.Seconds(0.6);
        test.Run.Tap(front);                            // now it lets through
        back.Add<Group>().IsInteractable = false;
        test.Run.Tap(back);
        Assert.Equal(["front", "back"], clicked);
        Assert.True(test.World.Pointer.IsOverInterface);

        Node Control(string name, Node parent, float x, float y, float width, float height)
        {
            var node = Box(name, parent, x, y, width, height);
            node.Add<Button>().Clicked += () => clicked.Add(name);
            return node;
        }
    }

    /// <summary>A cross closes its window, which lies over a button; the second press comes a moment later and so many pixels beside.</summary>
    [Theory]
    [InlineData(0.1, 0, false)]
    [InlineData(0.1, 30, false)]    // a finger does not hit the same spot twice
    [InlineData(0.1, 120, true)]    // a quick hand means another place
    [InlineData(0.4, 0, false)]
    [InlineData(0.6, 0, true)]
    public void The_second_half_of_a_double_click_does_not_press_what_lay_behind(double seconds, float beside, bool counts)
    {
        // The counter heard goes up once for the press and once for the release, so a tap that
        // counts gives 2. A dropped one must give 0, which means that it is hidden from
        // World.Input as well as from the button.
        int behind = 0, crosses = 0, heard = 0;
        Box("behind", canvas, 0, 0, 600, 600).Add<Button>().Clicked += () => behind++;
        var cross = Box("cross", canvas, 0, 0, 100, 100);
        cross.Add<Button>().Clicked += () => crosses++;

        test.Run.Tap(cross);
        test.Run.Tap(cross);
        Assert.Equal((0, 2), (behind, crosses));    // as long as it is there, each click counts

        cross.IsActive = false;
        test.Run.Seconds(seconds);
        // The shift is in pixels. The button behind reaches 150 pixels to each side of the middle,
        // so even a press 120 pixels beside still lands on it, and only the distance from the last
        // tap differs between the cases.
        test.World.Input.PointerPressed(270 + beside, 480);
        test.Run.Frames();
        if (test.World.Input.WasPressed || test.World.Input.IsHeld) heard++;    // the open world listens there
        test.Run.Release(270 + beside, 480);
        if (test.World.Input.WasReleased) heard++;
        Assert.Equal(counts ? (1, 2) : (0, 0), (behind, heard));
    }

    /// <summary>A button closes its window and may open another one; a hand goes on tapping at the same place.</summary>
    [Theory]
    [InlineData(4, false, false, 4)]       // taps a second, and which tap is the first to count
    [InlineData(4, true, false, 2)]
    [InlineData(1.5, false, false, 1)]
    [InlineData(4, false, true, 2)]
    [InlineData(12, false, true, 2)]
    public void A_row_of_taps_presses_what_the_click_has_opened_but_not_what_lay_behind_and_may_harm(
        double pace, bool opens, bool isHarmless, int counts)
    {
        var heard = new List<int>();
        int tap = 0;
        var behind = Box("behind", canvas, 0, 0, 600, 600);
        // The handler reads the shared variable tap when it runs, before the loop raises it. The
        // number heard therefore counts from 0, where tap 0 is the one that closes the first box.
        behind.Add<Button>().Clicked += () => heard.Add(tap);
        behind.Add<Group>().IsHarmless = isHarmless;
        var first = Box("first", canvas, 0, 0, 100, 100);
        first.Add<Button>().Clicked += () =>
        {
            first.IsActive = false;
            if (opens) Box("opened", canvas, 0, 0, 600, 600).Add<Button>().Clicked += () => heard.Add(tap);
        };
        for (; heard.Count == 0 && tap < 9; tap++)
        {
            test.Run.Tap(270, 480);
            // The pause makes up one period together with the tap, for which 0.05 seconds are set
            // aside: at 4 taps a second it is 0.25 - 0.05 = 0.2.
            test.Run.Seconds(1 / pace - 0.05);
        }
        Assert.Equal([counts], heard);
    }

    /// <summary>A window springs up; the hand taps beside its button so many seconds later, and then on the button after a pause.</summary>
    [Theory]
    [InlineData(0.1, 0.1, 3)]       // which tap on the button is the first to count
    [InlineData(0.6, 0.2, 2)]       // tapping on without a look
    [InlineData(0.6, 0.6, 1)]
    public void What_springs_up_waits_for_a_calm_hand(double beside, double pause, int counts)
    {
        int clicks = 0, taps = 0;
        var window = Box("window", canvas, 0, 0, 1000, 1000);
        window.Add<Group>().SpringUp();
        var button = Box("button", window, 0, 0, 100, 100);
        button.Add<Button>().Clicked += () => clicks++;

        test.Run.Seconds(beside);
        // The window covers 20 to 520 pixels across and the button only 245 to 295, so this tap
        // hits the window but misses the button.
        test.Run.Tap(100, 480);
        test.Run.Seconds(pause);
        for (; clicks == 0 && taps < 9; taps++)
        {
            test.Run.Tap(button);
            test.Run.Seconds(0.15);
        }
        // Here taps is raised after the tap that clicks, so it counts from 1, unlike the number in
        // the row of taps above. If no tap counts, the loop ends at 9 and the comparison fails.
        Assert.Equal(counts, taps);
    }

    [Fact]
    public void Who_taps_a_text_field_in_what_springs_up_means_the_next_tap_too()
    {
        int clicks = 0;
        var window = Box("window", canvas, 0, 0, 1000, 1000);
        window.Add<Group>().SpringUp();
        var field = Box("field", window, -300, 0, 300, 100);
        field.Add(new TextInput { Label = Box("text", field, 0, 0, 300, 100).Add<Label>() });
        var ok = Box("OK", window, 300, 0, 100, 100);
        ok.Add<Button>().Clicked += () => clicks++;

        test.Run.Seconds(0.6);
        test.Run.Tap(field);
        Assert.False(test.World.Pointer.IsTappingAbout);
        // No pause comes before this tap. After a tap on the bare window even 0.2 seconds would
        // cost the first click, but a tap on a field has a purpose and does not count as tapping
        // about.
        test.Run.Tap(ok);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_quick_hand_presses_two_buttons_that_stand_close_together()
    {
        int left = 0, right = 0;
        Box("left", canvas, 0, 0, 40, 40).Add<Button>().Clicked += () => left++;
        Box("right", canvas, 50, 0, 40, 40).Add<Button>().Clicked += () => right++;
        test.Run.Tap(270, 480);
        // The second tap is 25 pixels, or 50 units, to the right, the middle of the other button.
        // That is nearer than the 30 pixels at which a tap is dropped after a window has closed,
        // so nearness alone must not drop a tap while both buttons stay.
        test.Run.Tap(295, 480);
        Assert.Equal((1, 1), (left, right));
    }

    [Fact]
    public void A_press_that_leaves_or_drags_away_is_no_click()
    {
        int clicks = 0;
        var list = Box("list", canvas, 0, 0, 600, 600);
        var drag = list.Add<DragNote>();
        var row = Box("row", list, 0, 0, 600, 100);
        row.Add<Button>().Clicked += () => clicks++;
        test.Run.Frames();

        test.Run.Drag(new(270, 480), new(272, 482));    // a finger is never quite still
        Assert.Equal((1, 0), (clicks, drag.Count));
        // The row is 50 pixels high, from 455 to 505, so the finger lifts while still on it. The
        // click is lost because the list takes the movement as a drag, not because the finger left
        // the row.
        test.Run.Drag(new(270, 480), new(270, 470));
        Assert.Equal(1, clicks);
        Assert.True(drag.Count > 0);

        test.Run.Press(270, 480);
        Assert.True(row.Get<Button>()!.IsPressed);
        test.World.Pointer.LetGo();
        Assert.False(row.Get<Button>()!.IsPressed);
        test.Run.Release(270, 480);
        Assert.Equal(1, clicks);

        drag.IsEnabled = false;
        // With the drag handler off, the movement ends far outside the row, and leaving it must be
        // enough to lose the click.
        test.Run.Drag(new(270, 480), new(270, 900));
        Assert.Equal(1, clicks);
    }

    sealed class DragNote : Component, IPointerDrag
    {
        public int Count;
        /// <summary>
        /// One movement may call this several times, so the test asks only whether the count is
        /// zero or above.
        /// </summary>
        void IPointerDrag.OnDrag(PointerEvent pointer) => Count++;
    }
}
