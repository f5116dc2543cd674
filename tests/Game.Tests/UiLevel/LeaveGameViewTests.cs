/*
 * Checks that LeaveGameView takes its button caption from the context it is set up with, stands at
 * full size without the win streak after 0.2 seconds, and has its main view off once hiding ends.
 */
namespace Tavolix.UiLevel;

public sealed class LeaveGameViewTests
{
    [Theory]
    [InlineData("quit_game", "Leave")]
    [InlineData("replay", "Play again")]
    [InlineData("time_out", "Give up")]
    public void The_button_names_what_is_given_up_and_the_view_pops_in_and_out(string context, string caption)
    {
        using var test = new WindowWorld();
        var view = Template.Find(nameof(LeaveGameView)).Create<LeaveGameView>(test.Modals.Node);
        view.Setup(context);
        view.Show();
        test.Run.Seconds(0.2);
        Assert.Equal((caption, false, 1), (view.ButtonTxt.Text, view.WinStreakObj.IsActive, view.Popup.LocalScale.X));
        test.Finish(view.HideAsync());
        Assert.False(view.MainView.Node.IsActive);
    }
}
