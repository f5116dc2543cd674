/*
 * Follows customers and shippers from their arrival to their leaving: orders, waiting time, moods,
 * deliveries and the skip button. Each test starts a visit with Begin, lets 1.1 seconds pass where
 * the guest has to have ordered, and then compares the diary with what should have been told.
 * Since Told empties the diary, each comparison covers only what happened after the one before.
 */
namespace Tavolix.Board;

public class VisitTests
{
    static OrderData Order(int id, bool isSpicy = false) => new() { SkewerID = id, IsSpicy = isSpicy };

    [Fact]
    public void A_customer_orders_step_by_step_and_leaves_served()
    {
        using var visit = new Visit();
        var customer = visit.Customer;
        customer.MaxStepCount = 2;
        visit.Begin(customer, Order(3));
        visit.Seconds(1.1);
        Assert.Equal("arrived, orders", visit.Told());
        // The first of two steps, with 45 seconds for its single order.
        Assert.Equal((1, 45f), (customer.CurrentStepCount, customer.MaxWaitTime));

        visit.Seconds(10);
        visit.Deliver(customer, 3);
        float left = customer.WaitTime;
        // 45 less the 10 seconds is 35, and less the flight as well 34.2; the range has room for
        // both.
        Assert.InRange(left, 34, 35.5f);
        visit.Seconds(2);
        // Between two steps the clock stands still for the guest. Half a second later the second
        // step has begun, with its full time again.
        Assert.Equal((1, left), (customer.CurrentStepCount, customer.WaitTime));
        visit.Seconds(0.5);
        Assert.Equal(2, customer.CurrentStepCount);
        Assert.InRange(customer.WaitTime, 44, 45);
        Assert.False(customer.IsCompleteAllOrders);

        visit.Deliver(customer, 3);
        // The last order is in, but nobody is told before the joy is over. After the first step
        // nothing was told either, as the visit went on.
        Assert.Equal("", visit.Told());
        // A second of joy, half a second for the bubble, a second to walk out.
        visit.Seconds(0.9);
        Assert.Equal("leaves, complete, served", visit.Told());
        visit.Seconds(1.1);
        Assert.Equal("gone, check win", visit.Told());
        Assert.False(customer.Node.IsActive);
        Assert.Empty(visit.Errors);
    }

    [Fact]
    public void A_guest_starts_out_of_sight_and_cannot_be_skipped_once_served()
    {
        using var visit = new Visit();
        var rider = visit.Shipper;
        visit.Begin(rider, Order(1), Order(2));
        // The screen's zero point, taken into the world, is the left edge of what can be seen.
        Assert.True(rider.ShipperMovementController.Transform.Position.X < visit.World.Camera.ScreenToWorld(default).X);

        visit.Seconds(1.1);
        visit.Deliver(rider, 1);
        Assert.True(rider.SkipCharacterButton.IsInteract);
        // Only the start of the delivery: the button must go as soon as the last order is taken,
        // not when the set lands.
        rider.OnTakeDeliveryBegin(new DeliveryInfo { SkewerID = 2 });
        Assert.False(rider.SkipCharacterButton.IsInteract);
    }

    [Fact]
    public void A_shipper_waits_45_seconds_for_each_order_and_says_when_time_is_up()
    {
        using var visit = new Visit();
        visit.Begin(visit.Shipper, Order(1), Order(2));
        visit.Seconds(1.1);
        // Two bubbles stand 1.5 apart around the middle. Only the first two slots are in use.
        Assert.Equal([-0.75f, 0.75f], visit.Shipper.OrderSlot[..2].Select(slot => slot.Node.LocalPosition.X));

        visit.Deliver(visit.Shipper, 1);
        // Two orders give 90 seconds together, and the delivery of one takes nothing off. With the
        // flight, nearly 89 have gone by here; the 2 that follow go past the limit.
        visit.Seconds(88);
        Assert.Equal("arrived, orders", visit.Told());
        visit.Seconds(2);
        // Only the beginning is compared, because the loss can be told again while the shipper
        // stays.
        Assert.StartsWith("lost, lost", visit.Told());
        Assert.True(visit.Shipper.Node.IsActive);
    }

