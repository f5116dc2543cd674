/*
 * Checks that row and column fitters place their children and take their own size from them. The
 * children have a pivot off the centre, so a mistake in using it shows up in the offsets, and
 * ArrangeNow applies each change at once.
 */
using System.Numerics;

namespace Tavolix.Foundation;

public class AutoResizeFitterTests
{
    static UiRect Item(Node parent, float width, float height)
    {
        var rect = new Node("", parent).Rect;
        rect.Size = new(width, height);
        rect.Pivot = new(0.5f, 0.25f);
        return rect;
    }

    [Fact]
    public void A_row_takes_the_size_of_what_is_in_it()
    {
        using var world = new EmptyWorld();
        var row = new Node().Add<HorizontalAutoResizeFitter>();
        row.Spacing = 5;
        row.Padding = (10, 10, 2, 3);
        var (a, b) = (Item(row.Node, 20, 40), Item(row.Node, 30, 8));
        row.ArrangeNow();

        // Width is 10 + 20 + 5 + 30 + 10 = 75, and height is the tallest child plus padding, 2 +
        // 40 + 3 = 45. The pivot of a lies at 10 + half of 20 across, and at 2 + three quarters of
        // 40 down, hence -32. The lower child is stretched from 8 to 40.
        Assert.Equal(new Vector2(75, 45), row.Node.Rect.Size);
        Assert.Equal((new Vector2(20, -32), new Vector2(50, -32)), (a.Offset, b.Offset));
        Assert.Equal(new Vector2(30, 40), b.Size);

        row.ReverseArrangement = true;
        row.ArrangeNow();
        // Reversed, b stands first at 10 + 15 and a follows at 10 + 30 + 5 + 10.
        Assert.Equal((25, 55), (b.Offset.X, a.Offset.X));
    }

    [Fact]
    public void A_column_grows_with_its_texts()
    {
        using var world = new EmptyWorld();
        var column = new Node().Add<VerticalAutoResizeFitter>();
        var label = new Node("", column.Node).Add<Label>();
        label.Node.Rect.Width = 300;
        column.ArrangeNow();
        float empty = column.Node.Rect.Height;

        label.Text = "one\ntwo\nthree";
        column.ArrangeNow();
        Assert.True(column.Node.Rect.Height > empty);
        Assert.Equal(300, column.Node.Rect.Width);
    }
}
