/*
 * Takes the greeting window through its life: the name comes from the push, changes by event, and
 * a tap on the button closes it.
 */
namespace Tavolix.UiFramework;

public class ModalGreetingTests
{
    [Fact]
    public void It_greets_whom_it_is_told_and_closes_by_its_button()
    {
        using var test = new WindowWorld();
        test.Finish(test.Modals.PushAsync("ModalGreeting", "Ada"));
        var view = ((ModalGreeting)test.Modals.Current!).UIPresenter.View;
        Assert.Equal("Good evening, Ada!", view.TxtGreeting.Text);
        ModalGreetingContext.Events.Rename?.Invoke("Bo");
        Assert.Equal("Good evening, Bo!", view.TxtGreeting.Text);

        test.Run.Tap(view.BtnClose.Node);
        Assert.True(test.Run.Until(() => test.Modals.Current is null, 1));
        // The presenter was the one listener, and closing must have taken it off.
        Assert.Null(ModalGreetingContext.Events.Rename);
    }
}
