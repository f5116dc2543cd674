/*
 * Checks each way in which a locked grill opens: by deliveries, a key, a button, step by step or
 * by the level's clock. The tests put grills with a given GrillStartState on a GrillBoard, raise
 * the game's static events or call the button as a player's action would, and let time run until
 * the lid has moved. For the buttons a test takes the place of the shop: it keeps the callbacks
 * that come with the click event and calls them itself. The last test makes sure that a destroyed
 * grill leaves no listener behind in those events.
 */
namespace Tavolix.Board;

public class GrillLockTests
{
    const int None = GrillBoard.None, Key = GameStaticData.KeySkewerIndex;

    /// <summary>Three sets wait beneath each other on a second grill; each wave empties it once.</summary>
    [Theory]
    [InlineData(GrillState.LockByOrder, 2)]
    [InlineData(GrillState.LockByCount, 3)]
    public void Deliveries_open_a_grill(GrillState start, int deliveries)
    {
        using var board = new GrillBoard();
        var locked = board.Add(BoardTemplates.GrillNormal,
            new GrillData { GrillStartState = start, OrderUnlockID = 2, OrderUnlockCount = 3 }, [9, 9, 9]);
        board.Add(GrillState.Open, [1, 1, 1], [2, 2, 2], [3, 3, 3]);
        int? openedAfter = null;
        for (int frame = 0; frame < 400; frame++)
        {
            board.Run.Frames();
            // The first three frames are passed over, and ??= keeps the number of deliveries from
            // the first frame in which the grill is no longer in its start state.
            if (locked.GrillState != start && frame > 2) openedAfter ??= board.Delivered.Count;
        }
        Assert.Equal(deliveries, openedAfter);
        Assert.Equal(GrillState.Open, locked.GrillState);
        // What lay ready under the lid left as soon as it was up.
        Assert.Equal([1, 2, 3, 9], board.Delivered.Order());
    }

    [Fact]
    public void A_key_opens_only_the_grill_it_is_brought_to()
    {
        using var board = new GrillBoard();
        var keys = board.Add(GrillState.Open, [Key, 1, 2]);
        var one = board.Add(GrillState.LockByKey, [3, 4, None]);
        var two = board.Add(GrillState.LockByKey, [5, 6, None]);
        board.Run.Seconds(0.6);

        var key = keys.GrillSlots[0].Skewer!;
        key.OnSelect();
        key.OnBeginDrag(keys.GrillSlots[0]);
        // The slot already holds the 6. A key is used up by the grill and not put into the slot,
        // so a taken one will do.
        key.OnEndDragToConsumeKey(two.GrillSlots[1]);
        board.Run.Seconds(1);
        Assert.Equal((GrillState.LockByKey, GrillState.Open), (one.GrillState, two.GrillState));
        Assert.True(key.IsDestroyed);
        Assert.Equal(0, GamePlayManager.Instance.BlockUserActionCount);
    }

    /// <summary>Also when all that is left lies behind it, and every grill therefore counts as cleared.</summary>
    [Fact]
    public void The_button_waits_for_what_is_under_way_and_for_nothing_else()
    {
        using var board = new GrillBoard();
        var grill = board.Add(GrillState.LockByAds, [3, 4, None]);
        board.Run.Frames(5);
        Action? unlock = null;
        Action? refuse = null;
        GameGlobalEvent.OnClickButtonUnlockGrillAds += (success, _, fail) =>
        {
            unlock = success;
            refuse = fail;
        };

        int blocks = 0;
        // While anything blocks the player, a click must not raise the event, so unlock stays
        // null. The same counter goes to the pop, which gives back just this one block.
        GamePlayEvent.StackBlockUserAction!(ref blocks);
        grill.GrillUnlockButton.OnClick();
        Assert.Null(unlock);

        GamePlayEvent.PopBlockUserAction!(ref blocks);
        grill.GrillUnlockButton.OnClick();
        // The button is off while an answer is pending, so a second click cannot ask again. A
        // refusal turns it back on.
        Assert.False(grill.GrillUnlockButton.IsInteractable);
        refuse!();
        Assert.True(grill.GrillUnlockButton.IsInteractable);
        unlock!();
        board.Run.Seconds(0.6);
        Assert.Equal(GrillState.Open, grill.GrillState);
    }

