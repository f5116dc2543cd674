/*
 * Checks what becomes of a skewer in hand when something else intervenes: a closing lid, a lost
 * focus, a grill that is still filling, a moving belt. Most tests press on a slot, change the
 * world while the skewer is held, and then look at which slot owns it. Where isDragged is given,
 * the same rule is tried for both ways to move: dragging with the button down, and a click to
 * select followed by a click on the target. A BlockUserActionCount of 0 at the end shows that no
 * interrupted hold left the board blocked.
 */
using System.Numerics;

namespace Tavolix.Board;

public class HeldSkewerTests
{
    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_closing_lid_sounds_and_takes_back_what_was_lifted_from_its_grill(bool isDragged)
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 1", "0 - -", "1 1 -").With(0, grill => grill.GrillType = GrillType.Switchable));
        var switches = new List<bool>();
        GamePlayEvent.OnLidSwitch += switches.Add;
        var (home, skewer) = (played.Slot(0, 0), played.Slot(0, 0).Skewer!);
        // The target is a free slot on an open grill, so a skewer still in hand would be accepted
        // there and the test would fail.
        Vector2 from = played.PixelsOf(home), to = played.PixelsOf(played.Slot(1, 1));
        played.Run.Press(from.X, from.Y);
        if (isDragged) played.World.Input.PointerMoved(to.X, to.Y);
        else played.Run.Release(from.X, from.Y);

        // Longer than the longest time between two switches, so the lid is sure to have closed
        // while the skewer was lifted.
        played.Run.Seconds(Grill.MaxTimeSwitch + 1);
        if (isDragged) played.Run.Release(to.X, to.Y);
        else played.Run.Tap(to.X, to.Y);
        played.Run.Seconds(1);

        // Exactly one switch is heard, and false stands for closing.
        Assert.Equal([false], switches);
        Assert.Same(skewer, home.Skewer);
        Assert.Equal((false, 0), (skewer.SkewGraphicController.IsSelected, played.Game.BlockUserActionCount));
    }

    /// <summary>The button may be let go there, and nobody tells the game.</summary>
    [Fact]
    public void A_skewer_goes_back_when_another_window_takes_the_focus()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 1", "- - -"));
        var home = played.Slot(0, 0);
        var skewer = home.Skewer!;
        Vector2 from = played.PixelsOf(home), to = played.PixelsOf(played.Slot(1, 1));
        played.Run.Press(from.X, from.Y);
        played.World.Input.PointerMoved(to.X, to.Y);
        played.Run.Frames(2);
        played.World.SetFocus(false);
        played.Run.Seconds(1);
        played.World.SetFocus(true);
        // The pointer comes back without a release having been reported. Moving it must not pick
        // the skewer up again.
        played.World.Input.PointerMoved(to.X, to.Y + 50);
        played.Run.Seconds(1);

        Assert.Same(skewer, home.Skewer);
        Assert.Equal(home.SkewerPosition.Position, skewer.Node.Position);
        Assert.Equal(0, played.Game.BlockUserActionCount);
        // A press that is still taken for held would swallow this one.
        played.Drag(home, played.Slot(1, 1));       // the next press counts
        Assert.Same(skewer, played.Slot(1, 1).Skewer);
    }

    /// <summary>What has just come up lies still before its grill opens.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_press_on_a_grill_that_fills_up_counts_when_it_opens(bool isDragged)
    {
        using var played = new PlayedBoard(LevelSketch.Of("- - -/0 1 2", "- 1 2"));
        var slot = played.Slot(0, 0);
        var free = played.Slot(1, 0);
        Assert.True(played.Run.Until(() => slot.HasSkewer(), 3));
        // Secures the premise: the skewer is there, but its grill is not open yet, so the press
        // below comes early.
        Assert.Equal(GrillState.LockByFilling, slot.GrillState);
        var skewer = slot.Skewer!;
        Vector2 from = played.PixelsOf(slot), to = played.PixelsOf(free);
        played.Run.Press(from.X, from.Y);
        if (isDragged) played.World.Input.PointerMoved(to.X, to.Y);
        // The early press selects nothing at first; it is remembered and takes effect when the
        // grill opens, with no second press.
        Assert.Null(InputManager.Instance.CurrentSkewerSelect);
        Assert.True(played.Run.Until(() => InputManager.Instance.CurrentSkewerSelect == skewer, 1));
        played.Run.Frames();
        if (isDragged) played.Run.Release(to.X, to.Y);
        else
        {
            played.Run.Release(from.X, from.Y);
            // Without a drag, the release leaves the skewer selected, and this tap sends it to the
            // free slot.
            played.Tap(free);
        }
        Assert.Same(skewer, free.Skewer);
    }

    [Fact]
    public void A_skewer_dragged_off_the_belt_stays_under_the_pointer_on_a_fast_screen()
    {
        using var played = new PlayedBoard(LevelSketch.Of("- - -").WithConveyor("0 0 0 1 1 1"));
        GrillSlot? slot = null;
        // Waits up to a minute for the belt to bring a filled slot far enough to the right.
        played.Run.Until(() =>
            (slot = played.Board.Conveyor!.GrillSlots.FirstOrDefault(slot => slot.HasSkewer() && slot.Node.Position.X > 2)) is not null, 60);
        Vector2 from = played.PixelsOf(slot!), to = played.PixelsOf(played.Slot(0, 1));
        played.Run.Press(from.X, from.Y);
        played.World.Input.PointerMoved(to.X, to.Y);
        played.Run.Frames(2);

        var held = slot!.Skewer!.Node.Position;
        // 6 * 240 ticks of 1/240 second make six seconds. The belt carries the slot on all the
        // while, and the skewer must stay where the pointer holds it.
        for (int frame = 0; frame < 6 * 240; frame++)
        {
            played.World.Tick(1 / 240f);
            Assert.InRange(Vector3.Distance(held, slot.Skewer!.Node.Position), 0, 0.01f);
        }
    }
}
