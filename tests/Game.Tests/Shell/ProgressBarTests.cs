/*
 * Checks a progress bar's delay and glide, and that a new call replaces one still under way.
 */
namespace Tavolix.Shell;

public sealed class ProgressBarTests
{
    [Fact]
    public void It_waits_then_glides_and_the_latest_call_counts()
    {
        using var world = new EmptyWorld();
        var slider = new Node("Bar").Add<Slider>();
        slider.Value = 0.2f;
        var bar = (ProgressBar)slider.Node.Add(new ProgressBar { progressSlider = slider });

        bar.ChangeValue(0.8f, 1, 0.5f);
        world.Run.Seconds(0.4);
        Assert.Equal(0.2f, slider.Value);
        world.Run.Seconds(0.6);
        // Half of the one-second glide is over after the delay of 0.5 s: 0.2 plus half of 0.6 is
        // 0.5.
        Assert.Equal(0.5f, slider.Value, 0.03f);

        // The first glide has half a second left and may not pull the bar back up to 0.8.
        bar.ChangeValue(0);
        world.Run.Seconds(2);
        Assert.Equal(0, slider.Value);
    }
}
