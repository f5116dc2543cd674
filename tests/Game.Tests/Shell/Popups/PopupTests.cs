namespace Tavolix.Shell;

public sealed class PopupTests
{
    [Fact]
    public void Popups_stand_on_each_other_and_the_last_one_over_the_backdrop()
    {
        using var world = new EmptyWorld(content: ContentFolder.Find());
        Template.Register(typeof(ExamplePopup).Assembly);
        var layer = HomePopupController.Instance;
        var heard = new List<string>();
        var (below, above) = (ExamplePopup.Instance, HomePopupController.CreateNewInstance<ExamplePopup>());
        below.Show("Hello");
        above.Show(() => heard.Add("shown"), overlay: true, () => heard.Add("hidden"));
        world.Run.Seconds(0.5);
        Assert.Equal([layer.transparent, above.Node], layer.Node.Children[^2..].ToArray());

        below.Show("Hello again");                                  // comes to the front
        Assert.Same(below.Node, layer.Node.Children[^1]);
        Assert.True(layer.SequenceHidePopup());
        Assert.Equal([layer.transparent, above.Node], layer.Node.Children[^2..].ToArray());

        var alone = HomePopupController.CreateNewInstance<ExamplePopup>();
        alone.Show();                                               // waits until the other has gone
        Assert.False(alone.Node.IsActive);
        world.Run.Seconds(0.5);
        Assert.Equal((true, true, true), (alone.Node.IsActive, above.Node.IsDestroyed, below.Node.IsDestroyed));
        Assert.False(layer.SequenceHidePopup());
        Assert.False(layer.transparent.IsActive);
        Assert.Equal(["shown", "hidden"], heard);
        Assert.NotSame(below, ExamplePopup.Instance);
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
        (panel.curPopupType, panel._destroy) = (type, true);
        panel.ShowPopup();
        panel.ClosePopupFade();
        world.Run.Seconds(0.2);
        panel.ClosePopup();
        world.Run.Seconds(0.07);
        Assert.Equal(isStillSeen, node.IsActive);
        world.Run.Seconds(0.1);
        Assert.False(node.IsActive || node.IsDestroyed);
        world.Run.Seconds(0.5);
        Assert.True(node.IsDestroyed);
    }
}