    [Fact]
    public void A_stepped_grill_opens_slot_by_slot_and_serves_when_all_are_open()
    {
        using var board = new GrillBoard();
        // All three slots start closed and empty. The 5 on the other grill is there to go into the
        // third slot, so that opening the last one does not complete a set yet.
        var grill = (GrillLockStep)board.Add(BoardTemplates.GrillLockStep, new GrillData { GrillStartState = GrillState.LockByAds },
            [None, None, None]);
        var other = board.Add(GrillState.Open, [7, 7, 5], [7, 7, 7]);
        Action? unlockOne = null, unlockAll = null;
        GameGlobalEvent.OnClickButtonUnlockGrillStep += (_, one, all, _) =>
        {
            unlockOne = one;
            unlockAll = all;
        };
        board.Run.Seconds(0.6);

        for (int step = 0; step < 2; step++)
        {
            // The first step is offered for ads and the second for coins. The picture is compared
            // before the click, as each step changes it.
            Assert.Equal(World.Current.Assets.Picture(step == 0 ? "board/lid-ads" : "board/lid-coins"),
                grill.GrillUnlockButton.Get<Sprite>()!.Picture);
            // Each click hands out new callbacks, so it has to come before unlockOne or unlockAll
            // is called.
            grill.GrillUnlockButton.OnClick();
            unlockOne!();
            board.Run.Seconds(0.6);
            Assert.Equal([true, step > 0, false], grill.GrillSlots.Select(slot => slot.IsOpened));
            GrillBoard.Move(other.GrillSlots[step], grill.GrillSlots[step]);
        }
        grill.GrillUnlockButton.OnClick();
        unlockAll!();
        GrillBoard.Move(other.GrillSlots[2], grill.GrillSlots[2]);
        board.Run.Seconds(1.5);
        Assert.Equal(GrillState.Open, grill.GrillState);
        // This set is the other grill's second layer, which came up once its last skewer had been
        // moved away. The stepped grill holds 7, 7, 5 and has delivered nothing.
        Assert.Equal([7], board.Delivered);

        // Turning the 5 into a 7 makes a set without a move, so the check is raised by hand.
        grill.GrillSlots[2].Skewer!.WithSkewerID(7);
        GamePlayEvent.OnCheckDelivery!();
        Assert.Equal([7, 7], board.Delivered);
    }

    [Fact]
    public void A_switching_lid_follows_the_levels_clock()
    {
        using var board = new GrillBoard();
        var grill = board.Add(BoardTemplates.GrillSwitch,
            new GrillData { GrillType = GrillType.Switchable, GrillStartState = GrillState.LockBySwitch }, [1, 2, None]);
        // Real time does not move the lid. On the level's clock 14.9 seconds are too few, 14.9 +
        // 0.2 = 15.1 open it, and another 15.1 close it again.
        board.Run.Seconds(20);
        Assert.Equal(GrillState.LockBySwitch, grill.GrillState);

        GamePlayEvent.OnInGameTimeChangeCallback!(14.9f);
        board.Run.Seconds(1);
        Assert.Equal(GrillState.LockBySwitch, grill.GrillState);
        GamePlayEvent.OnInGameTimeChangeCallback!(0.2f);
        board.Run.Seconds(1);
        Assert.Equal(GrillState.Open, grill.GrillState);
        GamePlayEvent.OnInGameTimeChangeCallback!(15.1f);
        board.Run.Seconds(1);
        Assert.Equal(GrillState.LockBySwitch, grill.GrillState);
    }

    [Theory]
    [InlineData(GrillState.Open)]
    [InlineData(GrillState.LockByOrder)]
    [InlineData(GrillState.LockByCount)]
    [InlineData(GrillState.LockByKey)]
    public void A_destroyed_grill_hears_nothing_more(GrillState start)
    {
        using var board = new GrillBoard();
        // The board listens to deliveries too, so this event has to return to its earlier list of
        // listeners and not to null. The other two have no listener but the grill.
        var heard = GamePlayEvent.OnDelivery;
        var grill = board.Add(BoardTemplates.GrillNormal, new GrillData { GrillStartState = start, OrderUnlockCount = 2 }, [1, 2, 3]);
        board.Run.Seconds(0.6);
        grill.Node.DestroyNow();
        Assert.Equal(heard, GamePlayEvent.OnDelivery);
        Assert.Null(GamePlayEvent.OnCheckDelivery);
        Assert.Null(GamePlayEvent.TryUnlockGrillByKey);
    }
}
