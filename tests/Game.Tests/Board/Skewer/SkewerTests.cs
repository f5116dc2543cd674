/*
 * Checks single skewers on grills that GrillBoard sets up without a whole level: ice, moves, the
 * wand and the sway. Tests add grills, run the world for a while, then act on a skewer directly or
 * through GrillBoard.Move. The usual 0.6 seconds at the start let the skewers appear before
 * anything touches them. Deliveries are read from board.Delivered as the ids of the sets, in the
 * order in which they left.
 */
namespace Tavolix.Board;

public class SkewerTests
{
    const int None = GrillBoard.None;

    /// <summary>
    /// The third delivery melts the last ice on two grills at once: both sets leave inside that delivery, and whoever counts
    /// deliveries counts each of them once.
    /// </summary>
    [Fact]
    public void Ice_that_melts_inside_a_delivery_lets_the_next_set_go()
    {
        using var board = new GrillBoard();
        var counting = board.Add(BoardTemplates.GrillNormal, new GrillData { GrillStartState = GrillState.LockByCount, OrderUnlockCount = 9 },
            [None, None, None]);
        Frozen(8);
        Frozen(9);
        board.Add(GrillState.Open, [1, 1, 1], [2, 2, 2], [3, 3, 3]);

        board.Run.Until(() => board.Delivered.Count >= 2, 5);
        Assert.Equal([1, 2], board.Delivered);
        board.Run.Until(() => board.Delivered.Count >= 3, 5);
        // The first two are skipped and the rest sorted, because the order among 3, 8 and 9 is not
        // part of the rule.
        Assert.Equal([3, 8, 9], board.Delivered.Skip(2).Order());
        // Five sets left, so 9 - 5 = 4; a delivery counted twice or missed inside the third one
        // would shift this.
        Assert.Equal(4, counting.OrderUnlockCount);
        Assert.Empty(board.Ids());
        Assert.Empty(board.Errors);

        void Frozen(int id)
        {
            var data = new GrillData { GrillStartState = GrillState.Open };
            board.Add(BoardTemplates.GrillNormal, data, [id, id, id]);
            // The layers exist only once Add has put the ids into data, so the mark comes after
            // it, but before the first frame runs. One frozen skewer is enough to hold back the
            // whole set.
            data.LayerDataArray[0].SkewerDataArray[1].IsFrozen = true;
        }
    }

    [Fact]
    public void A_new_move_first_finishes_the_running_one()
    {
        using var board = new GrillBoard();
        var from = board.Add(GrillState.Open, [1, 2, None]);
        var to = board.Add(GrillState.Open, [1, 1, None]);
        board.Run.Seconds(0.6);
        var (skewer, slot) = (from.GrillSlots[0].Skewer!, from.GrillSlots[2]);
        GrillBoard.Move(from.GrillSlots[0], slot);
        board.Run.Frames(3);
        // The first move must still be under way here, or the second would have nothing to finish.
        Assert.Equal(1, GamePlayManager.Instance.BlockUserActionCount);

        skewer.OnMove(slot, to.GrillSlots[2]);
        // Still 1, not 2: the first move has given its block back before the second took one. The
        // skewer has also jumped to the end of the first move, from where the second starts.
        Assert.Equal(1, GamePlayManager.Instance.BlockUserActionCount);
        Assert.Equal((slot.SkewerPosition.Position.X, slot.SkewerPosition.Position.Y), (skewer.Node.Position.X, skewer.Node.Position.Y));
        board.Run.Seconds(0.3);
        Assert.Equal([1], board.Delivered);
        Assert.Equal(0, GamePlayManager.Instance.BlockUserActionCount);
    }

    /// <summary>The wand frees from ice first, then breaks stones, and leaves food alone.</summary>
    [Theory]
    [InlineData(5, true, true)]
    [InlineData(5, false, true)]
    [InlineData(GameStaticData.StoneSkewerIndex, true, true)]
    [InlineData(GameStaticData.StoneSkewerIndex, false, false)]
    public void The_wand_breaks_ice_before_stone(int id, bool isFrozen, bool stays)
    {
        using var board = new GrillBoard();
        var data = new GrillData { GrillStartState = GrillState.Open };
        var grill = board.Add(BoardTemplates.GrillNormal, data, [id, None, None]);
        data.LayerDataArray[0].SkewerDataArray[0].IsFrozen = isFrozen;
        board.Run.Seconds(0.6);
        var skewer = grill.GrillSlots[0].Skewer!;
        Assert.Equal(isFrozen, skewer.IsFrozen);
        skewer.ForceBreak();
        Assert.False(skewer.IsFrozen);
        Assert.Equal(stays, grill.GrillSlots[0].HasSkewer());
    }

    /// <summary>After a pick-up and a landing everything is back in its place within a quarter of a second.</summary>
    [Fact]
    public void A_landed_skewer_comes_to_rest()
    {
        using var board = new GrillBoard();
        var grill = board.Add(GrillState.Open, [1, 2, None]);
        board.Run.Seconds(0.6);
        var skewer = grill.GrillSlots[0].Skewer!;
        GrillBoard.Move(grill.GrillSlots[0], grill.GrillSlots[2]);
        board.Run.Seconds(0.2);
        // Makes sure that the skewer really swings after landing; without this the checks for rest
        // could pass on one that never moved.
        Assert.NotEqual(0, skewer.SkewerSway.Graphic.Angle);
        board.Run.Seconds(0.25);
        Assert.InRange(skewer.SkewerSway.Graphic.Angle, -0.5f, 0.5f);
        Assert.InRange(skewer.SkewerSway.Graphic.LocalScale.Y, 0.99f, 1.01f);
        board.Run.Seconds(0.5);
        // At rest the sway turns itself off, later than the moment at which it looks still.
        Assert.False(skewer.SkewerSway.IsEnabled);
    }

    /// <summary>Long frames come from slow computers, and from windows that are put aside.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(15)]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(240)]
    public void A_held_skewer_comes_to_rest_at_any_frame_rate(int framesPerSecond)
    {
        using var board = new GrillBoard();
        var grill = board.Add(GrillState.Open, [1, 2, None]);
        board.Run.Seconds(0.6);
        var sway = grill.GrillSlots[0].Skewer!.SkewerSway;
        // Set after the warm-up, so the long or short frames apply only to the sway. At 5 frames a
        // second each step is 0.2 seconds.
        board.Run.Step = 1f / framesPerSecond;
        sway.Lift();
        float widest = 0;
        // Looks at each frame, because the values after a minute would not show a stretch that
        // grew large on the way and calmed down again.
        board.Run.AfterFrame += () => widest = Math.Max(widest, Math.Abs(sway.Graphic.LocalScale.Y - 1));
        board.Run.Seconds(60);
        Assert.InRange(widest, 0, 0.05f);
        // A lifted skewer rests at a tilt of -5, not upright.
        Assert.Equal(-5, sway.Graphic.Angle, 0.1f);
        Assert.Equal(1, sway.Graphic.LocalScale.Y, 0.001f);
    }
}
