/*
 * Covers what happens to a stack of windows beyond plain opening and closing: bringing one
 * forward, removing it without steps, closing several together, pooling and choosing animations.
 * Modals get most of the attention, with screens, activities and the container manager beside
 * them. Tests read the order of steps from the Diary and the visible state from alpha, activity
 * and the order of child nodes. Noted is an animation that leaves its name in the same Diary, so
 * that the one played can be told.
 */
namespace Tavolix.UiFramework;

public class StackTests
{
    sealed class Noted(string name) : SimpleTransitionAnimationBehaviour
    {
        public override Task PlayAsync(Node target, Node? partner, Action<float> progress)
        {
            Diary.Lines.Add(name);
            // Reports the halfway point alone; the 0 and the 1 that the progress test expects come
            // from whoever plays the animation.
            progress(0.5f);
            return Task.CompletedTask;
        }
    }

    [Fact]
    public void A_modal_is_brought_to_the_front_with_its_backdrop_or_removed_in_silence()
    {
        using var test = new WindowWorld();
        var modals = test.Modals;
        var (a, b) = (test.Finish(modals.PushAsync("ModalA"))!, test.Finish(modals.PushAsync("ModalB"))!);
        Diary.Read();
        // B is already in front, so with ignoreFront this does nothing, and the expected steps
        // belong to the call for A.
        test.Finish(modals.BringToFrontAsync("ModalB", ignoreFront: true));
        test.Finish(modals.BringToFrontAsync("ModalA", ignoreFront: true));
        Assert.Equal("A Initialize, B WillPushExit, A WillPushEnter, B DidPushExit, A DidPushEnter", Diary.Read());
        // Each backdrop lies directly beneath its own window and moves with it.
        Assert.Equal([b.Backdrop!.Node, b.Node, a.Backdrop!.Node, a.Node], modals.Node.Children.ToArray());

        // A is in front and is spared, while B goes with its backdrop. Neither call writes a step,
        // not even a Cleanup.
        modals.DestroyRecentlyPushed("ModalA");
        modals.DestroyRecentlyPushed("ModalB");
        test.Run.Frames();
        Assert.Equal([a.Backdrop.Node, a.Node], modals.Node.Children.ToArray());
        Assert.Equal("", Diary.Read());
    }

    [Fact]
    public void Of_two_screens_of_one_name_the_upper_one_comes_forward_and_its_removal_uncovers_the_next()
    {
        using var test = new WindowWorld();
        var screens = new[] { "ScreenA", "ScreenA", "ScreenB" }.Select(name => test.Finish(test.Screens.PushAsync(name))!).ToArray();
        test.Finish(test.Screens.BringToFrontAsync("ScreenA", ignoreFront: true));
        // Two screens bear the name, and the upper one, at index 1, is taken: the order 0, 1, 2
        // becomes 0, 2, 1.
        Assert.Equal([screens[0], screens[2], screens[1]], test.Screens.Screens);
        Assert.Equal([false, true, false], screens.Select(screen => screen.ActiveSelf));
        test.Screens.DestroyRecentlyPushed("ScreenA", ignoreFront: false);
        // Checked without running a frame, so the screen beneath must be uncovered within the call
        // itself.
        Assert.Equal((true, 1), (screens[2].ActiveSelf, screens[2].Alpha));
    }

