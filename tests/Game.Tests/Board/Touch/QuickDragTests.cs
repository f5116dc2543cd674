/*
 * Checks drags so quick that few frames, or none, lie between press and release. The tests feed
 * World.Input directly and decide themselves when frames run, so the order of pointer reports and
 * frames is exact. The first ends a drag on an interface element; the second plays 500 drags at
 * several frame rates and counts those that went wrong.
 */
using System.Numerics;

namespace Tavolix.Board;

public class QuickDragTests
{
    [Fact]
    public void A_quick_drag_onto_the_interface_puts_the_skewer_back()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 1", "1 2 -"));
        var bar = new Node("bar", new Node("canvas").Add(new Canvas { FollowsCamera = true }).Node);
        bar.Rect.Size = new(300, 300);
        bar.Rect.Offset = new(390, -800);
        bar.Add<ColorRect>();
        // One frame lets the layout place the bar before its position is read.
        played.Run.Frames();
        var (home, skewer) = (played.Slot(0, 0), played.Slot(0, 0).Skewer!);
        Vector2 from = played.PixelsOf(home), to = played.Run.PixelsOf(bar.Position);

        played.World.Input.PointerPressed(from.X, from.Y);
        // No frame and no move lie between press and release, so both are handled in the same
        // frame.
        played.World.Input.PointerReleased(to.X, to.Y);
        played.Run.Seconds(1);

        // Proves that the release really hit the bar and not just an empty part of the board.
        Assert.True(played.World.Pointer.IsOverInterface);
        Assert.Same(skewer, home.Skewer);
        Assert.Equal((null, 0), (InputManager.Instance.CurrentSkewerSelect, played.Game.BlockUserActionCount));
    }

    /// <summary>A quick hand is never still, and its mouse reports 125 times a second, whatever the frames do.</summary>
    [Theory]
    [InlineData(15), InlineData(30), InlineData(60), InlineData(144)]
    public void Every_quick_drag_takes_the_skewer_meant_to_the_place_meant(int framesPerSecond)
    {
        const int Drags = 500;
        const double Report = 1 / 125.0;
        // Twelve kinds, one of each: no set can form, so nothing leaves and there stay 12 filled
        // and 6 free slots for AnySlot to draw from.
        using var played = new PlayedBoard(LevelSketch.Of("0 1 -", "2 3 -", "4 5 -", "6 7 -", "8 9 -", "10 11 -"));
        played.Run.Step = 1f / framesPerSecond;
        var chance = new Random(framesPerSecond);
        var slots = played.Board.GrillArray.SelectMany(grill => grill.GrillSlots).ToArray();
        var input = played.World.Input;
        var at = Vector2.Zero;
        // Both run on through all drags. Frames therefore keep their own beat, and presses fall at
        // changing points between two of them.
        double now = 0, nextFrame = 0;
        int missed = 0;
        for (int i = 0; i < Drags; i++)
        {
            var from = AnySlot(slot => slot.HasSkewer());
            var to = AnySlot(slot => slot.IsEmpty());
            var skewer = from.Skewer;
            MoveTo(played.PixelsOf(from), 0.3);
            input.PointerPressed(at.X, at.Y);
            // A drag takes 0.12 to 0.2 seconds. At 15 frames a second that is only two or three
            // frames, with about eight reports in each.
            MoveTo(played.PixelsOf(to), 0.12 + 0.08 * chance.NextDouble());
            input.PointerReleased(at.X, at.Y);
            // The way back to the corner gives the skewer 0.3 seconds to land before its slot is
            // checked.
            MoveTo(Vector2.Zero, 0.3);
            if (to.Skewer != skewer) missed++;
        }
        Assert.Equal(0, missed);

        GrillSlot AnySlot(Predicate<GrillSlot> isWanted) => chance.GetItems(Array.FindAll(slots, isWanted), 1)[0];

        void MoveTo(Vector2 target, double seconds)
        {
            var start = at;
            double end = now + seconds;
            while (now < end)
            {
                // The last report is cut to the end of the way: 0.3 seconds make 37 full reports
                // and a half one. The fraction in the next line is then 0, so the pointer ends
                // exactly on the target.
                now = Math.Min(now + Report, end);
                at = Vector2.Lerp(target, start, (float)((end - now) / seconds));
                // Frames that were due before this report run first and still see the old
                // position. At 144 frames a second there can be more than one.
                for (; nextFrame < now; nextFrame += played.Run.Step) played.Run.Frames();
                input.PointerMoved(at.X, at.Y);
            }
        }
    }
}
