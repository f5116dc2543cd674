/*
 * Follows modals, screens and activities from opening to cleanup and compares the steps that Diary
 * wrote. Each test makes its own WindowWorld, starts changes through its containers and finishes
 * their tasks. Some start several changes before finishing any, to see which are refused and which
 * wait. The last two make a chosen step fail by passing its name as an argument, and check what
 * state the container is left in.
 */
namespace Tavolix.UiFramework;

public class LifecycleTests
{
    [Fact]
    public void Modals_lie_above_each_other()
    {
        using var test = new WindowWorld();
        var modals = test.Modals;
        Diary.Read();

        test.Finish(modals.PushAsync("ModalA"));
        Assert.Equal("A Initialize, A WillPushEnter, A DidPushEnter", Diary.Read());
        test.Finish(modals.PushAsync("ModalB"));
        // The new window is initialized before the one beneath is disturbed. After that the
        // leaving window comes first in each pair of steps, and the same holds for closing.
        Assert.Equal("B Initialize, A WillPushExit, B WillPushEnter, A DidPushExit, B DidPushEnter", Diary.Read());
        Assert.All(modals.Modals, modal => Assert.Equal(1, modal.Alpha));
        test.Finish(modals.PopAsync());
        Assert.Equal("B WillPopExit, A WillPopEnter, B DidPopExit, A DidPopEnter, B Cleanup", Diary.Read());
        test.Finish(modals.PopAsync());
        Assert.Equal("A WillPopExit, A DidPopExit, A Cleanup", Diary.Read());
        Assert.Empty(modals.Modals);
    }

    /// <summary>
    /// Stack belongs to the screen that is pushed first and decides its fate when the next one
    /// covers it. True keeps it for the way back, so two screens are left; false cleans it up after
    /// the change, so one is left.
    /// </summary>
    [Theory]
    [InlineData(true, "B Initialize, A WillPushExit, B WillPushEnter, A DidPushExit, B DidPushEnter", 2)]
    [InlineData(false, "B Initialize, A WillPushExit, B WillPushEnter, A DidPushExit, B DidPushEnter, A Cleanup", 1)]
    public void A_screen_stays_beneath_the_next_one_or_makes_room_for_it(bool stack, string steps, int left)
    {
        using var test = new WindowWorld();
        test.Finish(test.Screens.PushAsync(new ScreenOptions("ScreenA") { Stack = stack }));
        var first = test.Screens.Current!;
        Diary.Read();
        test.Finish(test.Screens.PushAsync("ScreenB"));
        Assert.Equal(steps, Diary.Read());
        Assert.Equal(left, test.Screens.Screens.Count);
        Assert.False(first.Node.IsActive);
        Assert.Equal(!stack, first.IsMissing());

        // Without stacking there is no screen beneath to return to.
        if (!stack) return;
        test.Finish(test.Screens.PopAsync());
        Assert.Equal("B WillPopExit, A WillPopEnter, B DidPopExit, A DidPopEnter, B Cleanup", Diary.Read());
        Assert.Equal((true, 1), (first.Node.IsActive, first.Alpha));
    }

    [Fact]
    public void An_activity_stays_in_sight_until_it_is_asked_to_go()
    {
        using var test = new WindowWorld();
        Diary.Read();
        var shown = test.Activities.ShowAsync("ActivityA");
        var second = test.Activities.ShowAsync("ActivityA");        // while the first is on its way
        // Asked for while the activity is still coming in. Unlike the second show it is not
        // refused but waits, so DidEnter still comes before WillExit.
        var hidden = test.Activities.HideAsync("ActivityA");
        Assert.True(second.IsCompletedSuccessfully);
        Assert.Single(test.Logged, "Cannot transition because the Activity at `ActivityA` is already showing.");

        Assert.True(test.Run.Until(() => Diary.Lines.Contains("A WillExit"), 1));
        // WillExit has only just been written, so the activity must still be in full sight.
        Assert.Equal(1, test.Activities.Activities["ActivityA"].Alpha);
        Assert.True(shown.IsCompletedSuccessfully);
        test.Finish(Task.WhenAll(hidden, test.Activities.HideAllAsync()));      // which leaves alone what is on its way out
        Assert.Equal("A Initialize, A WillEnter, A DidEnter, A WillExit, A DidExit, A Cleanup", Diary.Read());
        Assert.Empty(test.Activities.Activities);
    }

