/*
 * Plays boards through pointer input and checks where skewers, the selection and the drag state
 * end up. Each test builds its own PlayedBoard from the text of a LevelSketch, one string per
 * grill, and turns slots into pixels before it presses or drags. Pointer moves only report a
 * position, so frames must run before the result is read. The choice is read from
 * InputManager.Instance, and skewers are looked up through the slots that hold them.
 */
using System.Numerics;

namespace Tavolix.Board;

public class TouchTests
{
    [Fact]
    public void A_dragged_skewer_is_where_the_finger_is_in_the_same_frame()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 1", "1 1 -"));
        var slot = played.Slot(0, 1);
        // Both are taken before the press: the pixels are the fixed point from which all three
        // steps are measured.
        var (skewer, from) = (slot.Skewer!, played.PixelsOf(slot));
        played.Run.Press(from.X, from.Y);
        // The steps are offsets from the press and not from one another, so the last one jumps
        // from (80, 60) to (-50, 200). Each is longer than the ten pixels a drag needs.
        foreach (var step in (Vector2[])[new(40, 0), new(80, 60), new(-50, 200)])
        {
            played.World.Input.PointerMoved(from.X + step.X, from.Y + step.Y);
            played.Run.Frames();
            var at = played.Run.PixelsOf(skewer.SkewerMovementController.Transform.Position);
            // Half a pixel leaves room for rounding between world and screen, but not for a skewer
            // that trails behind the finger.
            Assert.True(Vector2.Distance(at, from + step) < 0.5f, $"{at} instead of {from + step}");
        }
    }

    [Fact]
    public void A_skewer_caught_on_its_way_lands_before_it_follows_the_finger()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 1", "1 2 -"));
        var target = played.PixelsOf(played.Slot(1, 2));
        played.Tap(played.Slot(0, 0));
        // With a skewer chosen by the tap, this press and release on the empty slot sends it off.
        // The three frames that follow are too few for it to arrive, so the next press catches it
        // in flight.
        played.World.Input.PointerPressed(target.X, target.Y);
        played.World.Input.PointerReleased(target.X, target.Y);
        played.Run.Frames(3);
        played.Run.Press(target.X, target.Y);
        played.World.Input.PointerMoved(target.X + 40, target.Y);
        played.Run.Frames();
        // The slot already has to own the skewer here, and the skewer has to hang 40 pixels beside
        // the slot. An offset kept from the flight would show up as a distance.
        var at = played.Run.PixelsOf(played.Slot(1, 2).Skewer!.Node.Position);
        Assert.True(Vector2.Distance(at, target + new Vector2(40, 0)) < 0.5f, $"{at} instead of 40 beside {target}");
    }

    [Fact]
    public void A_fault_of_a_listener_leaves_no_half_selection()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 1", "1 1 -"));
        played.ExpectError("nobody there");
        played.ExpectError("CurrentGrillSlotSelect");
        played.ExpectError("CurrentSkewerSelect");
        // Kept in a variable because the same delegate has to be removed later; left attached, it
        // would throw again at the second tap.
        Action<Skewer> faulty = _ => throw new NullReferenceException("nobody there");
        GamePlayEvent.OnSelectSkewer += faulty;
        played.Tap(played.Slot(0, 0));
        Assert.Null(InputManager.Instance.CurrentSkewerSelect);
        Assert.Contains("NullReferenceException in input handling: nobody there", played.Errors);

        GamePlayEvent.OnSelectSkewer -= faulty;
        // Tapping the same slot tells a clean state from a half one: had the skewer remained
        // chosen, this tap would let it go and leave null.
        played.Tap(played.Slot(0, 0));
        Assert.Equal(played.Slot(0, 0).Skewer, InputManager.Instance.CurrentSkewerSelect);
    }

    [Fact]
    public void A_drag_leaves_no_garbage()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 1/2 3 4", "1 1 -/2 3 4", "2 3 4"));
        var from = played.PixelsOf(played.Slot(0, 0));
        played.Run.Press(from.X, from.Y);
        // The first hundred moves go unmeasured, so what is allocated once at the start of a drag
        // does not count. The pointer is never released, so the measured moves belong to the same
        // drag.
        Drag(100);
        Assert.InRange(Garbage.Of(() => Drag(200)), 0, 1000);      // a smoke or a blink may begin meanwhile

        void Drag(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                played.World.Input.PointerMoved(from.X + i, from.Y + i);
                played.Run.Frames();
            }
        }
    }

    [Theory]
    [InlineData(10, false)]
    [InlineData(11, true)]
    public void A_press_becomes_a_drag_beyond_ten_pixels(int pixels, bool isDrag)
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 1", "1 1 -"));
        var from = played.PixelsOf(played.Slot(0, 0));
        played.Run.Press(from.X, from.Y);
        // The move is along one axis only, so the distance is the number itself: 10 is still a
        // press, 11 is a drag.
        played.World.Input.PointerMoved(from.X + pixels, from.Y);
        played.Run.Frames();
        Assert.Equal(isDrag, InputManager.Instance.IsDragging);
    }

    [Fact]
    public void A_second_tap_lets_the_skewer_go_and_a_tap_on_another_changes_the_choice()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 1 2", "- - -"));
        played.Tap(played.Slot(0, 0));
        Assert.Equal(played.Slot(0, 0).Skewer, InputManager.Instance.CurrentSkewerSelect);
        // A tap on an occupied slot passes the choice on directly, without a tap in between to let
        // the first skewer go.
        played.Tap(played.Slot(0, 1));
        Assert.Equal(played.Slot(0, 1).Skewer, InputManager.Instance.CurrentSkewerSelect);
        played.Tap(played.Slot(0, 1));
        Assert.Null(InputManager.Instance.CurrentSkewerSelect);
    }

    /// <summary>Where a skewer of the first grill's first slot ends up when it is let go over a slot of the second.</summary>
    [Theory]
    [InlineData("- - -", 1, 1, 1)]
    [InlineData("1 - 2", 0, 1, 1)]      // taken: the free place beside it
    [InlineData("1 2 3", 1, 0, 0)]      // full: back home
    public void A_skewer_drops_onto_the_nearest_free_place(string second, int over, int grill, int slot)
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 4", second));
        var skewer = played.Slot(0, 0).Skewer;
        played.Drag(played.Slot(0, 0), played.Slot(1, over));
        // Gives the skewer time to land or to fly home before the slots are asked.
        played.Run.Seconds(1);
        Assert.Equal(skewer, played.Slot(grill, slot).Skewer);
    }

    /// <summary>Just inside the rims of the pictures.</summary>
    [Theory]
    [InlineData(GrillType.Normal, -1.7f, 0)]
    [InlineData(GrillType.Normal, 1.7f, 2)]
    [InlineData(GrillType.Single, -0.75f, 0)]
    [InlineData(GrillType.Single, 0.75f, 0)]
    public void A_grill_takes_what_is_let_go_on_its_edge(GrillType type, float x, int slot)
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 4", "- - -").With(1, grill => grill.GrillType = type));
        var skewer = played.Slot(0, 0).Skewer;
        // x is an offset in world units from the middle of the grill, so the skewer is let go
        // beside the slots and the grill has to pick one: -1.7 gives the first of three, 1.7 the
        // last.
        played.Run.Drag(played.PixelsOf(played.Slot(0, 0)), played.Run.PixelsOf(played.Board.GrillArray[1].Node.Position + x * Vector3.UnitX));
        Assert.Same(skewer, played.Slot(1, slot).Skewer);
    }

    [Fact]
    public void Held_back_skewers_and_a_blocked_board_do_not_answer()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0f 1l 2", "- - -"));
        played.Tap(played.Slot(0, 0));
        played.Tap(played.Slot(0, 1));
        Assert.Null(InputManager.Instance.CurrentSkewerSelect);

        // The unmarked skewer is tapped before the block, so the drag is refused although this
        // skewer answers otherwise.
        played.Tap(played.Slot(0, 2));
        played.Game.SetBlockInput(true);
        played.Drag(played.Slot(0, 2), played.Slot(1, 0));
        Assert.False(played.Slot(1, 0).HasSkewer());
    }

    [Fact]
    public void A_key_opens_the_grill_that_waits_for_it()
    {
        using var played = new PlayedBoard(LevelSketch.Of("key 1 2", "1 1 2").With(1, grill => grill.GrillStartState = GrillState.LockByKey));
        played.Drag(played.Slot(0, 0), played.Slot(1, 1));
        // The grill opens some time after the drop, so its state is polled; if it is not open
        // within the limit, Until gives false and the test fails.
        Assert.True(played.Run.Until(() => played.Board.GrillArray[1].GrillState == GrillState.Open, 3));
        Assert.False(played.Slot(0, 0).HasSkewer());
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(540, 1200)]
    [InlineData(1600, 900)]
    public void The_board_lies_between_counter_and_booster_bar_in_any_window(int width, int height)
    {
        var screen = new BlindScreen();
        using var played = new PlayedBoard(LevelSketch.Of("0 0 1", "1 1 0", "2 2 3", "3 3 2", "4 4 5", "5 5 4", "6 6 7", "7 7 6", "8 8 -"),
            screen: screen);
        // The size changes after the board was built, so the layout has to follow a resized
        // window, within the frames run next.
        screen.Width = width;
        screen.Height = height;
        played.Run.Frames();
        played.Board.TryGetLevelRect(out var min, out var max);
        var (lower, upper) = (played.Run.PixelsOf(new Vector3(min, 0)), played.Run.PixelsOf(new Vector3(max, 0)));
        // The layout is drawn for 1080 by 1920 and scaled by the tighter side: 540 by 1200 gives
        // min(0.5, 0.625) = 0.5, and 1600 by 900 gives about 0.47.
        float unit = MathF.Min(width / 1080f, height / 1920f);
        // Pixels count downwards from the top, so the board's upper edge has to stay below the
        // first 440 units and its lower edge above the last 176. At 540 by 960 that is between 220
        // and 872.
        Assert.InRange(upper.Y, 440 * unit, height);
        Assert.InRange(lower.Y, 0, height - 176 * unit);
        Assert.InRange(upper.X - lower.X, 0.6f * width, width);
        Assert.Equal(width / 2f, (lower.X + upper.X) / 2, 0.5f);
    }
}
