/*
 * Presses a button by pointer and checks that it shrinks to 0.9 only while it is held and
 * interactable.
 */
namespace Tavolix.Shell;

public class ButtonBehaviourTests
{
    [Theory]
    [InlineData(true, 0.9f)]
    [InlineData(false, 1f)]
    public void A_button_that_works_gives_way_under_the_finger(bool isInteractable, float pressed)
    {
        using var test = new WindowWorld();
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>().FollowsCamera = true;
        var button = Kit.Button(canvas, Look.Go, "Play");
        button.IsInteractable = isInteractable;
        test.Run.Frames();

        // The press needs screen pixels, so the position is converted after a frame has run. A
        // disabled button has to stay at 1 throughout.
        var place = test.Run.PixelsOf(button.Node.Position);
        test.Run.Press(place.X, place.Y);
        test.Run.Seconds(0.2);
        Assert.Equal(pressed, button.Node.LocalScale.X, 0.001f);
        test.Run.Release(place.X, place.Y);
        test.Run.Seconds(0.2);
        Assert.Equal(1, button.Node.LocalScale.X, 0.001f);
    }
}
