/*
 * Checks the sheet container, which swaps one page for another, and the simple control container,
 * which can show several controls at once. The templates build small pages whose presenter writes
 * its steps into the Diary, so a test compares the order of steps as one line of text. Shows and
 * hides are tasks, and test.Finish brings one to its end and hands on its result or exception.
 * Hooked covers the hooks that a control overrides itself, with no presenter between.
 */
namespace Tavolix.UiFramework;

public class ControlTests
{
    sealed class Page : Sheet<Diary.OfActivity>;

    /// <summary>
    /// Order 1 puts A behind B among the children although A is registered first, so the check on
    /// the children can tell sorting from registration.
    /// </summary>
    [Template("PageA")] static Node PageA() => new Node("A").Add(new Page { RenderingOrder = 1 }).Node;
    [Template("PageB")] static Node PageB() => new Node("B").Add<Page>().Node;

    [Fact]
    public void Sheets_change_places_one_change_at_a_time()
    {
        using var test = new WindowWorld();
        var sheets = new Node().Add<SheetContainer>();
        int a = test.Finish(sheets.RegisterAsync("PageA")), b = test.Finish(sheets.RegisterAsync("PageB"));
        Assert.Equal([("B", false), ("A", false)], sheets.Node.Children.ToArray().Select(node => (node.Name, node.IsActive)));
        test.Finish(sheets.ShowAsync(a));
        // Added after A is shown, so the one change that it records has a sheet to leave and exit
        // is not null.
        sheets.AddCallbackReceiver(onAfterShow: (enter, exit, _) => Diary.Lines.Add($"{enter.Name} for {exit!.Name}"));
        Diary.Read();

        var change = sheets.ShowAsync(b);
        // B is still on its way in, so the hide is turned down with this error. Showing B again
        // later adds no steps, since it is the active sheet by then.
        test.ExpectError("a sheet already in transition");
        test.Finish(sheets.HideAsync());
        test.Finish(change);
        test.Finish(sheets.ShowAsync(b));
        Assert.Equal("A WillExit, B WillEnter, A DidExit, B DidEnter, B for A", Diary.Read());

        // The text reaches Diary.Write as an argument and makes A fail on its way in. B must then
        // still be the active sheet, with A switched off again.
        Assert.Throws<InvalidOperationException>(() => test.Finish(sheets.ShowAsync(a, true, "WillEnter")));
        Assert.Throws<KeyNotFoundException>(() => test.Finish(sheets.ShowAsync(-1)));
        Assert.Equal((b, false, true, false), (sheets.ActiveSheetId, sheets.IsInTransition, sheets.Interactable, sheets.Sheets[a].ActiveSelf));

        Diary.Read();
        test.Finish(sheets.HideAsync());
        test.Finish(sheets.CleanupAsync());
        Assert.Equal("B WillExit, B DidExit, A Cleanup, B Cleanup", Diary.Read());
        Assert.Equal(0, sheets.Node.Children.Length);
    }

    [Fact]
    public void Controls_go_with_their_container_wherever_they_stand()
    {
        using var test = new WindowWorld();
        // Content is a node of its own, not placed under the container, so destroying the
        // container's node does not reach the control through the tree.
        var controls = new Node().Add(new SimpleControlContainer { Content = new Node() });
        var control = controls.Controls[test.Finish(controls.ShowAsync("PageA"))];
        controls.Node.Destroy();
        test.Run.Frames(3);
        Assert.True(control.IsDestroyed);
    }

    /// <summary>
    /// Both controls start to leave before either has left, so they go side by side. With
    /// destroyOnHide each one's Cleanup directly follows its own DidExit.
    /// </summary>
    [Theory]
    [InlineData(false, "A WillExit, A WillExit, A DidExit, A DidExit", 2)]
    [InlineData(true, "A WillExit, A WillExit, A DidExit, A Cleanup, A DidExit, A Cleanup", 0)]
    public void Controls_are_hidden_together_and_kept_or_released(bool destroyOnHide, string steps, int left)
    {
        using var test = new WindowWorld();
        var controls = new Node().Add(new SimpleControlContainer { DestroyOnHide = destroyOnHide, DisableInteractionInTransition = true });
        Assert.NotEqual(test.Finish(controls.ShowAsync("PageA")), test.Finish(controls.ShowAsync("PageA")));
        Diary.Read();
        // Not finished at once, because Interactable has to be read while the controls are still
        // leaving.
        var hiding = controls.HideAllAsync();
        Assert.False(controls.Interactable);
        test.Finish(hiding);
        Assert.Equal((steps, left, left, true), (Diary.Read(), controls.Controls.Count, controls.Node.Children.Length, controls.Interactable));
    }

    sealed class Hooked : Control
    {
        protected override void OnAfterLoad() => Diary.Lines.Add("loaded");
        protected override void OnBeforeEnter() => Diary.Lines.Add("before enter");
        protected override void OnEnter() => Diary.Lines.Add("enter");
        protected override void OnBeforeExit() => Diary.Lines.Add("before exit");
        /// <summary>
        /// ActiveSelf is read at the moment of the call, which shows that the control is already
        /// off when this hook runs.
        /// </summary>
        protected override void OnExit() => Diary.Lines.Add($"exit, active {ActiveSelf}");
    }

    [Template(nameof(Hooked))]
    static Node BuildHooked() => new Node().Add(new Hooked { ExitAnimation = SimpleTransitionAnimationObject.CreateInstance(false) }).Node;

    [Fact]
    public void A_control_passes_its_hooks_and_stays_off_once_its_exit_has_switched_it_off()
    {
        using var test = new WindowWorld();
        var controls = new Node().Add<SimpleControlContainer>();
        test.Finish(controls.HideAsync(test.Finish(controls.ShowAsync(nameof(Hooked)))));
        Assert.Equal("loaded, before enter, enter, before exit, exit, active False", Diary.Read());
    }
}
