/*
 * Checks how buttons move. The first two tests call the motions of UIAnimationBase on a bare node
 * in an EmptyWorld and watch the task, the callback and the final pose. The third presses a real
 * button with UIButtonAnimation on a canvas and follows its scale from frame to frame.
 */
namespace Tavolix.UiMenus;

public sealed class ButtonMotionTests
{
    // Seconds from the call to the end of the task and to the callback, and the scale in the end.
    [Theory]
    [InlineData(nameof(UIAnimationBase.ButtonBasic1), 0.24, 0.24, 1)]
    [InlineData(nameof(UIAnimationBase.ButtonClickDown), 0.1, 0.2, 0.9)]
    [InlineData(nameof(UIAnimationBase.ButtonClickUp), 0.2, 0.3, 1)]
    [InlineData(nameof(UIAnimationBase.HighLight), 0.1, 0.2, 1.2)]
    [InlineData(nameof(UIAnimationBase.Pop), 0.2, 0.2, 0)]
    [InlineData(nameof(UIAnimationBase.Push), 0.2, 0.2, 1)]
    public void Each_motion_takes_its_time(string name, double task, double callback, float scale)
    {
        using var world = new EmptyWorld();
        var node = new Node("Button");
        // The loop moves now forward before each frame, and the callback copies it, so both times
        // are measured on the same clock. A callback that does not come leaves 0, which no row
        // would accept.
        double now = 0, called = 0, ended = 0;
        void Done() => called = now;
        var motion = name switch
        {
            nameof(UIAnimationBase.ButtonBasic1) => UIAnimationBase.ButtonBasic1(node, Done),
            nameof(UIAnimationBase.ButtonClickDown) => UIAnimationBase.ButtonClickDown(node, Done),
            nameof(UIAnimationBase.ButtonClickUp) => UIAnimationBase.ButtonClickUp(node, Done),
            nameof(UIAnimationBase.HighLight) => UIAnimationBase.HighLight(node, Done),
            nameof(UIAnimationBase.Pop) => UIAnimationBase.Pop(node, Done),
            _ => UIAnimationBase.Push(node, Done),
        };
        // One second outlasts the slowest row, whose callback comes after 0.3.
        while (now < 1)
        {
            now += Driver.FrameSeconds;
            world.Run.Frames();
            // Only the first frame with a completed task counts; later ones would overwrite the
            // time.
            if (motion.IsCompleted && ended == 0) ended = now;
        }
        Assert.Equal(task, ended, 0.06);
        Assert.Equal(callback, called, 0.06);
        Assert.Equal(scale, node.LocalScale.X, 0.001);
        // Pressing down is the one motion that leaves the node tilted, by 3; the others end
        // upright.
        Assert.Equal(name == nameof(UIAnimationBase.ButtonClickDown) ? 3 : 0, node.Angle, 0.001);
    }

    [Fact]
    public void An_object_that_goes_takes_the_callback_with_it()
    {
        using var world = new EmptyWorld();
        var node = new Node("Button");
        bool isCalled = false;
        var motion = UIAnimationBase.ButtonBasic1(node, () => isCalled = true);
        // Destroys the node while the motion is under way, before its callback is due.
        world.Run.Frames(7);
        node.Destroy();
        world.Run.Seconds(1);
        Assert.True(motion.IsCanceled);
        Assert.False(isCalled);
    }

    [Fact]
    public void A_pressed_button_shrinks_and_turns_back_from_where_it_is()
    {
        using var world = new EmptyWorld();
        new Node("Canvas").Add<Canvas>().FollowsCamera = true;
        var node = new Node("Button", world.World.Find<Canvas>()!.Node);
        // Large enough to lie under the point that is pressed below.
        node.Rect.Size = new(300);
        node.Add<ColorRect>();
        var button = node.Add<Button>();
        node.Add<UIButtonAnimation>();
        world.Run.Frames();

        world.Run.Press(270, 480);
        world.Run.Frames(2);
        float scale = node.LocalScale.X;
        // After two frames the button is only part of the way down, which the release needs: it
        // has to turn round in the middle of the motion.
        Assert.InRange(scale, 0.96f, 0.995f);
        world.Run.Release(270, 480);
        // The release may not jump to the fully pressed scale first and grow from there.
        Assert.True(node.LocalScale.X >= scale);
        world.Run.Seconds(0.2);
        Assert.Equal(1, node.LocalScale.X);

        // A button that cannot be used must not move when pressed.
        button.IsInteractable = false;
        world.Run.Press(270, 480);
        world.Run.Seconds(0.2);
        Assert.Equal(1, node.LocalScale.X);
    }
}
