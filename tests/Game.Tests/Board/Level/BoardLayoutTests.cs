/*
 * Checks where grills are placed for a given window and that what belongs to them follows when the
 * room changes. The first test calls BoardLayout.Fit with bare positions; the others play a board
 * of nine grills and change World.ReservedBelow, upon which the running board lays itself out
 * again.
 */
using System.Numerics;

namespace Tavolix.Board;

public class BoardLayoutTests
{
    /// <summary>Grills as a level's file may place them: in columns, of which every other one is shifted down.</summary>
    [Theory]
    [InlineData(4, 3, 3.5f, 0, 1060, 3)]      // as written
    [InlineData(3, 3, 2, 0, 1060, 3)]         // written too close
    [InlineData(3, 3, 3.5f, 1.75f, 1060, 3)]  // staggered: six rows would be tiny
    [InlineData(3, 3, 0, 0, 1060, 3)]         // all on one spot
    [InlineData(4, 3, 3.5f, 0, 3400, 2)]      // a wide window
    [InlineData(2, 3, 3.5f, 0, 3400, 2)]      // one long row would hardly be larger
    public void Grills_never_touch_and_fill_the_room(int columns, int rows, float distance, float shift, float width, int rowsShown)
    {
        Vector3[] written = [.. from x in Enumerable.Range(0, columns) from y in Enumerable.Range(0, rows)
            select new Vector3(x * distance, -y * distance - x % 2 * shift, 0)];
        var (places, _) = BoardLayout.Fit(written, null, new Vector2(width, 1280));

        // Rows are told apart by their exact Y, so grills of one row must share the very same
        // value.
        Assert.Equal((written.Length, rowsShown), (places.Count, places.DistinctBy(place => place.Y).Count()));
        foreach (var (i, one) in places.Index())
            Assert.All(places.Skip(i + 1).Select(other => Vector2.Abs(one - other)), apart =>
                Assert.True(apart.X > 2 * BoardLayout.GrillSide - 0.01f || apart.Y > BoardLayout.GrillAbove + BoardLayout.GrillBelow - 0.01f));
    }

    [Fact]
    public void The_board_makes_room_for_a_banner()
    {
        using var played = new PlayedBoard(LevelSketch.Of([.. Enumerable.Repeat("0 1 2/0 1 2", 9)]));
        played.World.ReservedBelow = 150;
        played.Run.Frames();
        played.Board.TryGetLevelRect(out var min, out _);
        Assert.True(played.World.Camera.WorldToScreen(new Vector3(min, 0)).Y / StreetFrame.Unit >= BoardZone.BarHeight);
    }

    [Fact]
    public void Lids_and_walking_guests_follow_a_board_that_is_laid_out_anew()
    {
        using var played = new PlayedBoard(LevelSketch.Of([.. Enumerable.Repeat("0 1 2/0 1 2", 9)]));
        var grill = played.Board.GrillArray[0];
        var before = grill.Node.Position;
        DeliveryManager.Instance.TryActivateCustomer();
        played.Run.Seconds(0.5);
        // So much reserved room forces a new layout while the guest is still walking in.
        played.World.ReservedBelow = 3000;
        played.Run.Seconds(1);
        grill.GrillGraphicController.CloseGrillLidImmediate();

        // Without this the comparisons below would also pass if nothing had been laid out anew.
        // Depth is left out for the lid, as it may lie in front of its grill.
        Assert.NotEqual(before, grill.Node.Position);
        Assert.Equal(grill.Node.Position with { Z = 0 }, grill.GrillGraphicController.GrillLid.GrillLidTransform.Position with { Z = 0 });
        var walk = DeliveryManager.Instance.Customer[0].CustomerMovementController;
        Assert.InRange(Vector3.Distance(walk.PositionTransform2.Position, walk.Node.Position), 0, 0.01f);
    }
}