    [Fact]
    public void What_is_asked_for_during_a_change_is_refused_and_what_must_happen_waits()
    {
        using var test = new WindowWorld();
        var modals = test.Modals;
        var first = modals.PushAsync("ModalA");
        var refused = modals.PushAsync("ModalB");
        Assert.True(refused.IsCompletedSuccessfully);
        Assert.Contains("Cannot transition because there is a modal already in transition.", test.Logged);
        test.Finish(first);
        var a = Assert.Single(modals.Modals);

        // The push starts at once, and the two opens and the close wait for their turn. One B from
        // the push and two from the opens make three, and A is gone from among them.
        test.Finish(Task.WhenAll(modals.PushAsync("ModalB"), modals.OpenAsync("ModalB"), modals.OpenAsync("ModalB"), a.CloseAsync()));
        Assert.All(modals.Modals, modal => Assert.Equal("B", modal.Node.Name));
        Assert.Equal(3, modals.Modals.Count);
        // Closing a window that has already gone ends without an exception.
        test.Finish(a.CloseAsync());
        test.Finish(modals.PopAllAsync());
        Assert.Empty(modals.Modals);
    }

    /// <summary>
    /// The named steps fail at different depths: before the change begins, in the new window, or in
    /// A, which gets the same arguments as the window above it. The last two cases fail before
    /// there is a window at all.
    /// </summary>
    [Theory]
    [InlineData("ModalB", "Initialize")]
    [InlineData("ModalB", "WillPushEnter")]
    [InlineData("ModalB", "WillPushExit")]                          // of the window beneath
    [InlineData("NoWindow")]
    [InlineData("NoSuchTemplate")]
    public void An_opening_that_fails_leaves_no_trace(string name, string step = "")
    {
        using var test = new WindowWorld();
        test.Finish(test.Modals.PushAsync("ModalA"));
        int before = Traces.Nodes;
        Assert.Throws<InvalidOperationException>(() => test.Finish(test.Modals.PushAsync(name, step)));
        // Frames pass before the nodes are counted, so that a removal which takes effect later is
        // not taken for a leftover.
        test.Run.Frames(2);

        Assert.Equal(before, Traces.Nodes);
        var a = Assert.Single(test.Modals.Modals);
        // A may have begun to leave when the failure came, so it has to be put back in full sight.
        Assert.Equal((1, false), (a.Alpha, a.IsTransitioning));
        Assert.Equal((false, true), (test.Modals.IsInTransition, test.Modals.Interactable));
        test.Finish(test.Modals.PushAsync("ModalB"));
    }

    /// <summary>
    /// The exception reaches the caller, yet B is removed, whether the failing step is its own or
    /// that of A beneath. A failed opening is undone, but a failed closing is carried through.
    /// </summary>
    [Theory]
    [InlineData("WillPopExit")]
    [InlineData("WillPopEnter")]
    public void A_window_that_fails_while_closing_goes_all_the_same(string step)
    {
        using var test = new WindowWorld();
        test.Finish(test.Modals.PushAsync("ModalA"));
        test.Finish(test.Modals.PushAsync("ModalB"));
        Assert.Throws<InvalidOperationException>(() => test.Finish(test.Modals.PopAsync(true, step)));
        Assert.Equal("A", Assert.Single(test.Modals.Modals).Node.Name);
        test.Finish(test.Modals.PopAsync());
    }
}
