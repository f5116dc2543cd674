/*
 * Checks which window is in front, and when a closing one disappears, among popups, modals and
 * activities. AssertInFront does not compare any order of layers: it asks the pointer what it
 * would hit in the middle of the window and in a corner of the screen. WindowWorld provides the
 * layers, and its Finish runs the world until a window's task is done. The last test needs a
 * single panel and times its two ways of closing.
 */
namespace Tavolix.Shell;

public sealed class PopupTests
{
    [Fact]
    public void Popups_stand_on_each_other_and_the_last_one_over_the_backdrop()
    {
        using var world = new WindowWorld();
        var layer = HomePopupController.Instance;
        var heard = new List<string>();
        var (below, above) = (ExamplePopup.Instance, HomePopupController.CreateNewInstance<ExamplePopup>());
        below.Show("Hello");
        // With overlay this popup stands on the first one. A plain Show, as used for the third
        // popup, waits until the others have gone.
        above.Show(() => heard.Add("shown"), overlay: true, () => heard.Add("hidden"));
        AssertInFront(world, above.Node, layer.transparent);

        below.Show("Hello again");                                  // comes to the front
        AssertInFront(world, below.Node, layer.transparent);
        // The frontmost popup goes, which is the one shown again last. The result is true because
        // another one remains below it; the call further down removes the last and returns false.
        Assert.True(layer.SequenceHidePopup());
        AssertInFront(world, above.Node, layer.transparent);

        var alone = HomePopupController.CreateNewInstance<ExamplePopup>();
        alone.Show();                                               // waits until the other has gone
        Assert.False(alone.Node.IsActive);
        world.Run.Seconds(0.5);
        Assert.Equal((true, true, true), (alone.Node.IsActive, above.Node.IsDestroyed, below.Node.IsDestroyed));
        Assert.False(layer.SequenceHidePopup());
        world.Run.Seconds(0.5);
        Assert.False(layer.transparent.IsActive);
        // The second popup was covered and uncovered in between, but its callbacks must run just
        // once, at its first showing and at its end.
        Assert.Equal(["shown", "hidden"], heard);
        // A destroyed popup may not be handed out again, so Instance has to make a new one.
        Assert.NotSame(below, ExamplePopup.Instance);
    }

    [Fact]
    public void Of_modals_and_popups_the_latest_is_in_front_and_activities_are_before_both()
    {
        using var world = new WindowWorld();
        var dim = HomePopupController.Instance.transparent;
        world.Finish(world.Modals.PushAsync("ModalGreeting"));
        var first = HomePopupController.Open<ExamplePopup>();
        AssertInFront(world, first.Node, dim);
        // The same modal is opened a second time, now over the popup. Windows of both kinds thus
        // lie in turn: modal, popup, modal, popup.
        world.Finish(world.Modals.PushAsync("ModalGreeting"));
        var modal = world.Modals.Current!;
        AssertInFront(world, modal.Node, modal.Backdrop!.Node);
        var second = HomePopupController.Open<ExamplePopup>();
        AssertInFront(world, second.Node, dim);

        world.Finish(world.Activities.ShowAsync("ActivityShowReward"));
        AssertInFront(world, world.Activities.Node, world.Activities.Node.GetInChildren<Flood>()!.Node);
        // Once the activity has gone, the windows are closed from the front one by one. After
        // every step the window below must be in front again, together with its own backdrop.
        world.Finish(world.Activities.HideAllAsync());
        second.Close();
        AssertInFront(world, modal.Node, modal.Backdrop!.Node);
        world.Finish(modal.CloseAsync());
        AssertInFront(world, first.Node, dim);
        first.Close();
        // Current is now the modal opened first, so the test looks for the modal layer as a whole.
        AssertInFront(world, world.Modals.Node, world.Modals.Current!.Backdrop!.Node);
    }

    [Fact]
    public void A_modal_opens_in_front_of_one_that_was_raised_over_a_popup_which_has_gone()
    {
        using var world = new WindowWorld();
        var popup = HomePopupController.Open<ExamplePopup>();
        world.Finish(world.Modals.PushAsync("ModalGreeting"));
        // The modal was raised to lie over this popup. When the popup has gone, the raised modal
        // stays, and the next one must still come out above it.
        popup.Close();
        world.Run.Seconds(1);
        var modal = world.Finish(world.Modals.PushAsync("ModalGreeting"))!;
        AssertInFront(world, modal.Node, modal.Backdrop!.Node);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_modal_opens_in_front_of_a_popup_of_the_other_layers_too(bool isInGame)
    {
        using var world = new WindowWorld();
        PopupStack layer = isInGame ? new Node().Add<InGamePopupController>() : new Node().Add<Popups.PopupManager>();
        var popup = isInGame ? InGamePopupController.CreateNewInstance<ExamplePopup>() : ExamplePopup.Instance;
        popup.Show("Hello");
        AssertInFront(world, popup.Node, layer.transparent);
        var modal = world.Finish(world.Modals.PushAsync("ModalGreeting"))!;
        AssertInFront(world, modal.Node, modal.Backdrop!.Node);
    }

    /// <summary>Asks the pointer: in the middle it finds the window, and in a corner that window's backdrop.</summary>
    static void AssertInFront(WindowWorld world, Node window, Node backdrop)
    {
        // Half a second lets the opening or closing motion end, since the pointer finds windows
        // where they are at that moment.
        world.Run.Seconds(0.5);
        var camera = World.Current.Camera;
        Assert.True(World.Current.Pointer.Find(window.Position)!.IsUnder(window));
        // The point five pixels from the corner lies outside the window, so the backdrop itself
        // must be hit. If another layer were in front, its backdrop would be found instead.
        Assert.Same(backdrop, World.Current.Pointer.Find(camera.ScreenToWorld(new(5, 5))));
    }

    [Theory]
    [InlineData(PoopupType.PopupBottom, true)]
    [InlineData(PoopupType.PopupCenter, false)]                     // goes at once
    public void A_panel_is_hidden_by_the_last_close_alone(PoopupType type, bool isStillSeen)
    {
        using var world = new EmptyWorld();
        var node = new Node { Rect = { Size = new(100, 100) } };
        PopupMotions.AddTo(node.Add<Group>());
        var panel = node.Add<PopupController>();
        panel.curPopupType = type;
        // Hiding and destroying are separate steps: 0.17 s after the last close the panel is
        // hidden but still exists, and 0.67 s after it the panel is destroyed.
        panel._destroy = true;
        panel.ShowPopup();
        panel.ClosePopupFade();
        world.Run.Seconds(0.2);
        // The second close comes 0.2 s into the fade and must take over from it. A bottom panel is
        // therefore still visible 0.07 s later, although the fade began 0.27 s ago.
        panel.ClosePopup();
        world.Run.Seconds(0.07);
        Assert.Equal(isStillSeen, node.IsActive);
        world.Run.Seconds(0.1);
        Assert.False(node.IsActive || node.IsDestroyed);
        world.Run.Seconds(0.5);
        Assert.True(node.IsDestroyed);
    }
}
