/*
 * Checks how a list glides after a flick, and how a touch or a resting finger stops it. The
 * constructor puts the list at its start, and the tests then send pointer input and read Offset,
 * which counts in canvas units. The button fills the whole content, so a touch anywhere on the
 * list could click it, and clicks shows whether it did. The glide should not depend on how often
 * frames are drawn or the pointer reports.
 */
using System.Numerics;

namespace Tavolix.Engine.Tests.Ui;

/// <summary>A finger flicks a long list, on which lies one large button. Two units of the list are a pixel.</summary>
public sealed class FlickTests : IDisposable
{
    readonly TestWorld test = new();
    readonly ScrollView list;
    int clicks;

    public FlickTests()
    {
        var canvas = new Node("canvas");
        canvas.Add<Canvas>().FollowsCamera = true;
        test.Run.Frames();
        var view = Box("list", canvas, 1800);
        list = view.Add<ScrollView>();
        list.Content = Box("button", view, 20000);
        list.Content.Add<Button>().Clicked += () => clicks++;
        list.VerticalPosition = 1;
    }

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Each number is a frame rate, and the last row mixes steps of 8 and about 59 milliseconds.
    /// The way is averaged over 20 flicks, so that one unlucky meeting of frames and reports
    /// doesn't decide. The finger's 150 pixels are 300 units, of which 14 go to the slip before the
    /// drag. The result may lie between about 937 and 1035.
    /// </summary>
    [Theory]
    [InlineData(15), InlineData(30), InlineData(60), InlineData(144), InlineData(240), InlineData(125, 17)]
    public void A_list_glides_as_far_at_any_frame_rate_and_with_any_pointer(params int[] frameRates)
    {
        const int Flicks = 20;
        test.Run.FrameSteps = [.. frameRates.Select(rate => 1f / rate)];
        foreach (int reports in new[] { 60, 125, 1000 })
        {
            test.Run.PointerStep = 1f / reports;
            float way = 0;
            for (int i = 0; i < Flicks; i++)
            {
                // Back to the start each time, where Offset is zero, so that Offset afterwards is
                // the way of this flick alone.
                list.VerticalPosition = 1;
                Flick();
                test.Run.Seconds(4);
                way += list.Offset.Y / Flicks;
            }
            Assert.InRange(way, 0.95 * 986, 1.05 * 986);    // 286 under the finger, and 700 more
        }
    }

    /// <summary>
    /// The first tap either halts a quick glide or, when the list has nearly stopped, clicks. In
    /// both cases the list must stand still from then on, so the offset taken right after the tap
    /// has to hold for a second. The second tap finds a list at rest and clicks in each row.
    /// </summary>
    [Theory]
    [InlineData(0.5, 0)]    // in full swing: it only stops
    [InlineData(2.5, 1)]    // as good as at rest
    [InlineData(5, 1)]
    public void A_touch_that_stops_a_list_presses_nothing(double secondsAfterFlick, int clicked)
    {
        Flick();
        test.Run.Seconds(secondsAfterFlick);
        test.Run.Tap(270, 480);
        float at = list.Offset.Y;
        test.Run.Seconds(1);
        Assert.Equal((clicked, at), (clicks, list.Offset.Y));
        test.Run.Tap(270, 480);
        Assert.Equal(clicked + 1, clicks);
    }

    /// <summary>
    /// The finger moves 20 pixels a frame, which would make a swing if it let go at once. After
    /// 0.15 seconds of rest the offset may not change at all.
    /// </summary>
    [Fact]
    public void A_finger_that_rests_before_it_lets_go_takes_the_swing_out()
    {
        test.Run.Press(270, 600);
        for (int y = 580; y >= 400; y -= 20)
        {
            test.World.Input.PointerMoved(270, y);
            test.Run.Frames();
        }
        float at = list.Offset.Y;
        test.Run.Seconds(0.15);
        test.Run.Release(270, 400);
        test.Run.Seconds(1);
        Assert.Equal(at, list.Offset.Y);
    }

    /// <summary>150 pixels in 150 ms.</summary>
    void Flick() => test.Run.Drag(new Vector2(270, 600), new Vector2(270, 450), frames: 9);

    static Node Box(string name, Node parent, float height)
    {
        var node = new Node(name, parent);
        node.Rect.Size = new(600, height);
        node.Add<ColorRect>();
        return node;
    }
}
