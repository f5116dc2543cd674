/*
 * Checks selecting, copying and replacing text in a TextInput, by keys, clicks and drags. The
 * constructor builds one field with a label, a caret and a band for the selection, and collects in
 * copied what the world reports as copied. Press sends a line of keys and words, with a frame
 * after each. Pointer positions are in pixels and node sizes in units of half a pixel, so WidthOf
 * halves what it measures.
 */
using SkiaSharp;

namespace Tavolix.Engine.Tests.Ui;

public sealed class SelectionTests : IDisposable
{
    /// <summary>
    /// The field's left edge and its middle height in pixels: 270 - 150 and half of 960.
    /// </summary>
    const float Left = 120, Middle = 480;

    readonly TestWorld test = new();
    readonly TextInput input;
    readonly List<string> copied = [];

    // The field is 300 pixels wide, in the window's middle.
    public SelectionTests()
    {
        var canvas = new Node("canvas");
        canvas.Add<Canvas>().FollowsCamera = true;
        var field = Box(canvas, 600);
        field.Add<ColorRect>();
        // The label is far wider than the field, so that a long line stays on one line and can
        // slide.
        var label = Box(field, 4000).Add(new Label { Style = new() { Size = 40 } });
        label.Block.Horizontal = HorizontalAlign.Left;
        input = field.Add(new TextInput { Label = label, Caret = Box(field, 4), Selection = Box(field, 0), Text = "hot grill 👍🏽" });
        test.World.Copied += copied.Add;
        test.Run.Frames();

        static Node Box(Node parent, float width)
        {
            var node = new Node("box", parent);
            node.Rect.Size = new(width, 100);
            return node;
        }
    }

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Focus puts the caret at the end, so strokes count from there. In the last row the text has
    /// 14 characters and the limit is 15. Replacing the selected "h" leaves 13, so the first two
    /// letters of the word get in.
    /// </summary>
    [Theory]
    [InlineData("SelectAll new", "new")]
    [InlineData("SelectLeft Cut", "hot grill ", "👍🏽")]
    [InlineData("Home SelectRight SelectRight SelectRight SelectLeft Copy Delete", "t grill 👍🏽", "ho")]
    [InlineData("Left Left SelectHome Backspace", " 👍🏽")]
    [InlineData("Home Right SelectEnd Left !", "h!ot grill 👍🏽")]        // an arrow leaves the selection at its own side
    [InlineData("Left SelectHome Right !", "hot grill !👍🏽")]
    [InlineData("Copy Cut", "hot grill 👍🏽")]                            // the clipboard keeps what it has
    [InlineData("Home SelectRight overflowing", "ovot grill 👍🏽")]       // the limit counts without what is replaced
    public void Keys_select_and_what_is_typed_replaces(string strokes, string text, string? clipboard = null)
    {
        input.Limit = input.Text.Length + 1;
        input.Focus();
        Press(strokes);
        Assert.Equal(text, input.Text);
        // Null stands for no copy at all, and SingleOrDefault throws if there was more than one.
        Assert.Equal(clipboard, copied.SingleOrDefault());
    }

    /// <summary>
    /// The clicks land inside "grill", at the width of "hot gr". Two in quick succession take the
    /// word and three the line, but a second of pause makes them separate clicks that select
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData(1, 0, null)]
    [InlineData(2, 0, "grill")]
    [InlineData(2, 1, null)]
    [InlineData(3, 0, "hot grill 👍🏽")]
    public void Quick_clicks_select_a_word_and_then_the_line(int clicks, float pause, string? selected)
    {
        for (int i = 0; i < clicks; i++)
        {
            test.Run.Tap(Left + WidthOf("hot gr"), Middle);
            test.Run.Seconds(pause);
        }
        Press("Copy");
        Assert.Equal(selected, copied.SingleOrDefault());
    }

    [Fact]
    public void A_drag_selects_and_the_band_lies_under_those_letters()
    {
        // The drag runs backwards, from behind "hot gri" to behind "h", and must select the same
        // letters as one that runs forward.
        test.Run.Drag(new(Left + WidthOf("hot gri"), Middle), new(Left + WidthOf("h"), Middle));
        Press("Copy");
        Assert.Equal(["ot gri"], copied);
        var band = input.Selection!;
        // Position is the band's middle. Its width in pixels is half of Rect.Width, so a quarter
        // of that leads to the left edge.
        Assert.Equal(Left + WidthOf("h"), test.Run.PixelsOf(band.Position).X - band.Rect.Width / 4, 0.5);
        Assert.Equal(WidthOf("ot gri"), band.Rect.Width / 2, 0.5);
        Assert.True(band.IsActive);
        Assert.Equal(0, Garbage.Of(() => test.Run.Frames(5)));

        test.Run.Tap(10, 10);
        Assert.False(band.IsActive);
    }

    [Fact]
    public void A_long_line_holds_still_under_the_pointer_and_slides_back_when_it_is_shortened()
    {
        input.Text = string.Concat(Enumerable.Repeat("skewer ", 12)) + "end";
        input.Focus();
        test.Run.Frames();
        float slid = input.Label.Node.Position.X;
        // With the caret at the end, the line has slid until its end shows near the field's right
        // edge, which is why the drag starts at 298 of 300 pixels. The line may not slide while
        // the pointer selects, or other letters would come under it.
        test.Run.Drag(new(Left + 298, Middle), new(Left + 298 - WidthOf("skewer end"), Middle));
        Assert.Equal(slid, input.Label.Node.Position.X);

        // SelectHome stretches the selection from where the drag began, at the line's end, back to
        // its start, so Delete empties the field. The caret must then stand at the left edge
        // again, not where the long line had slid to.
        Press("Copy SelectHome Delete End");
        Assert.Equal(["skewer end"], copied);
        Assert.Equal(Left, test.Run.PixelsOf(input.Caret!.Position).X, 1.5);
    }

    [Fact]
    public void On_screen_keyboards_learn_where_the_field_is_while_it_is_edited()
    {
        Assert.Null(test.World.Pointer.EditedField);
        test.Run.Tap(Left, Middle);
        // The field's 600 x 100 units are 300 x 50 pixels, so its top lies 25 above the middle.
        Assert.Equal(SKRectI.Create((int)Left, (int)Middle - 25, 300, 50), test.World.Pointer.EditedField);
        // Space reserved at the bottom may move the field in the window, and after a frame the
        // rectangle must match its new place.
        test.World.ReservedBelow = 200;
        test.Run.Frames();
        Assert.Equal(test.Run.PixelsOf(input.Node.Position).Y, test.World.Pointer.EditedField!.Value.MidY, 1.0);
        // Hiding the field ends the editing at once, without a frame in between.
        input.Node.IsActive = false;
        Assert.Null(test.World.Pointer.EditedField);
    }

    /// <summary>A word that names a key presses it; any other is typed.</summary>
    void Press(string strokes)
    {
        foreach (string stroke in strokes.Split(' '))
        {
            if (Enum.TryParse(stroke, out Key key)) test.World.Input.KeyPressed(key);
            else test.World.Input.TextTyped(stroke);
            test.Run.Frames();
        }
    }

    float WidthOf(string text)
    {
        using var block = new TextBlock { Text = text, Style = input.Label.Style };
        return block.PreferredWidth / 2;
    }
}
