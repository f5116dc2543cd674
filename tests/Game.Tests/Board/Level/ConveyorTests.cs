/*
 * Checks the conveyor, whose slots are filled anew on each lap from the skewers that wait for it.
 * The boards get a Fixed random source in place of chance, so a test decides whether slots run
 * empty, and time is run in whole laps. Riding and waiting skewers must together stay the same
 * eight.
 */
namespace Tavolix.Board;

public class ConveyorTests
{
    const double Lap = 15;

    /// <summary>Of a hundred laps thirty run empty.</summary>
    [Theory]
    [InlineData(29, 0)]
    [InlineData(30, 6)]
    public void A_slot_starts_each_lap_anew(int drawn, int riding)
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 1 -").WithConveyor("0 0 1 1 2 2 2 3"), chance: new Fixed(drawn));
        var conveyor = played.Board.Conveyor!;
        for (int lap = 0; lap < 3; lap++)
        {
            played.Run.Seconds(Lap);
            Assert.Equal(riding, conveyor.GrillSlots.Count(slot => slot.HasSkewer()));
            var places = new PoolBuffer(Level.MaxPlaces);
            int count = conveyor.GetSkewersIDNonAlloc(ref places);
            Assert.Equal([0, 0, 1, 1, 2, 2, 2, 3], places.Id[..count].Order());
        }
    }

    [Fact]
    public void What_the_player_holds_is_not_taken_at_the_end_of_a_lap()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 1 -").WithConveyor("0 0 1 1 2 2 2 3"), chance: new Fixed(99));
        played.Run.Seconds(Lap);
        // The slot nearest to the middle is within reach of the pointer. Moving 30 pixels turns
        // the press into a drag, which then lasts beyond the end of the lap.
        var slot = played.Board.Conveyor!.GrillSlots.MinBy(slot => MathF.Abs(slot.Node.Position.X))!;
        var (held, from) = (slot.Skewer, played.PixelsOf(slot));
        played.Run.Press(from.X, from.Y);
        played.World.Input.PointerMoved(from.X + 30, from.Y);
        played.Run.Seconds(Lap);
        Assert.Equal((held, held), (InputManager.Instance.CurrentSkewerSelect, slot.Skewer));

        // There is no slot at this corner, so the skewer goes back to the one it came from,
        // wherever that has moved by now.
        played.Run.Release(5, 5);
        played.Run.Seconds(0.5);
        Assert.Equal(held, slot.Skewer);
        Assert.Equal(slot.SkewerPosition.Position, held!.Node.Position);
    }

    [Fact]
    public void Free_places_stay_lit_for_a_picked_up_skewer_while_others_come_and_go()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 1 -").WithConveyor("0 0 1 1 2 2 2 3"), chance: new Fixed(99));
        var light = played.Slot(0, 2).Node.Get<SlotLight>()!.Light;
        played.Tap(played.Slot(0, 0));
        // Two laps exchange the riders while the skewer is held, and none of that may put out the
        // light on the grill's free slot.
        played.Run.Seconds(2 * Lap);
        Assert.InRange(light.Alpha, 0.5f, 1);
        played.Tap(played.Slot(0, 0));
        played.Run.Seconds(0.5);
        Assert.Equal(0, light.Alpha);
    }

    /// <summary>Draws the same of a hundred each time, and the first of everything else.</summary>
    sealed class Fixed(int ofHundred) : Random
    {
        /// <summary>
        /// The bound of 100 is all that marks the draw for an empty lap. If the conveyor drew from
        /// another range, both rows above would get 0.
        /// </summary>
        public override int Next(int maxValue) => maxValue == 100 ? ofHundred : 0;
    }
}