    /// <summary>
    /// "over A" asks for a partner that fits "^A", which the node name "A" does and "B" does not.
    /// With nothing beneath there is no partner to fit, and "any" is played.
    /// </summary>
    [Theory]
    [InlineData(null, "any")]
    [InlineData("ModalA", "over A")]
    [InlineData("ModalB", "any")]
    public void The_first_animation_that_fits_the_partner_is_played_and_reports_its_progress(string? beneath, string played)
    {
        using var test = new WindowWorld();
        if (beneath is not null) test.Finish(test.Modals.PushAsync(beneath));
        var progress = new List<float>();
        // OnLoaded runs before the window comes in, early enough to choose its animation. "exit"
        // stands first but is for another transition, and "any" stands last because it would also
        // fit A.
        test.Finish(test.Modals.PushAsync(new ViewOptions("ModalB", OnLoaded: (view, _) =>
        {
            var modal = (Modal)view;
            modal.AnimationContainer.Add(WindowTransition.PopExit, new Noted("exit"));
            modal.AnimationContainer.Add(WindowTransition.PushEnter, new Noted("over A"), "^A");
            modal.AnimationContainer.Add(WindowTransition.PushEnter, new Noted("any"));
            modal.TransitionAnimationProgressChanged += progress.Add;
        })));
        // The Diary holds the lifecycle steps as well, so only the names of animations are picked
        // out.
        Assert.Equal([played], Diary.Lines.Intersect(["exit", "over A", "any"]));
        Assert.Equal([0, 0.5f, 1], progress);
    }

    [Fact]
    public void Loose_delegates_follow_one_window_by_their_priority()
    {
        using var test = new WindowWorld();
        var a = test.Finish(test.Modals.PushAsync("ModalA"))!;
        var b = test.Finish(test.Modals.PushAsync("ModalB"))!;
        // Bound to b. Were they called for other windows too, the push and pop of a third window
        // would write "pushed" and "left B".
        test.Modals.AddCallbackReceiver(b,
            onBeforePush: (_, _) => Diary.Lines.Add("pushed"), onAfterPop: (next, _) => Diary.Lines.Add($"left {next!.Name}"));
        a.AddLifecycleEvent(onDidPopEnter: _ => Diary.Lines.Add("early"));
        // The presenter's own DidPopEnter runs between the two: "early" comes before it and
        // "late", with priority 2, after it.
        a.AddLifecycleEvent(onDidPopEnter: _ => Diary.Lines.Add("late"), priority: 2);
        test.Finish(test.Modals.PushAsync("ModalA"));
        test.Finish(test.Modals.PopAsync());
        Assert.DoesNotContain(Diary.Lines, line => line is "pushed" or "left B");
        Diary.Read();
        test.Finish(test.Modals.PopAsync());
        Assert.Equal("B WillPopExit, A WillPopEnter, B DidPopExit, early, A DidPopEnter, late, left A, B Cleanup", Diary.Read());
    }

    [Fact]
    public void Of_the_windows_that_close_together_only_the_topmost_is_seen()
    {
        using var test = new WindowWorld(new()
        {
            EnablePooling = true, ModalExitAnimation = new FadeAnimation(1, 0, 0.1f), ModalBackdropExitAnimation = new FadeAnimation(1, 0, 0.1f),
        });
        var modals = test.Modals;
        Modal[] left = [Open("ModalA"), Open("ModalB")];
        var top = Open("ModalA");
        Diary.Read();

        bool isTopSeen = false, isOtherSeen = false;
        // Three requests overlap, and the lowest window is asked to close by each of them. It must
        // still be cleaned up once, which the count of two for both windows named A confirms.
        var closing = Task.WhenAll(modals.PopAllAsync(), modals.PopAllAsync(), left[0].CloseAsync());
        Assert.True(test.Run.Until(Watch, 5));
        Assert.Equal((true, false), (isTopSeen, isOtherSeen));
        // Unseen, but not left out.
        string[] steps = ["A WillPopEnter", "A DidPopEnter", "B WillPopEnter", "B DidPopEnter", "B WillPopExit", "B DidPopExit", "B Cleanup"];
        Assert.Empty(steps.Except(Diary.Lines));
        Assert.Equal(2, Diary.Lines.Count(line => line == "A Cleanup"));
        // The fade left the windows and their backdrops at 0, so a window from the pool has to be
        // put back to full alpha.
        Assert.All(["ModalA", "ModalB", "ModalA"], name => Assert.Equal((1, 1), (Open(name).Alpha, modals.Current!.Backdrop!.Alpha)));

        Modal Open(string name) => test.Finish(modals.OpenAsync(name));

        // Looks again and again until the closing ends and remembers what it saw. The top window
        // must be caught in the middle of its fade; the others must be at 0 from the first look,
        // although covered modals otherwise keep alpha 1.
        bool Watch()
        {
            isTopSeen |= top.Alpha is > 0 and < 1;
            isOtherSeen |= left.Any(modal => modal.Alpha > 0 || modal.Backdrop?.Alpha > 0);
            return closing.IsCompletedSuccessfully;
        }
    }

