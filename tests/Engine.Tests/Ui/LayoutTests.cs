/*
 * Checks where Row, Column and Grid place their children, and how a layout and its room follow a
 * text that grows. Layouts do their work during a frame, so the tests set everything up, let a
 * frame pass and then read the rectangles. The table test turns places and sizes into short
 * strings, measured from the room's upper left corner. The other test puts a label with a
 * SizeFitter into a Column and watches the list's height.
 */
using System.Globalization;
using System.Numerics;

namespace Tavolix.Engine.Tests.Ui;

public sealed class LayoutTests : IDisposable
{
    readonly TestWorld test = new();
    public void Dispose() => test.Dispose();

    // Three boxes of 100 x 50, 60 x 80 and 40 x 40 in a room of 400 x 200: left and top edge of each, then the room's size.
    [Theory]
    [InlineData("row in the middle", "90,75 200,60 270,80", "400,200")]
    [InlineData("row at the start, padded", "20,10 130,10 200,10", "400,200")]
    [InlineData("row that fits", "0,75 110,60 180,80", "220,200")]
    [InlineData("row with a share", "0,75 110,60 360,80", "400,200")]
    [InlineData("column that stretches", "0,5 0,65 0,155", "400,200")]
    [InlineData("column at the end", "300,10 340,70 360,160", "400,200")]
    [InlineData("grid of two", "85,0 205,0 145,60", "400,110")]
    [InlineData("grid by width", "25,0 145,0 265,0", "400,50")]
    [InlineData("row with one hidden", "125,75 235,80", "400,200")]
    [InlineData("row with one that stands apart", "90,75 200,60", "400,200", true)]
    public void Items_stand_where_the_layout_says(string name, string places, string size, bool apart = false)
    {
        var room = new Node("room");
        room.Rect.Size = new(400, 200);
        Node[] items = [Box(100, 50), Box(60, 80), Box(40, 40)];
        Layout layout = name.Split(' ')[0] switch
        {
            "row" => new Row { Spacing = 10 },
            "column" => new Column { Spacing = 10 },
            _ => new Grid { Cell = new(110, 50), Spacing = new(10, 10), Fits = true },
        };
        switch (name)
        {
            case "row at the start, padded": ((Row)layout).Padding = new(20, 10); ((Row)layout).Along = ((Row)layout).Across = Align.Start; break;
            case "row that fits": ((Row)layout).Fits = true; break;
            case "row with a share": items[1].Add<LayoutItem>().Share = 1; break;
            case "column that stretches": ((Column)layout).Stretches = true; break;
            case "column at the end": ((Column)layout).Along = ((Column)layout).Across = Align.End; break;
            case "grid of two": ((Grid)layout).Columns = 2; break;
            case "row with one hidden": items[1].IsActive = false; break;
            case "row with one that stands apart":
                // The third box no longer takes part, so the two others need 170. The 50 of
                // padding on the right leave them 350, and (350 - 170) / 2 is 90 again.
                items[2].Add<LayoutItem>().IsIgnored = true;
                ((Row)layout).Padding = new(0, 0, 50, 0);
                break;
        }
        room.Add(layout);
        test.Run.Frames();

        Assert.Equal(size, Text(room.Rect.Size));
        // Hidden items and those that stand apart have no place given by the layout and are left
        // out. Items without a LayoutItem pass the test and are listed.
        Assert.Equal(places, string.Join(' ', items.Where(it => it.IsActive && it.Get<LayoutItem>() is not { IsIgnored: true }).Select(TopLeft)));
        // Also shows that a layout doesn't add a LayoutItem to a child by itself.
        Assert.Equal(apart, items[2].Get<LayoutItem>() is not null);

        Node Box(float width, float height)
        {
            var node = new Node("box", room);
            node.Rect.Size = new(width, height);
            return node;
        }

        string TopLeft(Node node)
        {
            var (own, outer) = (node.Rect.Area, room.Rect.Area);
            // A node's Y grows upward but the edges of an area grow downward, so the position is
            // subtracted there and added for X.
            return Text(new(node.LocalPosition.X + own.Left - outer.Left, own.Top - node.LocalPosition.Y - outer.Top));
        }

        static string Text(Vector2 it) => string.Create(CultureInfo.InvariantCulture, $"{it.X:0},{it.Y:0}");
    }

    /// <summary>
    /// One frame has to be enough for the text to wrap, its node to grow and the column to fit
    /// around both. No spacing is set, so the list's height is exactly that of the text plus 100.
    /// Once nothing changes any more, frames may not allocate.
    /// </summary>
    [Fact]
    public void A_text_that_grows_pushes_what_follows_in_the_same_frame()
    {
        var list = new Node("list");
        list.Rect.Size = new(300, 0);
        list.Add(new Column { Fits = true, Stretches = true });
        var text = new Node("text", list);
        var label = text.Add(new Label { Text = "short" });
        text.Add<SizeFitter>();
        var below = new Node("below", list);
        below.Rect.Size = new(300, 100);
        test.Run.Frames();
        float height = list.Rect.Height, place = below.Position.Y;

        text.Get<Label>()!.Text = "a text that goes on and on, and on, over more than the one line that it had before";
        test.Run.Frames();
        Assert.True(list.Rect.Height > height + 50);
        Assert.Equal(text.Rect.Height + 100, list.Rect.Height, 0.01);

        // One more frame lets the change settle, so that only the resting state is measured.
        test.Run.Frames();
        Assert.Equal(0, Garbage.Of(() => test.Run.Frames(10)));
    }
}
