/*
 * Checks how sets leave a grill and how the layer beneath comes up. A GrillBoard holds the grills,
 * collects the ids of delivered sets in Delivered and lists the skewers still on the board. The
 * tests move skewers or put them straight into slots, let time run, and then compare both lists
 * with what was there at the start, so that a skewer lost or doubled during a refill shows up.
 */
namespace Tavolix.Board;

public class GrillDeliveryTests
{
    const int None = GrillBoard.None;

    [Fact]
    public void A_third_of_a_kind_leaves_and_the_next_layer_comes_up()
    {
        using var board = new GrillBoard();
        var grill = board.Add(GrillState.Open, [3, 3, None], [5, None, 6], [7, 7, 7]);
        var other = board.Add(GrillState.Open, [3, 4, None]);
        board.Run.Seconds(0.6);
        Assert.Equal(GrillState.Open, grill.GrillState);

        // Brings the third 3 over from the other grill. What remains is six skewers: the 4, the 5,
        // the 6 and three of 7.
        GrillBoard.Move(other.GrillSlots[0], grill.GrillSlots[2]);
        board.Run.Seconds(0.25);
        Assert.Equal([3], board.Delivered);
        Assert.All(grill.GrillSlots, slot => Assert.False(slot.HasSkewer()));

        // Each skewer stands in one list at every moment of the refill.
        for (int frame = 0; frame < 70; frame++)
        {
            board.Run.Frames();
            var listed = board.Listed();
            // Fewer than six distinct skewers would mean that one is lost between its layer and
            // its slot, and a higher plain count that one stands in both.
            Assert.Equal(6, listed.Distinct().Count());
            Assert.Equal(6, listed.Count);
        }
        Assert.Equal([5, None, 6], grill.GrillSlots.Select(slot => slot.Skewer?.SkewerID ?? None));

        // What comes up as a set leaves at once.
        GrillBoard.Move(grill.GrillSlots[0], other.GrillSlots[0]);
        GrillBoard.Move(grill.GrillSlots[2], other.GrillSlots[2]);
        board.Run.Seconds(1.5);
        Assert.Equal([3, 7], board.Delivered);
        Assert.Equal([5, 4, 6], board.Ids());
        Assert.Equal(0, GamePlayManager.Instance.BlockUserActionCount);
        Assert.Empty(board.Errors);
    }

    [Theory]
    [InlineData(BoardTemplates.GrillNormal, 8, true)]
    [InlineData(BoardTemplates.GrillSpicy, 8, true)]
    [InlineData(BoardTemplates.GrillNonDelivery, 8, false)]
    [InlineData(BoardTemplates.GrillNormal, GameStaticData.KeySkewerIndex, false)]
    [InlineData(BoardTemplates.GrillNormal, GameStaticData.StoneSkewerIndex, false)]
    public void Only_food_leaves_and_only_from_grills_that_serve(string template, int id, bool leaves)
    {
        using var board = new GrillBoard();
        board.Add(template, new GrillData { GrillStartState = GrillState.Open }, [id, id, id]);
        board.Run.Seconds(0.6);
        Assert.Equal(leaves, board.Delivered.Count == 1);
    }

    [Fact]
    public void A_shuffle_during_a_refill_keeps_kinds_in_threes()
    {
        using var board = new GrillBoard();
        // Both grills together hold three each of 1, 2, 3 and 4. The first has empty open slots,
        // so it starts to refill by itself.
        var grill = board.Add(GrillState.Open, [None, None, None], [1, 2, 3], [4, 4, 1]);
        board.Add(GrillState.Open, [1, 2, 2], [3, 3, 4]);
        int shuffles = 0;
        for (int frame = 0; frame < 120; frame++)
        {
            board.Run.Frames();
            // Kinds are dealt out anew in each frame of the refill, seeded by the frame number so
            // that a failure can be repeated. A skewer listed twice would be given two ids and
            // keep the last, which leaves some kind short of three.
            if (grill.GrillState != GrillState.LockByFilling) continue;
            shuffles++;
            var listed = board.Listed();
            int[] ids = listed.Select(skewer => skewer.SkewerID).ToArray();
            new Random(frame).Shuffle(ids);
            for (int i = 0; i < ids.Length; i++) listed[i].WithSkewerID(ids[i]);
        }
        Assert.InRange(shuffles, 40, 60);
        // Sets may leave during the test, so each delivered id counts as three skewers.
        Assert.All(board.Ids().Concat(board.Delivered.SelectMany(id => new[] { id, id, id })).CountBy(id => id), kind => Assert.Equal(3, kind.Value));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_refill_onto_a_taken_slot_loses_no_skewer(bool hasFreeSlot)
    {
        using var board = new GrillBoard();
        var grill = board.Add(GrillState.Open, [None, None, None], [1, 2, 3]);
        var other = board.Add(GrillState.Open, [4, 5, hasFreeSlot ? None : 6]);
        board.Run.Until(() => grill.GrillState == GrillState.LockByFilling, 1);
        // The intruder takes the middle slot while the 2 is on its way there. The 2 then goes to
        // the free slot of the other grill or, if there is none, stays listed with its own grill.
        var intruder = FactoryManager.Instance.CreateSkewer(9);
        grill.GrillSlots[1].AddSkewer(intruder);

        board.Run.Seconds(1.5);
        Assert.Equal(1, board.Ids().Count(id => id == 2));
        Assert.Equal(hasFreeSlot ? 2 : 6, other.GrillSlots[2].Skewer!.SkewerID);

        // It comes up as soon as there is room.
        foreach (var slot in grill.GrillSlots) slot.RemoveSkewer(slot.Skewer!);
        board.Run.Seconds(1.5);
        Assert.Equal(!hasFreeSlot, grill.GrillSlots[1].Skewer?.SkewerID == 2);
    }

    [Fact]
    public void An_open_grill_costs_nothing_while_it_waits()
    {
        using var board = new GrillBoard();
        // The open slots are neither empty nor a set, so no grill refills or delivers. Five
        // seconds go by first to keep the work of starting up out of the measurement.
        for (int i = 0; i < 9; i++) board.Add(GrillState.Open, [1, 2, None], [3, 4, 5]);
        board.Run.Seconds(5);
        Assert.Equal(0, Garbage.Of(() => board.Run.Frames(300)));
    }
}