    [Theory]
    [InlineData(1, false, true)]
    [InlineData(1, true, false)]    // it was not to be hot
    [InlineData(2, true, true)]
    [InlineData(2, false, false)]
    [InlineData(3, false, false)]
    public void Only_what_was_ordered_is_taken_and_only_once(int id, bool isSpicy, bool isTaken)
    {
        using var visit = new Visit();
        visit.Begin(visit.Shipper, Order(1), Order(2, isSpicy: true));
        var set = new DeliveryInfo { SkewerID = id, IsSpicy = isSpicy, Skewers = [] };
        // Before the order is placed even the right set is refused.
        Assert.False(visit.Shipper.CanTakeDelivery(set));
        visit.Seconds(1.1);

        Assert.Equal(isTaken, visit.Shipper.CanTakeDelivery(set));
        // Called for unwanted sets too, which must not complete any order. For a wanted one, the
        // same set is refused from here on, although it has not landed yet.
        visit.Shipper.OnTakeDeliveryBegin(set);
        Assert.False(visit.Shipper.CanTakeDelivery(set));
        visit.Shipper.OnTakeDeliveryEnd(set);
        Assert.Equal(isTaken ? 1 : 0, visit.Shipper.OrderSlot.Count(slot => slot.IsCompleted));
    }

    [Fact]
    public void A_new_visit_does_not_begin_with_the_last_ones_orders()
    {
        using var visit = new Visit();
        visit.Begin(visit.Shipper, Order(1));
        visit.Seconds(1.1);
        // This way out skips the walk, so the diary has neither "leaves" nor "failed".
        visit.Shipper.SkipDeliveryCharacterImmediately();
        Assert.Equal("arrived, orders, gone", visit.Told());

        // The same shipper object is used again, so whatever its slots still held would show up
        // here.
        visit.Begin(visit.Shipper, Order(2));
        Assert.False(visit.Shipper.CanTakeDelivery(new DeliveryInfo { SkewerID = 1 }));
    }

    [Fact]
    public void Moods_follow_the_time_that_is_left_each_once()
    {
        using var visit = new Visit();
        visit.Begin(visit.Customer, Order(1));
        visit.Seconds(1.1);
        var moods = new List<string>();
        // 176 steps of a quarter second make 44 seconds, which ends just before the 45 are over.
        for (int i = 0; i < 44 * 4; i++)
        {
            visit.Seconds(0.25);
            string mood = visit.Customer.CustomerGraphicController.SkeletonPlayer.Clip!;
            // Notes a mood only when it differs from the last one noted, with the seconds left.
            // "idle 45" begins with "idle", so idle is not added again until another mood has come
            // between.
            if (moods.LastOrDefault()?.StartsWith(mood) != true) moods.Add($"{mood} {MathF.Round(visit.Customer.WaitTime)}");
        }
        Assert.Equal(["idle 45", "happy 36", "idle 33", "thinking 22", "idle 19", "angry 4"], moods);
    }

    [Fact]
    public void The_skip_button_asks_once_and_the_skipped_leave_unserved()
    {
        using var visit = new Visit();
        var customer = visit.Customer;
        var answers = new List<(Action Yes, Action No)>();
        // Keeps both answers instead of giving one, so that the question stays open while the
        // button is tapped again.
        GameGlobalEvent.OnClickButtonSkipCustomer += (yes, no) => answers.Add((yes, no));
        visit.Begin(customer, Order(1));
        visit.Seconds(2);
        var face = customer.SkipCharacterButton.ClickCollider.Node;

        visit.Run.Tap(face);
        visit.Run.Tap(face);
        Assert.Single(answers);
        // A No ends the question, and only then does the next tap ask again.
        answers[0].No();
        visit.Run.Tap(face);
        Assert.Equal(2, answers.Count);

        // Throws away what was told about the arrival, so that the comparison below starts with
        // the Yes.
        visit.Told();
        answers[1].Yes();
        visit.Seconds(3);
        Assert.Equal("leaves, failed, gone, check win", visit.Told());
    }

    [Fact]
    public void Skipped_on_the_way_in_they_still_order_before_they_leave()
    {
        using var visit = new Visit();
        // Arriving, ordering and leaving must work without the level's clock, which does not run
        // here at all.
        visit.StopClock();
        visit.Begin(visit.Shipper, Order(1));
        visit.Seconds(0.5);
        // Half a second in, the shipper is still on the way. The skip is remembered and carried
        // out after the order, as the diary shows.
        visit.Shipper.SkipDeliveryCharacter();
        visit.Seconds(4);
        Assert.Equal("arrived, orders, leaves, failed, gone, check win", visit.Told());
    }
}
