/*
 * Plays ten drags at different frame lengths and checks that the game sees every press and
 * release, in order, and that the drags take the same time. The pointer reports at its own fixed
 * rate, independent of the frames, and a Diary notes in each frame what the input shows.
 */
using System.Numerics;

namespace Tavolix.Engine.Tests;

public class DriverTests
{
    const float Report = 1 / 125f;

    /// <summary>Frames in ms, which take turns.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(16)]
    [InlineData(67)]
    [InlineData(8, 60)]
    public void A_gesture_lasts_as_long_at_every_frame_rate_and_the_game_sees_all_of_it(params int[] frames)
    {
        using var test = new TestWorld();
        // Frames are given in seconds here, so 8 and 60 become steps of 0.008 and 0.06.
        test.Run.FrameSteps = [.. frames.Select(frame => frame / 1000f)];
        test.Run.PointerStep = Report;
        var seen = new List<string>();
        new Node().Add<Diary>().Frame = () =>
        {
            if (test.World.Input.WasPressed) seen.Add("pressed");
            if (test.World.Input.WasReleased) seen.Add("released");
        };
        test.Run.Frames(2);
        double start = test.World.Unscaled.Seconds;
        for (int i = 0; i < 10; i++)
        {
            test.Run.Drag(new(100, 100), new(200, 300), frames: 6);
            // Drag counts y from the top of the screen, Input.Position from the bottom.
            Assert.Equal(new Vector2(200, test.World.Screen.Height - 300), test.World.Input.Position);
        }
        Assert.Equal(Enumerable.Repeat<string[]>(["pressed", "released"], 10).SelectMany(both => both), seen);
        // Besides its own time, each takes the frames in which the game finds its end.
        Assert.InRange(test.World.Unscaled.Seconds - start, 1, 1.1 + 10 * 2 * frames.Max() / 1000f);
    }
}
