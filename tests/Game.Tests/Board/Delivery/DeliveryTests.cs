/*
 * Plays deliveries on a whole board: which carrier takes a finished set, what becomes of it when
 * the board is replaced meanwhile, and what guests order. A test raises GamePlayEvent.OnDelivery
 * with a Set, or asks the manager directly, then lets the board's time run and looks at the state.
 * The manager and the events are static, so each test sets up its PlayedBoard before it touches
 * them.
 */
namespace Tavolix.Board;

public class DeliveryTests
{
    static DeliveryManager Manager => DeliveryManager.Instance;

    static DeliveryInfo Set(int id) => new()
    {
        SkewerID = id, Skewers = [.. Enumerable.Range(0, 3).Select(_ => FactoryManager.Instance.CreateSkewer(id))],
    };

    [Fact]
    public void Carriers_take_turns_and_none_is_called_back_from_its_way()
    {
        using var board = new PlayedBoard(LevelSketch.Of());
        var used = new List<IDeliveryBehaviour>();
        // An info without any flag asks for a disk. No time passes between the calls, so the
        // earlier disks are still under way and each call has to yield another one.
        for (int i = 0; i < 3; i++)
        {
            used.Add(Manager.GetDeliveryBehaviour(default));
            used[i].WithDeliveryInfo(Set(i)).Delivery();
        }
        Assert.Equal(3, used.Distinct().Count());
        Assert.Equal(3, board.Game.BlockUserActionCount);

        // A flight ends between 0.75 and 0.85 seconds. By then the three blocks are released, the
        // skewers are gone, and the same disks are handed out again in the same order.
        board.Run.Seconds(0.75);
        Assert.All(used, disk => Assert.True(((DeliveryDisk)disk).IsInFlight));
        board.Run.Seconds(0.1);
        Assert.Equal(0, board.Game.BlockUserActionCount);
        Assert.Equal(used, Enumerable.Range(0, 3).Select(_ => Manager.GetDeliveryBehaviour(default)));
        Assert.Null(board.World.Find<Skewer>());

        Assert.IsType<DeliveryBox>(Manager.GetDeliveryBehaviour(new DeliveryInfo { IsUsingBox = true }));
        Assert.IsType<DeliveryPack>(Manager.GetDeliveryBehaviour(new DeliveryInfo { IsUsingPack = true }));
        Assert.IsType<DeliveryBox>(Manager.GetDeliveryBehaviour(new DeliveryInfo { IsUsingSpecialBox = true }));
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void What_still_flies_when_the_board_is_cleared_does_not_touch_the_next_one()
    {
        using var board = new PlayedBoard(LevelSketch.Of("1 2 3"));
        GamePlayEvent.OnDelivery!(Set(1));
        board.Run.Seconds(0.3);
        // The board is replaced 0.3 seconds into the flight, and the new one takes a block of its
        // own. A count of 2 at the end would mean that the old flight's block was left over, and 0
        // that its landing released the new board's block.
        BoardScene.Play(LevelSketch.Of());
        int own = 0;
        GamePlayEvent.StackBlockUserAction!(ref own);
        board.Run.Seconds(1);
        Assert.Equal(1, board.Game.BlockUserActionCount);
        Assert.Null(board.World.Find<Skewer>());
    }

    [Fact]
    public void A_guest_who_goes_with_a_cleared_board_does_not_win_the_next_level()
    {
        using var board = new PlayedBoard(LevelSketch.Of());
        Manager.TryActivateCustomer();
        // The new level still has a set of 1 and a set of 2 to make, so it must not count as
        // completed when the guest of the old board goes.
        BoardScene.Play(LevelSketch.Of("1 2 1", "2 1 2"));
        board.Run.Seconds(1);
        Assert.Null(Manager.CurrentDeliveryCharacter);
        Assert.False(board.Game.LevelCompleted);
    }

    [Fact]
    public void A_set_goes_to_whoever_waits_for_it()
    {
        // Only 7 has three skewers here, so the order can be for nothing else. The first delivery
        // brings the customer; the second reaches the 2 that stands in both lists while he is
        // still waiting.
        var level = LevelSketch.Of("7 1 -", "7 2 -", "7 3 -");
        level.ShipperActive = [2];
        level.CustomerActive = [1, 2];
        using var board = new PlayedBoard(level);
        GamePlayEvent.OnDelivery!(Set(9));
        var customer = Assert.IsType<Customer>(Manager.CurrentDeliveryCharacter);
        board.Run.Seconds(1.2);
        Assert.Equal(7, customer.OrderData[0].SkewerID);
        Assert.False(Manager.IsCharacterDeliveryComplete);

        // Not what was ordered; and nobody else comes while one is here.
        GamePlayEvent.OnDelivery!(Set(9));
        Assert.False(customer.OrderData[0].IsCompleted);
        Assert.Same(customer, Manager.CurrentDeliveryCharacter);

        // The order is marked as completed at once, so that no second set is sent for it, but its
        // slot shows this only when the set has arrived.
        GamePlayEvent.OnDelivery!(Set(7));
        Assert.Equal((true, false), (customer.OrderData[0].IsCompleted, customer.OrderSlot[0].IsCompleted));
        board.Run.Seconds(0.85);
        Assert.True(customer.OrderSlot[0].IsCompleted);
    }

    /// <summary>
    /// In the sketches "|" parts the grills and "/" the layers of one grill, open slots first. In
    /// the fifth row no kind has three in the upper layers, so the 1 in the fourth layer counts
    /// after all.
    /// </summary>
    [Theory]
    [InlineData("1 2 - | 1 2 - | 1 - -", 0, 3, new[] { 1 })]                        // two are no set
    [InlineData("1 2 - | 1 2 - | 4 - -/1 2 -", 0, 3, new[] { 1, 2 })]               // the next layer counts
    [InlineData("1 2 - | 1 2 - | 1 - -/4 - -/2 - -", 0, 3, new[] { 1 })]            // the one beneath it not yet
    [InlineData("1 2 - | 1 2 - | 1 - -/4 - -/2 - -", 100, 3, new[] { 1, 2 })]       // but after many sets
    [InlineData("1 - - | 1 - - | 4 - -/4 - -/5 - -/1 - -", 0, 3, new[] { 1 })]      // better a deep one than none
    [InlineData("200 201 1 | 200 201 - | 200 201 -", 0, 3, new int[0])]             // keys and stones are no food
    [InlineData("1 2 - | 1 2 - | 1 2 -", 0, 1, new[] { 1, 2 })]
    public void Orders_ask_for_what_can_be_made_soon(string grills, int resolved, int most, int[] possible)
    {
        using var board = new PlayedBoard(LevelSketch.Of(grills.Split('|', StringSplitOptions.TrimEntries)));
        board.Game.SetSkewerResolveCount(resolved);
        // Only the first count entries are looked at. Where more kinds are possible than asked
        // for, as in the last row, either will do, but no kind may come twice.
        var orders = new OrderData[3];
        int count = Manager.TryRequestOrder(most, orders);
        Assert.Equal(Math.Min(most, possible.Length), count);
        var asked = orders[..count].Select(order => order.SkewerID).ToList();
        Assert.Equal(count, asked.Distinct().Count());
        Assert.All(asked, id => Assert.Contains(id, possible));
        Assert.All(orders[..count], order => Assert.False(order.IsSpicy || order.IsCompleted));
    }

    /// <summary>The last of the set is in the player's hand, or on its way to the others.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_asks_for_a_set_that_is_about_to_leave(bool flies)
    {
        using var board = new PlayedBoard(LevelSketch.Of("1 1 -", "1 2 2", "2 - -"));
        board.Tap(board.Slot(1, 0));
        if (flies) board.Tap(board.Slot(0, 2));
        // Both kinds have three skewers on the board, and the set of 1 is not yet counted as
        // resolved. Going by the counts alone, an order for 1 would therefore look possible,
        // though its skewers are about to be gone.
        Assert.Equal(0, board.Game.SkewerCurrentResolveAmount.Value);
        var orders = new OrderData[3];
        Assert.Equal(1, Manager.TryRequestOrder(3, orders));
        Assert.Equal(2, orders[0].SkewerID);
    }
}
