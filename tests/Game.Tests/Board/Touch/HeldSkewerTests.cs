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
        Vector2 from = played.PixelsOf(home), to = played.PixelsOf(played.Slot(1, 1));
        played.Run.Press(from.X, from.Y);
        if (isDragged) played.World.Input.PointerMoved(to.X, to.Y);
        else played.Run.Release(from.X, from.Y);

        played.Run.Seconds(Grill.MaxTimeSwitch + 1);
        if (isDragged) played.Run.Release(to.X, to.Y);
        else played.Run.Tap(to.X, to.Y);
        played.Run.Seconds(1);

        Assert.Equal([false], switches);
        Assert.Same(skewer, home.Skewer);
        Assert.Equal((false, 0), (skewer.SkewGraphicController.IsSelected, played.Game.BlockUserActionCount));
    }

    [Fact]
    public void A_skewer_dragged_off_the_belt_stays_under_the_pointer_on_a_fast_screen()
    {
        using var played = new PlayedBoard(LevelSketch.Of("- - -").WithConveyor("0 0 0 1 1 1"));
        GrillSlot? slot = null;
        played.Run.Until(() =>
            (slot = played.Board.Conveyor!.GrillSlots.FirstOrDefault(slot => slot.HasSkewer() && slot.Node.Position.X > 2)) is not null, 60);
        Vector2 from = played.PixelsOf(slot!), to = played.PixelsOf(played.Slot(0, 1));
        played.Run.Press(from.X, from.Y);
        played.World.Input.PointerMoved(to.X, to.Y);
        played.Run.Frames(2);

        var held = slot!.Skewer!.Node.Position;
        for (int frame = 0; frame < 6 * 240; frame++)
        {
            played.World.Tick(1 / 240f);
            Assert.InRange(Vector3.Distance(held, slot.Skewer!.Node.Position), 0, 0.01f);
        }
    }
}