    [Fact]
    public void A_window_that_is_kept_by_a_failure_can_be_seen_again()
    {
        using var test = new WindowWorld();
        var a = test.Finish(test.Modals.PushAsync("ModalA"))!;
        // Fails the closing after B has left but before A has had its turn. A may already have
        // been hidden for the common closing, so it must come back into sight with its backdrop.
        test.Finish(test.Modals.PushAsync("ModalB"))!.AddLifecycleEvent(onDidPopExit: _ => throw new InvalidOperationException());
        Assert.Throws<InvalidOperationException>(() => test.Finish(test.Modals.PopAllAsync()));
        Assert.Equal((a, 1, 1), (Assert.Single(test.Modals.Modals), a.Alpha, a.Backdrop!.Alpha));
        test.Finish(test.Modals.PopAllAsync());
        Assert.Empty(test.Modals.Modals);
    }

    [Fact]
    public void An_activity_with_sorting_options_is_drawn_apart_from_its_layer()
    {
        using var test = new WindowWorld();
        var modal = test.Finish(test.Modals.PushAsync("ModalGreeting"))!;
        test.Finish(test.Activities.ShowAsync(new ActivityOptions("ActivityFakeLoading") { SortingLayer = Layers.SortingLayer, OrderInLayer = 1 }));
        // The pointer still meets the modal, though the activity was shown after it.
        Assert.True(test.World.Pointer.Find(modal.Node.Position)!.IsUnder(modal.Node));
        ActivityFakeLoadingContext.Events.CloseFakeLoading!();
        test.Run.Seconds(0.5);
        ActivityFakeLoadingContext.Events.CloseFakeLoading!();
        Assert.Empty(test.Activities.Activities);
        Assert.Contains("None Activity Fake Loading", test.Logged);
    }

    [Fact]
    public void The_manager_finds_its_layers_until_it_is_cleared()
    {
        using var test = new WindowWorld();
        var manager = test.Modals.ContainerManager!;
        Assert.Same(test.Screens, manager.Find<ScreenContainer>());
        Assert.False(manager.TryFind<ScreenContainer>("Modals", out _));
        manager.Clear();
        // The layers are gone after a frame. Looking for one then logs an error and gives null,
        // and the static list of containers is empty as well.
        test.Run.Frames();
        test.ExpectError("Cannot find layer of type ModalContainer");
        Assert.Null(manager.Find<ModalContainer>());
        Assert.Empty(ModalContainer.Containers);
    }

    [Fact]
    public void An_activity_that_is_closed_twice_goes_once()
    {
        using var test = new WindowWorld();
        var activity = test.Finish(test.Activities.ShowAsync("ActivityA"))!;
        Diary.Read();
        // Both calls are made before either is finished. Both tasks must end, but the steps are
        // run through once.
        test.Finish(Task.WhenAll(activity.CloseAsync(), activity.CloseAsync()));
        Assert.Equal("A WillExit, A DidExit, A Cleanup", Diary.Read());
    }

    [Fact]
    public void A_pooled_window_that_was_destroyed_is_not_handed_out()
    {
        using var test = new WindowWorld(new() { EnablePooling = true });
        var first = test.Finish(test.Modals.PushAsync("ModalA"))!;
        test.Finish(test.Modals.PushAsync("ModalA"));
        test.Finish(test.Modals.PopAllAsync());
        test.Finish(test.Modals.PushAsync("ModalA"));
        // Destroyed behind the container's back, so the pool may still hold it. The next push has
        // to pass over it and give a living window.
        first.Node.DestroyNow();
        Assert.True(test.Finish(test.Modals.PushAsync("ModalA"))!.ActiveSelf);
    }
}
