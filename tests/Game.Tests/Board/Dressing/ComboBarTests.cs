/*
 * Checks that a ComboBar counts deliveries and that its time shrinks as the combo grows, with the
 * level's clock fed in by hand through an event.
 */
namespace Tavolix.Board;

public class ComboBarTests
{
    [Theory]
    [InlineData(1, 23.5f)]
    [InlineData(10, 10)]
    [InlineData(20, 1)]
    public void The_higher_the_combo_the_shorter_its_time(int sets, float seconds)
    {
        using var world = new EmptyWorld();
        Template.Register(typeof(ComboBar).Assembly);
        var bar = Template.Find("ComboBar").Create<ComboBar>();
        world.Run.Frames();
        for (int i = 0; i < sets; i++) GamePlayEvent.OnDelivery!(default);
        Assert.Equal(($"X{sets}", 1), (bar.TextCombo.Text, bar.ComboSlider.FillAmount));

        // Only the level's clock counts.
        world.Run.Seconds(2);
        GamePlayEvent.OnInGameTimeChangeCallback!(seconds * 0.75f);
        Assert.Equal(0.25f, bar.ComboSlider.FillAmount, 0.001f);
        GamePlayEvent.OnInGameTimeChangeCallback!(seconds * 0.26f);
        Assert.Equal(("", 0, 0), (bar.TextCombo.Text, bar.CurrentCombo, bar.ComboSlider.FillAmount));
    }
}
